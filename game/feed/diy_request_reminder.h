#pragma once

#include "framework/views/game_view.h"
#include "game/feed/diy_request_signals.h"

namespace Game::DIY::Request {

/// Counts in the workshop how often the player uses what the order asks for: of each kind of step the first wish.
class DIYRequestReminder : public Quarvel::GameView {
 public:
  /// The wished items that she uses.
  std::vector<std::string> GetContentUsage() const;

 protected:
  void OnRegister() override;
  void AddListeners() override;

 private:
  struct Counter {
    DIYStepType step;
    /// The item, and what it is told by.
    std::string item, key;
    int count = 0;
  };
  Counter* Find(DIYStepType step);

  void OnShowReminder(DIYStepType step);
  void UseContentStep(DIYStepType step, const std::string& key);
  void UnUseContentStep(DIYStepType step, const std::string& key);
  void ResetContentStepUsage(DIYStepType step);
  void HoldContentStepUsage(DIYStepType step);
  void ResetContentUsage();
  void CommitContentUsage();

  std::vector<Counter> counters;
  DIYStepType currStepType = DIYStepType::None;
  /// What had been used of it before she entered the step.
  int currStepStartCount = 0;

  Inject<DIYRequestData> requestData;
  Inject<DIYRequestShowReminderSignal> showReminder;
  Inject<DIYRequestUseContentStepSignal> useContentStep;
  Inject<DIYRequestUnUseContentStepSignal> unUseContentStep;
  Inject<DIYRequestResetContentStepUsageSignal> resetContentStepUsage;
  Inject<DIYRequestHoldContentStepUsageSignal> holdContentStepUsage;
  Inject<DIYRequestResetContentUsageSignal> resetContentUsage;
  Inject<DIYRequestCommitContentUsageSignal> commitContentUsage;

  BOOST_DESCRIBE_CLASS(DIYRequestReminder, (Quarvel::GameView), (), (), ())
};

}  // namespace Game::DIY::Request
