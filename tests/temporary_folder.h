#pragma once

#include <filesystem>
#include <string>

// An empty folder that is gone with its test.
struct TemporaryFolder {
    TemporaryFolder() {
        std::string pattern = std::filesystem::temp_directory_path() / "gomble-test-XXXXXX";
        path = mkdtemp(pattern.data());
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    std::string path;
};
