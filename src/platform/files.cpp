/*
 * Reads packaged files from the data folder and passes web addresses on to Http. Both ways end in
 * the same kind of result, and a path is checked to stay inside the folder before the disk is
 * touched.
 */
#include "platform/files.h"

#include "platform/http.h"
#include "platform/loop.h"

#include <filesystem>
#include <fstream>

namespace {

std::string sDataFolder = ".";

// Check isInside first: joining an absolute path would replace the data folder altogether.
std::string placeOf(const std::string& path) {
    return (std::filesystem::path(sDataFolder) / path).lexically_normal();
}

}  // namespace

void Files::read(const std::string& pathOrAddress, Done done) {
    if (isAddress(pathOrAddress)) {
        Http::send({.address = pathOrAddress}, [pathOrAddress, done = std::move(done)](const Result& answer) {
            // Transport errors and good answers go on unchanged. From status 400 on, the body is
            // dropped and an error takes its place, so ok() is enough for the caller.
            if (!answer.ok() || answer.status < 400) return done(answer);
            const std::string error = ": status " + std::to_string(answer.status);
            done({.error = Http::withoutQuery(pathOrAddress) + error, .status = answer.status});
        });
        return;
    }
    // Packaged files are small and near: read at once, every run sees them arrive
    // in the same order and the same frame.
    Loop::post([done = std::move(done), result = readNow(pathOrAddress)] { done(result); });
}

Files::Result Files::readNow(const std::string& path) {
    if (!isInside(path)) return {.error = path + ": is not below the game's folder"};
    if (!exists(path)) return {.error = path + ": there is no such file"};
    const std::string place = placeOf(path);
    std::ifstream file(place, std::ios::binary);
    Result result;
    // An empty file is a success with no bytes; one that didn't open fails the check after the
    // read.
    if (file) result.bytes.resize(std::filesystem::file_size(place));
    file.read(result.bytes.data(), std::streamsize(result.bytes.size()));
    if (!file) return {.error = path + ": can't be read"};
    return result;
}

bool Files::exists(const std::string& path) {
    // With an error code, a failed lookup counts as no file and throws nothing.
    std::error_code ignored;
    return isInside(path) && std::filesystem::is_regular_file(placeOf(path), ignored);
}

bool Files::isAddress(const std::string& path) {
    return path.starts_with("http://") || path.starts_with("https://");
}

bool Files::isInside(const std::string& path) {
    // Normalised first, so "a/../b" is inside as "b", while "a/../../b" becomes "../b" and is
    // refused. An empty path is refused too.
    const auto normal = std::filesystem::path(path).lexically_normal();
    return !normal.empty() && normal.is_relative() && *normal.begin() != "..";
}

const std::string& Files::dataFolder() {
    return sDataFolder;
}

void Files::setDataFolder(std::string folder) {
    sDataFolder = std::move(folder);
}

void Files::update() {
    Http::update();
}
