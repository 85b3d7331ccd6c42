/*
 * Checks that references between the story's data files lead somewhere. check pairs a file pattern
 * and an XPath with a method; forEach calls that method for each element found, and the method
 * looks for the counterpart in the other files and adds a fault if there is none. The files are
 * only read, and they and the list of faults belong to the caller, so both must outlive this
 * object.
 */
#include "workshop/story_data.h"

#include "economy/monetization_library.h"

#include <fnmatch.h>

namespace {

const std::string BOARDS = "data/chapters/metaGames/metagame_Chapter";

// An element in an XPath: "Level[@chapterID='1']".
std::string with(const char* attribute, const std::string& value) {
    // The value is set between single quotes, so it must not contain one.
    return std::string("[@") + attribute + "='" + value + "']";
}

// Relies on exactly two steps up from a level to its chapter in data/mission.xml.
std::string chapterOf(const Xml& level) {
    return level.parent().parent().attribute("NUMBER");
}

}  // namespace

void StoryData::check() {
    forEach("data/mission.xml", "//level", &StoryData::level);
    // XPath minds capitals; leaving out the first letter finds both "levelCompleted" and
    // "LevelCompleted".
    forEach("data/unlockData.xml", "//*[@chapterID][contains(name(), 'evelCompleted')]",
            &StoryData::requirement);
    forEach("data/unlockData.xml", "//Levels/Level", &StoryData::blockerRule);
    forEach("data/chapters/metaGames/*", "//Node[starts-with(@TYPE, 'blocker')]", &StoryData::blockerOnBoard);
    forEach("data/unlockData.xml", "//Tutorial", &StoryData::popup);
    forEach("data/chapters/metaGames/*", "//tutorial", &StoryData::popup);
    forEach("data/bundleData.xml", "//EditorItem", &StoryData::editorItem);
}

void StoryData::forEach(const char* file, const char* elements, Check check) {
    for (const DataFile& candidate : _files) {
        // Without flags a star also matches slashes, so a pattern for a folder takes in its
        // subfolders. A path without wildcards matches just itself.
        if (fnmatch(file, candidate.path.c_str(), 0) != 0) continue;
        // The spot points into the list of files, which must therefore stay unchanged during the
        // check.
        for (const Xml& element : candidate.root.select(elements)) (this->*check)({&candidate, element});
    }
}

const DataFile* StoryData::find(const std::string& path) const {
    for (const DataFile& file : _files) {
        if (file.path == path) return &file;
    }
    return nullptr;
}

bool StoryData::has(const std::string& path, const std::string& elements) const {
    const DataFile* file = find(path);
    // A missing file counts as one without the element, so callers report it as their own fault.
    return file && !file->root.select(elements).empty();
}

// The background settles in which chapter a win counts.
void StoryData::level(const Spot& spot) {
    const std::string path = "data/map/" + spot.element.text("file"), chapter = chapterOf(spot.element);
    const DataFile* document = find(path);
    // Without the document there is no background to look for, so one fault is enough.
    if (!document) return _faults.add(spot, "no level " + path);
    const std::string background = document->root.child("Background").text("name");
    if (!has("data/chapters/chapter" + chapter + ".xml",
             "//Entity[@CATEGORY='background'][name='" + background + "']"))
        _faults.add(spot, path + " doesn't stand on the table of chapter " + chapter);
}

void StoryData::requirement(const Spot& spot) {
    const std::string chapter = spot.element.attribute("chapterID"), level = spot.element.text();
    // The chapter is an attribute and the level is the element's text: chapter 2 with text 5 needs
    // a level numbered 5 anywhere below the chapter numbered 2.
    if (!has("data/mission.xml", "//chapter" + with("NUMBER", chapter) + "//level" + with("NUMBER", level)))
        _faults.add(spot, "the story has no level " + chapter + "-" + level);
}

void StoryData::blockerRule(const Spot& spot) {
    const std::string chapter = spot.element.attribute("chapterID"), id = spot.element.attribute("blockerID");
    // One node must fit both ways: by its ID, and by a button whose action is the level's ID.
    const std::string node =
        "//Node" + with("ID", id) + "[Button/action='" + spot.element.attribute("levelID") + "']";
    if (!has(BOARDS + chapter + ".xml", node)) _faults.add(spot, "no board has the blocker " + id);
}

void StoryData::blockerOnBoard(const Spot& spot) {
    const std::string id = spot.element.attribute("ID"), act = spot.element.parent().attribute("ID");
    // Every other kind of blocker is taken to want staff members.
    const bool wantsHearts = spot.element.attribute("TYPE") == "blocker_heart";
    const std::string price = wantsHearts ? "hearts" : "staffMembers";
    if (!has("data/unlockData.xml", "//Level" + with("blockerID", id) + "[Requirements/" + price + "]"))
        _faults.add(spot, "data/unlockData.xml doesn't say how many " + price + " " + id + " wants");
    // Takes the one character behind the common beginning: "metagame_Chapter3.xml" gives "3".
    // Boards must keep to that name, and chapters to a single digit.
    const std::string chapter = spot.file->path.substr(BOARDS.size(), 1);
    using namespace MonetizationLibrary;
    const std::string sold =
        std::string(MON_TYPE_UNLOCK_BLOCKER) + HEART_SKIP_CHAP + chapter + HEART_SKIP_ACT + act;
    // Only blockers that want hearts need something for sale; its type must be the joined name,
    // letter for letter.
    if (wantsHearts && !has("server/monetization.xml", "//bundle" + with("type", sold)))
        _faults.add(spot, "nothing called " + sold + " is for sale");
}

void StoryData::popup(const Spot& spot) {
    const std::string name = spot.element.text();
    for (const DataFile& file : _files) {
        // Any one file of the popups is enough, whatever it is called.
        if (file.path.starts_with("data/popups/") && has(file.path, "//Popup[name='" + name + "']")) return;
    }
    _faults.add(spot, "no popup " + name);
}

void StoryData::editorItem(const Spot& spot) {
    const std::string name = spot.element.text("name");
    if (!has("data/menu_screen/playerEditor.xml",
             "//Button[list='list_object']/subasset[name='" + name + "']"))
        _faults.add(spot, "the level editor doesn't offer " + name);
}
