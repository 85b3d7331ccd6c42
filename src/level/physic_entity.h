#pragma once

#include "level/entity.h"
#include "level/entity_library.h"
#include "platform/physics.h"

#include <string>

class Record;
class RenderEntity;

// What the body of an object is made of. The table of the entity factory says it for
// each type.
struct BodyPlan {
    enum Collision { Nothing, Sensor, Solid };

    BodyKind kind = BodyKind::Static;
    FixtureShape::Kind shape = FixtureShape::Box;
    Collision collision = Nothing;  // beside the touch area
    bool deletable = true;          // by itself, in the editor
};

// An object of a level with a body in its physics world and something that draws
// it. Only the entity manager makes, updates and deletes them.
//
// It is built in steps: constructed, given the settings of its record by read(), then
// initialize() makes its shapes. write() puts back what the level adds to the definition.
class PhysicEntity : public Entity {
public:
    PhysicEntity(Point position, Point size, Point collisionSize, World* world);
    void cleanUp() override;

    virtual void read(const Record& record);
    virtual void initialize();
    virtual bool isStored() const;  // false for what others make again when a level is built
    void write(LevelElement element) const;
    virtual Point storedPosition() const { return position(); }
    // A frame of play, in milliseconds.
    virtual void update(double) {}

    // What the editor and the pointer ask of it.
    virtual void onRelease() {}
    virtual void onClick() {}
    virtual void restoreBeforeSave() {}
    virtual bool deletable() const { return _plan.deletable; }
    virtual bool mustRemainWithinWorldBounds() const { return true; }

    // Hit tests with its rectangle, turned; the last one unturned. Edges count.
    bool intersectEntity(const Entity* other, double scale = 1) const;
    bool intersectPosition(Point point, double scale = 1) const;
    bool checkClick(Point point) const;

    void setPlan(const BodyPlan& plan) { _plan = plan; }
    Body* body() const { return _body.get(); }
    const std::string& type() const { return _body->tag(); }
    void setCollisionMask(uint16_t mask);

    RenderEntity* renderEntity() const { return _renderEntity.get(); }
    virtual void setRenderEntity(RenderEntity* entity);

    void setPosition(Point position) override;
    void setAngle(double radians) override;
    void setSize(Point size) override;
    void resize(Point size);  // with what collides
    void setObjectSet(EditorObjectSet* set) override;
    void pauseAnims(bool pause) override;

    Point collisionSize() const { return _collisionSize; }
    // Where the level's document put it, in pixels: how its parts find each other.
    Point originalPosition() const { return _originalPosition; }

    const std::string& category() const { return _category; }
    const std::string& id() const { return _id; }
    virtual void setId(const std::string& id);
    const std::string& linkId() const { return _linkId; }
    void setLinkId(std::string id) { _linkId = std::move(id); }

    bool visible() const { return _visible; }
    virtual void setVisible(bool visible);

protected:
    virtual void writeSettings(LevelElement& element) const;  // those that a level may change

    // Makes the shapes: those of the plan unless a class has its own.
    virtual void initializeFixture();
    // Replaces the shapes after the size has changed.
    void modifyFixture();

    // A shape for the pointer alone, which touches no other of its kind.
    void addTouchArea(FixtureShape::Kind kind, Point size, const char* tag = EntityLibrary::TOUCH_AREA);
    // With the weight and the bounce of its definition.
    FixtureShape solidShape(FixtureShape::Kind kind, Point size) const;

private:
    BodyPlan _plan;
    Ref<Body> _body;
    Weak<RenderEntity> _renderEntity;
    Point _collisionSize;
    Point _originalPosition;
    std::string _category;
    std::string _id;
    std::string _linkId;
    bool _visible = true;
};
