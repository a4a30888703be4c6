/*
 * Plays the result of an order as one timed routine: the panel pops up, the wishes are marked one
 * after another, the follower's mood appears, and the panel shrinks away and reports the count.
 * Three wishes take 0.3 + 3 * 0.5 + 0.3 + 2 + 0.3 = 4.4 seconds.
 */
#include "game/feed/orders/diy_request_result_panel.h"

#include "engine/tween/tweens.h"
#include "game/town/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_sprite.h"

LUMO_CLASS(DIYRequestResultPanel);

using Engine::Ease;
using Engine::Seconds;
using Game::GameAudioData;
using Game::LumoAudioID;
using RezeZedi::LumoAudio;
using RezeZedi::LumoSprite;

void DIYRequestResultPanel::Show(const Game::DIY::Request::DIYRequestContentData& order, const glm::vec3& closeTo,
                                 std::function<void(int)> then) {
  _content->Init(order);
  avatar->Show(order.FollowerId);
  _emojiImage->GetObject().SetActive(false);
  // The routine outlives this call, so it gets its own copies and no reference to the order or the
  // place.
  std::vector<char> wishes;
  for (auto& step : order.StepDatas) wishes.push_back(step.IsFinished);
  StartRoutine(ShowResult(std::move(wishes), closeTo, std::move(then)));
}

Routine DIYRequestResultPanel::ShowResult(std::vector<char> wishes, glm::vec3 closeTo, std::function<void(int)> then) {
  Tweens::Scale(*_entity, 1, 0.3).From(0).Ease(Ease::OutBack);
  co_yield Seconds(0.3);
  int fulfilled = 0;
  for (size_t i = 0; i < wishes.size(); ++i) {
    co_yield Seconds(0.5);
    auto& flag = *_content->Steps()[i]->Find("Flag");
    LumoSprite::SetSprite(*flag.Get<Engine::Image>(), wishes[i] ? "good" : "bad");
    flag.SetActive(true);
    Tweens::Scale(flag, 1, 0.3).From(2).Ease(Ease::OutBack);
    fulfilled += wishes[i];
    if (wishes[i]) LumoAudio::PlaySound(LumoAudioID::Contest_Lighting_Up_Stars);
    else LumoAudio::PlaySound(GameAudioData::Request_Follow_Unhappy);
  }
  co_yield Seconds(0.3);
  // Only a full score makes the follower happy; an order without wishes counts as one, 0 of 0.
  const bool isHappy = fulfilled == static_cast<int>(wishes.size());
  LumoSprite::SetSprite(*_emojiImage, isHappy ? "emoji/love" : "emoji/cry");
  _emojiImage->GetObject().SetActive(true);
  Tweens::Scale(_emojiImage->GetObject(), 1, 0.3).From(0).Ease(Ease::OutBack);
  LumoAudio::PlaySound(isHappy ? LumoAudioID::Box_Open : LumoAudioID::Button_Click_01);
  co_yield Seconds(2);
  Tweens::Move(*_entity, closeTo, 0.3).Ease(Ease::InOutQuad);
  Tweens::Scale(*_entity, 0.1f, 0.3).Ease(Ease::InQuad);
  co_yield Seconds(0.3);
  // Comes after the last wait, when the panel has arrived. It is called unchecked, so it must not
  // be empty.
  then(fulfilled);
}
