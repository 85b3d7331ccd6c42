#pragma once

#include "platform/object.h"

#include <map>
#include <string>

// One message of the news board: a hint of the game's own, or something that has
// happened to the player.
class Ticker final : public Object {
public:
    using Tags = std::map<std::string, std::string>;  // what fills the text's placeholders

    // Its kind decides when it may be shown. Only priorities from 0 to 11 ever are.
    Ticker(std::string textID, std::string prerequisite, int priority, int expiration);

    // Its kind's condition holds, or it is news that is not yet too old. Asking may
    // unlock what the kind is about.
    bool isDisplayable() const;

    void addDynamicTag(const std::string& name, const std::string& value) { _tags[name] = value; }
    const Tags& getDynamicTagList() const { return _tags; }

    const std::string& textID() const { return _textID; }
    const std::string& prerequisite() const { return _prerequisite; }
    int priority() const { return _priority; }
    int expiration() const { return _expiration; }  // days

    bool displayed = false;  // in this round
    double timestamp = 0;    // of the news, on the game server's clock; 0 for a hint

private:
    std::string _textID, _prerequisite;
    int _priority, _expiration;
    Tags _tags;
};
