/*
 * Holds a fixed table that gives each step its name and whether it is optional, and looks an entry
 * up by type. GameDDNAFlowStepData::LunchDDNA asks here first and gives up on null, so a type
 * without an entry is neither recorded nor sent. The pointer handed out leads into the table
 * itself, so it stays valid and nobody has to free it.
 */
#include "game/analytics/flow_steps.h"

#include <algorithm>
#include <iterator>

namespace Game::DDNA {

namespace {

// Each is told under its own name.
#define MANDATORY(step) \
  { GameDDNAStepType::step, #step, false }
// The text sent is the enumerator's own spelling, so renaming an enumerator also renames its step
// in the messages.
#define OPTIONAL(step) \
  { GameDDNAStepType::step, #step, true }
// The search goes by type, so the order of the entries has no effect on the result. None has no
// entry.
constexpr GameDDNAFlowStepConfigData flowStepConfig[] = {
    MANDATORY(Age_gate_open),
    OPTIONAL(Age_gate_completed),
    OPTIONAL(Age_gate_skip),
    MANDATORY(Start_button),
    MANDATORY(Intro_start),
    MANDATORY(Intro_end),
    MANDATORY(Shirt_scene_select),
    MANDATORY(Shirt_design_end),
    MANDATORY(Shirt_cut_end),
    MANDATORY(Shirt_pattern_start),
    OPTIONAL(Shirt_import_tap),
    OPTIONAL(SystemAccess_request),
    OPTIONAL(Use_imported_image),
    MANDATORY(Shirt_pattern_end),
    MANDATORY(Shirt_patch_start),
    OPTIONAL(Rainbow_patch_complete),
    OPTIONAL(Rainbow_patch_manipulated),
    MANDATORY(Shirt_patch_end),
    OPTIONAL(Video_close),
    MANDATORY(Video_post),
    MANDATORY(DU_scene_select),
    OPTIONAL(DU_newdesign_select),
    MANDATORY(DU_end),
    MANDATORY(Selfie_scene_select),
    OPTIONAL(Selfie_solo_select),
    OPTIONAL(Selfie_social_select),
    OPTIONAL(Selfie_contest_select),
    MANDATORY(Selfie_ready_tap),
    OPTIONAL(Selfie_ready_close),
    MANDATORY(Selfie_snap_1),
    MANDATORY(Selfie_snap_2),
    MANDATORY(Selfie_snap_3),
    MANDATORY(Selfie_photo_select),
    MANDATORY(Selfie_photo_end),
    OPTIONAL(Selfie_filter_select),
    MANDATORY(Selfie_filter_end),
    OPTIONAL(Selfie_sticker_select),
    OPTIONAL(Selfie_download_tap),
    MANDATORY(Selfie_sticker_end),
    MANDATORY(Vote_choose_1),
    OPTIONAL(Vote_choose_2),
    OPTIONAL(Vote_choose_3),
    OPTIONAL(Vote_choose_4),
    OPTIONAL(Vote_choose_5),
    OPTIONAL(vote_skip),
    MANDATORY(Ranking_close),
    OPTIONAL(Ranking_edit_profile),
    MANDATORY(Mission_popup_open),
    OPTIONAL(Mission_popup_close),
    MANDATORY(Mission_start),
    OPTIONAL(Skirt_pinkstripe_select),
    MANDATORY(Skirt_cut_end),
    OPTIONAL(Skirt_fabric_select),
    MANDATORY(Skirt_fabric_end),
    MANDATORY(Skirt_patch_start),
    OPTIONAL(Skirt_ILoveDIY_select),
    OPTIONAL(Skirt_patch_request_tap),
    MANDATORY(Skirt_patch_end),
    MANDATORY(Notification_request),
    MANDATORY(Rate_popup_select),
};
#undef MANDATORY
#undef OPTIONAL

}  // namespace

// A failed search ends at std::end, which must not be dereferenced, so callers get null instead.
const GameDDNAFlowStepConfigData* FlowStep(GameDDNAStepType type) {
  const auto* step = std::ranges::find(flowStepConfig, type, &GameDDNAFlowStepConfigData::type);
  return step == std::end(flowStepConfig) ? nullptr : step;
}

}  // namespace Game::DDNA
