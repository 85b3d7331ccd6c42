/*
 * Puts the engine's data path in front of a path, unless no engine exists or that text already
 * occurs anywhere in it.
 */
#include "assets/data_path.h"

#include "engine/gomble_engine.h"

std::string withDataPath(const std::string& path) {
    const GombleEngine* engine = GombleEngine::getInstance();
    if (!engine || path.find(engine->dataPath()) != std::string::npos) return path;
    return engine->dataPath() + path;
}
