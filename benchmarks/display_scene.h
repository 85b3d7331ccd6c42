#pragma once

#include "platform/bitmap.h"
#include "platform/stage.h"
#include "platform/text_field.h"
#include "scene.h"

// The scene as the game would build it: objects that stay and are moved.
class DisplayScene {
public:
    DisplayScene();

    void update(int frame);
    Stage& stage() { return *_stage; }

    // What the scene's pictures show, for the other ways of drawing it.
    const std::vector<Ref<Pixels>>& faces() const { return _faces; }

    // A new object of each kind in the place of an old one.
    void replaceSome(int frame);

private:
    void addPicture(int index);
    void addText(int index);
    void addBand(int index);

    Ref<Stage> _stage;
    std::vector<Ref<Pixels>> _faces;
    std::vector<Ref<Sprite>> _pictures;
    std::vector<Ref<TextField>> _texts;
    std::vector<Ref<Sprite>> _bands;
    std::vector<Ref<Sprite>> _groups;  // behind a mask each
};
