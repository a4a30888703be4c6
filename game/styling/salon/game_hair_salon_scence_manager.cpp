#include "game/styling/salon/game_hair_salon_scence_manager.h"

#include "engine/base/format.h"
#include "engine/draw/screen.h"
#include "engine/rays/ray_test.h"
#include "engine/ui/canvas.h"
#include "game/analytics/game_ddna.h"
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
  // As sharp as the screen. A mirror swaps left and right.
  const float scale = static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight;
  const glm::ivec2 size(m_MirImage->GetRect().Size() * scale);
  m_MirCam->target = std::make_shared<Engine::RenderTarget>(size.x, size.y, Engine::PixelFormat::Rgba32, 4);
  m_MirImage->texture = m_MirCam->target;
  m_MirImage->uv = {1, 0, -1, 1};
}

void GameHairSalonScenceManager::PlayStart() {
  StylingSceneBase::PlayStart();
  if (CurRole()) tools->Begin(*this);
}

void GameHairSalonScenceManager::OnSceneDrag(const Engine::DragGesture& drag) {
  if (!styling->IsShowed() || !CurRole()) return;
  // On her hair the brush paints; beside her the finger turns her.
  if (drag.phase == Engine::GesturePhase::Started)
    InRotateRole = !Engine::NearestHit(RezeZedi::MainCamera()->RayThrough(drag.startPosition)) || !styling->Paint(drag.startPosition);
  auto& lumo = CurRole()->GetObject();
  if (InRotateRole) lumo.SetLocalAngles(lumo.LocalAngles() - glm::vec3(0, drag.deltaMove.x * 0.5f, 0));
  else styling->Paint(drag.position);
  if (drag.phase == Engine::GesturePhase::Ended) styling->PaintEnd();
}

void GameHairSalonScenceManager::cleanCharacter() {
  m_RoleControl->ResetHair();
  StylingSceneBase::cleanCharacter();
}

void GameHairSalonScenceManager::DDNASceneExit() {
  constexpr int steps = 6;
  const auto name = Engine::Format("HairSalon_Step{0:D3}", std::min(finishStepCount + 1, steps));
  DDNA::GameDDNASceneExitData::LunchDDNA(name, {finishStepCount, steps});
}

}  // namespace Game
