#pragma once

#include "engine/touch/gesture.h"
#include "game/data/game_record_state_model.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/workshop/cloth/diy_element_putter.h"
#include "game/workshop/cloth/diy_step_paint_owner.h"
#include "shell/lists/lumo_shelf_button.h"

namespace Game::DIY {

/// The player pulls things out of the list and puts them on the garment; one that she taps lies down there by itself.
/// Each kind of step makes its own.
class DIYStepElementOwner : public DIYStepPaintOwner {
 public:
  using DIYStepPaintOwner::DIYStepPaintOwner;

  void InitStep() override;
  void PushStep() override;
  void CleanStep() override;
  void CleanContent() override;
  void OnViewChanged() override { putter->LetGo(); }

 protected:
  void OnStepEntered() override;
  void OnStepWillExit() override;
  bool IsBeside(const glm::vec2& finger) const override {
    return DIYStepPaintOwner::IsBeside(finger) && !putter->HitItem(finger);
  }
  void OnDressRotateStarted() override { putter->SwitchItem(nullptr); }

  /// None when the list has it no longer.
  virtual const DIYStepBaesData* Find(const std::string& itemId) const = 0;
  struct NewElement {
    std::shared_ptr<DIYStepElement> element;
    /// In reference pixels for each of its own.
    float scale = 1;
  };
  virtual NewElement CreateElement(int id, const std::string& itemId) = 0;
  /// An act is finished: whether it has taken the thing away, and the seconds that it took.
  virtual void OnItemEdited(const DIYStepElement& element, bool removed, float seconds) = 0;

  /// Its place in the list, with a badge when it has to be earned.
  RezeZedi::LumoShelfItem ShelfItem(const DIYStepBaesData& data, const std::string& icon) const;
  DIYElementPutter& Putter() const { return *putter; }

 private:
  /// Until a new player has taken something the list lies still.
  void LetListScroll(bool value);
  void OnItemTapped(RezeZedi::LumoShelfButton& button);
  /// Where it is seen, to be moved on from there.
  void PutOn(const std::string& itemId);
  void OnItemPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, const glm::vec2& screen);
  void OnItemAdded(const DIYStepElement& element);
  void OnItemRemoved(const DIYStepElement& element);

  std::string itemTemplate = "diy/print";
  /// On its own object.
  Ref<DIYElementPutter> putter;

  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<GameRecordStateModel> gameRecordStateModel;

  BOOST_DESCRIBE_CLASS(DIYStepElementOwner, (DIYStepPaintOwner), (), (), (itemTemplate, putter))
};

}  // namespace Game::DIY
