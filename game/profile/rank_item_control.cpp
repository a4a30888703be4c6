/*
 * Fills one row of the ranking and, where the row has a name field, lets the player edit her name
 * in it. That field tells her row from the others: without it the listeners and the name handling
 * are skipped. SetData brings the row's content, UpdateIndex its place, and the latter may be
 * called again as places change. A submitted name goes to the role model and the leaderboard.
 */
#include "game/profile/rank_item_control.h"

#include "engine/base/format.h"
#include "engine/text/marked_text.h"
#include "engine/ui/text.h"
#include "framework/util/parse.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_state_model.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"

LUMO_CLASS(RankItemControl);

using RezeZedi::LumoSprite;

void RankItemControl::AddListeners() {
  GameView::AddListeners();
  if (!nameField) return;
  nameField->changed.AddListener(this, &RankItemControl::OnNameValueChanged);
  nameField->ended.AddListener(this, &RankItemControl::OnSubmitName);
}

void RankItemControl::OnEnable() {
  // She may have another name since.
  if (nameField) SetMainName();
}

void RankItemControl::OnUpdate() {
  if (!nameField) return;
  nameHint->SetAlpha(IsTyping() ? 0.4f : 1);
  m_NamePenIcon->Get<RezeZedi::LumoUINormalButton>()->handleClick = !IsTyping();
}

void RankItemControl::SetData(const Game::GLD::GLDLeaderboardRoleRankData& row) {
  // Kept ahead of the early return because UpdateIndex needs it in her row as well. SetData must
  // therefore come first, or the trend is measured against 0.
  lastRanking = row.LastRanking;
  funsNum->words = Engine::Format("{0:N0}", row.Likes);
  const auto* role = gldControl->LeaderboardUnit().GetRoleConfigData(row.RoleId);
  if (nameField || !role) return;
  roleName->words = role->NickName;
  LumoSprite::SetSprite(*roleIcon, "avatar/" + role->IconAssetPath);
  // Always the same for one person, in her orders, too.
  constexpr const char* backs[]{"avatar/back", "avatar/back@petrol", "avatar/back@plum", "avatar/back@marigold"};
  // The id's last character picks the back: a '7' has the code 55, and 55 % 4 = 3 is marigold. The
  // id must not be empty.
  LumoSprite::SetSprite(*roleBack, backs[row.RoleId.back() % std::size(backs)]);
}

void RankItemControl::UpdateIndex(int rank) {
  const bool hasMedal = rank < 4;
  RankNumIcon->GetObject().SetActive(hasMedal);
  rankNumtext->GetObject().SetActive(!hasMedal);
  if (hasMedal) LumoSprite::SetSprite(*RankNumIcon, fmt::format("rank_{}", rank));
  rankNumtext->words = std::to_string(rank);
  if (trend) LumoSprite::SetSprite(*trend, TrendPicture(lastRanking, rank));
}

const char* RankItemControl::TrendPicture(int lastRank, int rank) {
  // A smaller number is a better place: from 5 to 3 is up.
  return rank < lastRank ? "RankIcon/up" : rank > lastRank ? "RankIcon/down" : "RankIcon/same";
}

void RankItemControl::SetMainName() {
  const std::string name = roles->IsNameSet() ? roles->curRoleInfos().name : "";
  // What she stays when she types nothing.
  nameHint->words =
      name.empty() ? RezeZedi::Localization::LumoLocalization::Get("txt_ranking_you") : Engine::WithoutTags(name);
  nameField->SetWords(name);
  // Puts the pen in place for the new text, or beside the hint if the field is empty.
  OnNameValueChanged(nameField->Words());
}

void RankItemControl::OnNameValueChanged(const std::string& words) {
  constexpr float gap = 30;
  const auto& shown = words.empty() ? *nameHint : *roleName;
  // The pen follows the text but stops at the edge of its box: in a box of 200, a text of 120 puts
  // it at 150, one of 260 at 230.
  m_NamePenIcon->SetAnchoredPosition({std::min(shown.PreferredSize().x, shown.GetRect().Width()) + gap, 0});
}

void RankItemControl::OnSubmitName(const std::string& words) {
  const std::string name(Quarvel::Trimmed(words));
  if (!name.empty()) {
    roles->SetName(name);
    gldControl->LeaderboardUnit().SetMainRoleNickName(name);
  }
  // Blank input has saved nothing, so this puts the former name back; otherwise it shows the
  // trimmed one.
  SetMainName();
}
