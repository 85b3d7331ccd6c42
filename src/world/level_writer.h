#pragma once

#include "platform/geometry.h"
#include "platform/xml.h"
#include "world/entity.h"

#include <string>

class Peg;
class PhysicEntity;
class RenderEntity;
class TranslationBar;

// Writes the running world as a document that LevelBuilder reads back. It stores only
// what a level adds to its objects' definitions.
class LevelWriter final {
public:
    // The translation is that of the area in which the world stands now, in pixels. A
    // prefab counts from its first object instead.
    LevelWriter(const World& world, bool isPrefab, Point translation);

    Xml write(const std::string& levelName);

private:
    void writeEntity(const PhysicEntity& entity);
    void writeAirTunnel(const PhysicEntity& fan);
    void writeSprite(const RenderEntity& entity);
    void writeTranslation(TranslationBar& bar);
    void writeGomble(const Peg& first, const Peg& second);
    void writeSet(Xml element, const Entity& entity) const;
    int setOf(const Entity* entity) const;

    // A point in physics units, as two elements in whole design pixels.
    void writePoint(Xml element, const char* x, const char* y, Point point) const;

    const World& _world;
    const bool _isPrefab;
    Point _translation;
    bool _hasOrigin;
    Xml _root;
};
