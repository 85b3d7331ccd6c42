#pragma once

#include <string>

// Where the packaged game lies, also while a test reads files from elsewhere.
const std::string& gameFolder();
