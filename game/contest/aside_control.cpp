/*
 * A module waits for the show signal, makes the bubble from its prefab when it has none, and hands
 * it the type. The bubble looks up its text, place and portrait in a table and grows from nothing.
 * The hide signal goes straight to the bubble, which shrinks and then either sleeps for the next
 * time or is destroyed.
 */
#include "game/contest/aside_control.h"

#include "engine/tween/tweens.h"
#include "engine/ui/rect.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace Game {

LUMO_CLASS(AsideControl);
LUMO_CLASS(AsideMudule);

namespace {

struct Words {
  AsideType type;
  const char* text;
  glm::vec2 place;
  /// Lumo stands there herself, at the right of what she says.
  bool isSheThere = false;
};
constexpr Words table[]{{AsideType::Contest_VoteForOther, "txt_contest_voteplease", {60, 222}},
                        {AsideType::Contest_ResultAre, "txt_conteset_result", {-140, 304}},
                        {AsideType::Contest_Ready, "txt_sameDress", {-364, 300}, true}};

}  // namespace

void AsideControl::OnRegister() {
  GameView::OnRegister();
  hideSignal->AddListener(this, &AsideControl::Hide);
  m_Dialog->SetLocalScale(glm::vec3(0));
}

void AsideControl::SetType(AsideType type) {
  const auto* words = std::ranges::find(table, type, &Words::type);
  // An unknown type returns before the flag is set, so it can't block the next one. Once the flag
  // is set, further types are dropped until Hide clears it.
  if (words == std::end(table) || std::exchange(m_IsAsideShowing, true)) return;
  m_TxtDialog->SetKey(words->text);
  m_Dialog->Get<Engine::Rect>()->SetAnchoredPosition(words->place);
  face->SetActive(!words->isSheThere);
  sheet->SetLocalScale({words->isSheThere ? -1 : 1, 1, 1});
  GetObject().SetActive(true);
  // She may have been on her way out.
  Tweens::CancelAll(*m_Dialog);
  Tweens::Scale(*m_Dialog, 1, 0.35).Ease(Engine::Ease::OutBack);
}

void AsideControl::Hide(bool forGood) {
  // Kept in a member because the tween reads it only at its end, so a later call during the
  // shrinking still counts.
  m_IsDestory = forGood;
  if (!std::exchange(m_IsAsideShowing, false)) {
    if (forGood) GetWorld().Destroy(GetObject());
    return;
  }
  Tweens::CancelAll(*m_Dialog);
  Tweens::Scale(*m_Dialog, 0, 0.35).Ease(Engine::Ease::InBack).OnEnd([this] {
    if (m_IsDestory) GetWorld().Destroy(GetObject());
    else GetObject().SetActive(false);
  });
}

void AsideMudule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<AsideShowSignal>();
  Bind<AsideHideSignal>();
  RezeZedi::LumoRoot::GetInstance<AsideShowSignal>()->AddListener(this, &AsideMudule::OnShow);
}

void AsideMudule::OnShow(AsideType type) {
  // A bubble that only sleeps is used again. If loading fails, the next signal tries once more.
  if (!aside) aside = RezeZedi::LumoLoad::Instantiate<AsideControl>("Aside_Prefab");
  if (aside) aside->SetType(type);
}

}  // namespace Game
