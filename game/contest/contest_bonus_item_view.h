#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/contest/contest_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// Whether one kind of styling was done since the last contest, and what it brings. If not, a button leads there.
class ContestBonusItemView : public Quarvel::GameView {
 public:
  void OnStart() override;

 private:
  GLDStatisticsFlagType m_StateType = GLDStatisticsFlagType::DressUp;
  Ref<Engine::Image> imgBg;
  Ref<Engine::Object> imgOK, btnEnter;
  Ref<Engine::Text> txtValue, txtTitle;

  Inject<ContestData> contestData;
  Inject<GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(ContestBonusItemView, (Quarvel::GameView), (), (),
                       (m_StateType, imgBg, imgOK, btnEnter, txtValue, txtTitle))
};

}  // namespace Game::GLD
