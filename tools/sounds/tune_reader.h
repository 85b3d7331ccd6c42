// Reads a tune: tracks of bars, written as words.
#pragma once

#include "book.h"

#include <span>

Tune readTune(std::span<const Line> section);
