/*
 * Films Lumo on a turntable with a camera of its own and shows the picture on the card, where a
 * drag turns her. Init prepares the buttons, the filming and the hints. The ready button and the
 * styling buttons both leave through CloseBtnClick, where _ClickOK decides whether the contest
 * begins. Clean then takes back what was changed on her, in the world and for the fingers.
 */
#include "game/contest/contest_bonus_panel.h"

#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_state_model.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/gestures/lumo_finger_gesture_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lm_character_animation.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace Game {

LUMO_CLASS(ContestBonusPanel);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using RezeZedi::LumoMainController;

namespace {
/// Far to the side of the stage.
constexpr glm::vec3 platform(-20, 0, 0);
/// A wide screen's interface reaches as far.
constexpr unsigned worldAndPeople = 1u << 0 | 1u << 8;
}  // namespace

void ContestBonusPanel::AddListeners() {
  DIYPopupBase::AddListeners();
  dragGestureSignal->AddListener(this, &ContestBonusPanel::OnDrag);
}

void ContestBonusPanel::Init() {
  DIYPopupBase::Init();
  // She can be turned though a pop-up is open.
  LumoMainController::FingerControl()->ForceEnable = true;
  buttons.On("btnBounsReady", [this] {
    // Has to be set before closing, since CloseBtnClick reads it to tell ready from close.
    _ClickOK = true;
    CloseBtnClick();
  });
  buttons.On("btnBonusDU", [this] { Restyle(LumoSceneID::DressupDesigner); });
  buttons.On("btnBonusMU", [this] { Restyle(LumoSceneID::Makeup); });
  buttons.On("btnBonusHair", [this] { Restyle(LumoSceneID::Hairsalon); });
  if (auto* lumo = roleControl->CurRole.Get()) Film(*lumo);
  // The button pulses only if all styling was touched. Otherwise Lumo speaks, except in the first
  // guide, where a hand points at the button in either case.
  if (gldControl->StatisticsUnit().IsFlagTouched(GLD::GLDStatisticsFlagType::AllStyling)) btnOK->PlayTweenScale();
  else if (!contestData->InFirstGuide) StartRoutine(ShowAside());
  if (contestData->InFirstGuide) StartRoutine(PointAtReady());
}

void ContestBonusPanel::Film(RezeZedi::LumoRoleEntity& lumo) {
  auto& object = GetWorld().Create("Raw_Camera");
  object.SetPosition(platform + glm::vec3(0, 1.1f, 5.2f));
  object.SetLocalAngles({3, 180, 0});
  m_RawCamera = object.Add<Engine::Camera>();
  m_RawCamera->fieldOfView = 22.5f;
  // She stands 5.2 away, so 8 takes in her and the turntable and cuts off what lies farther
  // behind.
  m_RawCamera->far = 8;
  m_RawCamera->background = glm::vec4(0);
  m_RawCamera->depth = -1;
  m_RawCamera->cullingMask = worldAndPeople;
  // Screen pixels for one unit of the canvas, so that the picture is as sharp as the screen. If
  // this is 2, an image of 300 by 400 gets a target of 600 by 800.
  const float scale = static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight;
  const glm::ivec2 size(m_RawIamge->GetRect().Size() * scale);
  m_RawCamera->target = std::make_shared<Engine::RenderTarget>(size.x, size.y, Engine::PixelFormat::Rgba32, 4);
  m_RawIamge->texture = m_RawCamera->target;

  turntable = RezeZedi::LumoLoad::Instantiate("contest/turntable");
  turntable->SetPosition(platform);
  lumo.GetObject().SetActive(true);
  lumo.GetObject().SetPosition(platform);
  lumo.Animation().SwitchAnimation();
  if (auto* shadow = lumo.Shadow()) {
    // Kept before it is changed, for Clean to put back.
    shadowSize = shadow->ShadowSize();
    shadow->SetShadowSize({0.42f, 1.2f, 1});
  }
}

Routine ContestBonusPanel::PointAtReady() {
  // The card comes in first.
  co_yield Engine::Seconds(0.6);
  guideManager = LMGuideManager::Create(btnOK->GetObject().Parent());
  guideManager->ShowHandClick(*readyTip);
}

Routine ContestBonusPanel::ShowAside() {
  // Lets OnHideAside work once. It starts as true, so a card on which she never spoke sends no
  // hide signal.
  isHidedAside = false;
  asideShowSignal->Dispatch(AsideType::Contest_Ready);
  co_yield Engine::Seconds(1.5);
  // She can be read by now, and a tap is enough.
  tapGestureSignal->AddListener(this, &ContestBonusPanel::OnTap);
  // Without a tap she leaves 4 seconds after she came, 1.5 and 2.5 together.
  co_yield Engine::Seconds(2.5);
  OnHideAside();
}

void ContestBonusPanel::OnHideAside() {
  // A tap, the end of the routine and closing all lead here, and only the first of them sends the
  // signal. False lets the bubble sleep instead of destroying it.
  if (!std::exchange(isHidedAside, true)) asideHideSignal->Dispatch(false);
}

// The start of a drag decides for its whole length: begun on the picture, it goes on turning her
// beyond the edge; begun elsewhere, it does nothing.
void ContestBonusPanel::OnDrag(const Engine::DragGesture& drag) {
  auto* lumo = roleControl->CurRole.Get();
  if (drag.phase == Engine::GesturePhase::Started) {
    auto& rect = m_RawIamge->GetRect();
    const auto* canvas = Engine::Canvas::Of(m_RawIamge->GetObject());
    isCanDrag = rect.Contains(m_RawIamge->GetObject().ToLocal(canvas->ScreenToWorld(drag.startPosition)));
  }
  if (!lumo || !isCanDrag) return;
  // Both turn by the same angle, so she doesn't slide round on the turntable.
  for (auto* turned : {&lumo->GetObject(), turntable.Get()})
    turned->SetLocalAngles(turned->LocalAngles() + glm::vec3(0, -drag.pull.x, 0));
}

void ContestBonusPanel::Restyle(LumoSceneID room) {
  // _ClickOK is still false here, so closing doesn't pass OnReady on and no contest begins.
  CloseBtnClick();
  ContestData::InReady = true;
  globalData->BackToSceneID = LumoSceneID::Contest;
  DDNA::GameDDNASceneDataBase::EnterInfo("ContestBonusPopup", false);
  DDNA::GameDDNASceneExitData::LunchDDNA("Contest_BonusPopup", {0, 7});
  LumoMainController::EnterScene(room);
}

void ContestBonusPanel::CloseBtnClick() {
  GameDDNAFlowStepData::LunchDDNA(_ClickOK ? GameDDNAStepType::Selfie_ready_tap : GameDDNAStepType::Selfie_ready_close,
                                  _ClickOK ? "ok button" : "close button");
  btnOK->StopTweenScale();
  if (guideManager) guideManager->HideHandClick();
  OnHideAside();
  // Twice would begin two contests.
  if (_ClickOK && OnReady) onClose = std::exchange(OnReady, nullptr);
  DIYPopupBase::CloseBtnClick();
}

void ContestBonusPanel::Clean() {
  // It may have gone first, with the whole game.
  if (auto* fingers = LumoMainController::FingerControl()) fingers->ForceEnable = false;
  // The camera and the turntable were made without a parent, so they don't go away with the
  // pop-up.
  if (m_RawCamera) GetWorld().Destroy(m_RawCamera->GetObject());
  if (turntable) GetWorld().Destroy(*turntable);
  if (auto* lumo = roleControl->CurRole.Get()) {
    // Film moved her to the platform and drags turned her, so she gets a default transform before
    // others use her.
    RezeZedi::LumoTransformInfo().ApplyToTransform(lumo->GetObject());
    if (auto* shadow = lumo->Shadow()) shadow->SetShadowSize(shadowSize);
  }
  DIYPopupBase::Clean();
}

}  // namespace Game
