/*
 * Reads the animation elements of the data files with the game's own readers and lists what those
 * refuse, along with pictures that the animations name but that don't exist. Sheets, descriptions
 * and objects go into one registry, so that a step can be compared with the frames of its object's
 * sheet, or with single picture files. Effects and particle effects are read one by one, and their
 * names are noted. The queries answer from these names and from the registry, so they need read()
 * to have run first.
 */
#include "workshop/animation_data.h"

#include "animation/particle_fx_description.h"
#include "assets/sprite_sheet.h"
#include "platform/files.h"

#include <algorithm>
#include <stdexcept>

namespace {

// Reads an element and tells what its reader complains of.
template <class Reader>
void attempt(const Spot& spot, Faults& faults, Reader&& reader) {
    // What the reader did before it threw stays done, and the next element still gets its turn.
    try {
        reader();
    } catch (const std::exception& failure) {
        faults.add(spot, failure.what());
    }
}

void expectPicture(const Spot& spot, const std::string& path, Faults& faults) {
    if (!Files::exists(path)) faults.add(spot, "no picture " + path);
}

// The names by which a step can show a frame of the sheet, found by cutting up the decoded picture
// by the frame size. Without a picture, or with a frame size of 0 or less, the set is empty, and
// then each step that names an image is reported.
std::set<std::string> framesOf(const AnimSpritesheetInfo& info) {
    std::set<std::string> names;
    const Ref<Pixels> picture = Pixels::decode(Files::readNow(info.path()).bytes, Pixels::GAME_DENSITY);
    if (!picture || info.m_frameWidth <= 0 || info.m_frameHeight <= 0) return names;
    const SpriteSheet sheet(picture, {double(info.m_frameWidth), double(info.m_frameHeight)});
    for (int row = 1; row <= sheet.numRows(); ++row) {
        for (int column = 1; column <= sheet.numColumns(); ++column) {
            names.insert(info.frameName(row, column));
        }
    }
    return names;
}

}  // namespace

// What is referred to comes first.
void AnimationData::read(const std::vector<DataFile>& files, Faults& faults) {
    for (const char* kind : {"anim_spritesheet", "anim_description", "anim_object"}) {
        readAll(kind, files, faults);
    }
    for (const DataFile& file : files) {
        for (const Xml& element : file.root.descendants("anim_object"))
            checkPictures({&file, element}, faults);
        for (const Xml& element : file.root.descendants("fx_description")) {
            attempt({&file, element}, faults, [&] {
                const AnimFXObjectInfo effect(element);
                // Noted before the pictures are looked at: an effect that lacks a picture is still
                // a known name, so the elements that trigger it aren't reported as well.
                _effects.insert(effect.m_objectName);
                const AnimAssetDescription& steps = *effect.m_anims[0].m_animAssetDescriptionRef;
                for (const auto& step : steps.m_steps) {
                    if (step.m_imageName.empty()) continue;
                    expectPicture({&file, element}, steps.m_imagePath + "/" + step.m_imageName, faults);
                }
            });
        }
        for (const Xml& element : file.root.descendants("particle_fx_description")) {
            attempt({&file, element}, faults, [&] {
                const ParticleFXDescription particles(element);
                _particles.insert(particles.name);
                for (const std::string& image : particles.images) {
                    expectPicture({&file, element}, particles.imagesPath + "/" + image, faults);
                }
            });
        }
    }
}

// One element at a time: the registry stops at the first fault of a document.
void AnimationData::readAll(const char* kind, const std::vector<DataFile>& files, Faults& faults) {
    for (const DataFile& file : files) {
        for (const Xml& element : file.root.descendants(kind)) {
            Xml document = Xml::create("one");
            document.appendCopy(element);
            // The fault gets its line from the element in the file, since the copy stands in a
            // document of its own.
            attempt({&file, element}, faults, [&] { _registry.read(document); });
        }
    }
}

// With a sheet the steps must name its frames; without one they name files below the image path of
// their description. Steps with an empty image name show nothing to look for and are passed over.
void AnimationData::checkPictures(const Spot& object, Faults& faults) const {
    const AnimObjectInfo* info = _registry.object(object.element.attribute("NAME"));
    if (!info) return;
    const AnimSpritesheetInfo* sheet = _registry.spritesheet(object.element.text("spritesheet"));
    if (sheet) expectPicture(object, sheet->path(), faults);
    const std::set<std::string> frames = sheet ? framesOf(*sheet) : std::set<std::string>();
    for (const AnimationInfo& animation : info->m_anims) {
        const AnimAssetDescription& steps = *animation.m_animAssetDescriptionRef;
        for (const auto& step : steps.m_steps) {
            if (step.m_imageName.empty()) continue;
            if (!sheet) {
                expectPicture(object, steps.m_imagePath + "/" + step.m_imageName, faults);
            } else if (!frames.contains(step.m_imageName)) {
                faults.add(object, "its animation " + steps.m_name + " shows " + step.m_imageName +
                                       ", which is no frame of " + sheet->path());
            }
        }
    }
}

// Also false for an object that the registry doesn't hold.
bool AnimationData::answers(const std::string& object, const std::string& event) const {
    const AnimObjectInfo* info = _registry.object(object);
    return info &&
           std::any_of(info->m_anims.begin(), info->m_anims.end(),
                       [&](const AnimationInfo& animation) { return animation.m_onEventType == event; });
}
