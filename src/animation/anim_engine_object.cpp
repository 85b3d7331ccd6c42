/*
 * Keeps the wanted look of one picture and shows it on demand. The setters store values and mark
 * them in m_DirtyFlags; applyChanges runs the Apply methods that the marks call for and then
 * clears the marks. What they change is the entity if there is one, and otherwise the parent
 * sprite or the bitmap itself. Rotation has to come before shift, which is turned by the total
 * that ApplyRotation leaves in m_currentRotationIncludingParent.
 */
#include "animation/anim_engine_object.h"

#include "engine/gomble_engine.h"

namespace {

// Stands there until the first picture comes.
Ref<Pixels> placeholder() {
    // Drawn at the first call and shared by the objects made after that.
    static const Ref<Pixels> white = [] {
        const auto square = make<Sprite>();
        square->graphics().beginFill(0xffffff);
        square->graphics().drawRect(0, 0, 1, 1);
        const auto pixels = make<Pixels>(1, 1);
        pixels->drawObject(square.get());
        return pixels;
    }();
    return white;
}

Point turnedBy(double degrees, Point shift) {
    if (degrees == 0 || shift == Point()) return shift;
    return Matrix::rotation(degrees * DEGREES).apply(shift);
}

}  // namespace

AnimEngineObject::AnimEngineObject() : _internalBitmap(make<Bitmap>(placeholder())) {}

void AnimEngineObject::SetParentEntity(AnimTarget* entity) {
    _parentEntity = entity;
    // Guards the raw pointer: ParentEntity() gives null once this weak one has lost its object,
    // and also for an entity that isn't an Object.
    _parentEntityLife = dynamic_cast<Object*>(entity);
    m_DirtyFlags |= DIRTY_FLAG_FULL_UPDATE;
}

void AnimEngineObject::SetParentSprite(Sprite* sprite) {
    _parentSprite = sprite;
    m_DirtyFlags |= DIRTY_FLAG_FULL_UPDATE;
}

void AnimEngineObject::UnhookParents() {
    SetParentEntity(nullptr);
    SetParentSprite(nullptr);
}

void AnimEngineObject::SetNaturalWH(double width, double height) {
    _naturalWidth = width;
    _naturalHeight = height;
    m_DirtyFlags |= DIRTY_FLAG_SCALE;
}

void AnimEngineObject::SetNaturalPos(double x, double y) {
    _naturalPosX = x;
    _naturalPosY = y;
    m_DirtyFlags |= DIRTY_FLAG_SHIFT;
    // A bitmap that stands for itself moves at once; under an entity or a sprite the new place
    // waits for applyChanges.
    if (_internalBitmap && !ParentEntity() && !_parentSprite) {
        _internalBitmap->setPosition(x + m_currentShiftX, y + m_currentShiftY);
    }
}

void AnimEngineObject::SetScale(double x, double y) {
    m_currentScaleX = x;
    m_currentScaleY = y;
    m_DirtyFlags |= DIRTY_FLAG_SCALE;
}

void AnimEngineObject::SetRotation(double degrees) {
    m_currentRotation = degrees;
    m_DirtyFlags |= DIRTY_FLAG_ROTATION;
}

void AnimEngineObject::SetImageFlip(bool flip) {
    m_currentImageFlip = flip;
    m_DirtyFlags |= DIRTY_FLAG_FLIP;
}

void AnimEngineObject::setPixels(Pixels* pixels) {
    if (_internalBitmap->pixels() == pixels) return;
    // Overwriting the other marks loses nothing, since a full update passes each test in
    // applyChanges.
    m_DirtyFlags = DIRTY_FLAG_FULL_UPDATE;
    _internalBitmap->setPixels(pixels);
    _internalBitmap->setSmoothing(false);
    if (AnimTarget* entity = ParentEntity()) entity->onImageSwapped(_internalBitmap.get());
}

void AnimEngineObject::applyChanges() {
    if (!m_DirtyFlags) return;
    // Rotation alone, for example, runs ApplyRotation, ApplyShift and ApplyRotateIndependent, but
    // neither scale nor mirroring.
    const auto changed = [flags = m_DirtyFlags](uint32_t values) {
        return (flags & (values | DIRTY_FLAG_FULL_UPDATE)) != 0;
    };
    constexpr uint32_t ROTATIONS = DIRTY_FLAG_ROTATION | DIRTY_FLAG_ROTATION_INDEPENDANT;

    if (changed(DIRTY_FLAG_HIDE)) ApplyHide();
    if (changed(DIRTY_FLAG_ALPHA)) ApplyAlpha();
    if (changed(DIRTY_FLAG_ROTATION)) ApplyRotation();
    if (changed(DIRTY_FLAG_SCALE)) ApplyScale();
    if (changed(DIRTY_FLAG_SHIFT | ROTATIONS)) ApplyShift();
    if (changed(ROTATIONS)) ApplyRotateIndependent();
    // A new size or place has undone the mirroring.
    if (changed(DIRTY_FLAG_SCALE | DIRTY_FLAG_SHIFT | DIRTY_FLAG_FLIP)) ApplyImageFlip();

    // Runs over a copy, so a callback may add callbacks or clear them.
    for (const Callback& callback : std::vector(_onUpdateNotifications)) callback(this);
    m_DirtyFlags = 0;
}

void AnimEngineObject::ApplyHide() {
    AnimTarget* entity = ParentEntity();
    Sprite* container = entity ? entity->sprite() : _parentSprite.get();
    _internalBitmap->setVisible(!getIsHidden());
    if (!container) return;
    if (getIsHidden()) {
        container->removeChild(_internalBitmap.get());
    } else if (_internalBitmap->parent() != container) {
        container->addChild(_internalBitmap);
    }
}

void AnimEngineObject::ApplyAlpha() {
    if (AnimTarget* entity = ParentEntity()) {
        entity->applyAlpha(m_currentAlpha);
    } else {
        _internalBitmap->setAlpha(m_currentAlpha);
    }
}

void AnimEngineObject::ApplyRotation() {
    m_currentRotationIncludingParent = m_currentRotation;
    // A part adds the turn of its owner's entity and the owner's own: 10 with 30 and 5 gives 45.
    // If the owner has no entity, it stays at 10.
    if (AnimTarget* carrier = _parentAnimObject ? _parentAnimObject->ParentEntity() : nullptr) {
        m_currentRotationIncludingParent +=
            carrier->sprite()->rotation() + _parentAnimObject->m_currentRotation;
    }
    // An entity may add what it is given; the others wait for the whole rotation.
    if (AnimTarget* entity = ParentEntity()) entity->applyRotation(m_currentRotationIncludingParent);
}

void AnimEngineObject::ApplyRotateIndependent() {
    // The sum isn't stored, so the independent turn added here has no effect on the direction of
    // the shift.
    const double degrees = m_currentRotateIndependent + m_currentRotationIncludingParent;
    if (AnimTarget* entity = ParentEntity()) {
        entity->applyRotation(degrees);
    } else if (_parentSprite) {
        _parentSprite->setRotation(degrees);
    } else {
        _internalBitmap->setRotation(degrees);
    }
}

void AnimEngineObject::ApplyScale() {
    if (!_internalBitmap) return;
    if (AnimTarget* entity = ParentEntity()) return entity->applyScaling(m_currentScaleX, m_currentScaleY);
    const double width = _naturalWidth * m_currentScaleX, height = _naturalHeight * m_currentScaleY;
    // Centres the picture on the origin: 40 by 20 at scales 2 and 1 becomes 80 by 20 at (-40,
    // -10).
    _internalBitmap->setPosition(-width / 2, -height / 2);
    _internalBitmap->setWidth(width);
    _internalBitmap->setHeight(height);
}

void AnimEngineObject::ApplyShift() {
    // With _zoom, a shift of 10 at a level zoom of 1.5 becomes 15; the natural place isn't
    // multiplied.
    Point shift = Point{m_currentShiftX, m_currentShiftY} * (_zoom ? sLevelZoom : 1);
    const double turn = m_currentRotationIncludingParent;
    if (AnimTarget* entity = ParentEntity()) {
        // A part keeps its place beside its owner, however that has turned.
        if (turn != 0 && _parentAnimObject && _parentAnimObject->ParentEntity()) {
            shift = turnedBy(-turn, shift) +
                    Point{_parentAnimObject->m_currentShiftX, _parentAnimObject->m_currentShiftY};
        }
        entity->applyShift(shift.x, shift.y);
    } else if (_parentSprite) {
        // Turns the shift but not the natural place, so the sprite swings round that place.
        shift = turnedBy(turn, shift);
        _parentSprite->setPosition(_naturalPosX + shift.x, _naturalPosY + shift.y);
    } else {
        _internalBitmap->setPosition(_naturalPosX + shift.x, _naturalPosY + shift.y);
    }
}

void AnimEngineObject::ApplyImageFlip() {
    const double scale = _internalBitmap->scaleX();
    // A positive scale means not mirrored. The two sides differ when the picture already stands as
    // wanted, so a second call doesn't turn it back.
    if (m_currentImageFlip != (scale > 0)) return;
    const double width = _internalBitmap->width();
    _internalBitmap->setScaleX(-scale);
    // A negative scale draws to the left of x, so x moves by the width: 40 wide at -20 goes to 20
    // and still covers -20 to 20.
    _internalBitmap->setX(_internalBitmap->x() + (m_currentImageFlip ? width : -width));
}

// UnhookParents leaves a mark behind while the bitmap is gone, so applyChanges must not run after
// this; AnimEngineObjectInternal::update checks for it.
void AnimEngineObject::cleanUp() {
    _parentAnimObject.reset();
    _internalBitmap = nullptr;
    _assetsLoadedCallbackFuncs.clear();
    _onUpdateNotifications.clear();
    UnhookParents();
}
