#include "workshop/picture_paths.h"

#include "platform/files.h"

#include <fnmatch.h>

namespace {

using Writer = std::string (*)(const Xml& element);

std::string whole(const Xml& element) {
    return element.text("assetPath");
}

std::string withExtension(const Xml& element) {
    return element.text("assetPath") + element.text("ext", ".png");
}

// The bubbles of tooltips are shared with the level editor.
std::string ofScreen(const Xml& element) {
    if (element.parent().name() != "tooltip") return withExtension(element);
    static const char* EDITOR = "data/menu_screen/playerEditor.xml";
    return Xml::parse(Files::readNow(EDITOR).bytes).text("root") + whole(element);
}

// The folder is that of the element or of what it is part of.
std::string inFolder(const Xml& element) {
    Xml owner = element;
    while (owner && !owner.child("assetPath")) owner = owner.parent();
    return owner ? owner.text("assetPath") + element.text("name") + element.text("ext", ".png") : "";
}

std::string ofBoard(const Xml& element) {
    return element.name() == "Image" ? whole(element) : inFolder(element);
}

std::string belowRoot(const Xml& element) {
    Xml root = element;
    while (root.parent()) root = root.parent();
    return root.text("root") + whole(element);
}

// The first row whose files match counts.
constexpr std::pair<const char*, Writer> WRITERS[] = {
    {"data/menu_screen/uiBook.xml", whole},
    {"data/menu_screen/playerEditor.xml", belowRoot},
    {"data/menu_screen/*", ofScreen},
    {"data/menuHud.xml", inFolder},
    {"data/chapters/metaGames/*", ofBoard},
    {"data/chapters/*", belowRoot},
    {"*", whole},
};

}  // namespace

std::string picturePath(const Spot& spot) {
    for (const auto& [files, write] : WRITERS) {
        if (fnmatch(files, spot.file->path.c_str(), 0) != 0) continue;
        const bool isInherited = write == Writer(inFolder) || write == Writer(ofBoard);
        return spot.element.child("assetPath") || isInherited ? write(spot.element) : "";
    }
    return "";
}
