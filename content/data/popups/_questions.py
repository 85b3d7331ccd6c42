"""Questions before a level is gone, and why none can be kept in a file."""

from _cards import scene

POPUPS = {
    "hudPopupData": [
        scene("popup_overwrite_level", "overwrite_level", "OverwriteTitle", "OverwriteText",
              ("overwrite_cancel", "red_medium", "", "Cancel", "closes"), ("btn_overwrite_continue", "green_medium", "actionOverwriteLevel", "OverwriteGo", "closes")),
        scene("popup_delete_level", "delete_level", "LeaveLevelTitle", "LeaveLevelText",
              ("leave_confirm", "red_medium", "actionExitLevel", "ExitLeave"), ("leave_cancel", "green_medium", "", "ExitStay", "closes")),
        scene("popup_no_file_window", "no_gifts", "NoFileWindowTitle", "NoFileWindowText", ("no_file_window_ok", "green_medium", "", "OK", "closes")),
    ],
}
