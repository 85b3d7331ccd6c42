#pragma once

#include "animation/anim_engine_object.h"
#include "platform/bitmap.h"
#include "platform/xml.h"
#include "ui/ui_object_sub_type_common.h"

// A UI object with one picture: a still one, or an animation that moves it. It
// reads the keys that all UI nodes of the data files share.
class UIObjectSubType_Image : public UIObjectSubType_Common {
public:
    // Where a picture goes that already had a place of its own.
    static constexpr const char* REPOSITION_NO = "REPOS_NO";    // it keeps it inside the object
    static constexpr const char* REPOSITION_YES = "REPOS_YES";  // the object goes there instead
    static constexpr const char* REPOSITION_YES_AUTOCENTRE = "REPOS_YES_AUTOCENTRE";  // with its centre

    using UIObjectSubType_Common::UIObjectSubType_Common;
    ~UIObjectSubType_Image() override;

    // With a picture that is loaded already or built in.
    static Ref<UIObjectSubType_Image> ofAsset(const std::string& name);
    // The node's animation ("animObject") or else its picture ("name"), set up from the node.
    static Ref<UIObjectSubType_Image> fromXML(const Xml& node);

    // Adds the node's x and y to the place, so a second call moves the object on.
    virtual void setupFromXML(const Xml& node);

    void addBitmap(const std::string& name, Ref<Bitmap> bitmap,
                   const std::string& reposition = REPOSITION_NO);
    void switchBitmap(const std::string& name, Ref<Bitmap> bitmap,
                      const std::string& reposition = REPOSITION_NO);
    void addMask(Ref<Sprite> mask);
    // The callback runs once, when all pictures of the animation are in.
    AnimEngineObject* addAnimObject(const std::string& name, const std::string& type,
                                    bool startLoading = true, AnimEngineObject::Callback loaded = {},
                                    bool zoom = false);

    const std::string& ImageType() const { return _type; }
    const std::string& anchor() const { return _anchor; }
    int offsetX() const { return _offsetX; }
    int offsetY() const { return _offsetY; }

    Bitmap* getBitmap() const { return _objectImage.get(); }
    AnimEngineObject* getAnimObject() const { return _animEngineObject.get(); }
    bool isAnimated() const { return _animEngineObject != nullptr; }
    void animate(const std::string& event) const;  // sends it to the animation, if there is one

    // Place and size of the picture; an animated one is placed and sized by its
    // animation, which starts from these.
    void SetPos(double x, double y);
    void SetPosX(double x) { SetPos(x, GetPosY()); }
    void SetPosY(double y) { SetPos(GetPosX(), y); }
    double GetPosX() const;
    double GetPosY() const;
    void SetWidthHeight(double width, double height);  // 0 leaves a still picture's side alone
    void SetWidth(double width);
    void SetHeight(double height);
    double GetWidth() const;
    double GetHeight() const;

    void moveTo(double x, double y) override;
    void addChild(Ref<DisplayObject> child) override;
    void cleanUp() override;

protected:
    std::string _anchor;
    int _offsetX = 0;
    int _offsetY = 0;

private:
    Ref<Bitmap> _objectImage;
    Ref<AnimEngineObject> _animEngineObject;
    std::string _type;
};
