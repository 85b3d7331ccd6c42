#pragma once

#include "platform/sprite.h"

#include <vector>

class RenderEntity;

// What is seen of a level, bottom to top: the background, the aim, the level's things
// by their layers, the marks over them, the masks. Things move by themselves; what
// comes or goes has the whole order built anew, once a frame at most.
class GraphicEngine final : public Sprite {
public:
    // The first layers above the level's texts and above the effects.
    static constexpr int TEXTS_LAYER = 1;
    static constexpr int PARTICLE_FX_LAYER = 10;

    GraphicEngine();

    void update();
    void render(bool immediate = false);  // otherwise at the next update

    // Told before an entity shows or hides itself.
    void onVisibilityChange_RenderEntity(const RenderEntity* entity, bool visible);

    void addMask(const Ref<DisplayObject>& mask);
    void removeMask(DisplayObject* mask);

private:
    void onParticleFXAdded(Event&) { _isDirty = true; }
    void updateSprites();
    void drawTexts();
    void drawUnderMarks();
    void drawRenderEntities();
    void drawOverMarks();
    void show(DisplayObject* object);  // none, and one that is there already, change nothing

    std::vector<Ref<DisplayObject>> _masks;
    bool _isDirty = false;
};
