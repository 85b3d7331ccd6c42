#pragma once

#include "platform/event.h"

#include <string>

// One level of data/map again and again, without menus: for who builds levels. The keys
// 1 to 7 start the abilities, free of charge.
class LevelTrial final : public Object {
public:
    explicit LevelTrial(std::string level) : _level(std::move(level)) {}

    void start();

private:
    void launch();
    void onLevelOver(Event& event);
    void onKeyDown(Event& event);

    std::string _level;
};
