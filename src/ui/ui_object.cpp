/*
 * Builds a UI object from its node: first the picture or clip, then the settings, then a child for
 * each subasset. Texts and images go into separate lists, which the finders search by name, and
 * some images also into the meter. cleanUp() cleans the listed parts before the lists let go of
 * them.
 */
#include "ui/ui_object.h"

#include "assets/asset_manager.h"
#include "platform/find_named.h"
#include "platform/numbers.h"
#include "platform/utf8.h"
#include "ui/text_objects.h"

namespace {

bool isIn(const char* part, const std::string& name) {
    return name.find(part) != std::string::npos;
}

// "%/65" stands for the character with that number.
std::string withCharacterCode(const std::string& text) {
    constexpr std::string_view TAG = "%/";
    return text.starts_with(TAG) ? Utf8::fromCode(Numbers::toInteger(text.substr(TAG.size()))) : text;
}

}  // namespace

UIObject::UIObject(const Xml& node, bool mouseEnabled, bool mouseChildren)
    : UIObjectSubType_Image(mouseEnabled, mouseChildren) {
    const std::string name = node.text("name");
    if (const Xml animation = node.child("animObject")) {
        addAnimObject(name, animation.text(), true, {}, animation.attribute("zoom") == "true");
    } else if (!isIn("animated", name)) {
        // A name containing "animated" without an animObject child gets no picture here.
        addBitmap(name, AssetManager::getInstance().ImportAsset(name));
    }
    // During construction a virtual call doesn't reach a subclass, so an override of
    // setupFromXML() further down isn't run here.
    setupFromXML(node);
    for (const Xml& subasset : node.children("subasset")) {
        // Whatever isn't marked as text is built as an image.
        subasset.attribute("TYPE") == "text" ? addTextSubasset(subasset) : addImageSubasset(subasset);
    }
}

void UIObject::addTextSubasset(const Xml& node) {
    const Ref<UIObjectSubType_Text> text = createTextObject(node);
    addChild(text);
    if (const std::string shown = withCharacterCode(text->getText()); shown != text->getText()) {
        text->changeText(shown);
    }
    if (node.text("name") == "amount_view_text") mAmountViewsText = text;
    mSubAssetContainers_TextField.push_back(text);
}

void UIObject::addImageSubasset(const Xml& node) {
    const Ref<UIObjectSubType_Image> image = fromXML(node);
    const std::string name = node.text("name");
    // These go straight to addMeterImage(), which adds the child itself and hides it until
    // setVisibleMeter() shows it; "addChildBehind" has no effect on them.
    if (isIn("weekly_heart", name)) {
        addMeterImage(image);
    } else {
        if (node.isTrue("addChildBehind")) {
            // Taking the picture's own index pushes the picture up: if it was at 2, the image gets
            // 2 and the picture 3. A negative index becomes 0, the very back.
            addChildAt(image, std::max(0, getChildIndex(getBitmap())));
        } else {
            addChild(image);
        }
        if (image->ImageType() == "editorLevel_button_created") image->setVisible(true);
        if (isIn("pepper", name) || isIn("display_heart", name)) addMeterImage(image);
    }
    mSubAssetContainers_Image.push_back(image);
}

UIObjectSubType_Text* UIObject::findTextObject(const std::string& name) const {
    return findNamed(mSubAssetContainers_TextField, name);
}

UIObjectSubType_Image* UIObject::findImageObject(const std::string& name) {
    // The object itself wins over a subasset of the same name.
    return this->name() == name ? this : findNamed(mSubAssetContainers_Image, name);
}

void UIObject::addMeterImage(Ref<UIObjectSubType_Image> image) {
    image->setVisible(false);
    addChild(image);
    _subAssetMeter.push_back(std::move(image));
}

void UIObject::setVisibleMeter(unsigned count) {
    // With five images a count of 3 shows those at 0 to 2; 0 hides them all, and a count above
    // five shows them all.
    for (size_t i = 0; i < _subAssetMeter.size(); ++i) _subAssetMeter[i]->setVisible(i < count);
}

void UIObject::cleanUp() {
    for (const auto& text : mSubAssetContainers_TextField) text->cleanUp();
    // Meter images that came from the node are in this list too, so the meter needs only to be
    // emptied.
    for (const auto& image : mSubAssetContainers_Image) image->cleanUp();
    mSubAssetContainers_TextField.clear();
    mSubAssetContainers_Image.clear();
    _subAssetMeter.clear();
    mAmountViewsText.reset();
    UIObjectSubType_Image::cleanUp();
}
