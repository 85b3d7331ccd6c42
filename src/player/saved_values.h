#pragma once

#include "player/progress.h"

#include <span>
#include <variant>

// Where one value of the progress stands in the progress file and on the game server.
// Reading, writing, and telling the server are loops over this table.
struct SavedValue {
    using Place = std::variant<Tracked<int>*, Tracked<double>*, Tracked<bool>*, Tracked<std::string>*>;
    // How a flag's text is read. Files of every age must read the same.
    enum Reading { TRUE_IF_TRUE, TRUE_IF_MISSING, TRUE_IF_ANYTHING_ELSE };

    const char* element;   // "SECTION/NAME"; null: only the game server keeps it
    const char* variable;  // on the game server; null: it never hears of it
    Place (*in)(Progress& progress);
    Reading reading = TRUE_IF_TRUE;
};

// In the order of the file.
std::span<const SavedValue> savedValues();

// What the game server has yet to hear of.
bool hasUnsentChanges(Progress& progress);
// The server's copy is older as a whole: it must hear of everything that the file keeps.
void markAllChanged(Progress& progress);
