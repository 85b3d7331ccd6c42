"""What players are shown once: how to touch things, what the family can do, how levels are built."""

from _cards import scene

WITH_THE_FAMILY = "poker", "rub", "break", "magnet", "stop", "clean", "trajectory"  # come with its members, maybe before any board
IN_LEVELS = "launch", "rotate", "slide", "cannon", "cannon_auto", "portal", "portal_reverse"


def lesson(kind):
    word = "".join(part.title() for part in kind.split("_"))
    return scene(f"popup_tutorial_{kind}", f"lesson_{kind}", f"Lesson{word}Title", f"Lesson{word}Text",
                 ("lesson_ok", "green_medium", "actionCloseTutorial", "OK"))


def first_steps(popup, drawing, word):
    return scene(popup, drawing, f"{word}Title", f"{word}Text", ("first_steps_ok", "green_medium", "", "OK", "closes"))


def editor_welcome():
    return scene("popup_editor_welcome", "unlock_build", "EditorWelcomeTitle", "EditorWelcomeText",
                 ("editor_welcome_ok", "green_medium", "actionPopup_Editor_Welcome_Closed", "OK"))


def editor_complete():
    """The game centres the text on its card."""
    popup = first_steps("popup_editor_tutorial_complete", "editor_done", "EditorComplete")
    text = popup.find("Textfields")[-1]
    text.find("name").text = "txt_tutorial_complete_text"
    return popup


POPUPS = {
    "hudPopupData": [
        *(lesson(kind) for kind in WITH_THE_FAMILY),
        editor_welcome(),
        editor_complete(),
        first_steps("popup_tutorial_editor_tomatoes", "lesson_editor_tomatoes", "EditorTomatoes"),
        first_steps("popup_tutorial_editor_explore_play", "lesson_editor_play", "EditorPlay"),
    ],
    "tutorialPopupData": [
        *(lesson(kind) for kind in IN_LEVELS),
        first_steps("popup_tutorial_visit_play_rate", "lesson_visit", "VisitLesson"),
    ],
}
