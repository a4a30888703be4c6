/*
 * Moves the shears on the screen towards a wanted place and angle, a share of the way in each
 * frame. The cutting calls set these directly, while after LieIn they are read from another
 * object's movement until that goes inactive or a cutting call takes over. EndCutting sends the
 * shears back to where OnStart found them.
 */
#include "game/workshop/cut/diy_cut_ui_scissor.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "shell/audio/lumo_audio.h"

namespace Game::DIY {

LUMO_CLASS(DIYCutUIScissor);

using RezeZedi::LumoAudio;

namespace {
/// 0 is up.
float AngleOf(const glm::vec2& way) { return glm::degrees(std::atan2(way.y, way.x)) - 90; }
}  // namespace

void DIYCutUIScissor::OnStart() {
  restingPlace = wantedPlace = GetObject().Position();
  restingAngle = wantedAngle = GetObject().Angles().z;
}

void DIYCutUIScissor::PrepareCutting(const glm::vec3& place) {
  // Only x and y are taken; the depth stays that of the resting place.
  wantedPlace = glm::vec3(glm::vec2(place), restingPlace.z);
  SetCutting(true);
}

void DIYCutUIScissor::CutPoint(const glm::vec3& place, float angle) {
  wantedPlace = glm::vec3(glm::vec2(place), restingPlace.z);
  wantedAngle = angle;
  SetCutting(true);
}

void DIYCutUIScissor::CutPoint(const Engine::Camera& eye, const glm::vec3& place, const glm::vec3& direction) {
  // The angle is that of the cut as seen: a second point slightly further along is projected too.
  // A way of (0, 1) gives 0 degrees, (1, 0) gives -90.
  const glm::vec2 at = eye.WorldToScreen(place), way = glm::vec2(eye.WorldToScreen(place + direction * 0.01f)) - at;
  CutPoint(Engine::Canvas::Of(GetObject())->ScreenToWorld(at), AngleOf(way));
}

void DIYCutUIScissor::EndCutting() {
  wantedPlace = restingPlace;
  wantedAngle = restingAngle;
  SetCutting(false);
}

void DIYCutUIScissor::LieIn(const Engine::Object& other, const glm::vec2& way) {
  hand = other;
  firstAngle = AngleOf(way);
}

void DIYCutUIScissor::FollowHand() {
  // Measured from the last wanted place, not from the shears, which lag behind it.
  const glm::vec2 place = hand->Position(), step = place - glm::vec2(wantedPlace);
  wantedPlace = glm::vec3(place, wantedPlace.z);
  if (blades) blades->SetBool("cut", step != glm::vec2(0));
  if (step == glm::vec2(0)) return;
  // No hand slides so quickly: it is back at the beginning.
  wantedAngle = glm::length(step) < 1 ? AngleOf(step) : firstAngle;
}

void DIYCutUIScissor::SetCutting(bool value) {
  // Even when the state doesn't change, the hand is let go, or OnUpdate would overwrite the place
  // just set.
  hand = nullptr;
  if (blades) blades->SetBool("cut", value);
  // CutPoint may come many times in one cut; sound and snippets start only at the first.
  if (std::exchange(isCutting, value) == value) return;
  if (snippets && value) snippets->Play();
  if (snippets && !value) snippets->Stop();
  if (value) LumoAudio::PlaySound(GameAudioData::DIY_Cut_Scissors, true);
  else LumoAudio::StopSound(GameAudioData::DIY_Cut_Scissors);
}

void DIYCutUIScissor::OnUpdate() {
  if (hand && hand->IsActive()) FollowHand();
  else if (hand) EndCutting();
  const auto seconds = GetWorld().clock.Delta();
  auto& shears = GetObject();
  // The share stops at 1, so a long frame lands on the place and not beyond it.
  shears.SetPosition(glm::mix(shears.Position(), wantedPlace, std::min(1.0f, seconds * moveDumpping)));
  // Takes the short way round: from 350 to 10 the difference of -340 becomes 20.
  const float turn = std::remainder(wantedAngle - shears.Angles().z, 360.0f);
  shears.SetAngles(glm::vec3(0, 0, shears.Angles().z + turn * std::min(1.0f, seconds * rotateDumpping)));
}

}  // namespace Game::DIY
