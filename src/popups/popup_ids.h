/*
 * Names the popups that code refers to, so that a misspelled id is a compile error instead of a
 * popup that isn't found. Each constant holds the name that a popup has in its definition, and the
 * lookup goes by that text. The constants are static members of a struct, so a class that derives
 * from it can use them without a qualifier.
 */
#pragma once

// The popups that code asks for. Data may name further ones: whatever a popup file
// defines can be shown.
struct PopupIds {
    // The end of a level, and what lies between two of them.
    static constexpr const char* POPUP_INTERSTITIAL = "popup_interstitial";
    // The text has to equal the name in the popup file; a change to one side alone breaks the
    // link, and the compiler can't notice.
    static constexpr const char* POPUP_LEVEL_WIN = "popup_level_win";
    static constexpr const char* POPUP_BONUS_LEVEL_REWARDS = "popup_bonus_level_rewards";
    static constexpr const char* POPUP_SAVE_LEVEL = "popup_save_level";
    static constexpr const char* POPUP_WIN_CHALLENGE = "popup_win_challenge";
    static constexpr const char* POPUP_LEVEL_RATE = "popup_level_rate";
    static constexpr const char* POPUP_PAUSE_GAMEPLAY = "popup_pause_gameplay";

    // The system and the way in.
    static constexpr const char* POPUP_PRE_FACEBOOK = "popup_pre_facebook";
    // Different from POPUP_PRE_FACEBOOK above: two popups with two definitions.
    static constexpr const char* POPUP_FACEBOOK = "popup_facebook";
    static constexpr const char* POPUP_PROGRESSION_LOSS = "popup_progression_loss";
    static constexpr const char* POPUP_SERVER_DISCONNECT = "popup_server_disconnect";
    static constexpr const char* POPUP_SERVER_ERROR = "popup_server_error";
    static constexpr const char* POPUP_UPDATE_REQUIRED = "popup_update_required";
    static constexpr const char* POPUP_EXIT_APPLICATION = "popup_exit_application";
    static constexpr const char* POPUP_SETTINGS = "popup_settings";

    // Shops.
    static constexpr const char* POPUP_ADD_DEDAZIR = "popup_add_dedazir";
    // The constants are pointers. Compared with a std::string, as in isInterstitialShown, the text
    // counts; == between two const char* would compare addresses.
    static constexpr const char* POPUP_ADD_ENERGY = "popup_add_energy";
    static constexpr const char* POPUP_ADD_ABILITY = "popup_add_ability";
    static constexpr const char* POPUP_BUY_THEME = "popup_buy_theme";
    static constexpr const char* POPUP_TRY_BUILD_ELEMENT = "popup_try_build_element";
    static constexpr const char* POPUP_BUY_PROMO_BUNDLE = "popup_buy_promo_bundle";

    // The board.
    static constexpr const char* POPUP_CHAR_UNLOCK = "popup_metagame_char_unlock";
    // Just two letters longer than POPUP_CHAR_UNLOCK, whose text is the beginning of this one. Ids
    // must be compared whole, since a test for the beginning would take one for the other.
    static constexpr const char* POPUP_CHAR_UNLOCKED = "popup_metagame_char_unlocked";
    static constexpr const char* POPUP_HEART_BLOCKER = "popup_metagame_heart_blocker";
    static constexpr const char* POPUP_STAFF_BLOCKER = "popup_metagame_staff_blocker";
    static constexpr const char* POPUP_ACT_UNLOCKED = "popup_metagame_act_unlocked";
    // An id of its own beside POPUP_ACT_UNLOCKED, whose text it extends by "_rework".
    static constexpr const char* POPUP_ACT_UNLOCKED_REWORK = "popup_metagame_act_unlocked_rework";
    static constexpr const char* POPUP_ACT_LOCKED = "popup_metagame_act_locked";
    // The text has no "metagame", unlike its neighbours, so an id can't be built from the group it
    // stands in.
    static constexpr const char* POPUP_BONUS_REQ_PEPPERS = "popup_bonus_req_peppers";
    static constexpr const char* POPUP_FEATURED_UNLOCKED = "popup_metagame_featured_unlocked";
    static constexpr const char* POPUP_BUILD_UNLOCKED = "popup_metagame_build_unlocked";
    // Also without "metagame"; the challenge that has it is POPUP_VS_CHALLENGE.
    static constexpr const char* POPUP_CHALLENGE_UNLOCKED = "popup_challenge_unlocked";
    static constexpr const char* POPUP_BUILD_ELEMENTS_UNLOCKED = "popup_metagame_build_elements_unlocked";

    // Friends, gifts and hearts.
    static constexpr const char* POPUP_ADD_FRIEND = "popup_add_friend";
    static constexpr const char* POPUP_SENDGIFT_FRIEND = "popup_sendgift_friend";
    static constexpr const char* POPUP_CHALLENGE_FRIEND = "popup_challenge_friend";
    static constexpr const char* POPUP_STAFFING_FRIENDS = "popup_staffing_friends";
    // The constant and its text differ: in the popup file this one is found as
    // "popup_metagame_challenge".
    static constexpr const char* POPUP_VS_CHALLENGE = "popup_metagame_challenge";
    static constexpr const char* POPUP_LEADERBOARD_CLIMB = "popup_leaderboard_climb";
    static constexpr const char* POPUP_WELCOME = "popup_welcome";
    static constexpr const char* POPUP_GIFTING = "popup_gifting";
    static constexpr const char* POPUP_HEART_REWARD = "popup_heart_reward";
    // Plural, while the reward above is singular.
    static constexpr const char* POPUP_HEARTS_RECEIVED = "popup_hearts_received";
    static constexpr const char* POPUP_NOT_ENOUGH_HEARTS = "popup_not_enough_hearts";
    static constexpr const char* POPUP_HEARTS_TUTORIAL = "popup_hearts_tutorial";

    // The level editor.
    static constexpr const char* POPUP_OVERWRITE_LEVEL = "popup_overwrite_level";
    static constexpr const char* POPUP_DELETE_LEVEL = "popup_delete_level";
    static constexpr const char* POPUP_NO_FILE_WINDOW = "popup_no_file_window";
    static constexpr const char* POPUP_EDITOR_WELCOME = "popup_editor_welcome";
    static constexpr const char* POPUP_EDITOR_TUTORIAL_COMPLETE = "popup_editor_tutorial_complete";
    static constexpr const char* POPUP_TUTORIAL_EDITOR_TOMATOES = "popup_tutorial_editor_tomatoes";
    // The text separates "explore_play" where the constant writes one word, so lower-casing a
    // constant's name doesn't reliably give its id.
    static constexpr const char* POPUP_TUTORIAL_EDITOR_EXPLOREPLAY = "popup_tutorial_editor_explore_play";

    // At the first blocker that wants hearts.
    static constexpr const char* POPUP_TUTORIAL_VISITPLAYRATE = "popup_tutorial_visit_play_rate";
};
