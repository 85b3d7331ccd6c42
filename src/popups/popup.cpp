/*
 * Builds a window from its XML definition and runs it on the screen. loadBundle starts the loading
 * of the files that BundleFiles names; onBundleLoadComplete then makes the images, texts, buttons
 * and list. Each image, text and button is held twice, in an array for finding it by name and as a
 * child for drawing, so an element added to one only is either not found or not drawn. popUp
 * starts an entrance, which advance moves on and draw uses until it is over.
 */
#include "popups/popup.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/render_dimensions.h"
#include "platform/canvas.h"
#include "platform/find_named.h"
#include "popups/popup_motion.h"
#include "social/social_network.h"
#include "ui/loading_animation.h"
#include "ui/scrollable_element.h"
#include "ui/text_objects.h"
#include "ui/ui_object_library.h"

Popup::Popup(const Xml& definition)
    : UIObjectSubType_Image(false, true), _definition(definition), _showHud(definition.integer("showHud")) {}

Popup::~Popup() = default;

void Popup::loadBundle(bool isToBeShown) {
    if (_bundlerState != AssetManager::STATE_BUNDLER_IDLE) return;
    // The state and the busy sign are set before the manager is called: should the loading end
    // within that call, onBundleLoadComplete can still clear the sign and have the last word on
    // the state.
    _bundlerState = AssetManager::STATE_BUNDLER_LOADING;
    if (isToBeShown) _busySign = make<BusySign>(engine().contentSprite());
    AssetManager::getInstance().loadAssetBundle(*this);
}

std::vector<AssetFile> Popup::BundleFiles() {
    std::vector<AssetFile> files;
    const auto add = [&](const Xml& element) {
        // An element without an assetPath has no file of its own to load.
        if (element.child("assetPath")) files.emplace_back(element.text("assetPath"), element.text("name"));
    };
    for (const Xml& image : _definition.child("Images").children("image")) add(image);
    for (const Xml& button : _definition.child("Buttons").children("button")) {
        // A button's pictures can lie in three places: its parts, the parts of its tooltip, and
        // the button itself.
        for (const Xml& part : button.children("subasset")) add(part);
        for (const Xml& part : button.child("tooltip").children("subasset")) add(part);
        add(button);
    }
    for (const AssetFile& file : ScrollableElement::getAssetBundle(_definition.child("ScrollableElement")))
        files.push_back(file);
    return files;
}

void Popup::onBundleLoadComplete() {
    _busySign = nullptr;
    _bundlerState = AssetManager::STATE_BUNDLER_LOADED;
    createImages();
    createTexts();
    createButtons();
    createScrollableElement();
    // Counted once the popup's own content is complete. With 12 children now, indexes 0 to 11 are
    // its own and a guest added later gets 12 or more, which draw relies on.
    _ownChildren = numChildren();
    // The content takes no presses until setVisible(true), which onDisplay calls.
    enableInteractions(false);
}

void Popup::createImages() {
    for (const Xml& node : _definition.child("Images").children("image")) {
        _imageArray.push_back(UIObjectSubType_Image::fromXML(node));
        addChild(_imageArray.back());
    }
}

void Popup::createTexts() {
    for (const Xml& node : _definition.child("Textfields").children("text")) {
        _textArray.push_back(createTextObject(node));
        addChild(_textArray.back());
    }
}

void Popup::createButtons() {
    for (const Xml& node : _definition.child("Buttons").children("button")) {
        _buttonArray.push_back(make<PopupButton>(node));
        addChild(_buttonArray.back());
    }
}

void Popup::createScrollableElement() {
    const Xml node = _definition.child("ScrollableElement");
    // A list is optional.
    if (!node) return;
    _scrollElement = createList(node, node.isTrue("HorizontalScrolling"), node.isTrue("VerticalScrolling"));
    _scrollElement->init();
    addChild(_scrollElement);
}

Ref<ScrollableElement> Popup::createList(const Xml& node, bool horizontal, bool vertical) const {
    return make<ScrollableElement>(node, horizontal, vertical);
}

// The login of the social network fills the screen of a small device.
void Popup::addChild(Ref<DisplayObject> child) {
    using namespace RenderDimensions;
    // The test goes by name, for guests as well as for the popup's own children, and must come
    // before the child is moved away below.
    if (GombleEngine::sLowRes && child) {
        if (child->name() == UIObjectLibrary::FACEBOOK_LOW_RES_POPUP_BG) {
            child->setScale(getLowResRatioFit());
            child->setX(getLowResXOffset());
        } else if (child->name() == UIObjectLibrary::FACEBOOK_LOW_RES_WHITE_BG) {
            child->setScale(getLowResRatioStretch());
        }
    }
    UIObjectSubType_Image::addChild(std::move(child));
}

UIObjectSubType_Image* Popup::findImageObject(const std::string& name) const {
    return findNamed(_imageArray, name);
}

UIObjectSubType_Text* Popup::findTextObject(const std::string& name) const {
    UIObjectSubType_Text* found = findNamed(_textArray, name);
    // The popup's own texts come first; the buttons are searched only while nothing is found, so a
    // button's text is hidden behind a popup text of the same name.
    for (size_t i = 0; i < _buttonArray.size() && !found; ++i) found = _buttonArray[i]->findTextObject(name);
    return found;
}

PopupButton* Popup::findButton(const std::string& name) const {
    return findNamed(_buttonArray, name);
}

void Popup::write(const std::string& textName, const Value& text) {
    if (UIObjectSubType_Text* found = findTextObject(textName)) found->changeText(text.text());
}

void Popup::say(const std::string& textName, const std::string& textId) {
    write(textName, LocManager::getInstance().getStringByID(textId));
}

void Popup::show(const std::string& name, bool visible) {
    const auto showEach = [&](const auto& objects) {
        for (const auto& object : objects) {
            if (object->name() == name) object->setVisible(visible);
        }
    };
    showEach(_imageArray);
    showEach(_textArray);
    showEach(_buttonArray);
    // Texts inside buttons aren't in _textArray. Of each button only the first text of that name
    // is reached.
    for (const auto& button : _buttonArray) {
        if (UIObjectSubType_Text* text = button->findTextObject(name)) text->setVisible(visible);
    }
}

void Popup::replaceImage(const std::string& name, const UIObjectSubType_Image* source) {
    if (source) replaceImage(name, source->getBitmap());
}

void Popup::replaceImage(const std::string& name, const Bitmap* picture) {
    UIObjectSubType_Image* image = findImageObject(name);
    // A picture that has no pixels yet leaves the present one standing.
    if (!image || !image->getBitmap() || !picture || !picture->pixels()) return;
    Bitmap& shown = *image->getBitmap();
    // The size has to be read before the pixels are exchanged. A 50 by 50 picture put in a place
    // of 100 by 100 is then drawn at 100 by 100; where the old size was zero, the new picture
    // keeps its own.
    const double width = shown.width(), height = shown.height();
    shown.setPixels(picture->pixels());
    if (width > 0 && height > 0) image->SetWidthHeight(width, height);
}

void Popup::onDisplay() {
    setVisible(true);
}

void Popup::onHide() {
    // Only the presses are turned off here; the visibility stays as it is.
    enableInteractions(false);
}

void Popup::playAnimatedButtons() {
    for (const auto& button : _buttonArray) button->playClip();
}

void Popup::popUp() {
    using namespace RenderDimensions;
    // The middle of the screen in the popup's own coordinates: a rendering width of 800 and an x
    // of 100 give 300.
    const Point middle{getRenderingWidth() / 2.0 - x(), getRenderingHeight() / 2.0 - y()};
    _entrance = make<PopupMotion>(PopupMotion::POPS_UP, middle,
                                  [this](Canvas& canvas) { drawChildren(canvas, 0, _ownChildren); });
}

void Popup::advance() {
    if (!_entrance) return;
    _entrance->advance();
    // Once the motion is gone, draw goes back to the ordinary way.
    if (_entrance->isOver()) _entrance.reset();
}

void Popup::draw(Canvas& canvas) {
    if (!_entrance) return UIObjectSubType_Image::draw(canvas);
    canvas.drawObject(*_entrance);
    // Guests are drawn outside the motion and after it, so they keep their size and lie on top
    // while the popup grows.
    drawChildren(canvas, _ownChildren, numChildren());
}

void Popup::drawChildren(Canvas& canvas, int begin, int end) {
    // The limit is checked again at each step, because children may have been removed since
    // _ownChildren was counted.
    for (int i = begin; i < std::min(end, numChildren()); ++i) canvas.drawObject(*getChildAt(i));
}

// Friends may have gone while it was covered.
void Popup::setVisible(bool visible) {
    enableInteractions(visible);
    // When hiding, the network isn't asked and the buttons get the unconnected state.
    const bool isConnected = visible && SocialNetwork::isConnectedToFacebook();
    for (const auto& button : _buttonArray) button->showSocialState(isConnected);
    UIObjectSubType_Image::setVisible(visible);
}

ScrollableElement* Popup::scrollElement() const {
    return _scrollElement.get();
}

void Popup::enableInteractions(bool enable) {
    for (const auto& button : _buttonArray) button->enableInteractions(enable);
}
