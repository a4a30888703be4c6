/*
 * Starts a round of hops every two seconds, each letter 0.3 seconds after the one before, and
 * never ends by itself.
 */
#include "shell/scenes/transitions/game_loading_txt_anim.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(GameLoadingTxtAnim);

Routine GameLoadingTxtAnim::Hop() {
  constexpr double leg = 0.3;
  std::vector<float> rest;
  // Taken once before the first hop: heights are reckoned from here, so rounds can't add up and
  // carry a letter away.
  for (auto& letter : m_LoadingTxts) rest.push_back(letter->LocalPosition().y);
  co_yield Engine::Seconds(1);
  for (;;) {
    for (std::size_t i = 0; i < rest.size(); ++i) {
      // What follows the word are dots; they hop half as high.
      const float height = i < 7 ? 22 : 11;
      const double turn = leg * static_cast<double>(i);
      Tweens::MoveLocal(*m_LoadingTxts[i], Axis::Y, rest[i] + height, leg).PingPong(2).Delay(turn);
    }
    co_yield Engine::Seconds(2);
  }
}
