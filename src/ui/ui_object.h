#pragma once

#include "ui/ui_object_sub_type_image.h"
#include "ui/ui_object_sub_type_text.h"

#include <vector>

// A UI object built from one node: its picture, and the pictures and texts that
// the node's "subasset" children add to it. Some of those pictures may form a
// meter, of which the first few are shown.
class UIObject : public UIObjectSubType_Image {
public:
    explicit UIObject(const Xml& node, bool mouseEnabled = false, bool mouseChildren = false);

    virtual UIObjectSubType_Text* findTextObject(const std::string& name) const;
    // The object itself, or one of its pictures.
    UIObjectSubType_Image* findImageObject(const std::string& name);

    using Images = std::vector<Ref<UIObjectSubType_Image>>;
    const Images& meter() const { return _subAssetMeter; }
    void addMeterImage(Ref<UIObjectSubType_Image> image);
    void setVisibleMeter(unsigned count);

    void cleanUp() override;

    Images mSubAssetContainers_Image;
    std::vector<Ref<UIObjectSubType_Text>> mSubAssetContainers_TextField;
    Ref<UIObjectSubType_Text> mAmountViewsText;
    bool mIsAnimated = false;  // its picture is a clip

private:
    void addTextSubasset(const Xml& node);
    void addImageSubasset(const Xml& node);

    Images _subAssetMeter;
};
