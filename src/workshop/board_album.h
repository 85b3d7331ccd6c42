#pragma once

#include "platform/app.h"

#include <string>

// Saves a picture of every act's board, half way through, for whoever draws or lays them out.
int saveBoardPictures(App& app, const std::string& folder);
