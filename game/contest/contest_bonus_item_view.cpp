#include "game/contest/contest_bonus_item_view.h"

#include <cmath>

#include "game/social/gld_like_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"

namespace Game::GLD {

LUMO_CLASS(ContestBonusItemView);

void ContestBonusItemView::OnStart() {
  GameView::OnStart();
  const bool isDone = gldControl->StatisticsUnit().IsFlagCompleted(m_StateType);
  imgOK->SetActive(isDone);
  btnEnter->SetActive(!isDone && !contestData->InFirstGuide);
  RezeZedi::LumoSprite::SetSprite(*imgBg, isDone ? "cell-on" : "cell");
  const auto percent = std::lround(gldControl->LikeUnit().ContestStylingBonusFactor() * 100);
  txtValue->words = "+" + RezeZedi::Localization::LumoLocalization::Format("txt_percent", percent);
  txtValue->colour = isDone ? glm::vec4(0.165f, 0.522f, 0.525f, 1) : glm::vec4(0.541f, 0.416f, 0.502f, 1);
}

}  // namespace Game::GLD
