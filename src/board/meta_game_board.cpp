/*
 * Loads, builds and redraws the board of one act. setCurrentChapter loads the act's pictures and
 * then has the screen switch to the board; drawBoard builds everything from the act's XML, and
 * refreshBoard brings it in line with the progress. _allNodesButton holds the nodes, while
 * _gameNodes, _blocker, _gate and _currentNode are bare pointers to the same nodes and are dropped
 * together with them. Animations queued on the way are played by update, once the player can see
 * the board.
 */
#include "board/meta_game_board.h"

#include "animation/anim_engine.h"
#include "animation/special_events.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/render_dimensions.h"
#include "play/challenge_manager.h"
#include "player/chapter_data.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "server/data_layer.h"
#include "story/story_node.h"
#include "story/unlock_manager.h"
#include "ui/loading_animation.h"
#include "ui/ui_background.h"
#include "ui/ui_object_library.h"

#include <map>

namespace {

constexpr double DEGREES_EACH_FRAME = 2;  // of the mark

// The narrowest screen that has room for a whole board between the bottle and the friends, and what these
// take.
constexpr double ROOMY = 960, BOTTLE = 116, FRIENDS = 176;

// Chapters count from 1 and their data from 0, so chapter 3 reads entry 2.
Xml boardOf(int chapter) {
    return GombleEngine::sChapterData->getMetaGameData(chapter - 1)->xmlDataObject();
}

// Levels and gates are picked out before isOne is asked, so whatever else it accepts becomes a
// blocker. A node without a type is a plain bend of the path; an unknown type gives null, which
// addNodes skips.
Ref<Node> build(const Xml& node, const Xml& pepperButton) {
    const std::string type = node.attribute("TYPE");
    if (type == StoryNode::LEVEL) return make<LevelNode>(node, pepperButton);
    if (type == StoryNode::GATE) return make<GateNode>(node);
    if (StoryNode::isOne(type)) return make<BlockerNode>(node);
    if (type.empty()) return make<Node>(node);
    const auto kind = RewardNode::kindOf(type);
    return kind ? make<RewardNode>(node, *kind) : nullptr;
}

// The button's own picture is what hides the character until then.
void showCharacter(UIButton& button, bool isUnlocked) {
    if (button.mSubAssetContainers_Image.empty()) return;
    button.getBitmap()->setVisible(!isUnlocked);
    button.mSubAssetContainers_Image[0]->setVisible(isUnlocked);
}

uint32_t colour(const std::string& text) {
    // Base 0 lets the text choose its base: "0x10" and "16" both give 16. Text that is no number
    // gives 0.
    return uint32_t(std::strtoul(text.c_str(), nullptr, 0));
}

}  // namespace

MetaGameBoard::MetaGameBoard(MetaGameMenuScreen& screen) : _screen(screen) {
    SpecialEvents::on("SkullAnimFinished", whileAlive(this, [this] { handleSkullAnimFinish(); }));
}

MetaGameBoard::~MetaGameBoard() = default;

void MetaGameBoard::setCurrentChapter(int chapter, int act) {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("chaptername", texts.getStringByID("Chapter" + std::to_string(chapter) + "Name"));
    // Both numbers start at -1, so the first act gets its pictures here. Setting the same act
    // again keeps them, yet the check below still runs and the screen is switched all the same.
    if (chapter != _currentChapterID || act != _currentActID) {
        _currentChapterID = chapter;
        _currentActID = act;
        _pictures = make<BoardPictures>();
        _pictures->load(boardOf(chapter), findAct(boardOf(chapter), act));
    }
    metaGameBoard_LoadGate_Check();
}

void MetaGameBoard::metaGameBoard_LoadGate_Check() {
    _pictures->whenLoaded(BusySign::until(engine().EngineMenuScreenManager()->currentMenuScreen(),
                                          [this] { _screen.switchToMetaGameScreen(); }));
}

void MetaGameBoard::drawBoard() {
    // These point to nodes that the clearing below may destroy, so they go first. The old view is
    // still there at that time, and each dying node takes its button off it.
    _blocker = nullptr;
    _gate = nullptr;
    _currentNode = nullptr;
    _gameNodes.clear();
    _allNodesButton.clear();
    if (_view) _screen.removeChild(_view.get());
    if (_background) _screen.removeChild(_background.get());
    _swirlieImage.reset();
    _pinata.reset();
    AnimEngine::getInstance().forceProcessDeletionList();

    const Xml act = findAct(boardOf(_currentChapterID), _currentActID);
    _view = make<UIObjectSubType_Common>(false, true);
    // The order of adding is the order of drawing: pictures, path, pepper buttons, mark, node
    // buttons, and the pinata over them all.
    addPictures(act);
    addNodes(act);
    _pinata = make<Pinata>();
    _view->addChild(_pinata);
    _screen.addChild(_view);
    fitBetweenBottleAndFriends();
    showProgress();
}

// Everything on the board is placed from the middle of the screen.
void MetaGameBoard::fitBetweenBottleAndFriends() {
    const double missing = ROOMY - RenderDimensions::getRenderingWidth();
    if (missing <= 0) return;
    // A roomy screen leaves 960 - 292 = 668 for the board, and that room shrinks by what is
    // missing. On a screen 860 wide 100 is missing, so the scale is 1 - 100 / 668, about 0.85.
    const double taken = BOTTLE + FRIENDS, scale = 1 - missing / (ROOMY - taken);
    _view->setScale(scale);
    // Half of what is missing is lost on the left, so at width 860 the bottle's edge lies at 116 -
    // 50 = 66 in the board's own measure. With X at about 59.9 that point lands on 59.9 + 66 *
    // 0.85 = 116 again, right beside the bottle.
    _view->setX(BOTTLE - (BOTTLE - missing / 2) * scale);
    // Keeps the middle of the height in place: at height 600 and scale 0.85, Y is 45, and 45 + 300
    // * 0.85 is 300.
    _view->setY(RenderDimensions::getRenderingHeight() / 2.0 * (1 - scale));
}

void MetaGameBoard::addPictures(const Xml& act) {
    _background.reset();
    if (const Xml background = act.child("Background")) {
        _background = make<UIBackground>(background);
        _screen.addChildAt(_background, 0);
    }
    for (const Xml& node : act.children("Image")) {
        const Ref<UIObjectSubType_Image> image = UIObjectSubType_Image::fromXML(node);
        // The mark is held back here, so that addNodes can put it above the path but below the
        // node buttons. It stays hidden until it is set on a node.
        if (image->name() == UIObjectLibrary::METAGAME_IN_PROGRESS_SWIRLIES) {
            _swirlieImage = image;
            image->setVisible(false);
        } else {
            _view->addChild(image);
        }
    }
    _path = make<BoardPath>(colour(act.attribute("pathColor")), colour(act.attribute("pathBGColor")));
    _view->addChild(_path);
}

void MetaGameBoard::addNodes(const Xml& act) {
    const Xml pepperButton = act.child("PepperScoreButton").child("Button");
    for (const Xml& element : act.children("Node")) {
        const Ref<Node> node = build(element, pepperButton);
        if (!node) continue;
        _allNodesButton.push_back(node);
        // Bends and rewards are left out, so the first entry is the first real stop of the act,
        // which drawPath relies on.
        if (StoryNode::isOne(element.attribute("TYPE"))) _gameNodes.push_back(node.get());
        if (auto* blocker = as<BlockerNode>(node)) _blocker = blocker;
        if (auto* gate = as<GateNode>(node)) _gate = gate;
        if (auto* level = as<LevelNode>(node)) _view->addChild(level->pepperScoreButton);
    }
    if (_swirlieImage) _view->addChild(_swirlieImage);
    for (const Ref<Node>& node : _allNodesButton) _view->addChild(node->button);
}

void MetaGameBoard::refreshBoard() {
    if (!_view) return;
    // The path is drawn last because it depends on the steps before: it asks which buttons are
    // visible, and updateRewards hides the editor items that are won.
    followProgress();
    updateChallenges();
    updateRewards();
    updatePepperScore();
    drawPath();
}

void MetaGameBoard::updatePepperScore() {
    for (const Ref<Node>& node : _allNodesButton) {
        auto* level = as<LevelNode>(node);
        if (!level || level->isLock()) continue;
        level->updatePepperScoreButton(recordOf(level->level())->pepperAmount);
    }
}

bool MetaGameBoard::isWon(const RewardNode& reward) const {
    UnlockManager& unlocks = *engine().EngineUnlockManager();
    switch (reward.kind) {
        case RewardNode::Kind::Character:
            return unlocks.isCharacterUnlock(reward.id);
        case RewardNode::Kind::SocialElement:
            return unlocks.isSocialElementUnlock(reward.id);
        case RewardNode::Kind::EditorItem:
            // An editor item is not looked up by its own id: it counts as won with the theme of
            // the chapter.
            return unlocks.isThemeUnlock(_currentChapterID);
    }
    return false;
}

void MetaGameBoard::updateRewards() {
    for (const Ref<Node>& node : _allNodesButton) {
        auto* reward = as<RewardNode>(node);
        if (!reward) continue;
        UIButton& button = *reward->button;
        const bool isUnlocked = isWon(*reward);
        button.setSoundsLocked(!isUnlocked);
        switch (reward->kind) {
            case RewardNode::Kind::Character:
                showCharacter(button, isUnlocked);
                break;
            case RewardNode::Kind::SocialElement:
                // For an animated button this only queues the change, so the player sees it happen
                // when the board is in view.
                switchButtonToState(button, isUnlocked ? 1 : 0);
                break;
            case RewardNode::Kind::EditorItem:
                switchButtonToState(button, 1);
                // Once won, the item leaves the board, and drawPath then draws no link to it.
                // Until then it can be seen but not clicked.
                button.setVisible(!isUnlocked);
                button.setMouseEnabled(false);
        }
    }
}

// The first challenge of a level counts; it shows when there are more.
void MetaGameBoard::updateChallenges() {
    std::map<int, std::vector<Ref<Challenge>>> challenges;
    // While challenges are locked the map stays empty, and the loop below still clears what the
    // levels showed before.
    if (engine().EngineUnlockManager()->isSocialElementUnlock(UnlockableSocialElement::CHALLENGE)) {
        for (const auto& challenge :
             engine().EngineChallengeManager()->getOldestChapterChallenges(_currentChapterID)) {
            challenges[challenge->storyLevelID()].push_back(challenge);
        }
    }
    for (const Ref<Node>& node : _allNodesButton) {
        auto* level = as<LevelNode>(node);
        if (!level) continue;
        // Comes before the checks, so that a level whose challenge is gone does not go on showing
        // it.
        level->clearChallenge();
        const auto found = challenges.find(level->level());
        if (found == challenges.end() || level->isLock()) continue;
        level->showChallenge(found->second.front(), found->second.size() > 1);
    }
}

void MetaGameBoard::drawPath() {
    BoardPath::Nodes band, dashes;
    for (const Ref<Node>& node : _allNodesButton) {
        // A stop may belong to the band and not to the dashes, or the other way round, so each
        // gets its own list.
        if (node->isNodeValidForPath()) band.push_back(node.get());
        if (node->isNodeValidForPath(true)) dashes.push_back(node.get());
    }
    // The last argument is true for an open gate and also for one that is not visible; without a
    // gate it is false.
    _path->draw(band, dashes, _currentNode, _gate && (_gate->isGateOpen() || !_gate->button->visible()));

    for (const Ref<Node>& node : _allNodesButton) {
        if (as<RewardNode>(node) && node->button->visible())
            _path->drawLink(nearestLevel(node->centre()), node->centre());
    }

    // The pinata's path is built anew with each drawing, since the stops may have moved or
    // changed. This also ends a run that is under way.
    _pinata->clearPath();
    if (band.empty()) return;
    _pinata->addPathTarget(band[0]->centre(), band[0]->isPinataDropActive);
    for (size_t i = 1; i < band.size(); ++i) {
        if (!band[i]->isPinataMovableNode) continue;
        // Follows the corners of the drawn path, so that the pinata does not cut across the board.
        const std::vector<Point> way = BoardPath::route(band[i - 1]->centre(), band[i]->centre());
        for (const Point& corner : way) {
            // Only the corner at the stop itself may carry its drop flag; bends on the way never
            // do. Where a route begins at the point that was added last, addPathTarget passes over
            // it and that stop keeps its flag.
            _pinata->addPathTarget(corner, corner == way.back() && band[i]->isPinataDropActive);
        }
    }
    // Only as long as a new player has to be shown where to begin.
    const auto* first = as<LevelNode>(_gameNodes.empty() ? nullptr : _gameNodes[0]);
    // An act whose first stop is not a level has no run at all.
    const bool runs = first && !recordOf(first->level())->isCompleted;
    _pinata->setVisible(runs);
    if (runs) _pinata->gogoPinata();
}

// One beside it before one above or below, where there is little room for a link.
Point MetaGameBoard::nearestLevel(Point place) const {
    // Height counts double: a level 80 to the side is at distance 80, one 50 above at 100, so the
    // one at the side wins although it is farther in a straight line.
    const auto distance = [place](Point other) {
        return std::abs(other.x - place.x) + 2 * std::abs(other.y - place.y);
    };
    // Infinitely far, so the first level found replaces it. Of two equally near levels the earlier
    // in the file stays.
    Point nearest{INFINITY, INFINITY};
    for (const Ref<Node>& node : _allNodesButton) {
        if (as<LevelNode>(node) && distance(node->centre()) < distance(nearest)) nearest = node->centre();
    }
    return nearest;
}

void MetaGameBoard::onHide() {
    _isOnDisplay = false;
    if (!_pinata) return;
    // The run does not resume by itself; the next drawPath fills the path and starts it again.
    _pinata->clearPath();
    _pinata->setVisible(false);
}

void MetaGameBoard::onResize() {
    if (!_view) return;
    if (_background) _background->reposition();
    drawPath();
    // The nodes may have moved, so the mark is set on its node again. In a completed act there is
    // no current node and nothing to set.
    if (_currentNode) setSwirlieOnButton(false);
}

void MetaGameBoard::update(double) {
    if (!_swirlieImage) return;
    if (AnimEngineObject* mark = _swirlieImage->getAnimObject()) {
        // The remainder keeps the angle from growing without end: 359 becomes 361, and the next
        // call makes 1 + 2 = 3 of it.
        mark->SetRotation(std::fmod(mark->GetRotation(), 360) + DEGREES_EACH_FRAME);
    }
    const PopupManager* popups = engine().EnginePopupManager();
    // What was queued for the gate, the mark and the rewards waits here until the board is on
    // display with no popup over it, so the player does not miss it.
    if (_isOnDisplay && !popups->isPopupShown()) AnimEngine::getInstance().playQueuedAnimations();
}

void MetaGameBoard::hideMark() {
    if (_swirlieImage) _swirlieImage->setVisible(false);
}

// Needs a current node; callers check that there is one.
void MetaGameBoard::setSwirlieOnButton(bool delayed) {
    if (!_swirlieImage) return;
    const bool isGate = _currentNode == _gate;
    Point place = _currentNode->centre();
    // On the gate the mark sits an eighth of its height above the centre: 20 higher for a gate 160
    // high.
    if (isGate) place.y -= _gate->button->GetHeight() / 8;
    _swirlieImage->setVisible(true);
    _swirlieImage->SetPos(place.x, place.y);
    // The parts of the name add up, for example to "swirlie_set_on_button_delayed_gate".
    AnimEngine::getInstance().addQueuedAnimation(
        _swirlieImage->getAnimObject(),
        std::string("swirlie_set_on_button") + (delayed ? "_delayed" : "") + (isGate ? "_gate" : ""));
}

Node* MetaGameBoard::getNode(int number) const {
    for (const Ref<Node>& node : _allNodesButton) {
        if (node->level() == number) return node.get();
    }
    return nullptr;
}

LevelNode* MetaGameBoard::getNodeWithLevelID(int level) const {
    for (Node* node : _gameNodes) {
        // A blocker with the same number is passed over here, unlike in getNode.
        auto* found = as<LevelNode>(node);
        if (found && found->level() == level) return found;
    }
    return nullptr;
}

RewardNode* MetaGameBoard::getCharacterNodeForUIButton(const UIButton* button) const {
    for (const Ref<Node>& node : _allNodesButton) {
        auto* reward = as<RewardNode>(node);
        if (reward && reward->kind == RewardNode::Kind::Character && reward->button == button) return reward;
    }
    return nullptr;
}

MetaGameBoard* currentBoard() {
    const GombleEngine* engine = GombleEngine::getInstance();
    const MenuScreenManager* screens = engine ? engine->EngineMenuScreenManager() : nullptr;
    const MetaGameMenuScreen* screen = screens ? screens->metaGameMenuScreen() : nullptr;
    return screen ? screen->metagameBoard() : nullptr;
}
