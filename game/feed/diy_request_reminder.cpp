/*
 * Keeps one counter for each kind of step in the current order and moves it as signals from the
 * workshop report use. The order is read on registering; with none there are no counters, and
 * nothing is counted. Entering a step marks its count, so that a reset can go back to there. The
 * order itself is changed on commit alone.
 */
#include "game/feed/diy_request_reminder.h"

#include <algorithm>

namespace Game::DIY::Request {

LUMO_CLASS(DIYRequestReminder);

void DIYRequestReminder::OnRegister() {
  GameView::OnRegister();
  const auto* order = requestData->CurrContentData();
  if (!order) return;
  // A later wish of the same kind is passed over. The key is the fuzzy id, or the item's own id
  // when that is empty, and signals have to bring the same one to be counted.
  for (auto& step : order->StepDatas)
    if (!Find(step.StepType))
      counters.push_back({step.StepType, step.ContentId, step.FuzzyId.empty() ? step.ContentId : step.FuzzyId});
}

void DIYRequestReminder::AddListeners() {
  GameView::AddListeners();
  showReminder->AddListener(this, &DIYRequestReminder::OnShowReminder);
  useContentStep->AddListener(this, &DIYRequestReminder::UseContentStep);
  unUseContentStep->AddListener(this, &DIYRequestReminder::UnUseContentStep);
  resetContentStepUsage->AddListener(this, &DIYRequestReminder::ResetContentStepUsage);
  holdContentStepUsage->AddListener(this, &DIYRequestReminder::HoldContentStepUsage);
  resetContentUsage->AddListener(this, &DIYRequestReminder::ResetContentUsage);
  commitContentUsage->AddListener(this, &DIYRequestReminder::CommitContentUsage);
}

DIYRequestReminder::Counter* DIYRequestReminder::Find(DIYStepType step) {
  const auto counter = std::ranges::find(counters, step, &Counter::step);
  return counter == counters.end() ? nullptr : &*counter;
}

void DIYRequestReminder::OnShowReminder(DIYStepType step) {
  // Showing the same step again leaves the mark where it was.
  if (std::exchange(currStepType, step) != step) HoldContentStepUsage(step);
}

void DIYRequestReminder::UseContentStep(DIYStepType step, const std::string& key) {
  if (auto* counter = Find(step); counter && counter->key == key) ++counter->count;
}

void DIYRequestReminder::UnUseContentStep(DIYStepType step, const std::string& key) {
  if (auto* counter = Find(step); counter && counter->key == key) counter->count = std::max(0, counter->count - 1);
}

void DIYRequestReminder::ResetContentStepUsage(DIYStepType step) {
  // Entered at 2 and used up to 5, it goes back to 2; if it has fallen to 1, it stays 1. The mark
  // belongs to the step held last.
  if (auto* counter = Find(step)) counter->count = std::min(counter->count, currStepStartCount);
}

void DIYRequestReminder::HoldContentStepUsage(DIYStepType step) {
  const auto* counter = Find(step);
  currStepStartCount = counter ? counter->count : 0;
}

void DIYRequestReminder::ResetContentUsage() {
  for (auto& counter : counters) counter.count = 0;
}

void DIYRequestReminder::CommitContentUsage() {
  auto* order = requestData->CurrContentData();
  if (!order) return;
  // Set either way: a step whose item was taken off again is unfinished once more.
  for (auto& counter : counters)
    if (auto* step = order->GetStepData(counter.step)) step->IsFinished = counter.count > 0;
}

std::vector<std::string> DIYRequestReminder::GetContentUsage() const {
  std::vector<std::string> items;
  // Gives the wished item even when another with the same key was used.
  for (auto& counter : counters)
    if (counter.count > 0) items.push_back(counter.item);
  return items;
}

}  // namespace Game::DIY::Request
