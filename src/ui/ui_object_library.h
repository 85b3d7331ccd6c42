#pragma once

// The names that code and data files share: of objects that code looks up in a
// screen, a popup or a HUD, and of their pictures. Letter case counts. An object that
// only its data file knows needs no name here.
namespace UIObjectLibrary {

// The loading screen, the busy sign, the shade behind popups, the frame around the game.
constexpr auto LOADING_BACKGROUND = "loading_bg";
constexpr auto LOADING_ANIMATION = "loadinganim";
constexpr auto LOADING_BUBBLE = "loadingbubble";
constexpr auto LOADING_BUBBLE_TAIL_RIGHT = "loading_bubble_tail_right";
constexpr auto LOADING_BUBBLE_TAIL_LEFT = "loading_bubble_tail_left";
constexpr auto LOADING_BUBBLE_TAIL_DOWNLEFT = "loading_bubble_tail_down_left";
constexpr auto LOADING_BUBBLE_TAIL_DOWNRIGHT = "loading_bubble_tail_down_right";
constexpr auto LOADING_ANIMATION_BACKGROUND = "loadinganim_back";
constexpr auto MODAL_BACKGROUND = "modal_background";
constexpr auto PRELOAD_POPUP_DATA = "preload_popupData";
constexpr auto BACKGROUND_FRAME_TILE = "background_frame_tile";

// Around the login, and when the server is gone.
constexpr auto PRE_FACEBOOK_BUTTON_FRAME = "ui_pre_facebook_button_frame";
constexpr auto PRE_FACEBOOK_BUTTON_CLOSE = "ui_pre_facebook_button_close";
constexpr auto PRE_FACEBOOK_BUTTON_GREEN = "ui_pre_facebook_button_green";
constexpr auto PRE_FACEBOOK_BUTTON_RED = "ui_pre_facebook_button_red";
constexpr auto PRE_FACEBOOK_TRIANGLE_INDICATOR = "ui_pre_facebook_triangle_indicator";
constexpr auto PRE_FACEBOOK_SEPARATION = "ui_pre_facebook_separation";
constexpr auto FACEBOOK_POPUP_BG = "ui_facebook_bg_new";
constexpr auto FACEBOOK_POPUP_CLOSE = "ui_facebook_popup_button_close";
constexpr auto FACEBOOK_LOW_RES_POPUP_BG = "ui_mobile_bg_new";
constexpr auto FACEBOOK_LOW_RES_WHITE_BG = "ui_mobile_bg_white";
constexpr auto FACEBOOK_LOW_RES_POPUP_BAR = "ui_mobile_bar_new";
constexpr auto SERVER_POPUP_DISCONNECTED = "disconnected_box";
constexpr auto SERVER_POPUP_BG_SIMPLE = "ui_popup_bg_simple";
constexpr auto SERVER_POPUP_DECO = "ui_popup_deco_triangle_Big";
constexpr auto SERVER_POPUP_FRAME = "ui_popup_main_frame";
constexpr auto SERVER_POPUP_CLOSE = "ui_server_button_close";
constexpr auto SERVER_POPUP_CLOSE_FRAME = "ui_popup_frame_close";
constexpr auto SERVER_POPUP_RECONNECT_BUTTON = "ui_popup_reconnect_button";
constexpr auto SERVER_POPUP_RECONNECT_FRAME = "ui_popup_reconnect_frame_button";
constexpr auto EXIT_POPUP_BG = "ui_popup_exit_bg";
constexpr auto EXIT_POPUP_WARNING_SIGN = "ui_popup_exit_warning";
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
constexpr auto LEADERBOARD_PREVIOUS_ARROW = "leader_board_arrow_up";
constexpr auto LEADERBOARD_NEXT_ARROW = "leader_board_arrow_down";
constexpr auto LEADERBOARD_BUTTON = "leader_board_friend";
constexpr auto SEARCHFIELD_TEXT_NAME = "txt_add_friend_search";
constexpr auto TXT_ADD_FRIEND_NAME = "addfriend_button_friend_text";
constexpr auto IMG_ADD_FRIEND_CHECKMARK = "addfriend_checkmark";
constexpr auto LEADERBOARD = "leaderboard";
constexpr auto CONTAINER_LEVEL_BUTTONS = "container_level_buttons";
constexpr auto CONTAINER_FRIEND_IMAGE = "ui_main_menu_picture";
constexpr auto CONTAINER_FRIEND_IMAGE_DOUBLE = "ui_main_menu_picture_double";
constexpr auto CONTAINER_CROWN_IMAGE = "ui_main_menu_crown";
constexpr auto CONTAINER_TWITTER_BUTTON = "ui_main_menu_twitter_button";
constexpr auto CONTAINER_BUBBLE_IMAGE = "ui_main_menu_bubble";
constexpr auto TXT_CONTAINER_BUBBLE_ENTRY = "txt_bubble_entry";
constexpr auto ADDFRIEND_BUTTON_FRIEND = "addfriend_button_friend";

// The board, and the popups of its blockers and characters. TXT_CHAR_UNLOCK_LOC_ID is
// the id of a text.
constexpr auto METAGAME_IN_PROGRESS_SWIRLIES = "metagame_in_progress_swirlies";
constexpr auto IMG_BLOCKER_CACTUS = "ui_bigpopup_blocker_cactus";
constexpr auto IMG_BLOCKER_URCHIN = "ui_bigpopup_blocker_urchin";
constexpr auto IMG_BLOCKER_JAWBREAKER = "ui_bigpopup_blocker_jawbreaker";
constexpr auto IMG_BLOCKER_MEATBALL = "ui_bigpopup_blocker_meatball";
constexpr auto TXT_CHAR_UNLOCKED_FLAVOR_TEXT = "txt_char_flavor";
constexpr auto TXT_CHAR_UNLOCK_MSG = "txt_char_msg";
constexpr auto TXT_BONUS_REQ_PEPPERS = "txt_bonus_required_peppers";
constexpr auto BTN_TXT_SKIP_COST = "ui_popup_button_skip_cost";
constexpr auto BTN_TXT_GIVE_LOVE_COST = "ui_popup_button_give_love_cost";
constexpr auto BTN_GIVE_LOVE = "ui_popup_button_give_love";
constexpr auto BTN_SKIP = "ui_popup_button_skip";
constexpr auto TXT_CHAR_UNLOCK_LOC_ID = "PopupCharMessage";

// The gate at the end of an act. IMG_GATE_UNLOCKED is completed: "2_3" for chapter 2, act 3.
constexpr auto TXT_GATE_UNLOCKED_PEPPER_ACT = "txt_gate_unlocked_pepper_act";
constexpr auto TXT_GATE_LOCKED_PEPPER_ACT = "txt_gate_locked_pepper_act_pass";
constexpr auto TXT_GATE_LOCKED_PEPPER_CURRENT = "txt_gate_locked_pepper_act_current";
constexpr auto TXT_GATE_UNLOCKED_SCORE_ACT = "txt_gate_unlocked_score_act";
constexpr auto TXT_GATE_UNLOCKED_FILLER = "txt_gate_filler";
constexpr auto IMG_GATE_UNLOCKED = "img_gate_unlocked_";
constexpr auto IMG_GATE_UNLOCKED_1_1 = "img_gate_unlocked_1_1";
constexpr auto IMG_GATE_UNLOCKED_1_2 = "img_gate_unlocked_1_2";
constexpr auto IMG_GATE_UNLOCKED_1_3 = "img_gate_unlocked_1_3";

// Shops.
constexpr auto TXT_ADD_DEDAZIR_TITLE = "txt_add_dedazir_title";
constexpr auto TXT_ADD_ENERGY_TITLE = "txt_add_energy_title";
constexpr auto TXT_ADD_ABILITY_TITLE = "txt_add_ability_title";
constexpr auto TXT_ADD_ABILITY_BUNDLE_AMOUNT = "txt_add_ability_bundle_amount";
constexpr auto TXT_ADD_ABILITY_BUNDLE_COST = "txt_add_ability_bundle_cost";
constexpr auto BTN_BUY_ABILITY_BUNDLE = "ui_popup_button_buy_ability_bundle";
constexpr auto IMG_ABILITY_PLACEHOLDER1 = "ui_popup_ability_placeholder1";
constexpr auto IMG_ABILITY_PLACEHOLDER2 = "ui_popup_ability_placeholder2";
constexpr auto IMG_ABILITY_PLACEHOLDER3 = "ui_popup_ability_placeholder3";
constexpr auto TXT_TRADE_HEARTS_COST = "txt_trade_hearts_cost";
constexpr auto TXT_TRADE_HEARTS_AMOUNT = "txt_trade_hearts_amount";
constexpr auto BTN_TRADE_HEARTS = "ui_popup_button_trade_hearts";
constexpr auto BTN_BUY_CHARACTER = "ui_popup_buy_character_button";

// The same, completed with the number of a place in the shop, from 1.
constexpr auto TXT_ADD_ABILITY_AMOUNT = "txt_add_ability_amount";
constexpr auto TXT_ADD_ABILITY_COST = "txt_add_ability_cost";
constexpr auto BTN_BUY_ABILITY = "ui_popup_button_buy_ability";
constexpr auto TXT_ADD_DEDAZIR_AMOUNT = "txt_add_dedazir_amount";
constexpr auto TXT_ADD_DEDAZIR_COST = "txt_add_dedazir_cost";
constexpr auto BTN_BUY_DEDAZIR = "ui_popup_button_buy_dedazir";
constexpr auto TXT_ADD_ENERGY_AMOUNT = "txt_add_energy_amount";
constexpr auto TXT_ADD_ENERGY_COST = "txt_add_energy_cost";
constexpr auto BTN_BUY_ENERGY = "ui_popup_button_buy_energy";

// Editor themes and sales.
constexpr auto TXT_BUILD_ELEMENTS_TYPE = "txt_build_elements_type";
constexpr auto IMG_BUILD_ELEMENTS_FISH = "ui_popup_unlock_editor_element_fish";
constexpr auto IMG_BUILD_ELEMENTS_CANDY = "ui_popup_unlock_editor_element_candy";
constexpr auto IMG_BUILD_ELEMENTS_BBQ = "ui_popup_unlock_editor_element_bbq";
constexpr auto TXT_BUY_THEME_TITLE = "txt_buy_theme_title";
constexpr auto TXT_BUY_THEME_TEXT = "txt_buy_theme_text";
constexpr auto TXT_BUY_THEME_OPTION_ONE = "txt_buy_theme_option_one";
constexpr auto TXT_BUY_THEME_OPTION_TWO = "txt_buy_theme_option_two";
constexpr auto TXT_BUY_THEME_OPTION_ONE_AMOUNT = "txt_buy_theme_option_one_amount";
constexpr auto TXT_BUY_THEME_OPTION_TWO_AMOUNT = "txt_buy_theme_option_two_amount";
constexpr auto TXT_BUY_THEME_SALES_PERCENTAGE = "txt_buy_theme_sales_percentage";
constexpr auto TXT_BUY_PROMO_OPTION_ONE_COST = "txt_buy_promo_option_one_cost";
constexpr auto TXT_BUY_PROMO_OPTION_TWO_COST = "txt_buy_promo_option_two_cost";
constexpr auto IMG_TEX_MEX_ITEMS = "tex_mex_items_icon";
constexpr auto IMG_FISH_ITEMS = "fish_items_icon";
constexpr auto IMG_CANDY_ITEMS = "candy_items_icon";
constexpr auto IMG_BBQ_ITEMS = "bbq_items_icon";
constexpr auto TXT_EXCLUSE_ITEMS_ONE = "txt_exclusive_items_one";
constexpr auto TXT_EXCLUSE_ITEMS_TWO = "txt_exclusive_items_two";
constexpr auto IMG_BUY_BTN_FRAME_TWO = "ui_popup_buybutton_frame_option_two";
constexpr auto IMG_DINERO_TWO = "ui_popup_dinero_option_two";
constexpr auto IMG_SALE_TAG_ONE = "sale_editor_tag_1";
constexpr auto IMG_SALE_TAG_TWO = "sale_editor_tag_2";
constexpr auto TRY_ELEMENT_BUTTON = "ui_popup_button_try_element";
constexpr auto BUY_THEME_BUTTON = "ui_popup_button_buy_theme";
constexpr auto BUY_THEME_BUTTON_ONE = "ui_popup_button_buy_theme_one";
constexpr auto BUY_THEME_BUTTON_TWO = "ui_popup_button_buy_theme_two";

// The same, completed with "consumable" or "editor", with a chapter's number, or with
// what is sold ("consumable_energy").
constexpr auto TXT_BUY_PROMO_OPTION_ONE = "txt_buy_promo_option_one_";
constexpr auto TXT_BUY_PROMO_OPTION_TWO = "txt_buy_promo_option_two_";
constexpr auto IMG_SALE_OPTION_ONE = "sale_option_one_chapter_";
constexpr auto IMG_SALE_OPTION_TWO = "sale_option_two_chapter_";
constexpr auto IMG_SALE_OPTION_ONE_CONSUMABLE = "sale_option_one_";
constexpr auto IMG_SALE_OPTION_TWO_CONSUMABLE = "sale_option_two_";

// A level won, and its rewards.
constexpr auto IMG_WIN_CHARACTER_DAD_NORMAL = "ui_lvl_complete_dad_lose";
constexpr auto IMG_WIN_CHARACTER_MOM_NORMAL = "ui_lvl_complete_mom_lose";
constexpr auto IMG_WIN_CHARACTER_SIS_NORMAL = "ui_lvl_complete_sis_lose";
constexpr auto IMG_WIN_CHARACTER_BROTHERS_NORMAL = "ui_lvl_complete_bros_lose";
constexpr auto IMG_WIN_CHARACTER_GRAMPA_NORMAL = "ui_lvl_complete_gpop_lose";
constexpr auto IMG_WIN_CHARACTER_DAD_ULTIMATE = "ui_lvl_complete_dad_Win";
constexpr auto IMG_WIN_CHARACTER_MOM_ULTIMATE = "ui_lvl_complete_mom_win";
constexpr auto IMG_WIN_CHARACTER_SIS_ULTIMATE = "ui_lvl_complete_sis_win";
constexpr auto IMG_WIN_CHARACTER_BROTHERS_ULTIMATE = "ui_lvl_complete_bros_win";
constexpr auto IMG_WIN_CHARACTER_GRAMPA_ULTIMATE = "ui_lvl_complete_gpop_win";
constexpr auto IMG_WIN_PEPPER_FULL = "ui_popup_pepper_full";
constexpr auto IMG_WIN_MINI_PEPPER_FULL = "ui_popup_level_complete_tiny_pepper";
constexpr auto IMG_WIN_MINI_PEPPER_BG = "ui_popup_level_complete_infocard_peppers";
constexpr auto IMG_WIN_HIGHSCORE_STAMP = "ui_popup_stamp";
constexpr auto IMG_WIN_VS_HALO = "win_vs_button_halo";
constexpr auto TXT_REWARD_STOP = "txt_reward_stop";
constexpr auto TXT_REWARD_SUPERCLEAN = "txt_reward_superclean";
constexpr auto TXT_REWARD_ENERGY = "txt_reward_energy";
constexpr auto TXT_REWARD_MAGNET = "txt_reward_magnet";
constexpr auto TXT_REWARD_BREAK = "txt_reward_break";
constexpr auto TXT_REWARD_TRAJECTORY = "txt_reward_trajectory";
constexpr auto WIN_REPLAY_BUTTON = "win_replay_button";
constexpr auto WIN_NEXT_BUTTON = "win_next_button";
constexpr auto TXT_LEVEL_WIN_BONUS_TITLE_1 = "txt_win_level_bonus_title_1";
constexpr auto TXT_LEVEL_WIN_BONUS_TITLE_2 = "txt_win_level_bonus_title_2";
constexpr auto TXT_LEVEL_WIN_BONUS_TITLE_3 = "txt_win_level_bonus_title_3";
constexpr auto TXT_LEVEL_WIN_BONUS_TITLE_4 = "txt_win_level_bonus_title_4";
constexpr auto TXT_LEVEL_WIN_BONUS_AMOUNT_1 = "txt_win_level_bonus_amount_1";
constexpr auto TXT_LEVEL_WIN_BONUS_AMOUNT_2 = "txt_win_level_bonus_amount_2";
constexpr auto TXT_LEVEL_WIN_BONUS_AMOUNT_3 = "txt_win_level_bonus_amount_3";
constexpr auto TXT_LEVEL_WIN_BONUS_AMOUNT_4 = "txt_win_level_bonus_amount_4";
constexpr auto TXT_LEVEL_WIN_TOTAL_AMOUNT = "txt_win_level_total_amount";
constexpr auto TXT_LEVEL_WIN_PEPPER_AMOUNT = "txt_win_level_pepper_amount";
constexpr auto TXT_LEVEL_WIN_BEST_SCORE_AMOUNT = "txt_win_best_score_amount";
constexpr auto TXT_LEVEL_WIN_BEST_SCORE_TITLE = "txt_win_best_score_title";
constexpr auto TXT_LEVEL_WIN_HIGHSCORE = "txt_win_high_score";
constexpr auto TXT_REWARD_PLAY_AGAIN_AMOUNT = "txt_reward_amount";
constexpr auto BTN_REWARD_PLAY_AGAIN = "reward_replay_button";
constexpr auto IMG_BONUS_REWARDS_DINERO = "ui_popup_dinero";
constexpr auto IMG_BONUS_REWARDS_BROS = IMG_WIN_CHARACTER_BROTHERS_ULTIMATE;
constexpr auto IMG_BONUS_REWARDS_DAD = IMG_WIN_CHARACTER_DAD_ULTIMATE;
constexpr auto IMG_BONUS_REWARDS_MOM = IMG_WIN_CHARACTER_MOM_ULTIMATE;
constexpr auto IMG_BONUS_REWARDS_GPOP = IMG_WIN_CHARACTER_GRAMPA_ULTIMATE;
constexpr auto IMG_BONUS_REWARDS_SIS = IMG_WIN_CHARACTER_SIS_ULTIMATE;

// Challenges, and the play button before a level.
constexpr auto POPUP_CHALLENGE_TXT_CHALLENGE_WON = "txt_challenge_won";
constexpr auto POPUP_CHALLENGE_TXT_CHALLENGE_LOST = "txt_challenge_lost";
constexpr auto POPUP_CHALLENGE_TXT_CHALLENGE_WON_REWARD = "txt_challenge_won_reward";
constexpr auto POPUP_CHALLENGE_TXT_CHALLENGE_LOST_REWARD = "txt_challenge_lost_reward";
constexpr auto POPUP_CHALLENGE_BUTTON_BRAG = "ui_popup_button_brag";
constexpr auto POPUP_CHALLENGE_BUTTON_RECHALLENGE = "ui_popup_button_rechallenge";
constexpr auto POPUP_CHALLENGE_BUTTON_BRAG_FRAME = "ui_popup_daily_visit_rewards_frame_button";
constexpr auto POPUP_CHALLENGE_CARD_WIN_CHALLENGER = "popup_challenge_card_win_challenger";
constexpr auto POPUP_CHALLENGE_CARD_WIN_PLAYER = "popup_challenge_card_win_player";
constexpr auto POPUP_CHALLENGE_BANNER_CHALLENGER_WIN = "banner_challenger_win";
constexpr auto POPUP_CHALLENGE_BANNER_PLAYER_WIN = "banner_player_win";
constexpr auto POPUP_CHALLENGE_TXT_BANNER_CHALLENGER_WIN = "txt_win_banner_challenger";
constexpr auto POPUP_CHALLENGE_TXT_BANNER_PLAYER_WIN = "txt_win_banner_player";
constexpr auto POPUP_CHALLENGE_BUTTON_RECHALLENGE_FRAME = "rechallenge_button_frame";
constexpr auto POPUP_INTERSTITIAL_PLAY_BUTTON = "play";

// Ratings and profiles.
constexpr auto RATE_BUTTON_HEART = "rate_button_heart_empty";
constexpr auto RATE_BUTTON_HEART_FULL = "rate_button_heart_full";
constexpr auto PROFILE_BUTTON = "profile_button_level";
constexpr auto LAST_RATED_BUTTON = "last_rated_button_level";
constexpr auto PROFILE_BUTTON_SENDGIFT = "send_gift";
constexpr auto IMG_UNRATED_LEVEL_HEART = "unrated_level_heart";

// Welcome, save a level, settings, news.
constexpr auto IMG_POPUP_FRIEND = "ui_popup_friend_image";
constexpr auto TXT_WELCOME_TITLE = "txt_welcome_title";
constexpr auto TXT_SHARE_WELCOME = "txt_share_welcome";
constexpr auto BTN_SHARE_WELCOME = "ui_popup_welcome_button";
constexpr auto BTN_CLOSE_WELCOME = "ui_popup_button_close";
constexpr auto TXT_SAVE_LEVEL_ENTRY = "save_level_name_entry";
constexpr auto BTN_SAVE_LEVEL = "ui_popup_btn_save_level";
constexpr auto IMG_SOUND_TOGGLE_OFF = "ui_popup_settings_sound_off";
constexpr auto IMG_MUSIC_TOGGLE_OFF = "ui_popup_settings_music_off";
constexpr auto IMG_FB_TOGGLE_OFF = "ui_popup_settings_fb_off";
constexpr auto BTN_SOUND = "ui_popup_settings_icon_sound";
constexpr auto BTN_MUSIC = "ui_popup_settings_icon_music";
constexpr auto BTN_FACEBOOK = "ui_popup_settings_facebook";
constexpr auto TXT_TUTORIAL_COMPLETE_TEXT = "txt_tutorial_complete_text";
constexpr auto IMG_UNLOCK_BUILD_INFOCARD = "ui_popup_unlock_build_infocard";
constexpr auto BTN_OVERWRITE_CONTINUE = "btn_overwrite_continue";
constexpr auto TXT_HEARTS_RECEIVED_AMOUNT = "txt_hearts_received_amount";

// The HUD of a level, and its editing tools.
constexpr auto GAMEHUD_TIMER = "gamehud_timer";
constexpr auto GAMEHUD_TXT_TIME = "gamehud_txt_time";
constexpr auto GAMEHUD_TXT_LEVEL = "gamehud_txt_level";
constexpr auto HUD_BACK_BUTTON = "hud_back_button_world";
constexpr auto HUD_BACK_BUTTON_FRAME = "hud_back_button_frame";
constexpr auto HUD_WIN_BUTTON = "hud_win_button";
constexpr auto TUTORIAL_BUTTON = "tutorial_animated";
constexpr auto HUD_RESET_BUTTON = "hud_refresh_button";
constexpr auto HUD_FULLSCREEN_BUTTON = "hud_fullscreen_button";
constexpr auto SAVE_BUTTON = "hud_save_button";
constexpr auto LOAD_BUTTON = "load_button";
constexpr auto TRASH_BUTTON = "trash_button";

// Abilities: in the HUD, in the shop, in the popup before a level.
constexpr auto HUD_ABILITY_BAR_BACKGROUND = "ui_powerup_power_frame";
constexpr auto HUD_ABILITY_SKIP_LEVEL = "ui_powerup_family_icon";
constexpr auto HUD_ABILITY_MAGNET_BUTTON = "ui_powerup_magnet_icon";
constexpr auto HUD_ABILITY_TRAJECTORY_BUTTON = "ui_powerup_trajectory_icon";
constexpr auto HUD_ABILITY_SUPERCLEAN_BUTTON = "ui_powerup_superclean_icon";
constexpr auto HUD_ABILITY_REMOVE_OBSTACLE_BUTTON = "ui_powerup_breakobstacle_icon";
constexpr auto HUD_ABILITY_STOPLOCK_BUTTON = "ui_powerup_stoplock_icon";
constexpr auto HUD_ABILITY_FAMILY_EMPTY_BUTTON = "ui_powerup_family_icon_empty";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT = "txt_powerup_amount";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT_DAD = "txt_powerup_amount_dad";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT_MOM = "txt_powerup_amount_mom";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT_SIS = "txt_powerup_amount_sis";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT_BROS = "txt_powerup_amount_bros";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT_GPOP = "txt_powerup_amount_gpop";
constexpr auto HUD_ABILITY_TXT_ABILITY_AMOUNT_FAMILY = "txt_powerup_amount_family";
constexpr auto IMG_POPUP_SMALL_ICON_MAGNET = "ui_popup_small_icon_magnet";
constexpr auto IMG_POPUP_SMALL_ICON_TRAJECTORY = "ui_popup_small_icon_trajectory";
constexpr auto IMG_POPUP_SMALL_ICON_STOP = "ui_popup_small_icon_stop";
constexpr auto IMG_POPUP_SMALL_ICON_SUPERCLEAN = "ui_popup_small_icon_superclean";
constexpr auto IMG_POPUP_SMALL_ICON_BREAK = "ui_popup_small_icon_break";
constexpr auto IMG_POPUP_SMALL_ICON_SKIP = "ui_popup_small_icon_skip";
constexpr auto HUD_ABILITY_NUMBER = "ui_powerup_number";
constexpr auto HUD_ABILITY_DAD_BUTTON = "ui_powerup_dad_icon";
constexpr auto HUD_ABILITY_GPOP_BUTTON = "ui_powerup_gpop_icon";
constexpr auto HUD_ABILITY_BROS_BUTTON = "ui_powerup_bros_icon";
constexpr auto HUD_ABILITY_SIS_BUTTON = "ui_powerup_sis_icon";
constexpr auto HUD_ABILITY_MOM_BUTTON = "ui_powerup_mom_icon";
constexpr auto HUD_ABILITY_FAMILY_BUTTON = HUD_ABILITY_SKIP_LEVEL;
constexpr auto HUD_ABILITY_MOM_LOCK_ICON = "ui_powerup_mom_lock";
constexpr auto HUD_ABILITY_SIS_LOCK_ICON = "ui_powerup_sis_lock";
constexpr auto HUD_ABILITY_BROS_LOCK_ICON = "ui_powerup_bros_lock";
constexpr auto HUD_ABILITY_GPOP_LOCK_ICON = "ui_powerup_gpop_lock";
constexpr auto POPUP_ABILITY_BUY_DAD = "ui_popup_buy_dad";
constexpr auto POPUP_ABILITY_BUY_MOM = "ui_popup_buy_mom";
constexpr auto POPUP_ABILITY_BUY_GPOP = "ui_popup_buy_gpop";
constexpr auto POPUP_ABILITY_BUY_SIS = "ui_popup_buy_sis";
constexpr auto POPUP_ABILITY_BUY_BROS = "ui_popup_buy_bros";
constexpr auto POPUP_ABILITY_BUY_SKIP = "ui_popup_buy_skip";
constexpr auto POPUP_ABILITY_BUY_DAD_BG = "ui_powerup_buy_bg_dad";
constexpr auto POPUP_ABILITY_BUY_MOM_BG = "ui_powerup_buy_bg_mom";
constexpr auto POPUP_ABILITY_BUY_SIS_BG = "ui_powerup_buy_bg_sis";
constexpr auto POPUP_ABILITY_BUY_GPOP_BG = "ui_powerup_buy_bg_gpop";
constexpr auto POPUP_ABILITY_BUY_BROS_BG = "ui_powerup_buy_bg_bros";
constexpr auto POPUP_ABILITY_DAD_ICON = "ui_popup_powerup_dad_icon";
constexpr auto POPUP_ABILITY_GPOP_ICON = "ui_popup_powerup_gpop_icon";
constexpr auto POPUP_ABILITY_BROS_ICON = "ui_popup_powerup_bros_icon";
constexpr auto POPUP_ABILITY_SIS_ICON = "ui_popup_powerup_sis_icon";
constexpr auto POPUP_ABILITY_MOM_ICON = "ui_popup_powerup_mom_icon";
constexpr auto POPUP_ABILITY_SKIP_ICON = "ui_popup_powerup_skip_icon";
constexpr auto POPUP_ABILITY_DAD_LOCK = "ui_popup_powerup_dad_lock";
constexpr auto POPUP_ABILITY_MOM_LOCK = "ui_popup_powerup_mom_lock";
constexpr auto POPUP_ABILITY_SIS_LOCK = "ui_popup_powerup_sis_lock";
constexpr auto POPUP_ABILITY_BROS_LOCK = "ui_popup_powerup_bros_lock";
constexpr auto POPUP_ABILITY_GPOP_LOCK = "ui_popup_powerup_gpop_lock";
constexpr auto POPUP_ABILITY_SKIP_LOCK = "ui_popup_powerup_skip_lock";

// Tutorial arrows.
constexpr auto IMG_TUTORIAL_CURSOR_LAUNCH = "tutorial_cursor_launch";
constexpr auto IMG_TUTORIAL_ARROW_LAUNCH = "tutorial_arrow_launch";
constexpr auto IMG_TUTORIAL_ARROW_SLIDE = "tutorial_arrow_slide";
constexpr auto IMG_TUTORIAL_ARROW_FLIGHT = "tutorial_arrow_flight";
constexpr auto IMG_TUTORIAL_ARROW_ROTATE = "tutorial_arrow_rotate";
constexpr auto IMG_TUTORIAL_ARROW_POKE = "tutorial_arrow_poke";
constexpr auto IMG_TUTORIAL_ARROW_RUB = "tutorial_arrow_rub";
constexpr auto IMG_TUTORIAL_ARROW_POWERUP_DAD = "tutorial_arrow_dad";
constexpr auto IMG_TUTORIAL_ARROW_POWERUP_MOM = "tutorial_arrow_mom";
constexpr auto IMG_TUTORIAL_ARROW_POWERUP_BROS = "tutorial_arrow_bros";
constexpr auto IMG_TUTORIAL_ARROW_POWERUP_SIS = "tutorial_arrow_sis";
constexpr auto IMG_TUTORIAL_ARROW_POWERUP_GPOP = "tutorial_arrow_gpop";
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
constexpr auto INDICATOR_LIGHT = "indicator_light";
constexpr auto INDICATOR_DARK = "indicator_dark";
constexpr auto CHAPTER_MARIACHI_ANIMATED = "chapter_mariachi_animated";

}  // namespace UIObjectLibrary
