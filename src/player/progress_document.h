#pragma once

#include "platform/xml.h"
#include "player/progress.h"

// The progress as the document that is its file. What the game doesn't know in a document
// stays there.
namespace ProgressDocument {

constexpr const char* ROOT = "GameData";

// What is other than before counts as a change that the game server must hear of.
void read(const Xml& document, Progress& progress);
void write(Progress& progress, Xml document);

}  // namespace ProgressDocument
