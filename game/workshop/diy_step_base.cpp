/*
 * Carries what the steps share: taking over the garment's model, sliding the panel in and out, and
 * counting the items in use. RegisterStep has to come before PullStep, because owner is used from
 * there on. PullStep opens the step, EnterStep shows it and ExitStep closes it, turning the counts
 * from UseStepItem and UnUseStepItem into award data.
 */
#include "game/workshop/diy_step_base.h"

#include "game/analytics/game_ddna.h"
#include "game/awards/game_center_data.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepBase);

void DIYStepBase::AddListeners() {
  GameView::AddListeners();
  contentStepClick->AddListener(this, &DIYStepBase::OnContentStepClick);
}

void DIYStepBase::RegisterStep(DIYSceneManager& manager) { owner = &manager; }
DIYSceneManager& DIYStepBase::Owner() const { return *owner; }
DIYStepUIControl& DIYStepBase::Panel() const { return owner->Panel(); }

void DIYStepBase::PullStep() {
  currDressGo = owner->LoadTargetItemGo(kind.TargetItemType);
  isOpen = true;
}

void DIYStepBase::PushStep() {}

Routine DIYStepBase::EnterStep() {
  // What is tapped while the list still slides in counts already.
  achievementItems.clear();
  showReminder->Dispatch(kind.StepType);
  co_yield ShowStep();
  OnStepEntered();
}

Routine DIYStepBase::ExitStep() {
  // Closed before the panel starts to slide, so that a tap on a requested item no longer scrolls
  // the list.
  isOpen = false;
  OnStepWillExit();
  if (*kind.StepAchievementId && !achievementItems.empty()) {
    std::vector<std::string> used;
    // An id goes in once however high its count is: counts of 3 and 1 give two ids.
    for (auto& [id, count] : achievementItems) used.push_back(id);
    GameCenterData::AddUserData(kind.StepAchievementId, used);
  }
  hideReminder->Dispatch();
  co_yield HideStep();
}

Routine DIYStepBase::ShowStep() {
  // The wait comes first, so the next button appears only when the panel is fully in.
  if (HasPanel()) co_yield Panel().Show();
  owner->ShowNextButton(true);
}

Routine DIYStepBase::HideStep() {
  if (HasPanel()) co_yield Panel().Hide();
}

void DIYStepBase::CleanContent() {
  achievementItems.clear();
  resetUsage->Dispatch(kind.StepType);
}

std::vector<Ref<Engine::MeshRenderer>> DIYStepBase::AlignTargetRenderers() const {
  std::vector<Ref<Engine::MeshRenderer>> renderers;
  if (currDressGo)
    for (auto* renderer : currDressGo->GetAllInChildren<Engine::MeshRenderer>()) renderers.push_back(renderer);
  return renderers;
}

void DIYStepBase::UseStepItem(const std::string& itemId, const std::string& fuzzyId) {
  // A new id starts at 0 and becomes 1 here. Awards count the exact item, while orders hear the
  // fuzzy id if there is one.
  ++achievementItems[itemId];
  useContent->Dispatch(kind.StepType, fuzzyId.empty() ? itemId : fuzzyId);
}

void DIYStepBase::UnUseStepItem(const std::string& itemId, const std::string& fuzzyId) {
  const auto used = achievementItems.find(itemId);
  // An item used twice and taken off once stays with 1; at 0 it is erased and earns nothing. The
  // signal below goes out even for an id that was not counted.
  if (used != achievementItems.end() && --used->second <= 0) achievementItems.erase(used);
  unUseContent->Dispatch(kind.StepType, fuzzyId.empty() ? itemId : fuzzyId);
}

void DIYStepBase::UseLockItem(RezeZedi::LumoLockType lockType) {
  if (lockType == RezeZedi::LumoLockType::RV) owner->OnRVItemUsed();
}

void DIYStepBase::OnContentStepClick(const Request::DIYRequestContentStepData& asked) {
  if (asked.ContentId.empty() || !isOpen) return;
  if (asked.StepType == DIYStepType::Sticker)
    DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Skirt_patch_request_tap);
  if (HasPanel()) Panel().List().ScrollTo(asked.ContentId);
}

}  // namespace Game::DIY
