"""The story screen: for each chapter the pages that tell how the family came to that table."""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text

PAGES, TIME = 3, 4000  # milliseconds each


def files():
    root = Element("screen")
    for chapter in range(1, 5):
        for page in range(1, PAGES + 1):
            node = SubElement(root, "Background", act=str(chapter))  # the chapter, whatever it is called
            child(node, "name", f"story_{chapter}_{page}")
            child(node, "assetPath", f"assets/ui/story/story_{chapter}_{page}")
            child(node, "time", TIME)
    button = SubElement(root, "Button", TYPE="storyScreen")
    for key, value in dict(name="story_skip_button", assetPath="assets/ui/story/story_skip_button", anchor="bottom_right", offsetX=-166,
                           offsetY=-80, manager="EngineMenuScreenManager", screen="storyScreen",
                           buttonFunction="skipPage").items():
        child(button, key, value)
    yield "data/menu_screen/storyScreen.xml", text(root)
