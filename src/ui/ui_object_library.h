#pragma once

// The names that code and data files share: of objects that code looks up in a
// screen, a popup or a HUD, and of their pictures. Letter case counts. An object that
// only its data file knows needs no name here.
namespace UIObjectLibrary {

// The loading screen, the busy sign, the shade behind popups, the frame around the game.
constexpr auto LOADING_BACKGROUND = "loading_bg";
constexpr auto LOADING_ANIMATION = "loadinganim";
constexpr auto LOADING_BUBBLE = "loadingbubble";
constexpr auto LOADING_ANIMATION_BACKGROUND = "loadinganim_back";
constexpr auto PRELOAD_POPUP_DATA = "preload_popupData";

// Around the login, and when the server is gone.
constexpr auto PRE_FACEBOOK_BUTTON_CLOSE = "ui_pre_facebook_button_close";
constexpr auto PRE_FACEBOOK_BUTTON_GREEN = "ui_pre_facebook_button_green";
constexpr auto PRE_FACEBOOK_BUTTON_RED = "ui_pre_facebook_button_red";
constexpr auto FACEBOOK_POPUP_CLOSE = "ui_facebook_popup_button_close";
constexpr auto FACEBOOK_LOW_RES_POPUP_BG = "ui_mobile_bg_new";
constexpr auto FACEBOOK_LOW_RES_WHITE_BG = "ui_mobile_bg_white";
constexpr auto SERVER_POPUP_CLOSE = "ui_server_button_close";
constexpr auto USERNAME_CHANGE_CONTINUE = "btn_progressionloss_continue";
constexpr auto USERNAME_CHANGE_CANCEL = "btn_progressionloss_cancel";

// The chapter screen.
constexpr auto IMG_MAIN_MENU_BUILD_BUTTON_LOCK = "ui_main_menu_build_button_lock";
constexpr auto IMG_MAIN_MENU_BUILD_LOCK = "ui_main_menu_build_button_lock_ol";
constexpr auto IMG_MAIN_MENU_FEATURED_BUTTON_LOCK = "ui_main_menu_featured_button_lock";
constexpr auto IMG_MAIN_MENU_TOPWEEKLY_BUTTON_LOCK = "ui_main_menu_topweekly_button_lock";
constexpr auto IMG_MAIN_MENU_MY_LEVELS_BUTTON_LOCK = "ui_main_menu_mylevels_button_lock";
constexpr auto IMG_MAIN_MENU_OTHER_LOCK = "ui_main_menu_mylevels_button_lock_ol";
constexpr auto CHAPTER_HALO = "act_button_halo";
constexpr auto CHAPTER_BUILD = "ui_main_menu_build_button";
constexpr auto CHAPTER_TOP_WEEKLY = "ui_main_menu_topweekly_button";
constexpr auto CHAPTER_MY_LEVELS = "ui_main_menu_mylevels_button";
constexpr auto CHAPTER_FEATURED = "ui_main_menu_featured_button";

// The menu HUD. A bar's picture is the one with IMG_PROGRESSBAR_BAR in its name.
constexpr auto HUD_DEDAZIR_BUTTON = "hud_dineros";
constexpr auto HUD_DEDAZIR_TEXT = "hud_miniframe_dedazir_text";
constexpr auto HUD_HEARTS_BUTTON = "hud_heart";
constexpr auto HUD_HEARTS_TEXT = "hud_miniframe_hearts_text";
constexpr auto HUD_ENERGY_BUTTON = "hud_energy";
constexpr auto HUD_ENERGY_COUNTDOWN_TEXT = "hud_miniframe_energy_countdown_text";
constexpr auto HUD_ENERGY_TEXT = "hud_miniframe_energy_text";
constexpr auto HUD_CHALLENGE_BUTTON = "ui_popup_button_versus";
constexpr auto HUD_CHALLENGE_BUTTON_LOCKED = "ui_popup_button_versus_lock";
constexpr auto IMG_PROGRESSBAR_BAR = "_full";
constexpr auto IMG_PROGRESSMETER_BUTTON_FRAME = "thermometer_button_frame";
constexpr auto IMG_PROGRESSMETER_BUTTON_HALO = "thermometer_button_halo";
constexpr auto IMG_PROGRESSMETER_BUTTON_ARROW = "thermometer_button_arrow";
constexpr auto IMG_PROGRESSMETER_BUTTON = "thermometer_button";
constexpr auto IMG_VERSUS_BUTTON_HALO = "vs_button_halo";

// Friends: their bar and how they are invited.
constexpr auto IMG_ADD_FRIEND_CHECKMARK = "addfriend_checkmark";
constexpr auto LEADERBOARD = "leaderboard";
constexpr auto CONTAINER_LEVEL_BUTTONS = "container_level_buttons";
constexpr auto CONTAINER_FRIEND_IMAGE = "ui_main_menu_picture";
constexpr auto CONTAINER_FRIEND_IMAGE_DOUBLE = "ui_main_menu_picture_double";
constexpr auto CONTAINER_CROWN_IMAGE = "ui_main_menu_crown";
constexpr auto CONTAINER_TWITTER_BUTTON = "ui_main_menu_twitter_button";
constexpr auto CONTAINER_BUBBLE_IMAGE = "ui_main_menu_bubble";
constexpr auto TXT_CONTAINER_BUBBLE_ENTRY = "txt_bubble_entry";

// The board.
constexpr auto METAGAME_IN_PROGRESS_SWIRLIES = "metagame_in_progress_swirlies";

// The gate at the end of an act. It is completed: "2_3" for chapter 2, act 3.
constexpr auto IMG_GATE_UNLOCKED = "img_gate_unlocked_";

// A level won, and its rewards.
constexpr auto IMG_WIN_PEPPER_FULL = "ui_popup_pepper_full";
constexpr auto IMG_WIN_MINI_PEPPER_FULL = "ui_popup_level_complete_tiny_pepper";
constexpr auto IMG_WIN_MINI_PEPPER_BG = "ui_popup_level_complete_infocard_peppers";
constexpr auto IMG_WIN_HIGHSCORE_STAMP = "ui_popup_stamp";
constexpr auto WIN_NEXT_BUTTON = "win_next_button";
constexpr auto IMG_BONUS_REWARDS_DINERO = "ui_popup_dinero";

// Challenges, and the play button before a level.
constexpr auto POPUP_INTERSTITIAL_PLAY_BUTTON = "play";

// Ratings and profiles.
constexpr auto PROFILE_BUTTON = "profile_button_level";
constexpr auto LAST_RATED_BUTTON = "last_rated_button_level";
constexpr auto PROFILE_BUTTON_SENDGIFT = "send_gift";
constexpr auto IMG_UNRATED_LEVEL_HEART = "unrated_level_heart";

// Welcome, save a level, settings, news.
constexpr auto TXT_SAVE_LEVEL_ENTRY = "save_level_name_entry";
constexpr auto BTN_SAVE_LEVEL = "ui_popup_btn_save_level";
constexpr auto IMG_SOUND_TOGGLE_OFF = "ui_popup_settings_sound_off";
constexpr auto IMG_MUSIC_TOGGLE_OFF = "ui_popup_settings_music_off";
constexpr auto IMG_FB_TOGGLE_OFF = "ui_popup_settings_fb_off";
constexpr auto BTN_SOUND = "ui_popup_settings_icon_sound";
constexpr auto BTN_MUSIC = "ui_popup_settings_icon_music";
constexpr auto BTN_FACEBOOK = "ui_popup_settings_facebook";
constexpr auto IMG_UNLOCK_BUILD_INFOCARD = "ui_popup_unlock_build_infocard";

// The HUD of a level, and its editing tools.
constexpr auto GAMEHUD_TIMER = "gamehud_timer";
constexpr auto GAMEHUD_TXT_TIME = "gamehud_txt_time";
constexpr auto GAMEHUD_TXT_LEVEL = "gamehud_txt_level";
constexpr auto HUD_BACK_BUTTON = "hud_back_button_world";
constexpr auto HUD_BACK_BUTTON_FRAME = "hud_back_button_frame";
constexpr auto HUD_WIN_BUTTON = "hud_win_button";
constexpr auto HUD_RESET_BUTTON = "hud_refresh_button";
constexpr auto SAVE_BUTTON = "hud_save_button";
constexpr auto LOAD_BUTTON = "load_button";
constexpr auto TRASH_BUTTON = "trash_button";

// Abilities: in the HUD, in the shop, in the popup before a level.
constexpr auto HUD_ABILITY_BAR_BACKGROUND = "ui_powerup_power_frame";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT = "txt_powerup_amount";
constexpr auto HUD_ABILITY_NUMBER = "ui_powerup_number";

// Tutorial arrows.
constexpr auto IMG_TUTORIAL_CURSOR_LAUNCH = "tutorial_cursor_launch";
constexpr auto IMG_TUTORIAL_ARROW_LAUNCH = "tutorial_arrow_launch";
constexpr auto IMG_TUTORIAL_ARROW_SLIDE = "tutorial_arrow_slide";
constexpr auto IMG_TUTORIAL_ARROW_FLIGHT = "tutorial_arrow_flight";
constexpr auto IMG_TUTORIAL_ARROW_ROTATE = "tutorial_arrow_rotate";
constexpr auto IMG_TUTORIAL_ARROW_POKE = "tutorial_arrow_poke";
constexpr auto IMG_TUTORIAL_ARROW_RUB = "tutorial_arrow_rub";
constexpr auto IMG_TUTORIAL_ARROW_CHAPTER_BUILD = "tutorial_arrow_chapter_build";
constexpr auto IMG_TUTORIAL_ARROW_CHAPTER_TOP_WEEKLY = "tutorial_arrow_chapter_top_weekly";
constexpr auto IMG_TUTORIAL_ARROW_CHAPTER_FEATURED = "tutorial_arrow_chapter_featured";

// The level editor; the last three are its lists.
constexpr auto BUILDER_BUTTON_CREATED_NEW = "builderButton_created_new";
constexpr auto BUILDER_BUTTON_CREATED_TUTORIAL_ARROW = "builderButton_tutorial_arrow";
constexpr auto PLAYEDITOR_BUTTON_BACK = "editor_back_button";
constexpr auto PLAYEDITOR_BUTTON_SAVE = "editor_save_button";
constexpr auto PLAYEDITOR_BUTTON_LOAD = "editor_load_button";
constexpr auto PLAYEDITOR_BUTTON_PLAY = "editor_play_button";
constexpr auto PLAYEDITOR_BUTTON_TRASH = "editor_trash_button";
constexpr auto PLAYEDITOR_BUTTON_CLEAN = "editor_clean_button";
constexpr auto PLAYEDITOR_BUTTON_PREFAB_SAVE = "editor_prefab_save_button";
constexpr auto PLAYEDITOR_TEXT_HEART = "editor_object_heart_text";
constexpr auto PLAYEDITOR_IMAGE_TUTORIAL_TOMATO = "editor_tomato_indicator_texmex";
constexpr auto BTN_CLASSIFICATION_SPECIAL = "editor_classification_special_feature_mexican";
constexpr auto CATEGORY_CHAPTER_SELECTION = "list_chapter_selection";
constexpr auto CATEGORY_OBJECT = "list_object";
constexpr auto CATEGORY_CLASSIFICATION_SELECTION = "list_classification_selection";

// Pictures of levels, a clip, and the mark that shows where an anchor is.
constexpr auto ANCHOR_IMAGE = "anchor_image";

}  // namespace UIObjectLibrary
