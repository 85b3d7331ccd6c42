#pragma once

#include "platform/object.h"

class PlayedLevel;

// Why the launch of a level is offered for energy: it was won and is played again, it is played at last,
// or the tries are used up.
enum class Interstitial { Retry, Play, NoTries };

void showInterstitialPopup(Interstitial source, const Ref<PlayedLevel>& level);
