/*
 * Declares the step that sews decorations onto the garment: it supplies the base class with the
 * list, the lookup and the making of elements, and reports each edit it is told of through
 * recordDecorationTick.
 */
#pragma once

#include "game/workshop/cloth/diy_step_element_owner.h"
#include "game/workshop/diy_video_record_signals.h"

namespace Game::DIY {

/// Gems and bows to sew onto the garment.
class DIYStepDecoration : public DIYStepElementOwner {
 public:
  DIYStepDecoration();

  void InitStep() override;

 protected:
  const DIYDecorationData* Find(const std::string& itemId) const override;
  NewElement CreateElement(int id, const std::string& itemId) override;
  void OnItemEdited(const DIYStepElement& element, bool removed, float seconds) override;

 private:
  Inject<Video::DIYVideoRecordDecorationTickSignal> recordDecorationTick;

  BOOST_DESCRIBE_CLASS(DIYStepDecoration, (DIYStepElementOwner), (), (), ())
};

}  // namespace Game::DIY
