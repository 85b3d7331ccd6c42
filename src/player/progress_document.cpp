/*
 * Carries a Progress into an XML document and back. Single values go by the table of savedValues,
 * which pairs an element's path with a place in Progress; levels, acts, themes, map slots and
 * bought staff have their own code. Reading assigns a value even where its element is missing.
 * Writing looks each element up and creates it only if it isn't there, which leaves unknown
 * elements alone; boughtStaff is the exception and is rebuilt whole.
 */
#include "player/progress_document.h"

#include "platform/numbers.h"
#include "player/saved_values.h"

#include <sstream>

namespace {

// textOf and take are overloaded for each kind of value, so that std::visit can pick the right one
// from a saved place. A new kind of place needs both.
std::string textOf(const Tracked<int>& value) {
    return std::to_string(value);
}
std::string textOf(const Tracked<double>& value) {
    return Numbers::toText(value);
}
std::string textOf(const Tracked<bool>& value) {
    return value ? "true" : "false";
}
std::string textOf(const Tracked<std::string>& value) {
    return value;
}

void take(const std::string& text, Tracked<int>& value) {
    value = Numbers::toInteger(text);
}
void take(const std::string& text, Tracked<double>& value) {
    value = Numbers::toNumber(text);
}
void take(const std::string& text, Tracked<bool>& value) {
    value = text == "true";
}
void take(const std::string& text, Tracked<std::string>& value) {
    value = text;
}

// The parent is a handle on a node, so appending through this copy changes the document itself.
Xml childOrNew(Xml parent, std::string_view name) {
    const Xml child = parent.child(name);
    return child ? child : parent.append(std::string(name));
}

template <class T>
void write(Xml parent, std::string_view name, const Tracked<T>& value) {
    childOrNew(parent, name).setText(textOf(value));
}

void read(const Xml& parent, std::string_view name, Tracked<int>& value) {
    value = parent.integer(name);
}
void read(const Xml& parent, std::string_view name, Tracked<bool>& value) {
    value = parent.isTrue(name);
}

// Children that carry their number, 1 to count, each in its place; nothing where one is missing.
std::vector<Xml> numbered(const Xml& parent, const char* name, const char* attribute, int count) {
    std::vector<Xml> found(count), children = parent.children(name);
    for (Xml& child : children) {
        const int number = Numbers::toInteger(child.attribute(attribute));
        // The first child with a number wins, and numbers out of range are dropped. With a count
        // of 3 and children numbered 3, 1, 1, 7 the result is the second child, nothing, the first
        // child.
        if (number >= 1 && number <= count && !found[number - 1]) found[number - 1] = std::move(child);
    }
    return found;
}

std::vector<Xml> numberedOrNew(Xml parent, const char* name, const char* attribute, int count) {
    std::vector<Xml> found = numbered(parent, name, attribute, count);
    for (int i = 0; i < count; ++i) {
        if (found[i]) continue;
        found[i] = parent.append(name);
        // New elements are appended at the end, perhaps out of order, so the number is what lets
        // the next run find them.
        found[i].setAttribute(attribute, std::to_string(i + 1));
    }
    return found;
}

// "playerData/dailyRewardData/rewardLevel": the last name is that of the value.
template <class Step>
Xml follow(Xml element, std::string_view path, Step step) {
    // Each round cuts one name and its slash off the front: step gets "playerData", then
    // "dailyRewardData", and after the loop "rewardLevel". The step decides about gaps: readValues
    // only looks up, writeValues creates what is missing.
    for (size_t slash; (slash = path.find('/')) != path.npos; path.remove_prefix(slash + 1))
        element = step(element, path.substr(0, slash));
    return step(element, path);
}

// Into "playerData/dailyRewardData" and "rewardLevel".
std::pair<std::string_view, std::string_view> split(std::string_view path) {
    // The path needs a slash: without one, npos + 1 wraps to 0 and both halves are the whole path.
    const size_t slash = path.rfind('/');
    return {path.substr(0, slash), path.substr(slash + 1)};
}

void readFlag(const Xml& element, SavedValue::Reading reading, Tracked<bool>& flag) {
    const std::string text = element.text();
    // "true" is true in every reading. With TRUE_IF_MISSING an absent element is true as well, but
    // one with another text is false. With TRUE_IF_ANYTHING_ELSE it is the reverse: a present
    // element is true unless it says "false", and an absent one is false.
    flag = text == "true" || (!element && reading == SavedValue::TRUE_IF_MISSING) ||
           (element && text != "false" && reading == SavedValue::TRUE_IF_ANYTHING_ELSE);
}

void readValues(const Xml& document, Progress& progress) {
    std::string_view path;
    Xml section;  // looked up once for all values that stand beside each other
    for (const SavedValue& saved : savedValues()) {
        if (!saved.element) continue;
        const auto [where, name] = split(saved.element);
        // The order of savedValues affects only the number of lookups: a path that differs from
        // the one before is followed anew from the document.
        if (where != path)
            section = follow(document, path = where,
                             [](const Xml& parent, std::string_view child) { return parent.child(child); });
        const Xml element = section.child(name);
        const SavedValue::Place place = saved.in(progress);
        // Flags don't go through take, because what a missing or odd text means for them depends
        // on saved.reading.
        if (auto* const* flag = std::get_if<Tracked<bool>*>(&place)) {
            readFlag(element, saved.reading, **flag);
        } else {
            std::visit([&](auto* value) { take(element.text(), *value); }, place);
        }
    }
}

void writeValues(Progress& progress, const Xml& document) {
    for (const SavedValue& saved : savedValues()) {
        if (!saved.element) continue;
        Xml element = follow(document, saved.element, childOrNew);
        std::visit([&](auto* value) { element.setText(textOf(*value)); }, saved.in(progress));
    }
}

void read(const Xml& element, LevelScore& level) {
    read(element, "pepperAmount", level.pepperAmount);
    read(element, "time", level.time);
    read(element, "score", level.score);
    // Must follow the three reads, as it derives its flags from the values just taken.
    level.updateFirstTimes();
}

void read(const Xml& element, MetagameData& act) {
    read(element, "isCompleted", act.isCompleted);
    read(element, "score", act.actScore);
    for (size_t i = 0; i < act.BONUS_LEVELS.size(); ++i)
        read(element, act.BONUS_LEVELS[i], act.bonusLevelsPlayed[i]);
}

void write(const Xml& element, const LevelScore& level) {
    write(element, "pepperAmount", level.pepperAmount);
    write(element, "time", level.time);
    write(element, "score", level.score);
}

void write(const Xml& element, const MetagameData& act) {
    write(element, "isCompleted", act.isCompleted);
    write(element, "score", act.actScore);
    for (size_t i = 0; i < act.BONUS_LEVELS.size(); ++i)
        write(element, act.BONUS_LEVELS[i], act.bonusLevelsPlayed[i]);
}

void readStory(const Xml& document, Progress& progress) {
    // The two iterators run on across chapters: level 2 of chapter 3 lands in levels[61], as 2 *
    // 30 + 1. This holds because numbered gives exactly count entries, with an empty one for a
    // gap; if gaps were left out, all later levels would shift.
    auto level = progress.levels.begin();
    auto act = progress.acts.begin();
    for (const Xml& chapter : numbered(document, "chapter", "NUMBER", Progress::CHAPTERS)) {
        for (const Xml& element : numbered(chapter, "level", "NUMBER", Progress::LEVELS))
            read(element, *level++);
        for (const Xml& element : numbered(chapter, "act", "NUMBER", Progress::ACTS)) read(element, *act++);
    }
}

void writeStory(const Progress& progress, const Xml& document) {
    // The same walk as in readStory, but gaps are filled, so afterwards the document has all 4
    // chapters with 30 levels and 3 acts each.
    auto level = progress.levels.begin();
    auto act = progress.acts.begin();
    for (const Xml& chapter : numberedOrNew(document, "chapter", "NUMBER", Progress::CHAPTERS)) {
        for (const Xml& element : numberedOrNew(chapter, "level", "NUMBER", Progress::LEVELS))
            write(element, *level++);
        for (const Xml& element : numberedOrNew(chapter, "act", "NUMBER", Progress::ACTS))
            write(element, *act++);
    }
}

std::vector<int> numbersOf(const std::string& list) {
    std::vector<int> numbers;
    std::istringstream text(list);
    // An empty piece still counts as a number, so in "5,,8" the 8 keeps the third slot. An empty
    // list gives no numbers, and asShelf then fills the whole shelf.
    for (std::string number; std::getline(text, number, ',');) numbers.push_back(Numbers::toInteger(number));
    return numbers;
}

std::string listOf(const std::vector<int>& numbers) {
    std::string list;
    // Empty slots are written too, as -1, so that each id keeps its position.
    for (int number : numbers) list += (list.empty() ? "" : ",") + std::to_string(number);
    return list;
}

void readStaff(const Xml& document, Progress& progress) {
    // Members are appended below, so without this a second read would double them.
    progress.boughtStaff.clear();
    for (const Xml& blocker : document.child("boughtStaff").children("blocker"))
        for (const Xml& member : blocker.children("member"))
            progress.boughtStaff[blocker.attribute("ID")].push_back(member.text());
}

void writeStaff(const Progress& progress, Xml document) {
    // Blockers are always appended, so the old element has to go first or each save would add them
    // again. With no staff at all, no element is left.
    document.remove(document.child("boughtStaff"));
    if (progress.boughtStaff.empty()) return;
    Xml staff = document.append("boughtStaff");
    for (const auto& [blockerId, members] : progress.boughtStaff) {
        Xml blocker = staff.append("blocker");
        blocker.setAttribute("ID", blockerId);
        for (const std::string& member : members) blocker.append("member", member);
    }
}

}  // namespace

void ProgressDocument::read(const Xml& document, Progress& progress) {
    readValues(document, progress);
    readStory(document, progress);
    const std::vector<Xml> themes =
        numbered(document.child("editorThemesUnlock"), "theme", "ID", Progress::CHAPTERS);
    for (size_t i = 0; i < themes.size(); ++i) take(themes[i].text(), progress.unlock.unlockedEditorTheme[i]);
    progress.map.customMapPosition =
        MapData::asShelf(numbersOf(document.child("mapData").text("customMapPositions")));
    readStaff(document, progress);
}

void ProgressDocument::write(Progress& progress, Xml document) {
    writeValues(progress, document);
    writeStory(progress, document);
    std::vector<Xml> themes =
        numberedOrNew(childOrNew(document, "editorThemesUnlock"), "theme", "ID", Progress::CHAPTERS);
    for (size_t i = 0; i < themes.size(); ++i)
        themes[i].setText(textOf(progress.unlock.unlockedEditorTheme[i]));
    childOrNew(childOrNew(document, "mapData"), "customMapPositions")
        .setText(listOf(progress.map.customMapPosition));
    writeStaff(progress, document);
}
