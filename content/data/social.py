"""What the game can post on a wall, data/social.xml.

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
REQUESTS = "RequestAmigoInvite", "RequestGift", "RequestStaff", "RequestNewChallenger"


def files():
    root = Element("social")
    posts = SubElement(root, "posts")
    for name, tags in POSTS.items():
        post = SubElement(posts, "post", id=name)
        child(post, "descriptionID", name + "Desc")
        link = SubElement(post, "link")
        child(link, "nameID", name + "Link")
        child(link, "captionID", name + "Caption")
        child(post, "pictureUrl", "share.png")
        for tag in ["PlayerName", *tags.split()]:
            SubElement(post, "dynamicTag", type="share" + tag)
    requests = SubElement(root, "requests")
    for name in REQUESTS:
        SubElement(requests, "request", id=name)
    yield "data/social.xml", text(root)
