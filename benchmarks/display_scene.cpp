/*
 * Builds the scene as a tree of display objects under one stage and changes them from frame to
 * frame. The constructor makes the faces and the masked groups first, since addPicture() needs
 * both, then adds pictures, texts and bands in the order in which DirectScene draws them. update()
 * changes existing objects, while replaceSome() takes some out and has the same add methods put
 * new ones at their index.
 */
#include "display_scene.h"

namespace {

// A ball with a face, each kind in its own colour.
Ref<Pixels> drawFace(int kind) {
    constexpr uint32_t COLORS[Scene::KINDS] = {0xff8030, 0x40b0c0, 0xe04060, 0x80c040,
                                               0xf0c020, 0x9060c0, 0x3060c0, 0xc08050};
    const double middle = Scene::PICTURE_SIZE / 2;
    auto ball = make<Sprite>();
    Graphics& graphics = ball->graphics();
    graphics.lineStyle(3, 0x402010);
    graphics.beginFill(COLORS[kind]);
    // The outline is 3 wide and reaches 1.5 beyond the radius, so 3 pixels less than half the size
    // keep it inside the picture.
    graphics.drawCircle(middle, middle, middle - 3);
    graphics.beginFill(0x402010);
    for (double side : {-1, 1}) graphics.drawCircle(middle + side * 10, middle - 6, 2);
    // Ends the fill before the mouth, which is to be an open line and no filled shape.
    graphics.endFill();
    graphics.moveTo(middle - 14, middle + 8);
    graphics.lineTo(middle, middle + 14);
    graphics.lineTo(middle + 14, middle + 8);
    auto picture = make<Pixels>(Scene::PICTURE_SIZE, Scene::PICTURE_SIZE);
    picture->drawObject(ball.get());
    return picture;
}

}  // namespace

DisplayScene::DisplayScene() : _stage(make<Stage>(Scene::WIDTH, Scene::HEIGHT)) {
    for (int i = 0; i < Scene::KINDS; ++i) _faces.push_back(drawFace(i));

    for (int i = 0; i < Scene::MASKS; ++i) {
        auto group = make<Sprite>(), mask = make<Sprite>();
        const Rect hole = Scene::mask(i);
        mask->graphics().beginFill(0);
        mask->graphics().drawRect(0, 0, hole.width, hole.height);
        // The group itself stays at the origin, so the mask and the pictures within it use the
        // stage's coordinates.
        mask->setPosition(hole.x, hole.y);
        group->addChild(mask);
        // The mask is the group's child as well as its mask. setMask() gets a bare pointer, and
        // the local Ref ends with this turn of the loop.
        group->setMask(mask.get());
        _stage->addChild(group);
        _groups.push_back(group);
    }
    for (int i = 0; i < Scene::PICTURES; ++i) addPicture(i);
    for (int i = 0; i < Scene::TEXTS; ++i) addText(i);
    for (int i = 0; i < Scene::BANDS; ++i) addBand(i);
}

void DisplayScene::update(int frame) {
    for (int i = 0; i < Scene::PICTURES; ++i) {
        const Scene::Place place = Scene::picture(i, frame);
        _pictures[i]->setPosition(place.x, place.y);
        _pictures[i]->setRotation(place.degrees);
        _pictures[i]->setAlpha(place.alpha);
    }
    for (int i = 0; i < Scene::CHANGING_TEXTS; ++i) _texts[i]->setText(Scene::text(i, frame));
    for (int i = 0; i < Scene::BANDS; ++i) {
        const Scene::Band band = Scene::band(i, frame);
        Graphics& graphics = _bands[i]->graphics();
        // Graphics gathers what is drawn, so without this the lines of earlier frames would stay.
        // The sprite isn't moved: it stands where the band's end was in frame 0.
        graphics.clear();
        graphics.lineStyle(Scene::BAND_THICKNESS, Scene::BAND_COLOR);
        graphics.moveTo(0, 0);
        graphics.lineTo(band.middle.x, band.middle.y);
        graphics.lineTo(Scene::BAND_LENGTH, 0);
    }
}

// Call it before update() of the same frame, as memoryAfterManyFrames() does: a new band has no
// lines yet, and a new picture has no place. The remainders make each list start over at its end,
// so with 5 texts frame 7 would replace text 2.
void DisplayScene::replaceSome(int frame) {
    _stage->removeChild(_texts[frame % Scene::TEXTS].get());
    addText(frame % Scene::TEXTS);
    _stage->removeChild(_bands[frame % Scene::BANDS].get());
    addBand(frame % Scene::BANDS);
    const int picture = frame % Scene::PICTURES, kind = frame % Scene::KINDS;
    // Stored before addPicture() reads it. Pictures already in the scene aren't given the new
    // face.
    _faces[kind] = drawFace(kind);
    // The parent may be a masked group or the stage, so the picture itself is asked.
    _pictures[picture]->parent()->removeChild(_pictures[picture].get());
    addPicture(picture);
}

// A sprite whose middle stands where its picture's does.
void DisplayScene::addPicture(int index) {
    auto picture = make<Sprite>();
    auto bitmap = make<Bitmap>(_faces[index % Scene::KINDS]);
    // Puts the picture's middle on the sprite's origin, about which the sprite turns and by which
    // it is placed.
    bitmap->setPosition(-Scene::PICTURE_SIZE / 2, -Scene::PICTURE_SIZE / 2);
    picture->addChild(bitmap);
    // The first MASKS * BEHIND_MASK pictures go behind masks, the rest straight onto the stage, as
    // in DirectScene::draw().
    const int group = index / Scene::BEHIND_MASK;
    (group < Scene::MASKS ? _groups[group] : Ref<Sprite>(_stage))->addChild(picture);
    // Makes room on the first call and changes nothing later, so this method serves for building
    // and for replacing. addText() and addBand() do the same.
    _pictures.resize(Scene::PICTURES);
    _pictures[index] = picture;
}

void DisplayScene::addText(int index) {
    auto text = make<TextField>(160, 30);
    text->setFormat({.font = "Gomble", .size = Scene::TEXT_SIZE, .color = Scene::TEXT_COLOR});
    text->setText(Scene::text(index, 0));
    const Point place = Scene::textPlace(index);
    text->setPosition(place.x, place.y);
    _stage->addChild(text);
    _texts.resize(Scene::TEXTS);
    _texts[index] = text;
}

void DisplayScene::addBand(int index) {
    auto band = make<Sprite>();
    const Point place = Scene::band(index, 0).end;
    band->setPosition(place.x, place.y);
    _stage->addChild(band);
    _bands.resize(Scene::BANDS);
    _bands[index] = band;
}
