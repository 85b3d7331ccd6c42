/*
 * Turns animation documents into shared objects that refer to each other, and hands them out by
 * name. read goes from sheets to descriptions to effects to objects, because readObject and
 * readAnimation look up sheets and descriptions among what is registered by then, from this
 * document or an earlier one. A fault throws out of read, while the entries made before it stay
 * registered.
 */
#include "animation/anim_registry.h"

#include <stdexcept>

namespace {

AnimPlayback playbackOf(const std::string& name, const std::string& objectName) {
    static const std::map<std::string, AnimPlayback> TABLE = {
        {"static", AnimPlayback::STATIC},
        {"one_shot", AnimPlayback::ONESHOT},
        {"one_shot_loop", AnimPlayback::ONESHOT_LOOPED},
        {"ping_pong", AnimPlayback::PINGPONG},
        {"ping_pong_loop", AnimPlayback::PINGPONG_LOOPED},
    };
    // The spelling must match exactly, and there is no default.
    const auto found = TABLE.find(name);
    if (found == TABLE.end()) {
        throw std::runtime_error("Invalid playback setting for AnimObject " + objectName);
    }
    return found->second;
}

}  // namespace

void AnimRegistry::read(const Xml& root) {
    for (const Xml& element : root.children("anim_spritesheet")) {
        const auto sheet = make<AnimSpritesheetInfo>(element);
        sheet->loadFrameNames();
        // emplace keeps an entry that is already there, so a later sheet of the same name is
        // dropped. Descriptions and objects follow the same rule.
        _spritesheets.emplace(sheet->m_name, sheet);
    }
    for (const Xml& element : root.children("anim_description")) {
        const auto description = make<AnimAssetDescription>(element);
        _descriptions.emplace(description->m_name, description);
    }
    for (const Xml& element : root.children("fx_description")) {
        // A list and not a map, since effects may share a name; effects() returns them in the
        // order they were read.
        _effects.push_back(make<AnimFXObjectInfo>(element));
        _effects.back()->loadAssets();  // an effect starts at once
    }
    for (const Xml& element : root.children("anim_object")) {
        // Built and checked before its name is compared, so a faulty object throws even if its
        // name is already taken.
        const auto object = readObject(element);
        _objects.emplace(object->m_objectName, object);
    }
}

std::vector<Ref<AnimFXObjectInfo>> AnimRegistry::effects(const std::string& name) const {
    std::vector<Ref<AnimFXObjectInfo>> found;
    for (const auto& effect : _effects) {
        if (effect->m_objectName == name) found.push_back(effect);
    }
    return found;
}

// Sorted by name, as the map keeps its keys, and not in the order of the files.
std::vector<std::string> AnimRegistry::objectNames() const {
    std::vector<std::string> names;
    for (const auto& [name, object] : _objects) names.push_back(name);
    return names;
}

Ref<AnimObjectInfo> AnimRegistry::readObject(const Xml& element) const {
    const std::string name = element.attribute("NAME");
    std::vector<AnimationInfo> anims;
    for (const Xml& animation : element.child("animations").children("animation")) {
        anims.push_back(readAnimation(animation, name));
    }
    const std::string sheetName = element.text("spritesheet");
    const Ref<AnimSpritesheetInfo> sheet = spritesheet(sheetName);
    // An object may do without a sheet. The fault is a name that matches none.
    if (!sheet && !sheetName.empty()) {
        throw std::runtime_error(
            "Couldn't find AnimSpriteSheetInfo to match with, as specified in AnimObjectInfo " + name);
    }
    return make<AnimObjectInfo>(name, sheet, std::move(anims));
}

// The data counts steps from 1 and the code from 0. With four steps, step_start 1 to 4 become 0 to
// 3, while 0 becomes -1 and 5 becomes 4, and both are refused. A description without steps fails
// for every start.
AnimationInfo AnimRegistry::readAnimation(const Xml& element, const std::string& objectName) const {
    const std::string descriptionName = element.attribute("USE_ASSET_DESCRIPTION");
    AnimationInfo animation{.m_animAssetDescriptionRef = description(descriptionName),
                            .m_playbackType = playbackOf(element.text("playback"), objectName),
                            .m_stepStart = element.integer("step_start", 1) - 1,
                            .m_onEventType = element.text("event"),
                            .m_randomKickoffMin = element.number("random_min"),
                            .m_randomKickoffMax = element.number("random_max")};
    // Has to come before the steps are counted, which goes through this reference.
    if (!animation.m_animAssetDescriptionRef) {
        throw std::runtime_error("Couldn't find AnimAssetDescription " + descriptionName +
                                 " to match with, as specified in AnimObjectInfo " + objectName);
    }
    const int steps = int(animation.m_animAssetDescriptionRef->m_steps.size());
    if (animation.m_stepStart < 0 || animation.m_stepStart >= steps) {
        throw std::runtime_error("Invalid step_start setting for AnimObject " + objectName);
    }
    return animation;
}
