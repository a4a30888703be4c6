/*
 * Counts, for one order, how often its wished items are in use, and shows or hides the reminder
 * panel to match. The counters are filled at registration; after that signals drive them. A first
 * use hides the panel, and taking back the last one brings it up again. The first showing presents
 * all steps for a while, and a request to hide during that time is only remembered. Committing
 * turns the counts into the order's finished flags.
 */
#include "game/orders/diy_request_reminder.h"

#include "engine/base/find.h"

namespace Game::DIY::Request {

LUMO_CLASS(DIYRequestReminder);

void DIYRequestReminder::OnRegister() {
  GameView::OnRegister();
  const auto* order = requestData->CurrContentData();
  if (!order) return;
  // Only the first wish of a step type gets a counter; later ones of that type are skipped.
  // Signals are matched by FuzzyId where there is one, else by ContentId, while GetContentUsage
  // hands out ContentId either way.
  for (auto& step : order->StepDatas)
    if (!Find(step.StepType))
      counters.push_back({step.StepType, step.ContentId, step.FuzzyId.empty() ? step.ContentId : step.FuzzyId});
}

void DIYRequestReminder::OnStart() {
  GameView::OnStart();
  const auto* order = requestData->CurrContentData();
  if (!order) return;
  avatar->Show(order->FollowerId);
  _content->Init(*order);
}

void DIYRequestReminder::AddListeners() {
  GameView::AddListeners();
  showReminder->AddListener(this, &DIYRequestReminder::OnShowReminder);
  hideReminder->AddListener(this, &DIYRequestReminder::OnHideReminder);
  useContentStep->AddListener(this, &DIYRequestReminder::UseContentStep);
  unUseContentStep->AddListener(this, &DIYRequestReminder::UnUseContentStep);
  resetContentStepUsage->AddListener(this, &DIYRequestReminder::ResetContentStepUsage);
  holdContentStepUsage->AddListener(this, &DIYRequestReminder::HoldContentStepUsage);
  resetContentUsage->AddListener(this, &DIYRequestReminder::ResetContentUsage);
  commitContentUsage->AddListener(this, &DIYRequestReminder::CommitContentUsage);
}

DIYRequestReminder::Counter* DIYRequestReminder::Find(DIYStepType step) {
  return Engine::Find(counters, step, &Counter::step);
}

DIYRequestReminder::Counter* DIYRequestReminder::Find(DIYStepType step, const std::string& key) {
  auto* counter = Find(step);
  return counter && counter->key == key ? counter : nullptr;
}

void DIYRequestReminder::OnShowReminder(DIYStepType step) {
  // The start count is taken as the step changes. Showing the same step again must not move it, or
  // a later reset would keep too much.
  if (std::exchange(currStepType, step) != step) HoldContentStepUsage(step);
  const auto* counter = Find(step);
  if (!counter) return;
  if (introduction != Introduction::Ended) {
    // A wish already in use lets the panel go once the introduction is over. This replaces
    // whatever was remembered before.
    shouldHide = counter->count > 0;
    if (introduction == Introduction::Waits) StartRoutine(ShowAllSteps());
  } else if (counter->count == 0) {
    _content->ResetStep(step);
    _entity->Show();
  }
}

void DIYRequestReminder::OnHideReminder() {
  if (introduction == Introduction::Ended) _entity->Hide();
  else shouldHide = true;
}

Routine DIYRequestReminder::ShowAllSteps() {
  introduction = Introduction::Runs;
  _content->ResetAllSteps();
  _entity->Show();
  co_yield Engine::Seconds(_entity->showTime + 1);
  introduction = Introduction::Ended;
  // currStepType is read only after the wait, so a step entered meanwhile is the one that stays.
  _content->HideOtherStep(currStepType);
  if (std::exchange(shouldHide, false)) _entity->Hide();
}

void DIYRequestReminder::UseContentStep(DIYStepType step, const std::string& key) {
  auto* counter = Find(step, key);
  if (counter && ++counter->count == 1) OnHideReminder();
}

void DIYRequestReminder::UnUseContentStep(DIYStepType step, const std::string& key) {
  auto* counter = Find(step, key);
  if (counter && counter->count > 0) SetCount(*counter, counter->count - 1);
}

void DIYRequestReminder::ResetContentStepUsage(DIYStepType step) {
  auto* counter = Find(step);
  // Only ever lowers: with a start count of 1, three uses go back to 1. The start count belongs to
  // the step held last, so a reset has to name that one.
  if (counter && counter->count > currStepStartCount) SetCount(*counter, currStepStartCount);
}

void DIYRequestReminder::SetCount(Counter& counter, int count) {
  // Stored first, because OnShowReminder looks the counter up again and goes by its count.
  counter.count = count;
  if (count == 0) OnShowReminder(counter.step);
}

void DIYRequestReminder::HoldContentStepUsage(DIYStepType step) {
  const auto* counter = Find(step);
  currStepStartCount = counter ? counter->count : 0;
}

void DIYRequestReminder::ResetContentUsage() {
  // Set directly and not through SetCount, so that clearing doesn't bring up the panel.
  for (auto& counter : counters) counter.count = 0;
}

void DIYRequestReminder::CommitContentUsage() {
  auto* order = requestData->CurrContentData();
  if (!order) return;
  for (auto& counter : counters)
    if (auto* step = order->GetStepData(counter.step)) step->IsFinished = counter.count > 0;
}

std::vector<std::string> DIYRequestReminder::GetContentUsage() const {
  std::vector<std::string> items;
  for (auto& counter : counters)
    if (counter.count > 0) items.push_back(counter.item);
  return items;
}

}  // namespace Game::DIY::Request
