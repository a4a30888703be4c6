/*
 * Fills one card when it starts, from the statistics flag of its kind of styling; a change after
 * that doesn't reach it.
 */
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
  // During the first guide the button stays away even if the styling is missing.
  btnEnter->SetActive(!isDone && !contestData->InFirstGuide);
  RezeZedi::LumoSprite::SetSprite(*imgBg, isDone ? "cell-on" : "cell");
  // Rounded, not cut off: a factor of 0.15 gives 15 even if the product falls just below.
  const auto percent = std::lround(gldControl->LikeUnit().ContestStylingBonusFactor() * 100);
  txtValue->words = "+" + RezeZedi::Localization::LumoLocalization::Format("txt_percent", percent);
  for (auto* text : {txtValue.Get(), txtTitle.Get()})
    text->colour = (isDone ? glm::vec4(34, 129, 21, 255) : glm::vec4(118, 48, 0, 255)) / 255.0f;
}

}  // namespace Game::GLD
