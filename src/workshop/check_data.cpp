/*
 * Collects the paths of the .xml files in and below the data folder and hands them to a DataCheck,
 * whose fault lines it returns.
 */
#include "workshop/check_data.h"

#include "platform/files.h"
#include "workshop/data_check.h"

#include <algorithm>
#include <filesystem>

namespace {

std::vector<std::string> dataFiles() {
    std::vector<std::string> paths;
    const std::filesystem::path game = Files::dataFolder();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(game)) {
        if (entry.path().extension() == ".xml") paths.push_back(entry.path().lexically_relative(game));
    }
    // The directory iterator promises no order; sorting lists the faults alike on each run.
    std::sort(paths.begin(), paths.end());
    return paths;
}

}  // namespace

std::vector<std::string> findDataFaults() {
    return DataCheck(dataFiles()).run();
}
