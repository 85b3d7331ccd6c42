#pragma once

#include "platform/sprite.h"

#include <functional>
#include <map>
#include <string>

// The social network's own page for logging in: a list of those who may.
class LoginPage final : public Sprite {
public:
    using Names = std::map<std::string, std::string>;  // by id
    using Chosen = std::function<void(const std::string& id)>;

    // Where it lies on the stage; its width is that of the design, scaled.
    LoginPage(const Rect& place, const Names& names, Chosen chosen);

private:
    void addName(int number, const std::string& id, const std::string& name);
    void onClick(Event& event);

    Chosen _chosen;
};
