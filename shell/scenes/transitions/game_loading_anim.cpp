#include "shell/scenes/transitions/game_loading_anim.h"

#include "engine/tween/tweens.h"
#include "shell/audio/lumo_audio.h"

LUMO_CLASS(GameLoadingAnim);

using Engine::Ease;
using Engine::RealSeconds;
using Game::LumoAudioID;
using RezeZedi::LumoAudio;

namespace {
constexpr float aboveScreen = 800;
}  // namespace

void GameLoadingAnim::OnCreate() {
  auto place = m_Logo->LocalPosition();
  place.y = aboveScreen;
  m_Logo->SetLocalPosition(place);
  m_Loading->SetActive(false);
}

Routine GameLoadingAnim::TransitionInAsync() {
  co_yield Engine::EndOfFrame();
  LumoAudio::PlaySound(LumoAudioID::Button_Click_07);
  m_Loading->SetActive(true);
  co_yield RealSeconds(0.3);
  LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  Tweens::MoveLocal(*m_Logo, Axis::Y, m_LogoTargetY, 0.8).Ease(Ease::OutBack).Unscaled();
  co_yield RealSeconds(0.8);
}

Routine GameLoadingAnim::TransitionOutAsync() {
  m_Loading->SetActive(false);
  LumoAudio::PlaySound(LumoAudioID::Button_Click_07);
  co_yield Engine::EndOfFrame();
  Tweens::MoveLocal(*m_Logo, Axis::Y, aboveScreen, 0.5).Ease(Ease::InBack).Unscaled();
  co_yield RealSeconds(0.95);
}
