#pragma once

#include "workshop/data_file.h"

// Where the picture of an element lies: each kind of file has its own way to write
// it. Empty when the element names no file.
std::string picturePath(const Spot& spot);
