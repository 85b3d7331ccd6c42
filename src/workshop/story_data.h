#pragma once

#include "workshop/data_file.h"

#include <functional>

// Whether the files that tell the story fit together: the grid of levels, the boards, what
// opens when, and what it costs.
class StoryData final {
public:
    StoryData(const std::vector<DataFile>& files, Faults& faults) : _files(files), _faults(faults) {}

    void check();

private:
    using Check = void (StoryData::*)(const Spot& spot);
    void forEach(const char* file, const char* elements, Check check);

    void level(const Spot& spot);           // has its document, on its chapter's table
    void requirement(const Spot& spot);     // names a level of the grid
    void blockerRule(const Spot& spot);     // its blocker stands on the board
    void blockerOnBoard(const Spot& spot);  // has its rule, and a price
    void popup(const Spot& spot);
    void editorItem(const Spot& spot);

    const DataFile* find(const std::string& path) const;
    bool has(const std::string& path, const std::string& elements) const;

    const std::vector<DataFile>& _files;
    Faults& _faults;
};
