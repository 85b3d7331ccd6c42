/*
 * Shows animations either in a window, six to a page with a label to press for each event, or as
 * PNG files, one for each name. open() chooses by the picture folder and returns 0, or 1 on
 * failure. Both ways put their exhibits on the same _page, under the particle layer: turnTo()
 * fills it for the window, while savePicture() uses it for one exhibit at a time and runs the
 * frames itself.
 */
#include "workshop/anim_gallery.h"

#include "animation/particle_engine.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "platform/clock.h"
#include "platform/text_field.h"
#include "workshop/workshop.h"

#include <filesystem>

namespace {

constexpr uint32_t WALL = 0xe8e4da, WORD = 0x3a3a48, NAME = 0xb4472f;

constexpr int COLUMNS = 3, ROWS = 2;
// Two rows end at 740, which leaves room for the turn labels at 746 on a wall 768 high.
constexpr double CELL_WIDTH = 1024.0 / COLUMNS, CELL_HEIGHT = 370;
constexpr Point EXHIBIT = {300, 200};

// A saved picture shows so many moments of each event.
constexpr int MOMENTS = 8, FRAMES_BETWEEN = 9;
constexpr Point MOMENT = {150, 110};

// A word that can be pressed.
class Label final : public Sprite {
public:
    Label(const std::string& text, uint32_t color, std::function<void()> press = {})
        : _press(std::move(press)) {
        const auto field = make<TextField>();
        field->setFormat({.size = 13, .color = 0xffffff});
        field->setAutoSize(TextAutoSize::Left);
        field->setText(text);
        field->setPosition(5, 1);
        graphics().beginFill(color);
        graphics().drawRoundRect(0, 0, field->width() + 10, 19, 8);
        addChild(field);
        // A press on the letters then reaches the label and not the field.
        setMouseChildren(false);
        OrvoEventListener::addEventListener(this, PointerEvent::DOWN, on<&Label::onPress>(this));
    }

private:
    void onPress(Event&) {
        if (_press) _press();
    }

    std::function<void()> _press;
};

Ref<Sprite> wall(double width, double height) {
    const auto sprite = make<Sprite>();
    sprite->graphics().beginFill(WALL);
    sprite->graphics().drawRect(0, 0, width, height);
    return sprite;
}

}  // namespace

int AnimGallery::open(App& app, const std::string& filter, const std::string& pictureFolder) {
    if (!pictureFolder.empty()) Clock::useManual();
    const Workshop workshop;
    if (!workshop.isOpen()) return 1;
    const auto gallery = make<AnimGallery>(GalleryExhibit::all(filter));
    engine().addChild(gallery);
    if (pictureFolder.empty()) {
        gallery->turnTo(0);
        app.run();
        return 0;
    }
    std::error_code refused;  // then the pictures can't be written either
    std::filesystem::create_directories(pictureFolder, refused);
    // A filter that matches nothing counts as a failure. In the loop savePicture() stands before
    // &&, so the remaining pictures are still written after one has failed.
    bool saved = !gallery->_names.empty();
    for (const auto& name : gallery->_names) saved = gallery->savePicture(app, name, pictureFolder) && saved;
    return saved ? 0 : 1;
}

AnimGallery::AnimGallery(std::vector<GalleryExhibit::Name> names) : _names(std::move(names)) {
    addChild(wall(1024, 768));
    addChild(_page);
    // The particles lie above the page and would otherwise catch the presses meant for its labels.
    _particles->setMouseEnabled(false);
    _particles->setMouseChildren(false);
    addChild(_particles);
    OrvoEventListener::addEventListener(this, Event::ENTER_FRAME, on<&AnimGallery::onFrame>(this));
}

void AnimGallery::onFrame(Event&) {
    ParticleEngine::getInstance().renderToSprite(*_particles);
}

void AnimGallery::turnTo(int page) {
    _page->removeChildren();
    // Rounded up: 14 names make (14 + 5) / 6 = 3 pages, the last one with 2.
    const int perPage = COLUMNS * ROWS, pages = (int(_names.size()) + perPage - 1) / perPage;
    for (int i = 0; i < perPage && page * perPage + i < int(_names.size()); ++i) {
        addExhibit(_names[page * perPage + i], {i % COLUMNS * CELL_WIDTH, i / COLUMNS * CELL_HEIGHT});
    }
    const auto addTurn = [&](const std::string& text, int to, double x) {
        // Adding pages keeps the remainder from going below 0: back from page 0 of 3 leads to (-1
        // + 3) % 3 = 2, and on from page 2 leads to 0.
        const auto label = make<Label>(text, NAME, [this, to, pages] { turnTo((to + pages) % pages); });
        label->setPosition(x, 746);
        _page->addChild(label);
    };
    // Without names there is nothing to turn to, and the % in a label's action would divide by 0.
    if (pages == 0) return;
    addTurn("< back", page - 1, 430);
    addTurn("page " + std::to_string(page + 1) + " of " + std::to_string(pages) + " >", page + 1, 500);
}

void AnimGallery::addExhibit(const GalleryExhibit::Name& name, Point place) {
    const auto exhibit = make<GalleryExhibit>(name, EXHIBIT);
    exhibit->setPosition(place.x + CELL_WIDTH / 2, place.y + 10 + EXHIBIT.y / 2);
    _page->addChild(exhibit);

    double x = 8, y = EXHIBIT.y + 20;
    const auto add = [&](const Ref<Label>& label) {
        // At x = 300 a label 50 wide would pass the cell's 341.3, so it starts the next line at 8,
        // 21 further down.
        if (x + label->width() > CELL_WIDTH) x = 8, y += 21;
        label->setPosition(place.x + x, place.y + y);
        x += label->width() + 3;
        _page->addChild(label);
    };
    add(make<Label>(name.text, NAME));
    for (const std::string& event : exhibit->events()) {
        // The reference is weak, so that a label doesn't keep its exhibit alive.
        add(make<Label>(event, WORD, [exhibit = Weak(exhibit), event] {
            if (exhibit) exhibit->play(event);
        }));
    }
}

bool AnimGallery::savePicture(App& app, const GalleryExhibit::Name& name, const std::string& folder) {
    const auto exhibit = make<GalleryExhibit>(name, MOMENT);
    exhibit->setPosition(MOMENT.x / 2, MOMENT.y / 2);
    _page->removeChildren();
    _page->addChild(exhibit);
    while (!exhibit->isLoaded()) app.frame();

    const auto& events = exhibit->events();
    constexpr double LABEL_HEIGHT = 19, ROW_HEIGHT = LABEL_HEIGHT + MOMENT.y;
    const auto picture = make<Pixels>(MOMENTS * MOMENT.x, double(events.size()) * ROW_HEIGHT, 1);
    picture->drawObject(wall(picture->width(), picture->height()).get());
    for (size_t row = 0; row < events.size(); ++row) {
        const double y = double(row) * ROW_HEIGHT;
        // The first moment is drawn 9 frames after this, the eighth after 72.
        exhibit->play(events[row]);
        // Each moment covers what sticks out of the one before it.
        for (int moment = 0; moment < MOMENTS; ++moment) {
            for (int frame = 0; frame < FRAMES_BETWEEN; ++frame) app.frame();
            // This draws the whole gallery with its wall, which paints over what lies to the right
            // of this corner and below it. So moments have to go from left to right and rows from
            // top to bottom.
            picture->drawObject(this, Matrix::translation(moment * MOMENT.x, y + LABEL_HEIGHT));
        }
        const auto label = make<Label>(name.text + ": " + events[row], NAME);
        picture->drawObject(label.get(), Matrix::translation(0, y));
        // The particle engine is shared, so leftovers of this event would show in the next row.
        ParticleEngine::getInstance().clearParticles();
    }
    return picture->savePng(folder + "/" + name.text + ".png");
}
