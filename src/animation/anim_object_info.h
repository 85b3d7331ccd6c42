#pragma once

#include "animation/anim_asset_description.h"
#include "animation/anim_spritesheet_info.h"

enum class AnimPlayback { STATIC, ONESHOT, ONESHOT_LOOPED, PINGPONG, PINGPONG_LOOPED };

// An animation of an object type: what plays at which event, and how.
struct AnimationInfo {
    Ref<AnimAssetDescription> m_animAssetDescriptionRef;
    AnimPlayback m_playbackType;
    int m_stepStart = 0;  // counted from 0
    std::string m_onEventType;
    double m_randomKickoffMin = 0, m_randomKickoffMax = 0;

    // Milliseconds until an idle or timed animation starts.
    double randomWait() const;
};

// A type of animated objects: the animations that its events start.
class AnimObjectInfo : public Object {
public:
    // With a sprite sheet, all pictures are frames of it.
    AnimObjectInfo(std::string name, Ref<AnimSpritesheetInfo> spritesheet, std::vector<AnimationInfo> anims)
        : m_objectName(std::move(name)), m_anims(std::move(anims)), _spritesheet(std::move(spritesheet)) {}

    void loadAssets();
    bool isFullyLoaded() const;

    const std::string m_objectName;
    const std::vector<AnimationInfo> m_anims;

private:
    Ref<AnimSpritesheetInfo> _spritesheet;
    bool _loadStarted = false;
};

// An effect that a step starts: it plays its one animation and is gone.
class AnimFXObjectInfo final : public AnimObjectInfo {
public:
    explicit AnimFXObjectInfo(const Xml& element);

    // Where it plays: at the entity that started it, from there to the entity that
    // this one is linked to, or at the character.
    enum Type { STANDING, LINKED, CHARACTER };

    const Type m_fxType;
    const double m_width, m_height;
    const double m_duration;  // milliseconds
};
