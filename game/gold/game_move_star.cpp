/*
 * Runs one star from its drop to its landing. init places it and starts WaitToBeTaken, which calls
 * MoveToEnd after five seconds unless a finger or the collect signal does so earlier. FlyHome then
 * carries it to its end, and Arrive removes it and hands over its value. Being disabled on the way
 * leads straight to Arrive.
 */
#include "game/gold/game_move_star.h"

#include <array>

#include "engine/animate/clip_player.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"

LUMO_CLASS(GameMoveStar);

using Game::LumoAudioID;
using RezeZedi::LumoAudio;

void GameMoveStar::AddListeners() {
  GameView::AddListeners();
  collectSingal->AddListener(this, &GameMoveStar::MoveToEnd);
}

void GameMoveStar::init(const glm::vec3& start, Engine::Object& end, int value, int slot) {
  m_EndTransform = end;
  m_StatusValue = value;
  KeyIndex = slot;
  auto& body = *GetObject().Parent();
  // A star bound for 100 slides in from 130, one for -200 from -130, and one within 30 of the
  // middle from 65.
  const float from = start.x > 30 ? 130.0f : start.x < -30 ? -130.0f : 65.0f;
  body.SetLocalPosition({from, start.y, start.z});
  Tweens::MoveLocal(body, Axis::X, start.x, 1);
  m_DownRoutine = StartRoutine(WaitToBeTaken());
}

Routine GameMoveStar::WaitToBeTaken() {
  Get<Engine::ClipPlayer>()->Play();
  co_yield Engine::Seconds(0.27);
  LumoAudio::PlaySound(LumoAudioID::Coins_Drop);
  // Together with the 0.27 this makes the one second that the slide in init takes, so the
  // particles play once it rests.
  co_yield Engine::Seconds(0.73);
  m_DownParticle->Play();
  co_yield Engine::Seconds(4);
  MoveToEnd();
}

void GameMoveStar::MoveToEnd() {
  // Finger, timer and signal may all ask; only the first one counts.
  if (std::exchange(isOnItsWay, true)) return;
  m_DownRoutine.Stop();
  if (StartMoveEvent) StartMoveEvent(*this);
  StartRoutine(FlyHome());
}

Routine GameMoveStar::FlyHome() {
  constexpr double seconds = 0.6;
  auto& body = *GetObject().Parent();
  m_DownParticle->Play();
  // A star taken in its first second is still sliding in, which would pull against the flight.
  Tweens::CancelAll(body);
  Get<Engine::ClipPlayer>()->Stop();
  // With nothing left to fly to, it shrinks where it is and still brings its value.
  if (m_EndTransform) {
    const auto from = body.Position(), to = m_EndTransform->Position();
    const glm::vec3 middle((from.x + to.x) * 0.5f - 0.3f, 0, from.z);
    Tweens::MoveAlong(body, std::array{from, middle, middle, to}, seconds);
  }
  Tweens::Scale(body, 0.52f, seconds);
  co_yield Engine::Seconds(seconds);
  LumoAudio::PlaySound(LumoAudioID::Coins_Drop);
  Arrive();
}

void GameMoveStar::Arrive() {
  GetWorld().Destroy(*GetObject().Parent());
  if (EndMoveEvent) EndMoveEvent(m_StatusValue);
}

void GameMoveStar::OnDisable() {
  // Nobody sees it any more, and what it brings is waited for.
  if (!IsGone()) Arrive();
}

bool GameMoveStar::IsUnder(const glm::vec2& screenPoint) const {
  auto* canvas = Engine::Canvas::Of(GetObject());
  auto* rect = Engine::Rect::Of(GetObject());
  return canvas && rect && rect->Contains(glm::vec2(GetObject().ToLocal(canvas->ScreenToWorld(screenPoint))));
}
