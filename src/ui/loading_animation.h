#pragma once

#include "engine/visit.h"
#include "ui/ui_object_sub_type_image.h"
#include "ui/ui_object_sub_type_text.h"

class BusySign;

// The busy sign in the lower right corner. While it shows, no button reacts. Whoever waits shows it by a `BusySign`.
class LoadingAnimation final : public Object {
public:
    static constexpr double DEGREES_ROTATION = 15;  // of each turn

    // The anchor manager must exist by the first call.
    static LoadingAnimation& getInstance();

    // The player is asked something instead: whoever waits goes on without a sign.
    void detach();
    // Something else has come into its container: it lies on top again.
    void raise(const Sprite* container);

    static bool isShown() { return sIsShown; }

    void updateText();

private:
    friend class BusySign;

    LoadingAnimation();
    void add(BusySign* sign);
    void remove(BusySign* sign);
    void attach(Sprite* container);
    void takeOff();
    void update(Event& event);

    inline static bool sIsShown = false;

    std::vector<BusySign*> _signs;  // it shows for the last one
    Ref<UIObjectSubType_Image> _indicator;
    Ref<UIObjectSubType_Image> _indicatorBackground;
    Ref<UIObjectSubType_Text> _indicatorText;
    Ref<Sprite> _container;
    Point _centre;  // of the picture
    double _angle = 0;
    double _oldTime = 0;  // of the last turn
};

// The busy sign of one who waits, from now until he says that it is over, or is gone. Others may wait longer.
class BusySign final : public Object {
public:
    explicit BusySign(Sprite* container);  // on top of it; none: nobody sees it
    ~BusySign() override { end(); }

    void end();

    // An answer under the busy sign, for who is still there when it comes.
    template <class F>
    static auto until(Sprite* container, F answer) {
        const auto sign = make<BusySign>(container);
        Visit::current().addEventListener(Visit::ENDED, on<&BusySign::onVisitEnded>(sign.get()), false, 0, true);
        return Visit::answer([sign, answer = std::move(answer)](auto&&... args) mutable {
            sign->end();
            return answer(std::forward<decltype(args)>(args)...);
        });
    }

private:
    friend class LoadingAnimation;
    void onVisitEnded(Event&) { end(); }

    Ref<Sprite> _container;
};
