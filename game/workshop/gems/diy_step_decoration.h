#pragma once

#include "game/feed/diy_video_record_signals.h"
#include "game/workshop/cloth/diy_element_putter.h"
#include "game/workshop/cloth/diy_step_paint_owner.h"

namespace Game::DIY {

/// The player pulls gems and bows out of the list and sews them onto the garment.
class DIYStepDecoration : public DIYStepPaintOwner {
 public:
  DIYStepDecoration();

  void InitStep() override;
  void PushStep() override;
  void CleanStep() override;
  void CleanContent() override;

 protected:
  void OnStepEntered() override;
  void OnStepWillExit() override;
  void OnDressRotateStarted() override { putter->SwitchItem(nullptr); }

 private:
  void MakeSolid();
  void OnItemPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, const glm::vec2& screen);
  void OnItemAdded(const DIYStepElement& element);
  void OnItemRemoved(const DIYStepElement& element);
  void OnItemEdited(const DIYStepElement& element, bool removed, float seconds);

  std::string itemTemplate = "diy/print";
  /// On its own object.
  Ref<DIYElementPutter> putter;
  std::vector<Ref<Engine::MeshCollider>> solids;

  Inject<Video::DIYVideoRecordDecorationTickSignal> recordDecorationTick;

  BOOST_DESCRIBE_CLASS(DIYStepDecoration, (DIYStepPaintOwner), (), (), (itemTemplate, putter))
};

}  // namespace Game::DIY
