/*
 * Shows one picture, either a still bitmap or one that an animation from AnimEngine moves.
 * fromXML() chooses between the two, then setupFromXML() applies the node's keys. With an
 * animation, the setters and getters of place and size work on its natural values; without one, on
 * the object's own place and the bitmap's size. addAnimObject() registers the animation with the
 * engine, and cleanUp() or else the destructor takes it out again.
 */
#include "ui/ui_object_sub_type_image.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "ui/ui_anchor_manager.h"

UIObjectSubType_Image::~UIObjectSubType_Image() {
    if (_animEngineObject) AnimEngine::getInstance().unregisterAnimEngineObject(_animEngineObject.get());
}

Ref<UIObjectSubType_Image> UIObjectSubType_Image::ofAsset(const std::string& name) {
    auto image = make<UIObjectSubType_Image>();
    image->addBitmap(name, AssetManager::getInstance().ImportAsset(name));
    return image;
}

Ref<UIObjectSubType_Image> UIObjectSubType_Image::fromXML(const Xml& node) {
    auto image = make<UIObjectSubType_Image>();
    const std::string name = node.text("name");
    if (const Xml animation = node.child("animObject")) {
        image->addAnimObject(name, animation.text());
    } else {
        image->addBitmap(name, AssetManager::getInstance().ImportAsset(name));
    }
    image->setupFromXML(node);
    return image;
}

void UIObjectSubType_Image::setupFromXML(const Xml& node) {
    setName(node.text("name", "UIObjectSubType_Image_NoName"));
    if (_objectImage) _objectImage->setName(name());
    _type = node.attribute("TYPE", "UIObjectSubType_Image_NoImageType");

    _anchor = node.text("anchor");
    _offsetX = node.integer("offsetX");
    _offsetY = node.integer("offsetY");
    if (UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get()) {
        anchors->createMenuScreenAnchorElement(this, _anchor, _offsetX, _offsetY);
    }
    // The node's x and y count from where the object stands once the anchor call is done: at 100,
    // an x of 20 leads to 120.
    SetPos(GetPosX() + node.number("x"), GetPosY() + node.number("y"));
    SetWidthHeight(node.number("w"), node.number("h"));
    setRotation(node.number("angle"));
    setAlpha(node.number("alpha", 1));
    // This scales the whole object on top of the w and h that sized its picture: a still one 200
    // wide shows as 100 at a scale of 0.5. Without the key the scale stays as it is.
    if (node.child("scale")) {
        if (_objectImage) _objectImage->setSmoothing(true);
        setScale(node.number("scale"));
    }

    if (!node.notFalse("show")) setVisible(false);
    if (node.child("mouseEnabled")) setMouseEnabled(node.isTrue("mouseEnabled"));
    if (node.child("mouseChildren")) setMouseChildren(node.isTrue("mouseChildren"));
}

void UIObjectSubType_Image::addBitmap(const std::string& name, Ref<Bitmap> bitmap,
                                      const std::string& reposition) {
    _objectImage = bitmap;
    setName(name);
    addChild(bitmap);
    // Adding the mask again moves it to the top of the list, above the new picture.
    if (mask()) addChild(mask());
    if (reposition == REPOSITION_NO) return;

    // The object takes over the bitmap's place, which has to be read before the bitmap moves. For
    // one of 80 by 40 at (100, 50) the object goes to (100, 50) and the bitmap to (0, 0) inside
    // it, or to (-40, -20) when centred, so that its middle lies on that point.
    SetPos(bitmap->x(), bitmap->y());
    const double centre = reposition == REPOSITION_YES_AUTOCENTRE ? -0.5 : 0;
    bitmap->setPosition(centre * bitmap->width(), centre * bitmap->height());
}

void UIObjectSubType_Image::switchBitmap(const std::string& name, Ref<Bitmap> bitmap,
                                         const std::string& reposition) {
    // addBitmap() alone would leave the old picture in the list. The new one goes on top, not into
    // the old one's place.
    removeChild(_objectImage.get());
    addBitmap(name, std::move(bitmap), reposition);
}

void UIObjectSubType_Image::addMask(Ref<Sprite> mask) {
    removeChild(this->mask());
    addChild(mask);
    setMask(mask.get());
}

AnimEngineObject* UIObjectSubType_Image::addAnimObject(const std::string& name, const std::string& type,
                                                       bool startLoading, AnimEngineObject::Callback loaded,
                                                       bool zoom) {
    _animEngineObject = AnimEngine::getInstance().registerAnimEngineObject(type);
    _objectImage = _animEngineObject->getBitmap();
    _animEngineObject->SetParentSprite(this);
    _animEngineObject->SetZoom(zoom);
    // The pointer is set by now, so this hands the object's present place to the animation.
    SetPos(x(), y());
    setName(name);
    _objectImage->setName(name);
    addChild(_objectImage);
    // Added before the start, so that a load that ends at once still finds the callback. With
    // startLoading false, starting is left to the caller, who gets the animation back.
    if (loaded) _animEngineObject->addAssetsLoadedCallback(std::move(loaded));
    if (startLoading) _animEngineObject->startAssetsLoad();
    return _animEngineObject.get();
}

void UIObjectSubType_Image::SetPos(double x, double y) {
    _animEngineObject ? _animEngineObject->SetNaturalPos(x, y) : setPosition(x, y);
}

double UIObjectSubType_Image::GetPosX() const {
    return _animEngineObject ? _animEngineObject->GetNaturalPosX() : x();
}

double UIObjectSubType_Image::GetPosY() const {
    return _animEngineObject ? _animEngineObject->GetNaturalPosY() : y();
}

void UIObjectSubType_Image::SetWidthHeight(double width, double height) {
    if (_animEngineObject) return _animEngineObject->SetNaturalWH(width, height);
    if (width != 0) SetWidth(width);
    if (height != 0) SetHeight(height);
}

void UIObjectSubType_Image::animate(const std::string& event) const {
    AnimEngine::getInstance().setAnimObjectEvent(getAnimObject(), event);
}

void UIObjectSubType_Image::SetWidth(double width) {
    if (_animEngineObject) return _animEngineObject->SetNaturalWidth(width);
    if (_objectImage) _objectImage->setWidth(width);
}

void UIObjectSubType_Image::SetHeight(double height) {
    if (_animEngineObject) return _animEngineObject->SetNaturalHeight(height);
    if (_objectImage) _objectImage->setHeight(height);
}

double UIObjectSubType_Image::GetWidth() const {
    if (_animEngineObject) return _animEngineObject->GetNaturalWidth();
    return _objectImage ? _objectImage->width() : 0;
}

double UIObjectSubType_Image::GetHeight() const {
    if (_animEngineObject) return _animEngineObject->GetNaturalHeight();
    return _objectImage ? _objectImage->height() : 0;
}

// For an animated object SetPos() tells only the animation; this also moves the object itself at
// once.
void UIObjectSubType_Image::moveTo(double x, double y) {
    setPosition(x, y);
    if (_animEngineObject) _animEngineObject->SetNaturalPos(x, y);
}

// Let through, the picture would be taken out of the list and put back on top: picture, label
// would become label, picture.
void UIObjectSubType_Image::addChild(Ref<DisplayObject> child) {
    // An animation puts its picture back at every step, also while the object is
    // hidden; the picture then keeps its place among the others.
    if (isAnimated() && child == _objectImage && !visible() && holds(child.get())) return;
    UIObjectSubType_Common::addChild(std::move(child));
}

void UIObjectSubType_Image::cleanUp() {
    // The mask and the picture are removed while mask() and _objectImage still point to them, and
    // the animation is unregistered before its pointer goes. The destructor then finds nothing
    // left to unregister.
    removeChild(mask());
    setMask(nullptr);
    removeChild(_objectImage.get());
    _objectImage.reset();
    AnimEngine::getInstance().unregisterAnimEngineObject(_animEngineObject.get());
    _animEngineObject.reset();
    UIObjectSubType_Common::cleanUp();
}
