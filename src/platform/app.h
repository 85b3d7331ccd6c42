#pragma once

#include "platform/pointer.h"
#include "platform/stage.h"

#include <memory>
#include <string>

class Window;

// One run of the game on this machine: its stage, its pointers and, unless it
// runs unseen, its window. There is one at a time.
//
// A frame: what the player did, then a turn of the loop (answers, timers, tweens,
// frame listeners), then the picture.
class App final : public EventDispatcher {
public:
    struct Settings {
        int stageWidth = 1024;
        int stageHeight = 768;
        std::string title = "Gomble Mubos";
        // Without one nothing is drawn, and nobody presses but the program itself.
        bool window = false;
        bool onlyIfSeen = false;  // no window where there is no display
    };

    explicit App(const Settings& settings);
    ~App() override;
    static App& get();

    Stage& stage() { return *_stage; }
    Pointers& pointers() { return _pointers; }

    // Until exit() or until the player closes the window. Whoever plays in his place acts after each frame.
    void run(const std::function<void()>& act = {});
    void exit() { _exiting = true; }
    bool isExiting() const { return _exiting; }

    // Milliseconds, 60 times a second. In parts that a double adds up exactly: or with a manual clock a wait
    // would be a frame longer or shorter by how late in a run it began.
    static constexpr double FRAME = 17'476'267.0 / (1 << 20);

    // One frame. With a manual clock the time goes on by the milliseconds given.
    void frame(double milliseconds = FRAME);

    // The stage as it is seen now, at the window's or the given density.
    bool savePicture(const std::string& path, double density = 1);

    std::string languageCode() const;  // "en", "fr"
    bool hasWindow() const { return _window != nullptr; }

private:
    void waitForNextFrame();
    void moveFocus(Event& press);
    void dropFocus(Event& press);  // beside all there is

    double _nextFrame = 0;
    Ref<Stage> _stage;
    Pointers _pointers;
    std::unique_ptr<Window> _window;
    bool _exiting = false;
};
