/*
 * Edits the heroine's name, starting from the current one, while each frame updates the hints for
 * an empty or full field. Saving passes a changed name to the role data and the leaderboard.
 */
#include "game/profile/shaping_name_popup.h"

#include "engine/tween/tweens.h"
#include "engine/ui/text.h"
#include "framework/util/parse.h"
#include "game/social/gld_leaderboard_unit.h"

LUMO_CLASS(ShapingNamePopup);

void ShapingNamePopup::Init() {
  // Kept before OnUpdate first overwrites the colour, so that it can be put back when the name
  // gets shorter.
  restColour = m_Limit->colour;
  m_InputField->SetWords(roles->curRoleInfos().name);
  m_InputField->Rewrite();
  buttons.On(Game::LumoUIButtonID::Popup_Save, [this] { Save(); });
}

void ShapingNamePopup::OnUpdate() {
  conformButton_gray->SetActive(Name().empty());
  m_Limit->colour = m_InputField->IsFull() ? fullColour : restColour;
  if (std::exchange(isTyping, m_InputField->IsFocused()) == isTyping) return;
  // Out of the way of the phone's keyboard.
  Tweens::MoveLocal(GetObject(), Axis::Y, isTyping ? 70 : 0, 0.2).Ease(Engine::Ease::OutQuad);
}

std::string ShapingNamePopup::Name() const { return std::string(Quarvel::Trimmed(m_InputField->Words())); }

void ShapingNamePopup::Save() {
  const auto name = Name();
  if (name.empty()) return;
  // An unchanged name is written nowhere, but the popup still closes.
  if (name != roles->curRoleInfos().name) {
    roles->SetName(name);
    gldControl->LeaderboardUnit().SetMainRoleNickName(name);
  }
  CloseBtnClick();
}
