"""Friends to choose from: to invite, to challenge, for a present, for help."""

from xml.etree.ElementTree import Element, SubElement

from _cards import INK, button, image, picture, popup, text
from _xml import child

WIDTH, HEIGHT, COLUMNS, ROWS, GAP = 214, 54, 3, 4, 8


def entry(name, tick, words):
    """Its check mark lies in the hollow at its right."""
    root = button(name, "", 0, 0, tick, manager="EnginePopupManager", assetPath="assets/ui/popups/friend_entry.png", animateButton="false")
    label = text("addfriend_button_friend_text", words, 12, 13, 152, 38, 20, INK, "left")
    mark = image("addfriend_checkmark", "kit/check_28", 173, 7)
    for part in (label, mark):
        part.tag = "subasset"
        root.append(part)
    label.set("TYPE", "text")
    return root


def friends(tick):
    root = Element("ScrollableElement")
    for key, value in dict(name="friends", x=0, y=0, VerticalScrolling="true", ViewableX=46, ViewableY=182, ViewableWidth=(WIDTH + GAP) * COLUMNS,
                           ViewableHeight=(HEIGHT + GAP) * ROWS, ViewableHorizontalElements=COLUMNS, ViewableVerticalElements=ROWS,
                           overrideElementWidth=WIDTH, overrideElementHeight=HEIGHT, componentSpacingX=GAP, componentSpacingY=GAP).items():
        child(root, key, value)
    for tag, look, y in (("ArrowPrevious", "up", 196), ("ArrowNext", "down", 346)):
        root.append(image(f"friends_{look}", f"kit/round_{look}", 722, y, tag))
    template = SubElement(root, "Template")
    template.append(entry("addfriend_select_all_button_friend", tick, "FriendsAll"))
    template.append(entry("addfriend_button_friend", tick, ""))
    return root


def selector(name, word, tick, confirm):
    return popup(name, "large", picture("kit/field", 46, 112),
                 text("txt_add_friend_search", "", 60, 123, 292, 44, 24, INK, "left", type="INPUT", maxChars=24),
                 button("friends_show_all", "blue_small", 416, 111, "actionShowAllFriends", label="FriendsAll"),
                 button("friends_show_playing", "blue_small", 556, 111, "actionShowPlayingFriends", label="FriendsPlaying"),
                 picture("popups/hollow_large", 266, 428),
                 button("ui_popup_button_accept", "green_large", 276, 438, confirm, label=f"{word}Go", label_name="ui_popup_daily_visit_rewards_button"),
                 text("txt_friends_none", "FriendsNone", 81, 250, 658, 44, 28), friends(tick), title=f"{word}Title", close="")


POPUPS = {
    "chapterPopupData": [
        selector("popup_add_friend", "FriendsInvite", "actionAddFriendCheckmark", "actionAddFriendInvite"),
        selector("popup_challenge_friend", "FriendsChallenge", "actionChallengeFriendCheckmark", "actionChallengeFriendChallenge"),
        selector("popup_sendgift_friend", "FriendsGift", "actionSendGiftFriendCheckmark", "actionSendGiftFriendInvite"),
        selector("popup_staffing_friends", "FriendsStaff", "actionStaffingFriendCheckmark", "actionStaffingFriends"),
    ],
}
