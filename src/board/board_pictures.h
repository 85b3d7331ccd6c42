#pragma once

#include "animation/anim_engine_object.h"
#include "assets/asset_file.h"
#include "platform/xml.h"

// Loads everything that an act's board shows, still pictures and those of animations, and tells when all
// of it is there or has failed. It forgets what it loads when it ends.
class BoardPictures final : public Object {
public:
    using Done = std::function<void()>;

    ~BoardPictures() override;

    void load(const Xml& board, const Xml& act);
    // Tells whoever asked last; at once when all pictures are there already.
    void whenLoaded(Done done);

private:
    void take(const Xml& element, const std::string& path);
    void takeButton(const Xml& button);
    void check();

    std::vector<AssetFile> _files;
    std::vector<Ref<AnimEngineObject>> _objects;  // that haven't reported yet
    bool _filesLoaded = false;
    bool _isLoaded = false;
    Done _done;
};
