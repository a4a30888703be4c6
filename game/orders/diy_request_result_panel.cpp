/*
 * Plays an order's outcome as one timed routine: the panel pops up, the steps get their flags one
 * after another, an emoji takes the follower's place, and the panel shrinks towards the given
 * spot. Only then does the caller hear how many steps were finished.
 */
#include "game/orders/diy_request_result_panel.h"

#include "engine/tween/tweens.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_sprite.h"

LUMO_CLASS(DIYRequestResultPanel);

using Engine::Ease;
using Engine::Seconds;
using Game::LumoAudioID;
using Game::DIY::Request::DIYRequestContentData;

void DIYRequestResultPanel::Show(const DIYRequestContentData& order, const glm::vec3& closeTo, Closed then) {
  _content->Init(order);
  avatar->Show(order.FollowerId);
  words->words = ConfigData->WordsOf(order);
  StartRoutine(ShowResult(order, closeTo, std::move(then)));
}

// Order, place and callback are taken by value because the routine goes on after Show has
// returned. With three steps the waits add up to 0.3 + 3 * 0.5 + 0.3 + 2 + 0.3 = 4.4 seconds.
Routine DIYRequestResultPanel::ShowResult(DIYRequestContentData order, glm::vec3 closeTo, Closed then) {
  Tweens::Scale(*_entity, 1, 0.3).From(0).Ease(Ease::OutBack);
  Tweens::Alpha(*shade, shade->colour.a, 0.3).From(0);
  co_yield Seconds(0.3);
  int fulfilled = 0;
  for (auto& step : order.StepDatas) {
    co_yield Seconds(0.5);
    _content->ShowFlag(step.StepType, step.IsFinished);
    fulfilled += step.IsFinished;
  }
  co_yield Seconds(0.3);
  // A single miss is enough for tears. An order without steps ends happily, as 0 equals 0.
  ShowEmoji(fulfilled == static_cast<int>(order.StepDatas.size()));
  co_yield Seconds(2);
  Tweens::Move(*_entity, closeTo, 0.3).Ease(Ease::InOutQuad);
  Tweens::Scale(*_entity, 0.1f, 0.3).Ease(Ease::InQuad);
  Tweens::Alpha(*shade, 0, 0.3);
  co_yield Seconds(0.3);
  then(fulfilled);
}

void DIYRequestResultPanel::ShowEmoji(bool isHappy) {
  avatar->GetObject().SetActive(false);
  RezeZedi::LumoSprite::SetSprite(*_emojiImage, isHappy ? "emoji/love" : "emoji/cry");
  _emojiImage->GetObject().SetActive(true);
  Tweens::Scale(_emojiImage->GetObject(), 1, 0.3).From(0).Ease(Ease::OutBack);
  RezeZedi::LumoAudio::PlaySound(isHappy ? LumoAudioID::Box_Open : LumoAudioID::Button_Click_01);
}
