"""How the game sounds and speaks, and who is connected."""

from xml.etree.ElementTree import Element, SubElement

from _cards import INK, SOFT, button, image, picture, popup, text
from _xml import child


def toggle(name, mark, x, action):
    return button(name, "", x, 118, action, parts=[image(mark, "popups/ui_popup_settings_off", 0, 0, show="false")],
                  assetPath=f"assets/ui/popups/{name}.png")


def link(name, x, action, word):
    return button(name, "navy_small", x, 460, action, label=word)


def languages():
    """All on one page."""
    root = Element("ScrollableElement")
    for key, value in dict(name="settings_languages", x=0, y=0, HorizontalScrolling="true", ViewableX=62, ViewableY=266, ViewableWidth=700,
                           ViewableHeight=80, ViewableHorizontalElements=5, ViewableVerticalElements=1, overrideElementWidth=128,
                           overrideElementHeight=70, componentSpacingX=14).items():
        child(root, key, value)
    for tag in ("ArrowPrevious", "ArrowNext"):
        root.append(image("settings_arrow", "kit/round_next", 0, 0, tag, show="false"))
    language = button("settings_button_language", "yellow_small", 0, 14, "actionToggleLanguage")
    child(language, "manager", "EnginePopupManager")
    name = text("settings_button_language_text", "", 8, 14, 112, 34, 21, INK)
    tick = image("addfriend_checkmark", "kit/check_28", 94, -9)
    for part in (name, tick):
        part.tag = "subasset"
        language.append(part)
    name.set("TYPE", "text")
    SubElement(root, "Template").append(language)
    return root


def settings():
    return popup("popup_settings", "large",
                 toggle("ui_popup_settings_icon_sound", "ui_popup_settings_sound_off", 222, "actionToggleSound"),
                 toggle("ui_popup_settings_icon_music", "ui_popup_settings_music_off", 362, "actionToggleMusic"),
                 toggle("ui_popup_settings_facebook", "ui_popup_settings_fb_off", 502, "actionToggleFb"),
                 text("", "SettingsLanguage", 62, 232, 696, 40, 26),
                 languages(),
                 picture("popups/hollow_large", 266, 352), button("settings_apply", "green_large", 276, 362, "actionExecuteSettings", label="SettingsApply"),
                 link("settings_help", 62, "actionShowHelp", "SettingsHelp"), link("settings_terms", 204, "actionShowLegal", "SettingsTerms"),
                 link("settings_privacy", 346, "actionShowPrivacy", "SettingsPrivacy"), link("settings_store", 488, "actionShowPlayStore", "SettingsStore"),
                 text("txt_version", "", 440, 494, 330, 30, 17, SOFT, "right"), text("txt_trunk", "", 50, 494, 330, 30, 17, SOFT, "left"),
                 title="SettingsTitle", close="")


POPUPS = {"hudPopupData": [settings()]}
