// Everything that the descriptions under content/sounds/ say: instruments, effects, tunes.
#pragma once

#include "layer.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

using Instrument = std::vector<Layer>;

// One note of a loop or an effect. Frequency 1 is a hit: its layers give their pitch in hertz.
struct Note {
    Line from;  // where it is written, for messages
    std::string instrument;
    float frequency = 1;
    float start = 0, length = 0;  // seconds
    float level = 1, pan = 0;     // pan: -1 left to 1 right
};

struct Effect {
    std::string name;
    std::vector<Layer> layers;
    std::vector<Note> notes;
    float room = 0;   // how much of the kitchen is heard
    float loud = 0;   // decibels above or below the other effects
    float pitch = 1;  // times that of its layers and notes
};

struct Tune {
    std::string name;
    std::vector<Note> notes;
    float length = 0;  // seconds until it starts again
    float room = 0;
    float loud = 0;
};

struct Book {
    std::map<std::string, Instrument> instruments;
    std::vector<Effect> effects;
    std::vector<Tune> tunes;
};

// Reads every .txt file of a folder; throws with file and line when something isn't understood.
Book readBook(const std::filesystem::path& folder);
