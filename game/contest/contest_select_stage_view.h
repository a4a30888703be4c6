#pragma once

#include "game/contest/contest_stage_item_view.h"
#include "game/contest/contest_step_view.h"

namespace Game {

/// Three stages to choose from, and Lumo on each as she would pose there.
class ContestSelectStageView : public ContestStepView {
 protected:
  void BeginStep() override;

 private:
  std::vector<Ref<ContestStageItemView>> cards;

  BOOST_DESCRIBE_CLASS(ContestSelectStageView, (ContestStepView), (), (), (cards))
};

}  // namespace Game
