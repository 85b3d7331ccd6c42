#pragma once

#include "platform/object.h"
#include "platform/xml.h"
#include "ui/ui_object_sub_type_image.h"

#include <string>

// A friend's level with the score to beat.
class Challenge final : public Object {
public:
    struct Terms {
        std::string challengerFacebookID;
        int scoreToBeat = 0;
        double timeChallengeIssued = 0;  // milliseconds since 1970, of the game server
        std::string mapName;
        int mapID = 0;                               // among the challenger's levels
        std::string requestID;                       // on the social network, "0" when there is none
        int storyChapterID = -1, storyLevelID = -1;  // of a level of the story
    };
    explicit Challenge(Terms terms);

    const std::string& challengerFacebookID() const { return _terms.challengerFacebookID; }
    int scoreToBeat() const { return _terms.scoreToBeat; }
    double timeChallengeIssued() const { return _terms.timeChallengeIssued; }
    const std::string& mapName() const { return _terms.mapName; }
    int mapID() const { return _terms.mapID; }
    const std::string& requestID() const { return _terms.requestID; }
    int storyChapterID() const { return _terms.storyChapterID; }
    int storyLevelID() const { return _terms.storyLevelID; }
    bool isStoryLevel() const { return _terms.storyChapterID >= 0 && _terms.storyLevelID >= 0; }

    Xml mapData;                                   // comes when the challenge is accepted
    Ref<UIObjectSubType_Image> challengerPicture;  // whoever shows the challenge puts it in

private:
    Terms _terms;
};
