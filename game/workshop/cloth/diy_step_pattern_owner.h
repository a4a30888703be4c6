#pragma once

#include "game/workshop/cloth/diy_canvas_mesh_sprite_item.h"
#include "game/workshop/cloth/diy_step_element_owner.h"
#include "game/workshop/diy_video_record_signals.h"

namespace Game::DIY {

/// Pictures to lay on the garment.
class DIYStepPatternOwner : public DIYStepElementOwner {
 public:
  using DIYStepElementOwner::DIYStepElementOwner;

  void InitStep() override;
  void CleanStep() override;

 protected:
  /// What the list offers.
  virtual std::vector<DIYPatternData> PatternDatas() const = 0;
  /// What stands in the list before them.
  virtual std::vector<RezeZedi::LumoShelfItem> SourceItems() const { return {}; }
  void InitUIItems();
  /// What lies on the garment becomes part of its cloth, and can't be chosen any more.
  void CollapseCanvas();

  const DIYPatternData* Find(const std::string& itemId) const override;
  NewElement CreateElement(int id, const std::string& itemId) override;
  void OnItemEdited(const DIYStepElement& element, bool removed, float seconds) override;

 private:
  void OnItemShown(RezeZedi::LumoShelfButton& button);
  void OnItemManipulated(const DIYStepElement& element);
  /// What somebody has asked for; empty when nobody has.
  std::string OrderedSticker() const;

  std::vector<DIYPatternData> patterns;

  Inject<Request::DIYRequestData> requestData;
  Inject<Video::DIYVideoRecordPatternTickSignal> recordPatternTick;

  BOOST_DESCRIBE_CLASS(DIYStepPatternOwner, (DIYStepElementOwner), (), (), ())
};

/// Cloth to print the garment with.
class DIYStepPattern : public DIYStepPatternOwner {
 public:
  DIYStepPattern();

 protected:
  std::vector<DIYPatternData> PatternDatas() const override;

  BOOST_DESCRIBE_CLASS(DIYStepPattern, (DIYStepPatternOwner), (), (), ())
};

/// Patches to sew on.
class DIYStepSticker : public DIYStepPatternOwner {
 public:
  DIYStepSticker();

 protected:
  std::vector<DIYPatternData> PatternDatas() const override;

  BOOST_DESCRIBE_CLASS(DIYStepSticker, (DIYStepPatternOwner), (), (), ())
};

}  // namespace Game::DIY
