// What lessons show over a level: arrows, clips, and a dark screen with a hole in it.

#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/mouse_manager.h"
#include "level/world.h"
#include "play/hud_tools.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "story/unlock_manager.h"
#include "ui/ui_object_library.h"

namespace {

constexpr double MASK_ALPHA = 0.5;

// The buttons that point at what an arrow lesson is about, and what they play.
struct Arrow {
    const char *button, *tutorial, *event;
};
// A lesson may have several rows: launching moves both an arrow and a cursor.
constexpr Arrow ARROWS[] = {
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_LAUNCH, TutorialManager::TUTORIAL_ARROW_LAUNCH, "launch"},
    {UIObjectLibrary::IMG_TUTORIAL_CURSOR_LAUNCH, TutorialManager::TUTORIAL_ARROW_LAUNCH, "launch"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_POKE, TutorialManager::TUTORIAL_ARROW_POKE, "poker"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_RUB, TutorialManager::TUTORIAL_ARROW_RUB, "rub"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_ROTATE, TutorialManager::TUTORIAL_ARROW_ROTATE, "rotate"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_SLIDE, TutorialManager::TUTORIAL_ARROW_SLIDE, "slide"},
    {UIObjectLibrary::IMG_TUTORIAL_ARROW_FLIGHT, TutorialManager::TUTORIAL_ARROW_FLIGHT, "flight"},
};

TutorialManager* tutorials() {
    return engine().EngineTutorialManager();
}

bool isTeaching() {
    return tutorials() && tutorials()->isTutorialRunning();
}

void lockLevel(bool lock) {
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setInputLock(lock);
}

// Without the ability nobody could end its lesson, and nobody is launched before.
bool canBeTaught(const FamilyAbility& ability, const UiManager& hud) {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    // The menu must exist and hold the button, and the character must be unlocked. startTutorial
    // relies on this when it uses the menu without another check.
    return hud.mAbilityContainer && hud.mAbilityContainer->findButton(ability.menuButton) &&
           (!unlocks || unlocks->isCharacterUnlock(ability.character));
}

}  // namespace

void UiManager::forEachArrow(const std::function<void(HudButton& arrow, const char* event)>& visit) const {
    const std::string tutorial = currentTutorial();
    for (const Arrow& arrow : ARROWS) {
        // The names are compared as text. A button that this HUD doesn't have is passed over, so a
        // lesson may show fewer arrows than it has rows.
        HudButton* button = tutorial == arrow.tutorial ? findButton(arrow.button) : nullptr;
        if (button) visit(*button, arrow.event);
    }
}

void UiManager::startTutorial() {
    lockLevel(true);
    setBackButtonEnabled(false);
    // Also sets the step back to 0, so that the highlight below begins with the first hole.
    hideTutorialHighlight();
    const std::string tutorial = currentTutorial();
    const FamilyAbility* ability = findTaughtAbility(tutorial);
    if (tutorial == TutorialManager::TUTORIAL_GAME_ELEMENT || (ability && !canBeTaught(*ability, *this)))
        return tutorials()->stopTutorial();
    // An arrow lesson has no ability. It is played in the level itself, so the lock and the back
    // button are released again; a lesson about an ability keeps both as they were set above.
    if (!ability) {
        lockLevel(false);
        return setBackButtonEnabled(true);
    }
    setTutorialInput(false);
    showNextTutorialHighlight(tutorial);
    giveWayToPopups();  // the one that has begun it may still be in sight
    mAbilityContainer->updateTutorialArrows();
}

void UiManager::setTutorialInput(bool enabled, UIButton* keep) {
    setInput(mAbilityButtons, enabled, keep);
}

// --- arrows ---

// From the design space, in which the data places them, into the level.
void UiManager::showTutorialArrows() {
    const double zoom = _world->zoom();
    const Point corner = _world->placeOnScreen({});
    const bool isInFlight = currentTutorial() == TutorialManager::TUTORIAL_ARROW_FLIGHT;
    forEachArrow([&](HudButton& arrow, const char* event) {
        // The hand of the flight lesson is started by playFlightLesson once somebody is in the
        // air. Here it is only placed.
        if (!isInFlight) {
            clearAnimations(arrow);
            arrow.animate(event);
        }
        AnimEngineObject* drawn = arrow.getAnimObject();
        if (!drawn) return;
        // With zoom 1.5 and the corner at 20, a natural x of 100 becomes 170. The result replaces
        // the value it came from, so this expects an object that still stands in design space.
        drawn->SetNaturalPos(drawn->GetNaturalPosX() * zoom + corner.x,
                             drawn->GetNaturalPosY() * zoom + corner.y);
        drawn->SetScale(zoom, zoom);
    });
}

void UiManager::playFlightLesson() {
    const EntityManager* entities = _world->entityManager();
    const Character* character = entities ? entities->getLastCharacter() : nullptr;
    const bool flies = character && character->launched();
    // The exchange stores the new value and yields the old one, so the rest runs only when a
    // flight begins or ends. It comes before the question for the lesson, to keep the flag right
    // during other lessons too.
    if (flies == std::exchange(_wasInFlight, flies)) return;
    if (currentTutorial() != TutorialManager::TUTORIAL_ARROW_FLIGHT) return;
    forEachArrow([flies](HudButton& hand, const char* event) {
        clearAnimations(hand);
        hand.setVisible(flies);
        // After the flight the hand is hidden and put back to its default animation, ready for the
        // next launch.
        hand.animate(flies ? event : "default");
    });
}

void UiManager::toggleTutorialAnimations(bool show) {
    forEachArrow([show](HudButton& arrow, const char*) {
        if (arrow.visible() != show) arrow.setVisible(show);
    });
}

void UiManager::clearTutorialArrows() {
    if (isTeaching()) forEachArrow([](HudButton& arrow, const char*) { clearAnimations(arrow); });
    // This takes the other buttons of the HUD off the display as well, whether or not a lesson
    // runs. drawGameUI adds them again.
    for (const auto& button : mButtons) {
        if (button->parent()) button->parent()->removeChild(button.get());
    }
}

// --- the highlight ---

void UiManager::showNextTutorialHighlight(const std::string& tutorial) {
    // The counter names the step to show next. When the lesson has no hole for it, the highlight
    // is hidden and the count returns to 0.
    const std::optional<Rect> hole = _tutorialHighlightHelper.getRect(tutorial, _tutorialCurrentStep);
    if (!hole) return hideTutorialHighlight();
    // There is one mask at a time. Replacing the pointer first would leave the old mask on the
    // engine with nothing here to remove it by.
    removeTutorialMask();

    const double width = RenderDimensions::getRenderingWidth();
    const double height = RenderDimensions::getRenderingHeight();
    const double right = hole->x + hole->width, bottom = hole->y + hole->height;
    _tutorialHighlight = make<Sprite>();
    Graphics& shade = _tutorialHighlight->graphics();
    // Four rectangles leave the hole free. On 800 by 600 with a hole of 100 by 50 at (300, 200),
    // the left one is 300 by 600, the top 500 by 200, the bottom 500 by 350 and the right 400 by
    // 50. They must not overlap, as half-transparent black laid twice would be darker.
    shade.beginFill(0, MASK_ALPHA);
    shade.drawRect(0, 0, hole->x, height);
    shade.drawRect(hole->x, 0, width - hole->x, hole->y);
    shade.drawRect(hole->x, bottom, width - hole->x, height - bottom);
    shade.drawRect(right, hole->y, width - right, hole->height);
    // The shade only darkens. Taps are held back by the input locks, not by this sprite.
    _tutorialHighlight->setMouseEnabled(false);
    engine().addMask(_tutorialHighlight);
    ++_tutorialCurrentStep;
}

std::optional<Point> UiManager::highlightedPlace() const {
    if (!_tutorialHighlight) return {};
    // The counter has already moved past the hole in sight, hence one less. A hole of 100 by 50 at
    // (300, 200) gives the point (350, 225).
    const std::optional<Rect> hole =
        _tutorialHighlightHelper.getRect(currentTutorial(), _tutorialCurrentStep - 1);
    return hole ? std::optional(Point{hole->x + hole->width / 2, hole->y + hole->height / 2}) : std::nullopt;
}

void UiManager::hideTutorialHighlight() {
    _isHighlightCovered = false;
    removeTutorialMask();
    _tutorialCurrentStep = 0;
}

void UiManager::pauseTutorialHightlight() {
    removeTutorialMask();
    // Steps back so that resuming shows the same hole: with the first in sight the counter goes
    // from 1 to 0, and the next call makes it 1 again. This expects a highlight to be shown.
    --_tutorialCurrentStep;
}

// The popup has given the level back to the player; only the second step wants a tap there.
void UiManager::resumeTutorialHighlight() {
    _isHighlightCovered = false;
    showNextTutorialHighlight(currentTutorial());
    // A count of 1 means that the first hole is in sight, which asks for a button, so the level is
    // locked again.
    if (_tutorialCurrentStep == 1) lockLevel(true);
}

void UiManager::removeTutorialMask() {
    // Leaves the counter alone; callers decide whether the lesson goes on, pauses or starts over.
    if (_tutorialHighlight) engine().removeMask(_tutorialHighlight.get());
    _tutorialHighlight = nullptr;
}
