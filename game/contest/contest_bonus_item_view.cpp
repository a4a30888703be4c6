#include "game/contest/contest_bonus_item_view.h"

#include "engine/base/format.h"
#include "shell/load/lumo_sprite.h"

namespace Game::GLD {

LUMO_CLASS(ContestBonusItemView);

void ContestBonusItemView::OnStart() {
  GameView::OnStart();
  const bool isDone = gldControl->StatisticsUnit().IsFlagCompleted(m_StateType);
  imgOK->SetActive(isDone);
  btnEnter->SetActive(!isDone && !contestData->InFirstGuide);
  RezeZedi::LumoSprite::SetSprite(*imgBg, isDone ? "cell-on" : "cell");
  txtValue->words = Engine::Format("+{0:N0}%", gldControl->LikeUnit().ContestStylingBonusFactor() * 100);
  txtValue->colour = isDone ? glm::vec4(0.165f, 0.522f, 0.525f, 1) : glm::vec4(0.541f, 0.416f, 0.502f, 1);
}

}  // namespace Game::GLD
