#pragma once

#include "level/physic_entity.h"

// Makes the class that a type stands for: add a row to its table for a new one.
namespace EntityFactory {

struct Place {
    Point position, size, collisionSize;  // physics units
};

// A type that the table doesn't hold gives an object that no rule knows.
Ref<PhysicEntity> create(const std::string& type, Place place, World* world);
bool knows(const std::string& type);

}  // namespace EntityFactory
