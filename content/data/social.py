"""What the game can post on a wall and ask of friends, data/social.xml.

The texts of a post are named after it ("ShareNewLevelDesc", "...Link", "...Caption"; see localization/*/social.txt),
and its tags are the values that they may hold: "%shareLevelName%".
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text

POSTS = {
    "ShareNewLevel": "LevelName",
    "ShareFirstVisit": "",
    "ShareReceiveRating": "NumberHearts",
    "ShareActComplete": "ChapterName ActNumber PlayerScore NumberPeppers",
    "ShareMomUnlocked": "",
    "ShareGpopUnlocked": "",
    "ShareSisUnlocked": "",
    "ShareBrosUnlocked": "",
    "ShareBuildUnlocked": "",
    "ShareTWFUnlocked": "",
    "ShareChallengeUnlocked": "",
    "ShareBuildItemsUnlocked": "ChapterName",
    "ShareRateLevelFriend": "LevelName",
    "ShareCreateLevelFriend": "",
    "ShareRateLevelRandom": "",
    "ShareNewChallenge": "LevelName PlayerScore",
    "ShareChallengeBrag": "LevelName PlayerScore",
    "ShareLeaderboardClimb": "ChapterName PlayerScore",
    "ShareLeaderboardKing": "ChapterName PlayerScore",
}
REQUESTS = {
    "RequestAmigoInvite": "",
    "RequestGift": "PlayerName",
    "RequestStaff": "PlayerName ObstacleName",
    "RequestNewChallenger": "PlayerName",
}


def files():
    root = Element("social")
    posts = SubElement(root, "posts")
    for name, tags in POSTS.items():
        post = SubElement(posts, "post", id=name)
        child(post, "descriptionID", name + "Desc")
        link = SubElement(post, "link")
        child(link, "nameID", name + "Link")
        child(link, "captionID", name + "Caption")
        child(link, "actionID", "SharePlay")
        child(post, "pictureUrl", "share.png")
        for tag in ["PlayerName", *tags.split()]:
            SubElement(post, "dynamicTag", type="share" + tag)
    requests = SubElement(root, "requests")
    for name, tags in REQUESTS.items():
        request = SubElement(requests, "request", id=name)
        child(request, "titleID", name + "Title")
        child(request, "messageID", name + "Message")
        for tag in tags.split():
            SubElement(request, "dynamicTag", type="share" + tag)
    yield "data/social.xml", text(root)
