/*
 * Reads the text tables of all languages up front and answers text requests from the active one.
 * initialize fills _files, and loadLanguage, called once the ready event is out, parses one of
 * them into _texts and refreshes the live texts. A lookup by id takes the raw text and replaces
 * its placeholders from _variables at that moment. A value registered later therefore shows only
 * when the text is asked for again.
 */
#include "engine/loc_manager.h"

#include "platform/app.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/utf8.h"

#include <cctype>

namespace {

// The name is also the file name of the table and its key in _files; the code is what the device
// reports, and ownName is for display.
struct Language {
    const char* name;
    const char* code;
    const char* ownName;
};

constexpr Language LANGUAGES[] = {{"english", "en", "english"},
                                  {"french", "fr", "français"},
                                  {"german", "de", "deutsch"},
                                  {"italian", "it", "italiano"},
                                  {"spanish", "es", "español"}};

// What a text shows until somebody registers the real value.
constexpr std::pair<const char*, const char*> DEFAULT_VARIABLES[] = {
    {"%progressionPlayer%", "Name"},
    {"%empty%", " "},
    {"%endline%", "\n"},
    {"%peppers%", "0"},
    {"%chaptername%", "ChapterName"},
    {"%actnumber%", "0"},
    {"%charactername%", "CharacterName"},
    {"%levelnumber%", "XX"},
    {"%mapname%", "MapName"},
    {"%dedazirtitle%", "DedazirTitle"},
    {"%dedazirtext%", "DedazirText"},
    {"%energytitle%", "EnergyTitle"},
    {"%energytext%", "EnergyText"},
    {"%requiredpepperlevel%", "XX"},
    {"%requiredheartlevel%", "XX"},
    {"%requiredpeppersbonus%", "0"},
    {"%unlocktitle%", "UNLOCKNAME"},
    {"%unlocktext%", "UNLOCKTEXT"},
    {"%windedazir%", "0"},
    {"%winenergy%", "0"},
    {"%winpepper%", "0"},
    {"%energycost1%", "5"},
    {"%energycost2%", "5"},
    {"%energycost3%", "5"},
    {"%energycost4%", "5"},
    {"%energyamount1%", "+5"},
    {"%energyamount2%", "+5"},
    {"%energyamount3%", "+5"},
    {"%energyamount4%", "+5"},
    {"%abilitytype%", "Ability"},
    {"%dedazircost1%", "1,99$"},
    {"%dedazircost2%", "1,99$"},
    {"%dedazircost3%", "1,99$"},
    {"%dedazircost4%", "1,99$"},
    {"%dedaziramount1%", "+5"},
    {"%dedaziramount2%", "+5"},
    {"%dedaziramount3%", "+5"},
    {"%dedaziramount4%", "+5"},
    {"%giftername%", "NAME"},
    {"%energyReward%", "+1"},
    {"%tickerPlayerName%", "tickerPlayerName"},
    {"%tickerChapterName%", "tickerChapterName"},
    {"%tickerActNumber%", "tickerActNumber"},
    {"%tickerCharacterName%", "tickerCharacterName"},
    {"%profileName%", "NAME"},
    {"%numberViews%", "-1"},
    {"%triesLeft%", "99"},
    {"%blocker_name%", "BLOCKER"},
    {"%staff_requester%", "NAME"},
    {"%numLevels%", "N/A"},
    {"%totalLevels%", "N/A"},
    {"%friendname%", "NAME"},
    {"%score%", "00000"},
    {"%versionnumber%", "000"},
    {"%trunknumber%", "000"},
};

// The placeholder that starts here, or nothing.
std::string placeholderAt(const std::string& text, size_t begin) {
    if (text[begin] != '%') return "";
    size_t end = begin + 1;
    while (end < text.size() && (std::isalnum(uint8_t(text[end])) || text[end] == '_')) ++end;
    // Both percent signs belong to the result: "%score%" gives all 7 characters. "%%" and a sign
    // without a partner, as in "100% sure", are no placeholders and stay plain text.
    const bool isClosed = end < text.size() && text[end] == '%' && end > begin + 1;
    return isClosed ? text.substr(begin, end + 1 - begin) : "";
}

}  // namespace

LocManager& LocManager::getInstance() {
    static LocManager instance;
    return instance;
}

// The live texts stay registered, so the next loadLanguage reaches them again. Clearing the
// current language matters as well: otherwise loading the same language afterwards would return
// early and leave the table empty.
void LocManager::forget() {
    _files.clear();
    _currentLanguage.clear();
    _texts = {};
    _variables.clear();
}

void LocManager::initialize() {
    forget();
    // Set in full before the first read, so an answer that comes at once can't bring the count to
    // zero early. A failed read doesn't count down, which keeps the ready event from following an
    // error.
    _filesLoading = std::size(LANGUAGES);
    for (const Language& language : LANGUAGES) {
        const std::string name = language.name;
        Files::read("localization/" + name + ".txt", [this, name](const Files::Result& file) {
            if (!file.ok()) {
                Log::error("localization", file.error);
                return dispatchEvent(Event::ERROR);
            }
            // Stored before the event goes out, because a listener may call loadLanguage straight
            // away.
            _files[name] = file.bytes;
            if (--_filesLoading == 0) dispatchEvent(LOC_MANAGER_READY);
        });
    }
}

void LocManager::loadLanguage(const std::string& language) {
    // Compares with the full name only: "french" again does nothing, while "fr" parses the table
    // again and refreshes the live texts. An unknown language changes nothing.
    if (language == _currentLanguage) return;
    for (const Language& known : LANGUAGES) {
        if (language != known.name && language != known.code) continue;
        _currentLanguage = known.name;
        // emplace leaves existing entries alone, so values registered before a language change
        // survive it and the defaults only fill gaps.
        for (const auto& [placeholder, value] : DEFAULT_VARIABLES) _variables.emplace(placeholder, value);
        _texts = TextTable(_files[known.name]);
        updateTextObjects();
    }
}

std::string LocManager::getSystemLanguage() const {
    const std::string code = App::get().languageCode();
    // A device code such as "pt" finds no name here and becomes "en".
    return getLanguage(code).empty() ? "en" : code;
}

std::string LocManager::getStringByID(const std::string& givenId) const {
    // An empty id is looked up as "NULL", and shows that word if the table has no such entry.
    const std::string id = givenId.empty() ? "NULL" : givenId;
    const std::string* text = _texts.find(id);
    return text ? fillPlaceholders(*text) : id;
}

// In one pass: a player's name that reads like a placeholder stays that name.
std::string LocManager::fillPlaceholders(const std::string& text) const {
    std::string filled;
    for (size_t i = 0; i < text.size();) {
        std::string part = placeholderAt(text, i);
        // Anything that is no placeholder goes through byte by byte. Such a single byte never
        // matches a variable, since every key has at least its two percent signs. With the default
        // values, "Level %levelnumber%" becomes "Level XX", and a placeholder without a value
        // stays as written.
        if (part.empty()) part = text[i];
        const std::string* value = getVarByID(part);
        filled += value ? *value : part;
        i += part.size();
    }
    return filled;
}

void LocManager::registerVar(const std::string& name, const Value& value) {
    // The key has the form found in texts: "score" is kept as "%score%". A name with other
    // characters than letters, digits and underscores is never filled in, because placeholderAt
    // doesn't recognise it.
    _variables["%" + name + "%"] = value.text();
}

const std::string* LocManager::getVarByID(const std::string& placeholder) const {
    const auto variable = _variables.find(placeholder);
    return variable == _variables.end() ? nullptr : &variable->second;
}

void LocManager::addLiveText(TextChange changeText, const std::string& id) {
    // An object has one entry at most: a new id replaces the old one.
    removeTextObject(changeText.owner());
    _liveTexts.push_back({changeText.owner(), changeText, id});
}

void LocManager::removeTextObject(const Object* text) {
    // Each call also sweeps out the entries whose object is gone.
    std::erase_if(_liveTexts, [&](const LiveText& live) { return !live.object || live.object == text; });
}

void LocManager::updateTextObjects() {
    const std::vector<LiveText> texts = _liveTexts;  // a text that changes may bring or end others
    for (const LiveText& text : texts) {
        // The reference keeps the object alive while its text changes. Because the loop runs over
        // the copy, an object removed meanwhile is still called if it is alive.
        if (const Ref<Object> alive = text.object.get()) text.changeText(getStringByID(text.id));
    }
}

// The current language wins at once; English is remembered on the way, wherever it stands in the
// list. With neither, the name is empty.
std::string LocManager::getLevelName(const Xml& level) const {
    std::string english;
    for (const Xml& names : level.children("LevelName")) {
        for (const Xml& name : names.children("loc_name")) {
            const std::string language = name.attribute("LANG");
            if (language == _currentLanguage) return name.text();
            if (language == "english") english = name.text();
        }
    }
    return english;
}

std::string LocManager::getLevelName(int chapter, int level) const {
    // Chapter 3, level 12 asks for "LevelName_3-12".
    return getStringByID("LevelName_" + std::to_string(chapter) + "-" + std::to_string(level));
}

std::string LocManager::cutToButton(const std::string& name) {
    // The dots come on top of the limit: "Jonathan" becomes "Jonatha...", ten characters, while a
    // name of seven stays whole.
    const size_t end = Utf8::offset(name, BUTTON_CHARACTER_LIMIT);
    return end < name.size() ? name.substr(0, end) + "..." : name;
}

std::vector<std::string> LocManager::languageList() const {
    std::vector<std::string> names;
    for (const Language& language : LANGUAGES) names.push_back(language.name);
    return names;
}

std::string LocManager::getRealLanguage(const std::string& name) const {
    for (const Language& language : LANGUAGES) {
        if (name == language.name) return language.ownName;
    }
    return "";
}

// Takes "fr" or "français" but not "french". getSystemLanguage relies on the empty result for an
// unknown code.
std::string LocManager::getLanguage(const std::string& codeOrOwnName) const {
    for (const Language& language : LANGUAGES) {
        if (codeOrOwnName == language.code || codeOrOwnName == language.ownName) return language.name;
    }
    return "";
}

// Unlike the two lookups above, an unknown name gets a usable answer, English.
std::string LocManager::getLanguageCode(const std::string& name) const {
    for (const Language& language : LANGUAGES) {
        if (name == language.name) return language.code;
    }
    return "en";
}
