/*
 * Fills the player's card with name, country, rank and likes whenever it is enabled, and opens
 * other popups from its buttons. The card slides from Origin to its resting place on opening, and
 * back on closing, along with what the base class does.
 */
#include "game/profile/profile_popup.h"

#include "engine/text/marked_text.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_sprite.h"

LUMO_CLASS(ProfilePopup);

void ProfilePopup::Init() {
  const std::pair<const char*, const char*> popups[] = {
      {"EnterRoleSelect", "RoleSelectPopup"},
      {"changename", "ShapingNamePopup"},
      {"changecountry", "SelectCountryPopup"},
  };
  for (auto& [button, popup] : popups)
    buttons.On(button, [name = popup] { RezeZedi::LumoMainController::ShowPopup(name); });
}

void ProfilePopup::ShowPopup() {
  LumoGenericPopupBase::ShowPopup();
  auto& card = *m_ScaleParent;
  // Read before the card is moved, as this is where the slide has to end.
  const auto rest = card.LocalPosition();
  card.SetLocalPosition(Origin());
  Tweens::MoveLocal(card, rest, mNormalAniTime).Ease(Engine::Ease::InOutSine).Unscaled(m_IgnoreTimeScale);
}

void ProfilePopup::CloseBtnClick() {
  // Another tap while closing must not start the slide afresh.
  if (IsClosing()) return;
  LumoGenericPopupBase::CloseBtnClick();
  Tweens::MoveLocal(*m_ScaleParent, Origin(), mNormalAniTime).Ease(Engine::Ease::InOutSine).Unscaled(m_IgnoreTimeScale);
}

glm::vec3 ProfilePopup::Origin() const {
  const auto& screen = *Engine::Rect::Of(Engine::Canvas::Of(GetObject())->GetObject());
  // On a canvas from (-960, -540) to (960, 540), an m_Origin of (100, -80) gives (-860, 460), so a
  // negative y leads down from the top.
  return {screen.Low().x + m_Origin.x, screen.High().y + m_Origin.y, 0};
}

void ProfilePopup::OnEnable() {
  DIYPopupBase::OnEnable();
  m_NameText->words = Engine::WithoutTags(roles->curRoleInfos().name);
  country->Show(roles->RoleData(Game::CountryItem::key));

  const auto& row = m_GLDControl->LeaderboardUnit().mainRoleRankData();
  // Place 2 shows rank_2 without a number; place 7 shows the badge with a 7.
  const bool hasMedal = row.Ranking >= 1 && row.Ranking <= 3;
  RezeZedi::LumoSprite::SetSprite(*medal, hasMedal ? "rank_" + std::to_string(row.Ranking) : "badge");
  m_RankingText->words = hasMedal ? "" : std::to_string(row.Ranking);
  m_LikeNumText->words = std::to_string(row.Likes);
}
