/*
 * Builds pages of interface elements from an XML document, shows one page at a time and lets
 * buttons act through a table of named actions. open() loads the assets before it makes the book,
 * installs it in the engine and then runs the app until that ends. Each action goes through
 * note(), and the name remembered there is also what a running script can wait for. With a picture
 * folder, onFrame() drives that script and ends the app when it is over.
 */
#include "workshop/ui_book.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/timer.h"
#include "screens/swipe_container.h"
#include "sound/sound_manager.h"
#include "ui/animated_button.h"
#include "ui/loading_animation.h"
#include "ui/scrollable_container.h"
#include "ui/scrollable_element.h"
#include "ui/shown_objects.h"
#include "ui/text_objects.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_background.h"
#include "ui/ui_object_library.h"
#include "workshop/workshop.h"

namespace {

constexpr const char* BOOK = "data/menu_screen/uiBook.xml";
constexpr const char* LEAFING = "data/menu_screen/uiBook.txt";

// A list of what its templates describe.
class BookList final : public ScrollableElement {
public:
    using ScrollableElement::ScrollableElement;

private:
    void createFromTemplate() override {
        for (const Xml& node : _XML.children("Template")) addElement(make<UIButton>(node.child("Button")));
    }
};

}  // namespace

// Gives 1 when the workshop can't open or when a script didn't succeed. Without a script the
// result is 0, however the book is closed.
int UIBook::open(const std::string& pictureFolder) {
    const Workshop workshop;
    if (!workshop.isOpen()) return 1;
    const Xml data = Xml::parse(Files::readNow(BOOK).bytes);
    // The callback holds data and pictureFolder by reference. Both live until run() has returned,
    // so it may also come frames later.
    AssetManager::getInstance().loadAssetFiles(ScrollableElement::getAssetBundle(data), [&] {
        const auto book = make<UIBook>(data, pictureFolder);
        engine().install(book);
        engine().addChild(book);
    });
    App::get().run();
    // Asked from the engine because the book is made inside the callback; it is null if the app
    // ended before that.
    const UIBook* book = engine().EngineUIBook();
    return book && book->_leafing && !book->_leafing->hasSucceeded() ? 1 : 0;
}

UIBook::UIBook(const Xml& data, const std::string& pictureFolder) : MenuScreen(data, "uiBook") {
    using namespace RenderDimensions;
    setScale(std::min(getGameWidthRatio(), getGameHeightRatio()));  // a small screen shows all of it
    // Needs the scale set above. With 1000 pixels to fill, a full width of 1600 and a scale of
    // 0.5, (1000 - 800) / 2 leaves 100 on each side.
    setPosition((getRenderingWidth() - getFullWidth() * scaleX()) / 2,
                (getRenderingHeight() - getFullHeight() * scaleY()) / 2);
    // Elements outside a Page become children of the book itself, so turnTo() never hides them.
    for (const Xml& node : data.children()) {
        if (node.name() != "Page") {
            addChild(build(node));
            continue;
        }
        _pages.push_back(make<UIObjectSubType_Common>(false, true));
        for (const Xml& element : node.children()) _pages.back()->addChild(build(element));
        // The size is 1 only just after the first page was added, so the book opens on that one.
        _pages.back()->setVisible(_pages.size() == 1);
        addChild(_pages.back());
    }
    addAllEventListeners();

    OrvoEventListener::addEventListener(this, Event::ENTER_FRAME, on<&UIBook::onFrame>(this));
    LocManager::getInstance().loadLanguage("english");
    SoundManager::getInstance().loadSounds({SoundEntityLibrary::UI_CLICK}, [] {});

    if (pictureFolder.empty()) return;
    // The script knows the book through these two questions only. Both capture this, which is fine
    // because the book owns the script.
    const SelfPlayer::Game game = {
        .holds =
            [this](const std::string& fact) { return fact == _pressed || (fact == "clip" && hasClip()); },
        .find = [this](const std::string& name) { return centreOf(findShown(*this, name)); }};
    _leafing = std::make_unique<SelfPlayer>(Files::readNow(LEAFING).bytes, pictureFolder, game);
}

// Picks the class by the element's name. Whatever no line knows becomes a button, and only those
// buttons enter _displayObjectArray; the ones inside a BookList don't.
Ref<DisplayObject> UIBook::build(const Xml& node) {
    const std::string kind = node.name(), name = node.text("name");
    if (kind == "Background") return make<UIBackground>(node);
    if (kind == "Image") return UIObjectSubType_Image::fromXML(node);
    if (kind == "Object") return make<UIObject>(node);
    if (kind == "TextField") return createTextObject(node);
    if (kind == "ScrollableContainer") return make<ScrollableContainer>(node, true);
    if (kind == "ScrollableElement") {
        const auto list = make<BookList>(node, true);
        list->init();
        list->updateList();
        return list;
    }
    if (name == "swipe_container") return make<SwipeContainer>(node, this);
    // The choice hangs on the name in the document: "animated" anywhere in it gives an
    // AnimatedButton.
    const bool isAnimated = name.find("animated") != std::string::npos;
    _displayObjectArray.push_back(isAnimated ? make<AnimatedButton>(node) : make<UIButton>(node));
    return _displayObjectArray.back();
}

const NamedActions& UIBook::namedActions() const {
    static const NamedActions names({
        action<&UIBook::note>("note"),
        action<&UIBook::turnTo>("turnTo"),
        action<&UIBook::wait>("wait"),
        action<&UIBook::speak>("speak"),
        action<&UIBook::fillMeter>("fillMeter"),
        action<&UIBook::markAnchors>("markAnchors"),
    });
    return names;
}

// The first argument must be the button that acted, as its name is read without a check. A missing
// "note" text only means that nothing is shown.
void UIBook::note(const ActionArgs& args) {
    _pressed = args[0].object<UIButton>()->name();
    if (auto* text = as<UIObjectSubType_Text>(findShown(*this, "note"))) text->changeText(_pressed);
}

// Pages count from 0: with four pages, 2 shows the third and hides the others. A number that fits
// no page hides them all.
void UIBook::turnTo(const ActionArgs& args) {
    note(args);
    for (size_t i = 0; i < _pages.size(); ++i) _pages[i]->setVisible(int(i) == args[1].integer());
}

void UIBook::wait(const ActionArgs& args) {
    note(args);
    Timer::after(args[1].number(), BusySign::until(engine().contentSprite(), [] {}));
}

// The argument is a position in languageList(), not the name of a language.
void UIBook::speak(const ActionArgs& args) {
    note(args);
    LocManager& texts = LocManager::getInstance();
    texts.loadLanguage(texts.languageList().at(args[1].integer()));
}

void UIBook::fillMeter(const ActionArgs& args) {
    note(args);
    if (auto* card = as<UIObject>(findShown(*this, "meter_card"))) card->setVisibleMeter(args[1].integer());
}

// No flag is kept: the anchor image among the engine's children tells whether the marks are up, so
// each press turns them over.
void UIBook::markAnchors(const ActionArgs& args) {
    note(args);
    const bool areMarked = engine().getChildByName(UIObjectLibrary::ANCHOR_IMAGE);
    GombleEngine::sUIAnchorManager->showAnchors(!areMarked);
}

bool UIBook::hasClip() const {
    const std::vector<UIButton*> buttons = getButtons();
    return std::any_of(buttons.begin(), buttons.end(), [](UIButton* button) {
        auto* animated = as<AnimatedButton>(button);
        return animated && animated->movieClip();
    });
}

// The exit makes run() return in open(), which then reads the script's result.
void UIBook::onFrame(Event&) {
    if (!_leafing) return;
    _leafing->update();
    if (_leafing->isOver()) App::get().exit();
}
