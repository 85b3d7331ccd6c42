/*
 * Copies a document and walks down the copy, taking out elements meant for other devices as well
 * as the tags that say so. The original keeps its tags.
 */
#include "engine/xml_platform_cleaner.h"

#include "engine/gomble_engine.h"
#include "engine/platform_library.h"

#include <algorithm>

namespace {

constexpr const char* TAG = "platform_include";

bool isOurs(const Xml& tag) {
    using namespace PlatformLibrary;
    const std::string name = tag.text();
    const bool low = GombleEngine::sLowRes, high = GombleEngine::sHighRes;
    // Middle resolution has no flag of its own: it means neither low nor high.
    return name == PLATFORM_ANDROID || name == PLATFORM_MOBILE || (name == PLATFORM_LOWRES && low) ||
           (name == PLATFORM_HIGHRES && high) || (name == PLATFORM_MIDRES && !low && !high);
}

bool isForUs(const Xml& element) {
    const std::vector<Xml> tags = element.children(TAG);
    // One fitting tag is enough, and an element without tags is for everyone. Tags for low and
    // middle resolution together drop an element on a high-resolution device.
    return tags.empty() || std::any_of(tags.begin(), tags.end(), isOurs);
}

// Tests children only, so the root element stays whatever tags it has.
void clean(Xml element) {
    for (const Xml& child : element.children()) {
        if (child.name() == TAG || !isForUs(child)) {
            element.remove(child);
        } else {
            clean(child);
        }
    }
}

}  // namespace

Xml XMLPlatformCleaner(const Xml& document) {
    Xml copy = document.copy();
    clean(copy);
    return copy;
}
