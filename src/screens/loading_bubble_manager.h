#pragma once

#include "platform/text_field.h"
#include "platform/timer.h"
#include "ui/ui_object_sub_type_image.h"

// The speech bubbles of the loading screen: one of the family after the other says
// a line, with a pause after each.
class LoadingBubbleManager final : public Object {
public:
    static LoadingBubbleManager& getInstance();

    void attach(Sprite* container);  // none: nothing happens
    void detach();

    void changeText(const std::string& text);  // of who speaks: the language has come

private:
    struct Speaker;
    static const Speaker SPEAKERS[];

    LoadingBubbleManager();
    void update(Event& event);
    void speakNext();
    void updateText();  // in the current language; until there is one they speak English

    Ref<UIObjectSubType_Image> _bubble, _currentTail;
    std::vector<Ref<UIObjectSubType_Image>> _tails;
    Ref<TextField> _bubbleText;
    Ref<Sprite> _container;
    Ref<Timer> _timer;
    size_t _speaker = 0;
};
