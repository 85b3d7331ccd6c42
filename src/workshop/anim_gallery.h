#pragma once

#include "platform/app.h"
#include "workshop/gallery_exhibit.h"

// Every animated object and particle effect that the data holds, by name, with its
// events to press. The authors of pictures and animations work with it.
class AnimGallery final : public Sprite {
public:
    // Opens the gallery in place of the game until the player closes the window. Only
    // names that contain the filter are shown. With a folder each exhibit is saved
    // there as a picture instead, also without a display: its events one below the
    // other, and what each does from left to right. Gives the program's result.
    static int open(App& app, const std::string& filter = {}, const std::string& pictureFolder = {});

    explicit AnimGallery(std::vector<GalleryExhibit::Name> names);

private:
    void turnTo(int page);
    void addExhibit(const GalleryExhibit::Name& name, Point place);
    bool savePicture(App& app, const GalleryExhibit::Name& name, const std::string& folder);
    void onFrame(Event& event);

    const std::vector<GalleryExhibit::Name> _names;
    const Ref<Sprite> _page = make<Sprite>();
    const Ref<Sprite> _particles = make<Sprite>();
};
