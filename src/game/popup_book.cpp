#include "game/popup_book.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "game/popup_examples.h"
#include "game/workshop.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/text_field.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "ui/loading_animation.h"

#include <filesystem>

namespace {

constexpr double SMALLEST_LETTERS = 15;
constexpr double SETTLING = 1500;  // milliseconds until what moves in a popup has come to rest

// Leafs through the popups, a picture of each.
class PopupBook final : public Object {
public:
    PopupBook(const std::string& name, std::string folder, const std::string& language)
        : _folder(std::move(folder)) {
        if (!language.empty()) {
            LocManager::getInstance().loadLanguage(language);
            SavedGame::getInstance().setLanguageSettings(language);
        }
        LoadingAnimation::getInstance().detach();
        PopupManager* popups = GombleEngine::getInstance()->EnginePopupManager();
        for (int file = PopupManager::BUNDLE_CHAPTER; file <= PopupManager::BUNDLE_ENDGAME; ++file)
            popups->loadPopupBundle(file);
        for (const std::string& id : popups->popupNames()) {
            if (id.find(name) != std::string::npos) _waiting.push_back(id);
        }
        OrvoEventListener::addEventListener(&App::get(), Event::ENTER_FRAME, on<&PopupBook::onFrame>(this));
    }

    bool hasFailed() const { return _hasFailed; }

private:
    void onFrame(Event&) {
        PopupManager& popups = *GombleEngine::getInstance()->EnginePopupManager();
        if (!popups.isPopupShown()) {
            if (_waiting.empty()) return _folder.empty() ? void() : App::get().exit();
            _shown = _waiting.front();
            _waiting.erase(_waiting.begin());
            showExample(_shown);
            _since = Clock::now();
            return;
        }
        if (_folder.empty() || !popups.isShowing(_shown)) return;
        if (Clock::now() - _since < SETTLING) return;
        findCutTexts(*App::get().stage().getChildAt(0));
        savePicture();
        popups.hideAllPopups();
    }

    // A text on one line shrinks until it fits, maybe too far; others may have a line too many.
    void findCutTexts(DisplayObject& object) const {
        auto* sprite = as<Sprite>(&object);
        if (!sprite || !object.visible()) return;
        const auto* text = as<UIObjectSubType_Text>(&object);
        TextField* field = text ? text->textField() : nullptr;
        const bool isCut =
            field && (field->textHeight() > field->height() + 4 || field->textWidth() > field->width() + 4);
        if (isCut || (field && text->length() > 0 && text->getTextFormat().size < SMALLEST_LETTERS))
            Log::warn(_shown, "no room for \"" + text->getText() + "\" in " + text->name());
        for (int i = 0; i < sprite->numChildren(); ++i) findCutTexts(*sprite->getChildAt(i));
    }

    void savePicture() {
        std::error_code refused;  // then the picture can't be written either
        std::filesystem::create_directories(_folder, refused);
        if (App::get().savePicture(_folder + "/" + _shown + ".png")) return;
        Log::error("popup book", "could not write pictures into " + _folder);
        _hasFailed = true;
        App::get().exit();
    }

    std::string _folder, _shown;
    std::vector<std::string> _waiting;
    double _since = 0;
    bool _hasFailed = false;
};

}  // namespace

int openPopupBook(const std::string& name, const std::string& pictureFolder, const std::string& language) {
    if (!pictureFolder.empty()) Clock::useManual();
    const Workshop workshop;
    if (!workshop.isOpen()) return 1;
    const auto book = make<PopupBook>(name, pictureFolder, language);
    App::get().run();
    return book->hasFailed() ? 1 : 0;
}
