/*
 * Fills a card from an order and lets it fly out of a point and back. Show starts the way out, and
 * `isShowed` turns true at its end; Hide works from then on and clears it at once.
 */
#include "game/orders/diy_request_content_panel.h"

#include "engine/base/format.h"
#include "engine/tween/tweens.h"
#include "shell/audio/lumo_audio.h"
#include "shell/localization/lumo_localization.h"

LUMO_CLASS(DIYRequestContentPanel);

using Engine::Ease;
using RezeZedi::Localization::LumoLocalization;

namespace {
constexpr double showTime = 0.3;
}

void DIYRequestContentPanel::Show(const Game::DIY::Request::DIYRequestContentData& order, const glm::vec3& from) {
  _content->Init(order);
  avatar->Show(order.FollowerId);
  _titleText->words = ConfigData->WordsOf(order);
  _likesText->words = LumoLocalization::Format("txt_request_reward", Engine::Format("{0:N0}", order.RewardLikes));
  RezeZedi::LumoAudio::PlaySound(Game::LumoAudioID::Contest_Cards_In);
  start = from;
  // Read before the card is moved away, as this is where the tween takes it.
  const auto home = _entity->Position();
  _entity->SetPosition(start);
  Tweens::Move(*_entity, home, showTime).Ease(Ease::InOutQuad);
  Tweens::Scale(*_entity, 1, showTime).From(0.1f).Ease(Ease::OutBack).OnEnd([this] { isShowed = true; });
}

bool DIYRequestContentPanel::Hide(std::function<void()> then) {
  // Clearing the flag here lets a second call fail, so one showing runs one `then`. When false is
  // returned, `then` is dropped.
  if (!std::exchange(isShowed, false)) return false;
  Tweens::Move(*_entity, start, showTime).Ease(Ease::InOutQuad);
  Tweens::Scale(*_entity, 0.1f, showTime).Ease(Ease::InQuad).OnEnd(std::move(then));
  return true;
}
