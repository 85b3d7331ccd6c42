#pragma once

#include "engine/text_table.h"
#include "engine/value.h"
#include "platform/event.h"
#include "platform/xml.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

// Every text that the game shows, by its id, in the language of the moment.
//
// A table is a packaged text file of "id,value" lines. Values may hold
// placeholders ("%score%"), which take what was registered under their name.
class LocManager final : public EventDispatcher {
public:
    // All tables are there. A table that can't be read raises Event::ERROR instead,
    // after its log line.
    static constexpr const char* LOC_MANAGER_READY = "$$Loc_Manager_Ready$$";

    // How much of a name the buttons of a list have room for.
    static constexpr int BUTTON_CHARACTER_LIMIT = 7;

    static LocManager& getInstance();

    // Starts reading the tables; none is active yet.
    void initialize();
    void forget();  // what was read: every id shows itself

    // Takes a name ("french") or a code ("fr") and changes every live text at once.
    void loadLanguage(const std::string& language);
    const std::string& currentLanguage() const { return _currentLanguage; }
    std::string getSystemLanguage() const;  // the device's code, or "en" for one that the game can't speak

    // An id without a text shows itself.
    std::string getStringByID(const std::string& id) const;

    // Register the values of a text just before asking for it; they stay.
    void registerVar(const std::string& name, const Value& value);
    // The placeholder with its percent signs; null when it has no value.
    const std::string* getVarByID(const std::string& placeholder) const;

    // From now on the object's changeText(const std::string&) is called with the text
    // of the id whenever the language changes. It ends with the object.
    template <class Text>
    void addTextObject(Text* text, const std::string& id) {
        addLiveText(on<&Text::changeText>(text), id);
    }
    void removeTextObject(const Object* text);
    void updateTextObjects();

    // A level carries its name in several languages; English serves where one is missing.
    std::string getLevelName(const Xml& level) const;
    std::string getLevelName(int chapter, int level) const;  // of the story
    // What a list's button shows of a name.
    static std::string cutToButton(const std::string& name);

    // The settings show each language by its own name ("deutsch").
    std::vector<std::string> languageList() const;
    std::string getRealLanguage(const std::string& name) const;
    std::string getLanguage(const std::string& codeOrOwnName) const;
    std::string getLanguageCode(const std::string& name) const;

private:
    using TextChange = Delegate<void(const std::string&)>;
    struct LiveText {
        Weak<Object> object;
        TextChange changeText;
        std::string id;
    };

    LocManager() = default;
    std::string fillPlaceholders(const std::string& text) const;
    void addLiveText(TextChange changeText, const std::string& id);

    std::map<std::string, std::string> _files;  // by the language's name
    int _filesLoading = 0;

    std::string _currentLanguage;
    TextTable _texts;
    std::unordered_map<std::string, std::string> _variables;  // by placeholder
    std::vector<LiveText> _liveTexts;
};
