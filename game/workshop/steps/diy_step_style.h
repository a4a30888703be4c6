/*
 * Declares the step in which a garment is chosen; it builds on the cutter step and adds the list
 * of garments, their locks and the swap on a tap.
 */
#pragma once

#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/workshop/cut/diy_step_cutter_owner.h"

namespace RezeZedi {
class LumoShelfButton;
}

namespace Game::DIY {

/// The player chooses which garment she makes. One hangs there already.
class DIYStepStyle : public DIYStepCutterOwner {
 public:
  DIYStepStyle();

  void PullStep() override;
  void InitStep() override;
  void CleanStep() override;
  // The answer is the same whichever garment hangs there.
  bool HasWork() const override { return false; }

 private:
  void OnItemTapped(RezeZedi::LumoShelfButton& button);

  Inject<RezeZedi::LumoAssetControl> assetControl;
  Inject<RezeZedi::LumoDressStateModel> dressStateModel;

  BOOST_DESCRIBE_CLASS(DIYStepStyle, (DIYStepCutterOwner), (), (), ())
};

}  // namespace Game::DIY
