/*
 * Builds the tree of sprites that the game is drawn in, and finds managers by name. createOn makes
 * the engine, whose constructor sets the resolution flags; enterStage then reads them to scale the
 * content and frame it. The child methods pass their work to the content sprite, save where the
 * child is a layer of the root or belongs to the foreground.
 */
#include "engine/gomble_engine.h"

#include "engine/background_frame.h"
#include "engine/render_dimensions.h"
#include "platform/stage.h"

namespace {

GombleEngine* sInstance = nullptr;

}  // namespace

GombleEngine::GombleEngine(int longSide, int shortSide)
    : _lastUpdateTime(Clock::now()), _lastUpdateWithSleep(Clock::nowWithSleep()) {
    using namespace RenderDimensions;
    sInstance = this;
    // A side of 0 means that the size is unknown, and the screen then counts as neither low nor
    // high.
    const bool known = longSide != 0 && shortSide != 0;
    // A wide, short screen is of both classes.
    sLowRes = known && (longSide < int(LOW_RES_X) || shortSide < int(LOW_RES_Y));
    sHighRes = known && (longSide > int(HIGH_RES_X) || shortSide > int(HIGH_RES_Y));
}

GombleEngine::~GombleEngine() {
    // The root hangs in the stage's tree, so it has to be taken out here or it would stay there
    // without its engine.
    if (_root && _root->parent()) _root->parent()->removeChild(_root.get());
    // A newer engine may have taken the place, and then the shared pointers must stay.
    if (sInstance != this) return;
    sMenuHud = nullptr;
    sInstance = nullptr;
}

GombleEngine* GombleEngine::getInstance() {
    return sInstance;
}

Ref<GombleEngine> GombleEngine::createOn(Stage& stage) {
    // Sorts the two sides, so 1080 by 1920 and 1920 by 1080 both give a long side of 1920.
    const auto [shortSide, longSide] = std::minmax({stage.stageWidth(), stage.stageHeight()});
    const auto engine = make<GombleEngine>(longSide, shortSide);
    engine->enterStage(stage);
    return engine;
}

void GombleEngine::enterStage(Stage& stage) {
    _root = make<Sprite>();
    _root->setName("root");
    stage.addChild(_root);

    _contentSprite = make<Sprite>();
    _contentSprite->setName("content");
    if (sLowRes || sHighRes) _contentSprite->setScale(RenderDimensions::getStageScaleRatio());
    _contentSprite->setPosition(RenderDimensions::getXOffset(), RenderDimensions::getYOffset());
    _root->addChild(_contentSprite);

    // With no offset on either axis there are no bands to cover, so no frame is made and no touch
    // area is set.
    const bool fillsStage = _contentSprite->x() == 0 && _contentSprite->y() == 0;
    if (!fillsStage) {
        const auto frame = make<BackgroundFrame>();
        _root->addChild(frame);
        stage.setTouchArea(frame->gap());
    }

    // Added last, so it lies above the black frame. It gets neither the scale nor the offset of
    // the content.
    _foregroundLayer = make<Sprite>();
    _foregroundLayer->setName("foreground");
    _root->addChild(_foregroundLayer);
}

Object* GombleEngine::managerByName(const std::string& getter) const {
    return findManager(getter).value_or(nullptr);
}

bool GombleEngine::isManagerName(const std::string& getter) const {
    return findManager(getter).has_value();
}

// An empty optional means an unknown name, a null inside it a known manager that is not there at
// the moment. managerByName gives null for both; isManagerName tells them apart.
std::optional<Object*> GombleEngine::findManager(const std::string& getter) const {
    // The null pointer that is passed carries just the type, by which std::get picks from
    // _managers.
    const auto held = [this]<class T>(T*) { return std::get<Owned<T>>(_managers).asObject(); };
    // Holds the pointers of this moment, so it is built at each call and must not become static.
    const std::pair<const char*, Object*> table[] = {
        {"EngineGraphicEngine", held((GraphicEngine*)nullptr)},
        {"WorldGraphicEngine", held((GraphicEngine*)nullptr)},
        {"EngineWorld", held((World*)nullptr)},
        {"EngineMissionManager", held((MissionManager*)nullptr)},
        {"EnginePopupManager", held((PopupManager*)nullptr)},
        {"EngineLevelManager", held((LevelManager*)nullptr)},
        {"EngineBonusLevelManager", held((BonusLevelManager*)nullptr)},
        {"EngineUnlockManager", held((UnlockManager*)nullptr)},
        {"EngineNetworkManager", held((NetworkManager*)nullptr)},
        {"EngineMenuScreenManager", held((MenuScreenManager*)nullptr)},
        {"EngineMapManager", held((MapManager*)nullptr)},
        {"EngineInitializationManager", held((InitializationManager*)nullptr)},
        {"EngineDailyRewardManager", held((DailyRewardManager*)nullptr)},
        {"EngineTutorialManager", held((TutorialManager*)nullptr)},
        {"EngineMonetizationManager", held((MonetizationManager*)nullptr)},
        {"EnginePromoBundleManager", held((PromoBundleManager*)nullptr)},
        {"EngineChallengeManager", held((ChallengeManager*)nullptr)},
        {"EngineResizeManager", held((ResizeManager*)nullptr)},
        {"EngineABFeatureManager", held((ABFeatureManager*)nullptr)},
        {"EngineScoreManager", held((ScoreManager*)nullptr)},
        {"EngineNotification", held((NotificationEngine*)nullptr)},
        {"EngineMouseManager", held((MouseManager*)nullptr)},
        {"mouseManager", held((MouseManager*)nullptr)},
        {"EngineUIBook", held((UIBook*)nullptr)},
    };
    for (const auto& [name, manager] : table) {
        if (getter == name) return manager;
    }
    return std::nullopt;
}

bool GombleEngine::isLayer(const DisplayObject* object) const {
    return object && object->parent() == _root.get();
}

// A child that already is a layer stays under the root; others go into the content, where its
// scale and offset apply.
void GombleEngine::addChild(const Ref<DisplayObject>& child) {
    (isLayer(child.get()) ? _root : _contentSprite)->addChild(child);
}

void GombleEngine::addChildAt(const Ref<DisplayObject>& child, int index) {
    (isLayer(child.get()) ? _root : _contentSprite)->addChildAt(child, index);
}

void GombleEngine::addChildToForeground(const Ref<DisplayObject>& child) {
    _foregroundLayer->addChild(child);
}

bool GombleEngine::contains(const DisplayObject* object) const {
    return object &&
           (isLayer(object) || _foregroundLayer->contains(object) || _contentSprite->contains(object));
}

// Tries the root's layers first, then the direct children of the foreground, and leaves the rest
// to the content.
void GombleEngine::removeChild(DisplayObject* child) {
    if (isLayer(child)) return _root->removeChild(child);
    (_foregroundLayer->getChildIndex(child) >= 0 ? _foregroundLayer : _contentSprite)->removeChild(child);
}

// The index counts the content's children alone, as in getChildAt and getChildIndex.
void GombleEngine::removeChildAt(int index) {
    _contentSprite->removeChildAt(index);
}

void GombleEngine::removeChildren(int begin, int end) {
    _contentSprite->removeChildren(begin, end);
}

DisplayObject* GombleEngine::getChildAt(int index) const {
    return _contentSprite->getChildAt(index);
}

DisplayObject* GombleEngine::getChildByName(const std::string& name) const {
    if (name == _contentSprite->name()) return _contentSprite.get();
    return _contentSprite->getChildByName(name);
}

int GombleEngine::getChildIndex(const DisplayObject* child) const {
    return _contentSprite->getChildIndex(child);
}

double GombleEngine::scaleX() const {
    return _contentSprite->scaleX();
}

double GombleEngine::scaleY() const {
    return _contentSprite->scaleY();
}

Point GombleEngine::absolutePosition(const DisplayObject* object) {
    const Sprite* content = sInstance ? sInstance->contentSprite() : nullptr;
    Point position;
    // Adds up offsets without any scale and stops below the content: an object at (10, 5) in a
    // parent at (100, 50) of the content gives (110, 55). For an object outside the content the
    // sum runs to the top of its tree.
    for (; object && object != content; object = object->parent()) {
        position = position + Point{object->x(), object->y()};
    }
    return position;
}
