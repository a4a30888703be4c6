#pragma once

#include "game/feed/diy_video_record_signals.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/workshop/cloth/diy_canvas_mesh_sprite_item.h"
#include "game/workshop/cloth/diy_element_putter.h"
#include "game/workshop/cloth/diy_step_paint_owner.h"

namespace Game::DIY {

/// The player pulls pictures out of the list and lays them on the garment.
class DIYStepPatternOwner : public DIYStepPaintOwner {
 public:
  using DIYStepPaintOwner::DIYStepPaintOwner;

  void InitStep() override;
  void PushStep() override;
  void CleanStep() override;
  void CleanContent() override;

 protected:
  void OnStepEntered() override;
  void OnStepWillExit() override;
  void OnDressRotateStarted() override { putter->SwitchItem(nullptr); }

  /// What the list offers.
  virtual std::vector<DIYPatternData> PatternDatas() const = 0;
  void InitUIItems();
  /// What lies on the garment becomes part of its cloth, and can't be chosen any more.
  void CollapseCanvas();

 private:
  const DIYPatternData* Find(const std::string& id) const;
  std::shared_ptr<Engine::Sprite> LoadPatternSprite(const DIYPatternData& pattern) const;
  void OnItemShown(RezeZedi::LumoShelfButton& button);
  void OnItemPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, const glm::vec2& screen);
  void OnItemAdded(const DIYStepElement& element);
  void OnItemRemoved(const DIYStepElement& element);
  void OnItemEdited(const DIYStepElement& element, bool removed, float seconds);
  void OnItemManipulated(const DIYStepElement& element);

  std::string itemTemplate = "diy/print";
  /// On its own object.
  Ref<DIYElementPutter> putter;
  std::vector<DIYPatternData> patterns;

  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<Video::DIYVideoRecordPatternTickSignal> recordPatternTick;

  BOOST_DESCRIBE_CLASS(DIYStepPatternOwner, (DIYStepPaintOwner), (), (), (itemTemplate, putter))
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
