#include "game/styling/salon/game_hair_salon_scence_manager.h"

#include <utility>

#include "engine/base/format.h"
#include "engine/draw/render_target.h"
#include "engine/draw/screen.h"
#include "engine/rays/ray_hits.h"
#include "engine/touch/input.h"
#include "engine/ui/canvas.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_data.h"
#include "game/styling/salon/hair_salon_all_item_view.h"
#include "shell/gestures/lumo_touch_priority_control.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(GameHairSalonScenceManager);

void GameHairSalonScenceManager::initCharacter() {
  StylingSceneBase::initCharacter();
  if (!CurRole()) return;
  CurRole()->GetObject().SetLocalPosition(rolePos);
  m_RoleControl->InitCharacter(*CurRole());
}

void GameHairSalonScenceManager::initUI() {
  StylingSceneBase::initUI();
  buttons.On("Skip", [this] { tools->SkipToHairStyle(); });
  GetObject().Get<RezeZedi::LumoTouchPriorityControl>()->EnableGesture(RezeZedi::LumoGestureType::TwoFingerDrag, this,
                                                                       &GameHairSalonScenceManager::OnTwoFingerDrag);
  // Finer than the screen, which smooths her edges for less than samples would. A mirror swaps left and right.
  const float scale = 1.5f * static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight;
  const glm::ivec2 size(m_MirImage->GetRect().Size() * scale);
  m_MirCam->target = std::make_shared<Engine::RenderTarget>(size.x, size.y);
  m_MirImage->texture = m_MirCam->target;
  m_MirImage->uv = {1, 0, -1, 1};
}

void GameHairSalonScenceManager::PlayStart() {
  StylingSceneBase::PlayStart();
  if (CurRole()) tools->Begin(*this);
}

void GameHairSalonScenceManager::OnUpdate() {
  if (!m_MirCam->target) return;
  // Half as often as the screen is enough for a mirror: it rests for a frame when it has been drawn, and then nothing
  // behind her has to be drawn anew.
  const auto drawn = m_MirCam->target->Version();
  m_MirCam->SetEnabled(drawn == std::exchange(mirrored, drawn));
}

void GameHairSalonScenceManager::OnSceneDrag(const Engine::DragGesture& drag) {
  if (!styling->IsShowed() || !CurRole()) return;
  // On her a brush paints; beside her the finger turns her.
  if (drag.phase == Engine::GesturePhase::Started)
    InRotateRole = !Engine::NearestHit(RezeZedi::MainCamera()->RayThrough(drag.startPosition));
  if (drag.phase == Engine::GesturePhase::Ended) return styling->PaintEnd();
  if (InRotateRole) return styling->RotateRole(drag.pull.x);
  for (auto& finger : Engine::Input::Touches()) styling->Paint(Engine::Input::WayOf(finger.id));
}

void GameHairSalonScenceManager::OnTwoFingerDrag(const Engine::DragGesture& drag) {
  if (styling->IsShowed() && CurRole()) styling->RotateRole(drag.pull.x);
}

void GameHairSalonScenceManager::cleanCharacter() {
  tools->Stop();
  // The finger may still be on her.
  styling->PaintEnd();
  m_RoleControl->ResetHair();
  StylingSceneBase::cleanCharacter();
}

void GameHairSalonScenceManager::EnterNextScene() {
  // Her styling was the last step.
  if (!ContestData::InReady) HairSalonStep();
  StylingSceneBase::EnterNextScene();
}

void GameHairSalonScenceManager::DDNASceneExit() {
  constexpr int steps = 6;
  const auto name = Engine::Format("HairSalon_Step{0:D3}", std::min(finishStepCount + 1, steps));
  DDNA::GameDDNASceneExitData::LunchDDNA(name, {finishStepCount, steps});
}

}  // namespace Game
