#pragma once

#include "game/orders/diy_request_content.h"
#include "game/orders/diy_request_follower_avatar.h"
#include "shell/layout/lumo_tween_show_or_hide.h"

namespace Game::DIY::Request {

/// In a corner of the workshop: what the order asks for. At first all of it, then what belongs to the open step, until
/// it is used.
///
/// It counts how often that happens, of each kind of step for the first wish. What is in use in the end is fulfilled.
class DIYRequestReminder : public Quarvel::GameView {
 public:
  void OnStart() override;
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
  Counter* Find(DIYStepType step, const std::string& key);

  void OnShowReminder(DIYStepType step);
  void OnHideReminder();
  Routine ShowAllSteps();

  void UseContentStep(DIYStepType step, const std::string& key);
  void UnUseContentStep(DIYStepType step, const std::string& key);
  void ResetContentStepUsage(DIYStepType step);
  /// Fewer than before. With the last one the wish is open again.
  void SetCount(Counter& counter, int count);
  void HoldContentStepUsage(DIYStepType step);
  void ResetContentUsage();
  void CommitContentUsage();

  Ref<RezeZedi::LumoTweenShowOrHide> _entity;
  Ref<DIYRequestContent> _content;
  Ref<DIYRequestFollowerAvatar> avatar;

  std::vector<Counter> counters;
  DIYStepType currStepType = DIYStepType::None;
  /// What had been used of it before she entered the step.
  int currStepStartCount = 0;

  /// All wishes are shown once, and nothing else meanwhile.
  enum class Introduction { Waits, Runs, Ended } introduction = Introduction::Waits;
  bool shouldHide = false;

  Inject<DIYRequestData> requestData;
  Inject<DIYRequestShowReminderSignal> showReminder;
  Inject<DIYRequestHideReminderSignal> hideReminder;
  Inject<DIYRequestUseContentStepSignal> useContentStep;
  Inject<DIYRequestUnUseContentStepSignal> unUseContentStep;
  Inject<DIYRequestResetContentStepUsageSignal> resetContentStepUsage;
  Inject<DIYRequestHoldContentStepUsageSignal> holdContentStepUsage;
  Inject<DIYRequestResetContentUsageSignal> resetContentUsage;
  Inject<DIYRequestCommitContentUsageSignal> commitContentUsage;

  BOOST_DESCRIBE_CLASS(DIYRequestReminder, (Quarvel::GameView), (), (), (_entity, _content, avatar))
};

}  // namespace Game::DIY::Request
