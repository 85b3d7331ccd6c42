#pragma once

#include "platform/pixel_store.h"

#include <string>

// PNG and JPEG files. Both run on any thread, and throw with a reason when the bytes are no such
// picture.
namespace PictureReader {

struct Size {
    int width, height;
};
Size sizeOf(const std::string& bytes);  // looks at the beginning only
Pixels::Store::Memory read(const std::string& bytes);

}  // namespace PictureReader
