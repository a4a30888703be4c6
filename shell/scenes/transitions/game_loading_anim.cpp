/*
 * Covers the screen with patches and drops the logo in, then takes both away again. OnCreate has
 * to come first: it hides everything and settles how the patches fold, which PlayPatches then
 * follows both ways. Tweens and waits run on real time, and the waits alone keep the steps in
 * order, since no tween is waited for.
 */
#include "shell/scenes/transitions/game_loading_anim.h"

#include <algorithm>

#include "engine/base/random.h"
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
  isOnlyX = Engine::Random::Shared().Int(0, 2) == 0;
  for (auto& patch : m_Images) patch->SetLocalScale({0, isOnlyX ? 1 : 0, 1});
}

Routine GameLoadingAnim::PlayPatches(bool unfold) {
  auto groups = m_CurPlayIndexs;
  // Turns round a copy; the member keeps its order for the next change.
  if (!unfold) std::ranges::reverse(groups);
  const glm::vec3 folded(0, isOnlyX ? 1 : 0, 1);
  for (auto& group : groups) {
    for (const int number : group)
      Tweens::Scale(*m_Images.at(static_cast<size_t>(number - 1)), unfold ? glm::vec3(1) : folded, m_PlayItemTime)
          .Unscaled();
    // With 0.3 and 0.1 the groups start 0.2 seconds apart, and the last one still moves for 0.1
    // after this routine has ended.
    co_yield RealSeconds(m_PlayItemTime - m_DelayTime);
  }
}

Routine GameLoadingAnim::TransitionInAsync() {
  co_yield Engine::EndOfFrame();
  LumoAudio::PlaySound(LumoAudioID::Button_Click_07);
  co_yield PlayPatches(true);
  m_Loading->SetActive(true);
  // Outlasts the 0.1 seconds that the last group still needs by default.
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
  // Shorter than the logo's 0.5, so the patches begin to fold while it is still leaving.
  co_yield RealSeconds(0.3);
  co_yield PlayPatches(false);
  co_yield RealSeconds(0.65);
}
