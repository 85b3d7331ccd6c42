/*
 * Shows one speech bubble at a time on a container sprite and goes round a fixed table of
 * speakers. attach() lets the first speaker begin and starts a timer, whose ticks run update():
 * one tick hides the bubble, the next has speakNext() bring the following speaker. The bubble, the
 * tails and the text field are made once and reused, while the container, the timer and the
 * speaker's index change with each showing.
 */
#include "screens/loading_bubble_manager.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

constexpr double PACE = 1500;  // milliseconds with a bubble, and as many without
// At one tick per 1500 ms, 80 ticks take 120 seconds.
constexpr int TICKS = 80;

// The values index _tails, which is filled from TAILS in its order, so the two lists have to keep
// the same order.
enum Tail { DOWN_LEFT, DOWN_RIGHT, RIGHT, LEFT };
constexpr const char* TAILS[] = {"loading_bubble_tail_down_left", "loading_bubble_tail_down_right",
                                 "loading_bubble_tail_right", "loading_bubble_tail_left"};

// In design pixels from the middle of the screen.
void place(UIObjectSubType_Image* image, int x, int y) {
    UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get();
    // The same images are placed again and again, so the anchors of the earlier place go before a
    // new one is made.
    anchors->unregisterAll(image);
    anchors->createMenuScreenAnchorElement(image, UIAnchorManager::CENTER, x, y);
}

}  // namespace

// In the order in which they speak: round the picture.
struct LoadingBubbleManager::Speaker {
    const char* text;
    const char* textId;
    int bubbleX, bubbleY;
    Tail tail;
    int tailX, tailY;
};
const LoadingBubbleManager::Speaker LoadingBubbleManager::SPEAKERS[] = {
    {"Mmmh, peppers.", "LoadingBubble1", -361, 2, DOWN_RIGHT, -213, 125},    // the pinata
    {"Stand up straight!", "LoadingBubble2", -329, -47, RIGHT, -134, 30},    // gpop
    {"Got any gum?", "LoadingBubble3", -371, -241, DOWN_RIGHT, -222, -118},  // sis
    {"Are we there yet?", "LoadingBubble4", 102, -194, LEFT, 81, -115},      // bros
    {"Loading the fun!", "LoadingBubble5", 137, -169, DOWN_LEFT, 162, -45},  // mom
    {"Hola Muchacho!", "LoadingBubble6", 108, 64, LEFT, 88, 140},            // dad
};

LoadingBubbleManager& LoadingBubbleManager::getInstance() {
    // Made on the first call and never deleted, so no destructor runs when the program ends.
    static auto& instance = *new LoadingBubbleManager;
    return instance;
}

LoadingBubbleManager::LoadingBubbleManager()
    : _bubble(UIObjectSubType_Image::ofAsset(UIObjectLibrary::LOADING_BUBBLE)),
      _bubbleText(make<TextField>(170, 200)) {
    for (const char* tail : TAILS) _tails.push_back(UIObjectSubType_Image::ofAsset(tail));
    _bubbleText->setFormat({.font = "Gomble", .size = 24, .color = 0xE24439, .align = TextAlign::Center});
    _bubbleText->setWordWrap(true);
    _bubbleText->setPosition(15, 30);
    _bubble->addChild(_bubbleText);
}

void LoadingBubbleManager::attach(Sprite* container) {
    if (!container) return;
    // Takes the bubble off an earlier container and stops its timer, so that attaching twice
    // doesn't leave two timers running.
    detach();
    _container = container;
    _container->addChild(_bubble);
    // speakNext() steps on before it reads the table: from the last index, 5, it gets (5 + 1) % 6
    // = 0, the first speaker.
    _speaker = std::size(SPEAKERS) - 1;
    speakNext();
    _timer = make<Timer>(PACE, TICKS);
    OrvoEventListener::addEventListener(_timer.get(), Timer::TICK, on<&LoadingBubbleManager::update>(this));
    _timer->start();
}

void LoadingBubbleManager::detach() {
    // The timer goes first, since a tick without a container would reach speakNext(), which uses
    // the container unchecked. A second call finds both null and does nothing.
    if (_timer) _timer->stop();
    _timer = nullptr;
    if (!_container) return;
    _container->removeChild(_bubble.get());
    _container->removeChild(_currentTail.get());
    _container = nullptr;
}

void LoadingBubbleManager::update(Event&) {
    // Whether the bubble is visible is the only record of the phase: hidden means that the pause
    // is over.
    if (!_bubble->visible()) return speakNext();
    _bubble->setVisible(false);
    _currentTail->setVisible(false);
}

void LoadingBubbleManager::speakNext() {
    _speaker = (_speaker + 1) % std::size(SPEAKERS);
    const Speaker& speaker = SPEAKERS[_speaker];
    if (_currentTail) _container->removeChild(_currentTail.get());
    _currentTail = _tails[speaker.tail];
    _container->addChild(_currentTail);
    LocManager::getInstance().addTextObject(this, speaker.textId);
    // Reads _speaker, so it comes after the step to the next one.
    updateText();
    place(_bubble.get(), speaker.bubbleX, speaker.bubbleY);
    place(_currentTail.get(), speaker.tailX, speaker.tailY);
    _bubble->setVisible(true);
    _currentTail->setVisible(true);
}

void LoadingBubbleManager::changeText(const std::string& text) {
    _bubbleText->setText(text);
}

void LoadingBubbleManager::updateText() {
    const LocManager& texts = LocManager::getInstance();
    const Speaker& speaker = SPEAKERS[_speaker];
    // Without a language the line comes from the table itself, so the bubble is not empty before
    // the texts are there.
    changeText(texts.currentLanguage().empty() ? speaker.text : texts.getStringByID(speaker.textId));
}
