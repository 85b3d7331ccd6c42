#pragma once

#include <string>

// A new player whose progress is gone with it, for who makes or tries the game. Several can play
// side by side.
class PassingPlayer final {
public:
    explicit PassingPlayer(const std::string& name);
    ~PassingPlayer();
    PassingPlayer(const PassingPlayer&) = delete;

private:
    std::string _folder, _before;
};
