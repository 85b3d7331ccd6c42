// Plays what the book describes.
#pragma once

#include "book.h"
#include "sound.h"

Sound perform(const Effect& effect, const Book& book);  // mono
Sound perform(const Tune& tune, const Book& book);      // stereo; its end runs on into its start
