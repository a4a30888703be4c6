#pragma once

#include <string>
#include <vector>

#include "game/roles/catalogue/diy_config_data.h"

namespace Game {
enum class LumoSceneID : int;
}

/// What the game tells its makers about play. Without a game around it nobody is told.
namespace Game::DDNA {

/// Moments of the first way through the game; each is told once.
enum class GameDDNAStepType {
  None = 0,
  Age_gate_open = 1,
  Age_gate_completed = 2,
  Age_gate_skip = 3,
  Start_button = 4,
  Intro_start = 5,
  Intro_end = 6,
  Shirt_scene_select = 7,
  Shirt_design_end = 8,
  Shirt_cut_end = 9,
  Shirt_pattern_start = 10,
  Shirt_import_tap = 11,
  SystemAccess_request = 12,
  Use_imported_image = 13,
  Shirt_pattern_end = 14,
  Shirt_patch_start = 15,
  Rainbow_patch_complete = 16,
  Rainbow_patch_manipulated = 17,
  Shirt_patch_end = 18,
  Video_close = 19,
  Video_post = 20,
  DU_scene_select = 21,
  DU_newdesign_select = 22,
  DU_end = 23,
  Selfie_scene_select = 24,
  Selfie_solo_select = 25,
  Selfie_social_select = 26,
  Selfie_contest_select = 27,
  Selfie_ready_tap = 28,
  Selfie_ready_close = 29,
  Selfie_snap_1 = 30,
  Selfie_snap_2 = 31,
  Selfie_snap_3 = 32,
  Selfie_photo_select = 33,
  Selfie_photo_end = 34,
  Selfie_filter_select = 35,
  Selfie_filter_end = 36,
  Selfie_sticker_select = 37,
  Selfie_download_tap = 38,
  Selfie_sticker_end = 39,
  Vote_choose_1 = 40,
  Vote_choose_2 = 41,
  Vote_choose_3 = 42,
  Vote_choose_4 = 43,
  Vote_choose_5 = 44,
  vote_skip = 45,
  Ranking_close = 46,
  Ranking_edit_profile = 47,
  Mission_popup_open = 50,
  Mission_popup_close = 51,
  Mission_start = 52,
  Skirt_pinkstripe_select = 53,
  Skirt_cut_end = 54,
  Skirt_fabric_select = 55,
  Skirt_fabric_end = 56,
  Skirt_patch_start = 57,
  Skirt_ILoveDIY_select = 58,
  Skirt_patch_request_tap = 59,
  Skirt_patch_end = 60,
  Notification_request = 61,
  Rate_popup_select = 62,
};

struct DDNADefine {
  /// "Map", "DiyTop", or "ERROR" for a scene that nobody counts.
  static std::string DDNASceneName(LumoSceneID scene, DIY::DIYSceneType garment = DIY::DIYSceneType::None);
};

struct GameDDNAFlowStepData {
  static void LunchDDNA(GameDDNAStepType step, const std::string& click = "");
};

struct GameDDNASceneDataBase {
  /// How the player comes to the next scene, and whether something led her there.
  static void EnterInfo(const std::string& entryType, bool incentive);
};

struct GameDDNASceneEnterData {
  static void LunchDDNA(LumoSceneID scene, DIY::DIYSceneType garment = DIY::DIYSceneType::None);
};

/// How far the player came in a scene; `RV` counts what special pieces belong to.
struct DDNASceneStep {
  int finishedSteps = 0, totalSteps = 0, finishedRVSteps = 0, totalRVSteps = 0;
};

struct GameDDNASceneExitData {
  static void LunchDDNA(const std::string& location, const DDNASceneStep& step = {});
};

struct GameDDNAMissionStartData {
  static void LunchDDNA(int orderId, const std::vector<std::string>& contentIds);
};

struct GameDDNAMissionEndData {
  /// Left without being finished it was abandoned; else everything was used, or it failed.
  static void LunchDDNAFactory(bool finished, int orderId, const std::vector<std::string>& usedContentIds);
};

/// A place where a video would bring something.
struct GameDDNARVShow {
  static void LunchDDNA(const std::string& placement);
};
struct GameDDNARVWatch {
  static void LunchDDNA(const std::string& placement);
};

}  // namespace Game::DDNA
