/*
 * Declares the button behind a stage card, which reads its texts and stage from the contest data
 * by its type.
 */
#pragma once

#include "engine/ui/text.h"
#include "game/contest/contest_data.h"
#include "game/guides/lm_guide_manager.h"
#include "game/social/gld_control.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

class GameRecordStateModel;

/// One of three stages to choose from, with what is to be won on it.
class ContestStageItemView : public RezeZedi::LumoUINormalButton {
 public:
  void OnStart() override;

 protected:
  void OnClick() override;

 private:
  // Described below, so a prefab can set it for each card; it is also the index into the table of
  // cards.
  ContestStageType type = ContestStageType::Free;
  // One of the two is seen: OnStart swaps them through their parents.
  Ref<Engine::Text> txtRewardGold, txtResult;
  Ref<RezeZedi::Localization::LumoLocalizeView> title;

  Inject<ContestData> contestData;
  Inject<GLD::GLDControl> gldControl;
  Inject<GameRecordStateModel> gameRecord;

  BOOST_DESCRIBE_CLASS(ContestStageItemView, (RezeZedi::LumoUINormalButton), (), (),
                       (type, txtRewardGold, txtResult, title))
};

}  // namespace Game
