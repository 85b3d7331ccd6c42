#pragma once

#include <cstddef>
#include <string>

class World;
class Xml;

// What the editor does with the level that is built, which is the one that runs in the world.

// Tries it from the start, or keeps it under its name as that number of the player's levels; "map_saved"
// follows.
void playCurrentEditorMap(World& world);
void saveAndShareEditorMap(World& world, const std::string& levelName, int slot);

void loadEmptyWorld(World& world);  // in its place
// Adds what belongs together, in the middle. The chapter replaces the one in the file.
void loadPrefab(World& world, const std::string& path, int chapterSwitch = 0);
// So many more things, by default the largest piece of the palette: some would be gone when the level is
// opened again.
bool isFull(const World& world, size_t coming = 20);

// By files that the player chooses.
void saveWorld(World& world);
void uploadWorld(World& world);
void savePrefab(World& world, const std::string& fileName = {});

// The running level as a document; while none runs, the last one.
const Xml& worldData(World& world);

// Shows the platforms or the background of another chapter.
void switchDoorsChapter(World& world, int chapter);
void switchBackgroundChapter(World& world, int chapter);
