/*
 * Runs the popup in which the player picks an age on the wheel or skips. The wheel's Changed
 * signal drives SetCurAge, which lets the OK button appear only once a number is chosen. Both
 * answers pass through Save, which hands the birth year to the audience service and the age to the
 * game services, and then the popup closes.
 */
#include "game/awards/game_age_gate_manager_view.h"

#include "engine/base/dates.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "framework/publishing/device/audience.h"
#include "game/analytics/game_ddna.h"
#include "game/awards/lumo_gc_gpgs_service.h"

namespace Game {

LUMO_CLASS(GameAgeGateManagerView);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using Engine::Ease;
using Engine::Tweens;

void GameAgeGateManagerView::Init() {
  buttons.On("AgeGateOK", [this] {
    SaveAge();
    CloseBtnClick();
  });
  buttons.On("age_skip", [this] {
    SaveSkipAge();
    CloseBtnClick();
  });
  buttons.On("AgeGateUp", [this] { wheel->Turn(-1); });
  buttons.On("AgeGateDown", [this] { wheel->Turn(1); });
  wheel->Changed.AddListener(this, &GameAgeGateManagerView::SetCurAge);
  // Called once by hand, since the wheel raises Changed only on a change.
  SetCurAge();
}

void GameAgeGateManagerView::ShowPopup() {
  PlayShowSound();
  auto& root = *m_ScaleParent;
  Tweens::RotateLocal(root, glm::vec3(0), 0.6).From(glm::vec3(30, 35, 10)).Ease(Ease::OutBack);
  // OnShowFinished hangs on the scaling alone; the other two tweens do not trigger it.
  Tweens::Scale(root, 1, 0.6).From(glm::vec3(0.6f)).Ease(Ease::OutBack).Unscaled().OnEnd([this] { OnShowFinished(); });
  content->SetLocalScale({1, 0, 1});
  Tweens::Scale(*content, 1, 0.2).Delay(0.3).Ease(Ease::OutBack).Unscaled();
}

void GameAgeGateManagerView::SetCurAge() {
  const bool isChosen = wheel->TargetAge() >= 0;
  disableOkButton->SetActive(!isChosen);
  // Changed also comes when one number follows another; returning here keeps the button's tween
  // from being started again each time.
  if (isChosen == m_UIOkButton->GetObject().IsActive()) return;
  m_UIOkButton->GetObject().SetActive(isChosen);
  if (isChosen) m_UIOkButton->PlayTweenScale();
  else m_UIOkButton->StopTweenScale();
}

void GameAgeGateManagerView::Save(int age) {
  // The birth year is the current year less the age, whether or not this year's birthday has
  // passed.
  audience->SetBirthYear(Engine::DateTime::Now().Year() - age);
  gameServices->SetAgeGateAge(age);
}

void GameAgeGateManagerView::SaveAge() {
  Save(wheel->TargetAge());
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Age_gate_completed, "ok button");
}

void GameAgeGateManagerView::SaveSkipAge() {
  // As careful as with a child.
  Save(11);
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Age_gate_skip, "skip button");
}

bool GameAgeGateManagerView::OnBackButtonPress() {
  // She has answered, and it is on its way out.
  if (gameServices->AgeGateAgeSelected()) return LumoGenericPopupBase::OnBackButtonPress();
  // "--" gives -1 and so quits as well, without saving. From 13 on, going back counts as pressing
  // OK.
  if (wheel->TargetAge() <= 12) {
    GetWorld().Quit();
    return true;
  }
  SaveAge();
  return LumoGenericPopupBase::OnBackButtonPress();
}

}  // namespace Game
