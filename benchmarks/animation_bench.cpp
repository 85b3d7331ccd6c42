/*
 * Times animated objects that play a flipbook against a loop that sets the same properties by
 * hand. busyType() writes the flipbook as XML, has the registry read it and then gives the steps
 * their pictures. animationsAgainstBareLoop() first plays one cycle and records the last part's
 * Look in every frame. The bare side of the timing shows these recorded looks on all 600 parts, so
 * it sets the same kinds of values without working any of them out.
 */
#include "animation/anim_engine_object_internal.h"
#include "animation/anim_registry.h"
#include "measure.h"

namespace {

constexpr int OBJECTS = 200, PARTS = 3, STEPS = 12;
constexpr double FRAME = 1000.0 / 60;
// 9 frames of 16.67 make 150, short of a step's nextstep of 160, and 10 make 167, so ten are
// counted for a step: 12 * 10 = 120.
constexpr int FRAMES = STEPS * 10;  // until the animation starts again

// A flipbook with the mean pace of the game's. Each step has a picture of its own and
// sets all that the busiest ones do.
Ref<AnimObjectInfo> busyType(AnimRegistry& registry) {
    // Wraps a number in an element: value("alpha", 0.95) gives <alpha>0.950000</alpha>.
    const auto value = [](const std::string& name, double number) {
        return "<" + name + ">" + std::to_string(number) + "</" + name + ">";
    };
    std::string steps;
    for (int i = 0; i < STEPS; ++i) {
        // Apart from nextstep, the numbers differ from step to step, so a new step has something
        // to set for each of them: step 11 has alpha 0.45, scale_x 2.1, scale_y 0.9 and shifts of
        // 11 and -11.
        steps += "<step><image>picture</image>" + value("nextstep", 160) + value("alpha", 1 - i * 0.05) +
                 value("scale_x", 1 + i * 0.1) + value("scale_y", 2 - i * 0.1) + value("shift_x", i) +
                 value("shift_y", -i) + "</step>";
    }
    registry.read(Xml::parse(
        "<data><anim_description NAME='busy'><type>FLIPBOOK</type>" + steps +
        "</anim_description><anim_object NAME='busy'><animations><animation USE_ASSET_DESCRIPTION='busy'>"
        "<event>go</event><playback>one_shot_loop</playback></animation></animations></anim_object></data>"));
    // The XML names the same image for all steps. Their pictures are put in by hand here and
    // marked as loaded, a separate Pixels for each, which the check for movement relies on.
    for (auto& step : registry.description("busy")->m_steps) {
        step.image = make<Pixels>(40, 40);
        step.isImageLoaded = true;
    }
    return registry.object("busy");
}

// Where a part is shown, and how a frame leaves it.
struct Part {
    Ref<Sprite> sprite;
    Ref<Bitmap> bitmap;

    struct Look {
        Ref<Pixels> picture;
        bool visible;
        double alpha, rotation, x, y, left, top, width, height;
    };
    // look() and show() must cover the same properties, or the bare loop would do less than was
    // recorded.
    Look look() const {
        return {bitmap->pixels(), bitmap->visible(), bitmap->alpha(), sprite->rotation(), sprite->x(),
                sprite->y(),      bitmap->x(),       bitmap->y(),     bitmap->width(),    bitmap->height()};
    }
    void show(const Look& look) const {
        bitmap->setPixels(look.picture);
        bitmap->setVisible(look.visible);
        bitmap->setAlpha(look.alpha);
        sprite->setRotation(look.rotation);
        sprite->setPosition(look.x, look.y);
        bitmap->setPosition(look.left, look.top);
        bitmap->setWidth(look.width);
        bitmap->setHeight(look.height);
    }
};

}  // namespace

double animationsAgainstBareLoop() {
    AnimRegistry registry;
    const Ref<AnimObjectInfo> type = busyType(registry);
    std::vector<Ref<AnimEngineObjectInternal>> objects;
    std::vector<Part> parts;
    for (int i = 0; i < OBJECTS * PARTS; ++i) {
        const auto object = make<AnimEngineObjectInternal>(type);
        parts.push_back({make<Sprite>(), object->getBitmap()});
        object->SetParentSprite(parts.back().sprite.get());
        object->SetNaturalWH(40, 40);
        // Parts 0, 3, 6 and so on begin a new object, and the two after each are attached to it.
        // The sprites are kept alive by parts, as SetParentSprite() gets a bare pointer.
        if (i % PARTS == 0) {
            objects.push_back(object);
        } else {
            objects.back()->attachSubObject(object.get());
        }
    }
    const auto update = [&] {
        for (const auto& object : objects) object->update(FRAME);
    };

    // The flipbook waits for the event "go" of the XML, so this comes before the first update.
    for (const auto& object : objects) object->handleEvent("go");
    std::vector<Part::Look> looks;
    for (int i = 0; i < FRAMES; ++i) {
        update();
        looks.push_back(parts.back().look());
    }
    // Compares which Pixels it is, not what it shows. NaN is below no limit, so main() counts it
    // as a failure.
    if (looks.front().picture == looks.back().picture) return NAN;  // nothing moves
    return timeRatio(
        [&] {
            for (int i = 0; i < FRAMES; ++i) update();
        },
        [&] {
            for (int i = 0; i < FRAMES; ++i) {
                for (const Part& part : parts) part.show(looks[i]);
            }
        });
}
