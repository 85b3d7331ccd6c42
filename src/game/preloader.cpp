#include "game/preloader.h"

#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/text_field.h"
#include "ui/loading_animation.h"

#include <algorithm>

namespace {

constexpr double SPLASH_DENSITY = 6.4;  // 320 x 240 design pixels

}  // namespace

GomblePreloader::GomblePreloader(std::function<void()> loaded)
    : _loaded(std::move(loaded)), _startTime(Clock::now()) {
    showSplash();
    OrvoEventListener::addEventListener(&App::get(), Event::ENTER_FRAME, on<&GomblePreloader::onFrame>(this));
}

// Only ever enlarged, and in the middle: so its pixels stand for a picture that fits every screen.
void GomblePreloader::showSplash() {
    const Files::Result file = Files::readNow("assets/GomblePreloader_Splash.png");
    if (file.ok()) _splash->setPixels(Pixels::decode(file.bytes, SPLASH_DENSITY));
    Stage& stage = App::get().stage();
    const double width = stage.stageWidth(), height = stage.stageHeight();
    if (_splash->width() < width && _splash->height() < height)
        _splash->setScale(std::min(width / _splash->width(), height / _splash->height()));
    _splash->setPosition((width - _splash->width()) / 2, (height - _splash->height()) / 2);
    stage.addChild(_splash);
}

void GomblePreloader::onFrame(Event&) {
    if (Clock::now() - _startTime <= MIN_TIME) return;
    OrvoEventListener::removeEventListener(&App::get(), Event::ENTER_FRAME,
                                           on<&GomblePreloader::onFrame>(this));
    startEngine();
    App::get().stage().removeChild(_splash.get());
}

void GomblePreloader::startEngine() {
    _engine = GombleEngine::createOn(App::get().stage());
    _engine->start();
    _startUp = make<StartUp>();
    _startUp->run(_loaded, showFailure);
}

// The texts themselves may be what is missing.
void GomblePreloader::showFailure(const std::string& error) {
    Log::error("The game can't start", error);
    LoadingAnimation::getInstance().detach();
    const double width = RenderDimensions::getWidth(), height = RenderDimensions::getHeight();
    const auto banner = make<Sprite>();
    banner->graphics().beginFill(0x2B1B2E, 0.9);
    banner->graphics().drawRect(0, 0, width, 120);
    banner->setY(height / 2 - 60);
    const auto text = make<TextField>(width - 80, 60);
    text->setFormat({.size = 20, .color = 0xFFFFFF, .align = TextAlign::Center});
    text->setWordWrap(true);
    text->setText("The game can't start: " + error);
    text->setPosition(40, 36);
    banner->addChild(text);
    GombleEngine::getInstance()->addChildToForeground(banner);
}
