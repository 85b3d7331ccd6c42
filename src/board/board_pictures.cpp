/*
 * Gathers an act's pictures from its XML, still ones as files and animated ones as objects, starts
 * them all and waits for both kinds. load() fills the two lists before it starts anything; the
 * files answer once together, the objects one by one, and each answer leads to check(). That tells
 * the waiting callback once nothing is outstanding.
 */
#include "board/board_pictures.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "assets/gomble_big_file_registry.h"

BoardPictures::~BoardPictures() {
    // Only objects that haven't reported are still listed; the others were unregistered when they
    // did.
    for (const auto& object : _objects) AnimEngine::getInstance().unregisterAnimEngineObject(object.get());
}

void BoardPictures::load(const Xml& board, const Xml& act) {
    // This throws for an archive that isn't registered, before any of the pictures below is asked
    // for.
    Gomble_BigFileRegistry::getInstance().loadBigFiles(board.children("BIGFILE"));
    for (const Xml& node : act.children("Node")) takeButton(node.child("Button"));
    takeButton(act.child("PepperScoreButton").child("Button"));
    const Xml background = act.child("Background");
    take(background, background.text("assetPath") + background.text("name") + background.text("ext", ".png"));
    for (const Xml& image : act.children("Image")) take(image, image.text("assetPath"));

    // A copy is walked, because an object that reports while it is being started is erased from
    // _objects.
    for (const auto& object : std::vector(_objects)) object->startAssetsLoad();
    // Keeps this object until load() returns, should an answer come at once and its callback drop
    // the last other reference.
    const Ref<BoardPictures> alive = this;
    AssetManager::getInstance().loadAssetFiles(_files, whileAlive(this, [this] {
                                                   _filesLoaded = true;
                                                   check();
                                               }));
}

void BoardPictures::whenLoaded(Done done) {
    if (_isLoaded) return done();
    // A later caller replaces one that still waits, which is then not told.
    _done = std::move(done);
}

void BoardPictures::takeButton(const Xml& button) {
    const std::string folder = button.text("assetPath");
    // A folder "a/" and the name "play" without an "ext" give "a/play.png".
    take(button, folder + button.text("name") + button.text("ext", ".png"));
    for (const Xml& part : button.children("subasset")) {
        if (part.attribute("TYPE") == "text") continue;
        // A part without a folder of its own is looked for in the button's.
        take(part, part.text("assetPath", folder) + part.text("name") + part.text("ext", ".png"));
    }
}

// An object of an unknown type reports, too: it stands in with a mark.
void BoardPictures::take(const Xml& element, const std::string& path) {
    if (!element) return;
    const Xml animation = element.child("animObject");
    // Without an animation the picture is a plain file, loaded together with the others.
    if (!animation) return _files.emplace_back(path, element.text("name")), void();
    const auto object = AnimEngine::getInstance().registerAnimEngineObject(animation.text(), false);
    object->addAssetsLoadedCallback(whileAlive(this, [this](AnimEngineObject* loaded) {
        AnimEngine::getInstance().unregisterAnimEngineObject(loaded);
        std::erase(_objects, loaded);
        check();
    }));
    _objects.push_back(object);
}

void BoardPictures::check() {
    // Objects may all have reported before the files are there, or the other way round, so both
    // are asked. _isLoaded keeps later calls from telling again.
    if (_isLoaded || !_filesLoaded || !_objects.empty()) return;
    _isLoaded = true;
    // _done is emptied before the call, so that the callback can't run twice and what it captured
    // is released afterwards.
    if (const Done done = std::exchange(_done, {})) done();
}
