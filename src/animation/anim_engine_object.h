#pragma once

#include "animation/anim_target.h"

#include <functional>
#include <vector>

// The handle of one animated picture. The game places, scales, turns, fades, hides
// and mirrors it; the steps of its animations set the same values. Both only write
// down what they want: it is shown at the object's next update.
//
// The picture stands in a render entity, or in a sprite that moves with it, or
// for itself. AnimEngine makes and ends these objects.
class AnimEngineObject : public Object {
public:
    using Callback = std::function<void(AnimEngineObject*)>;

    inline static double sLevelZoom = 1;  // by which what stands in a level moves its parts

    virtual const std::string& ObjectTypeName() const = 0;
    // Null once the object has been cleaned up. Whoever shows it takes it off the display.
    Bitmap* getBitmap() const { return _internalBitmap.get(); }

    // Loads pictures and sounds; the callbacks run once, when they are in.
    virtual void startAssetsLoad() = 0;
    virtual bool isFullyLoaded() = 0;
    void addAssetsLoadedCallback(Callback callback) {
        _assetsLoadedCallbackFuncs.push_back(std::move(callback));
    }

    // Who draws it. With both, the entity wins.
    void SetParentEntity(AnimTarget* entity);
    void SetParentSprite(Sprite* sprite);
    void UnhookParents();
    AnimTarget* ParentEntity() const { return _parentEntityLife ? _parentEntity : nullptr; }
    Sprite* ParentSprite() const { return _parentSprite.get(); }

    // Sub-objects hear every event of this object and turn and move with it.
    virtual void attachSubObject(AnimEngineObject* object) = 0;
    virtual void detachSubObjects() = 0;
    bool isSubObject() const { return _parentAnimObject.get() != nullptr; }

    virtual bool hasActiveAnimPlaying() const = 0;

    // Hidden by the game, whatever the animation says.
    virtual void setMasterHide(bool hide, bool recursive = true) = 0;
    bool getMasterHide() const { return m_masterHide; }
    bool getIsHidden() const { return m_masterHide || m_currentHide; }

    // Unscaled size and unshifted place, in pixels.
    void SetNaturalWH(double width, double height);
    void SetNaturalWidth(double width) { SetNaturalWH(width, _naturalHeight); }
    void SetNaturalHeight(double height) { SetNaturalWH(_naturalWidth, height); }
    double GetNaturalWidth() const { return _naturalWidth; }
    double GetNaturalHeight() const { return _naturalHeight; }
    void SetNaturalPos(double x, double y);
    double GetNaturalPosX() const { return _naturalPosX; }
    double GetNaturalPosY() const { return _naturalPosY; }

    void SetScale(double x, double y);
    void SetScaleY(double scale) { SetScale(m_currentScaleX, scale); }
    double GetScaleX() const { return m_currentScaleX; }
    double GetScaleY() const { return m_currentScaleY; }

    void SetRotation(double degrees);
    double GetRotation() const { return m_currentRotation; }

    void SetImageFlip(bool flip);  // left to right
    // Makes the steps' shifts follow the zoom of the level.
    void SetZoom(bool zoom) { _zoom = zoom; }

    // Called each time changed values have been shown.
    void addOnUpdateCallback(Callback callback) { _onUpdateNotifications.push_back(std::move(callback)); }
    void clearOnUpdateCallbacks() { _onUpdateNotifications.clear(); }

    // Shows the scale now, without waiting for the update.
    void ApplyScale();

protected:
    AnimEngineObject();

    enum DirtyFlags : uint32_t {
        DIRTY_FLAG_FULL_UPDATE = 1,
        DIRTY_FLAG_ALPHA = 2,
        DIRTY_FLAG_SCALE = 4,
        DIRTY_FLAG_SHIFT = 8,
        DIRTY_FLAG_ROTATION = 16,
        DIRTY_FLAG_ROTATION_INDEPENDANT = 32,
        DIRTY_FLAG_HIDE = 64,
        DIRTY_FLAG_FLIP = 128,
    };

    void setPixels(Pixels* pixels);
    void applyChanges();
    void ApplyHide();
    void ApplyAlpha();
    virtual void ApplyRotation();
    virtual void ApplyShift();
    void ApplyRotateIndependent();
    void ApplyImageFlip();
    virtual void cleanUp();

    Ref<Bitmap> _internalBitmap;
    uint32_t m_DirtyFlags = 0;
    Weak<Sprite> _parentSprite;
    Weak<AnimEngineObject> _parentAnimObject;
    std::vector<Callback> _assetsLoadedCallbackFuncs;
    std::vector<Callback> _onUpdateNotifications;

    double m_currentAlpha = 1;
    double m_currentScaleX = 1, m_currentScaleY = 1;
    double m_currentShiftX = 0, m_currentShiftY = 0;
    double m_currentRotation = 0, m_currentRotateIndependent = 0;
    double m_currentRotationIncludingParent = 0;
    bool m_currentHide = false;  // by the step that is shown
    bool m_masterHide = false;
    bool m_currentImageFlip = false;
    bool _zoom = false;
    double _naturalWidth = 0, _naturalHeight = 0;
    double _naturalPosX = 0, _naturalPosY = 0;

private:
    AnimTarget* _parentEntity = nullptr;
    Weak<Object> _parentEntityLife;
};
