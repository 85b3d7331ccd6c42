#pragma once

#include "engine/owned.h"
#include "platform/clock.h"
#include "platform/random.h"
#include "platform/sprite.h"

#include <limits>
#include <optional>
#include <string>
#include <tuple>
#include <vector>

class ABFeatureManager;
class BonusLevelManager;
class ChallengeManager;
class ChapterData;
class DailyRewardManager;
class EnergySystem;
class GraphicEngine;
class HeartSystem;
class InitializationManager;
class KeyManager;
class LevelManager;
class MapManager;
class MenuHUD;
class MenuScreenData;
class MenuScreenManager;
class MissionManager;
class MonetizationManager;
class MouseManager;
class NetworkManager;
class NotificationEngine;
class PlayedLevel;
class PopupManager;
class PromoBundleManager;
class ResizeManager;
class ScoreManager;
class PlaySession;
class SignIn;
class TouchManager;
class TutorialManager;
class UIAnchorManager;
class UIBook;
class UnlockManager;
class Visit;
class World;

// The root of the game: everything shown stands on its layers, and everything
// that lives for the whole run is reached through it. Managers that don't exist
// yet, or not in this phase of a run, are null.
//
// Data files name the getters ("EnginePopupManager"), so their names stay.
class GombleEngine final : public EventDispatcher {
public:
    static constexpr const char* CHARACTER_NAME_DAD = "dad";
    static constexpr const char* CHARACTER_NAME_MOM = "mom";
    static constexpr const char* CHARACTER_NAME_SIS = "sis";
    static constexpr const char* CHARACTER_NAME_BROS = "bros";
    static constexpr const char* CHARACTER_NAME_GPOP = "gpop";

    static constexpr double ONE_DAY = 86'400'000;  // milliseconds
    static constexpr double FORCE_INBOX_RELOAD = 5'400'000;

    // A button hears a press before the pointer manager of the level does.
    static constexpr int PRIORITY_PRESS_MOUSEMANAGER = 1;
    static constexpr int PRIORITY_PRESS_UI = 2;

    inline static std::string CURRENT_CHARACTER = CHARACTER_NAME_DAD;

    inline static bool sLowRes = false;
    inline static bool sHighRes = false;

    inline static Owned<MenuHUD> sMenuHud;
    inline static Owned<ChapterData> sChapterData;
    inline static Owned<MenuScreenData> sMenuScreenData;
    inline static Owned<UIAnchorManager> sUIAnchorManager;
    inline static Owned<EnergySystem> sEnergySystem;
    inline static Owned<HeartSystem> sHeartSystem;

    // The sides of the screen settle its class; without them it has none.
    explicit GombleEngine(int longSide = 0, int shortSide = 0);
    ~GombleEngine() override;
    static GombleEngine* getInstance();
    // A root of the stage's class, with its layers there.
    static Ref<GombleEngine> createOn(Stage& stage);

    // Builds the layers on the stage.
    void enterStage(Stage& stage);
    // Makes the managers that live for the whole run, and lets the frames come.
    void start();

    GraphicEngine* EngineGraphicEngine() const { return manager<GraphicEngine>(); }
    GraphicEngine* WorldGraphicEngine() const { return manager<GraphicEngine>(); }
    World* EngineWorld() const { return manager<World>(); }
    MissionManager* EngineMissionManager() const { return manager<MissionManager>(); }
    PopupManager* EnginePopupManager() const { return manager<PopupManager>(); }
    LevelManager* EngineLevelManager() const { return manager<LevelManager>(); }
    BonusLevelManager* EngineBonusLevelManager() const { return manager<BonusLevelManager>(); }
    UnlockManager* EngineUnlockManager() const { return manager<UnlockManager>(); }
    NetworkManager* EngineNetworkManager() const { return manager<NetworkManager>(); }
    MenuScreenManager* EngineMenuScreenManager() const { return manager<MenuScreenManager>(); }
    MapManager* EngineMapManager() const { return manager<MapManager>(); }
    InitializationManager* EngineInitializationManager() const { return manager<InitializationManager>(); }
    DailyRewardManager* EngineDailyRewardManager() const { return manager<DailyRewardManager>(); }
    TutorialManager* EngineTutorialManager() const { return manager<TutorialManager>(); }
    MonetizationManager* EngineMonetizationManager() const { return manager<MonetizationManager>(); }
    PromoBundleManager* EnginePromoBundleManager() const { return manager<PromoBundleManager>(); }
    ChallengeManager* EngineChallengeManager() const { return manager<ChallengeManager>(); }
    ABFeatureManager* EngineABFeatureManager() const { return manager<ABFeatureManager>(); }
    ScoreManager* EngineScoreManager() const { return manager<ScoreManager>(); }
    NotificationEngine* EngineNotification() const { return manager<NotificationEngine>(); }
    MouseManager* EngineMouseManager() const { return manager<MouseManager>(); }
    TouchManager* EngineTouchManager() const { return manager<TouchManager>(); }
    // The level that is played or built; null in the menus.
    PlayedLevel* EnginePlayedLevel() const { return manager<PlayedLevel>(); }
    PlaySession* EngineSession() const { return manager<PlaySession>(); }
    Visit* EngineVisit() const { return manager<Visit>(); }
    UIBook* EngineUIBook() const { return manager<UIBook>(); }
    Random& RandomizerClass() { return _randomizer; }  // for presents and offers

    // The manager behind a getter's name; null for an unknown name too.
    Object* managerByName(const std::string& getter) const;
    bool isManagerName(const std::string& getter) const;

    // Puts a manager into its place, or takes it out.
    template <class T>
    void install(const Ref<T>& manager) {
        std::get<Owned<T>>(_managers) = manager;
    }
    template <class T>
    void uninstall() {
        std::get<Owned<T>>(_managers) = nullptr;
    }

    // What is shown, bottom to top: the scaled content layer, the letterbox frame
    // where there is one, the unscaled foreground layer. Objects are added to the
    // content layer and found in either.
    Sprite* contentSprite() const { return _contentSprite.get(); }
    void addChild(const Ref<DisplayObject>& child);
    void addChildAt(const Ref<DisplayObject>& child, int index);
    void addChildToForeground(const Ref<DisplayObject>& child);
    bool contains(const DisplayObject* object) const;
    void removeChild(DisplayObject* child);
    void removeChildAt(int index);
    void removeChildren(int begin = 0, int end = std::numeric_limits<int>::max());
    DisplayObject* getChildAt(int index) const;
    DisplayObject* getChildByName(const std::string& name) const;
    int getChildIndex(const DisplayObject* child) const;
    double scaleX() const;
    double scaleY() const;

    // Where an object stands in the content layer, from the offsets of its parents alone.
    static Point absolutePosition(const DisplayObject* object);

    bool isInNavigationMenu() const { return !EnginePlayedLevel(); }

    // The ways into the game, and back to its start: see SignIn.
    void connectToFacebook();
    void onFacebookReconnection();
    void onFacebookDisconnection();
    void continueSignIn();
    void dataProcessing();
    bool isInitialLoadingCompleted() const;
    // Ends a start that can't go on with a line on the screen: a fault, or a reason in the player's words.
    void showFailure(const std::string& error);
    void endStart(const std::string& reason);
    bool hasFailed() const { return _hasFailed; }

    // Until the presents of friends are fetched again, at the next chapter menu.
    double timeBeforeForceDisconnect() const { return _timeBeforeReloadInbox; }  // milliseconds
    void resetTimeBeforeForceInboxReload() { _timeBeforeReloadInbox = FORCE_INBOX_RELOAD; }

    // One frame of everything, in its order.
    void update(Event& event);
    // Frames stop while the game is in the background. A level goes on only when the
    // player says so.
    void pauseApp();
    void resumeApp();

    // Kept on top of everything else in the content layer.
    void addMask(const Ref<DisplayObject>& mask);
    void removeMask(DisplayObject* mask);

    // Off while something waits: every button and screen asks before it acts.
    bool inputEnabled() const { return _inputEnabled; }
    void setInputEnabled(bool enabled) { _inputEnabled = enabled; }
    // The game waits in the background or behind the pause popup.
    bool appPaused() const { return _isPaused; }

    // Put before the path of every packaged file.
    const std::string& dataPath() const { return _dataPath; }

private:
    template <class T>
    T* manager() const {
        return std::get<Owned<T>>(_managers).get();
    }
    std::optional<Object*> findManager(const std::string& getter) const;
    bool isLayer(const DisplayObject* object) const;
    void resumeUpdate();
    void countDownInbox(double milliseconds);
    void welcomeBack();
    void onActivate(Event& event);
    void onDeactivate(Event& event);
    void keepSilent(Event& event);

    std::tuple<Owned<GraphicEngine>, Owned<World>, Owned<MissionManager>, Owned<PopupManager>,
               Owned<LevelManager>, Owned<BonusLevelManager>, Owned<UnlockManager>, Owned<NetworkManager>,
               Owned<MenuScreenManager>, Owned<MapManager>, Owned<InitializationManager>,
               Owned<DailyRewardManager>, Owned<TutorialManager>, Owned<MonetizationManager>,
               Owned<PromoBundleManager>, Owned<ChallengeManager>, Owned<ResizeManager>,
               Owned<ABFeatureManager>, Owned<ScoreManager>, Owned<NotificationEngine>, Owned<MouseManager>,
               Owned<TouchManager>, Owned<KeyManager>, Owned<UIBook>, Owned<SignIn>, Owned<PlaySession>,
               Owned<PlayedLevel>, Owned<Visit>>
        _managers;

    Random _randomizer{uint32_t(Clock::sinceEpoch())};

    Ref<Sprite> _root;  // holds the layers and nothing else
    Ref<Sprite> _contentSprite;
    Ref<Sprite> _foregroundLayer;

    std::string _dataPath;
    bool _inputEnabled = true;
    bool _isPaused = false;
    bool _hasFailed = false;
    double _lastUpdateTime = 0;       // milliseconds
    double _lastUpdateWithSleep = 0;  // the same moment by the clock that goes on while the machine sleeps
    double _timeBeforeReloadInbox = FORCE_INBOX_RELOAD;
    std::vector<Ref<DisplayObject>> _maskList;
};

// The root for whoever runs only while there is one.
inline GombleEngine& engine() {
    return *GombleEngine::getInstance();
}
