#pragma once

#include <string>

// What a level's document holds. All else is made by an owner while the level is
// built or played: it is never written, and a document that brings it is not obeyed.
namespace StoredObjects {

bool isStored(const std::string& type, const std::string& category);

}  // namespace StoredObjects
