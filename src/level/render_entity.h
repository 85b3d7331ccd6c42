#pragma once

#include "animation/anim_engine_object.h"
#include "assets/asset_file.h"
#include "assets/record.h"
#include "level/entity.h"
#include "platform/sprite.h"

#include <string>
#include <vector>

class PhysicEntity;
class RenderEntity;

// A part that is drawn with its owner, at an offset that turns with it.
struct RenderEntitySubObject {
    Weak<RenderEntity> m_myRenderEntity;
    Point offset;  // pixels
};

// What draws a thing of a level: a sprite with a still picture or with that of an
// animation object, which then also fades, scales, shifts and turns it. Only the
// render manager makes and deletes them. Its size is in pixels.
class RenderEntity : public Entity, public AnimTarget {
public:
    RenderEntity(Point position, Point size, World* world, PhysicEntity* parent);
    void cleanUp() override;

    // Takes its animation, its parts and its picture from a record.
    void reloadAssets(const Record& record);
    void createGraphics();
    bool isStored() const;  // placed by the level itself, not by an owner
    void write(LevelElement element) const;

    // The same thing as another chapter draws it: the picture to load, and the record.
    AssetFile getAssetFile(int chapter) const;
    Record getAssetDescriptor(int chapter) const;

    void setPosition(Point position) override;
    double angle() const override;
    void setAngle(double radians) override;
    Corners corners() const override;

    bool visible() const { return _sprite->visible(); }
    void setVisible(bool visible);  // with its parts
    // False while its pictures are loading: the level waits for it.
    bool isReadyToDisplay() const { return _isReadyToDisplay; }

    // Shows only a rectangle, in pixels from its position. The mask doesn't follow it.
    void addMask(double x, double y, double width, double height);
    DisplayObject* mask() const { return _mask.get(); }
    void animate(const std::string& event);  // sends it to its animation object, if it has one
    void pauseAnims(bool pause) override;

    Sprite* sprite() const override { return _sprite.get(); }
    void applyAlpha(double alpha) override;
    void applyScaling(double scaleX, double scaleY) override;
    void applyShift(double x, double y) override;  // along the screen's axes
    void applyRotation(double degrees) override;
    void onImageSwapped(Bitmap*) override {}
    void handleAnimEvent(const std::string& name) override;
    bool isLinked() const override;
    AnimTarget* linkedEntity() const override;
    AnimTarget* characterEntity() const override;
    void addEffect(AnimEngineObject* effect, double width, double height) override;
    void removeEffect() override;

    Bitmap* image() const { return _image.get(); }
    PhysicEntity* parent() const { return _parent.get(); }

    int layer() const { return _layer; }
    void setLayer(int layer) { _layer = layer; }
    const std::string& type() const { return _type; }
    void setType(std::string type) { _type = std::move(type); }
    const std::string& category() const { return _category; }
    void setCategory(std::string category) { _category = std::move(category); }
    const std::string& assetName() const { return _assetName; }
    void setAssetName(std::string name) { _assetName = std::move(name); }
    // Of the picture from the position, in design pixels; turns with the entity.
    void setOffset(Point offset) { _offset = offset; }

    Ref<AnimEngineObject> m_animEngineObject;
    std::vector<RenderEntitySubObject> m_vSubObjects;

private:
    void createImage(Ref<Bitmap> image);
    void reloadAnimation(const Record& record);
    void reloadSubObjects(const Record& record);
    void setReadyToDisplay();
    void onAllObjectsLoaded(Event& event);
    bool isCharacter() const;

    const Ref<Sprite> _sprite = make<Sprite>();
    Ref<Bitmap> _image;
    Ref<Sprite> _mask;
    Weak<PhysicEntity> _parent;
    int _layer = 0;
    std::string _type, _category, _assetName;
    Point _offset;
    Point _naturalPosition, _naturalSize;  // before any animation, pixels
    bool _isReadyToDisplay;
};
