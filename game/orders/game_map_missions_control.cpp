/*
 * Keeps a row of follower faces in step with the orders. A change in their number runs
 * RefeshAvatars, which drops faces whose order is gone, adds the missing ones and leaves sound,
 * badge and sheet size to RefreshNumber. Opening or closing an order's card only moves the
 * selection mark.
 */
#include "game/orders/game_map_missions_control.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "engine/ui/rect.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"

LUMO_CLASS(GameMapMissionsControl);

using Engine::Ease;
using Engine::Rect;
using Game::DIY::Request::DIYRequestContentData;
using Game::DIY::Request::DIYRequestFollowerAvatar;

void GameMapMissionsControl::AddListeners() {
  GameView::AddListeners();
  ContentAmountChangedSignal->AddListener(this, &GameMapMissionsControl::RefeshAvatars);
  ContentShowSignal->AddListener(this, [this](const DIYRequestContentData& order) { Select(order.Id); });
  // Clears all marks, whichever order was closed. It relies on no order having the id -1.
  ContentShowHideSignal->AddListener(this, [this](const DIYRequestContentData&) { Select(-1); });
}

void GameMapMissionsControl::OnStart() {
  GameView::OnStart();
  sheet->SetLocalScale(glm::vec3(0));
  // Who has waited all along rings no more.
  shownNumber = static_cast<int>(RequestData->ContentDatas.size());
  RefeshAvatars();
}

void GameMapMissionsControl::RefeshAvatars() {
  std::erase_if(avatars, [this](auto& avatar) {
    // Only an order that is gone from the data loses its face. One that is finished but still
    // listed keeps the face it has, though it would get no new one.
    if (RequestData->GetContentData(avatar->ContentData()->Id)) return false;
    // The others close up.
    auto& place = *avatar->GetObject().Parent();
    Tweens::Scale(avatar->GetObject(), 0, 0.2);
    // The place is destroyed only when its height has closed, since the tween works on its rect.
    // The face has left the list by then, so RefreshNumber doesn't count it.
    Tweens::Property(*Rect::Of(place), &Rect::Height, &Rect::SetHeight, 0, 0.3).OnEnd([&place] {
      place.GetWorld().Destroy(place);
    });
    return true;
  });
  for (auto& order : RequestData->ContentDatas) {
    const auto isHers = [&](auto& avatar) { return avatar->ContentData()->Id == order.Id; };
    if (!order.isFinish && std::ranges::none_of(avatars, isHers)) AddAvatar(order);
  }
  RefreshNumber();
}

void GameMapMissionsControl::AddAvatar(const DIYRequestContentData& order) {
  auto* place = RezeZedi::LumoLoad::Instantiate(_avatarTemplate, sheet.Get(), Engine::Keep::Local);
  if (!place) return;
  auto& avatar = *place->GetInChildren<DIYRequestFollowerAvatar>();
  avatar.Show(order.FollowerId, order);
  avatars.emplace_back(avatar);
  auto& rect = *Rect::Of(*place);
  Tweens::Property(rect, &Rect::Height, &Rect::SetHeight, rect.Height(), 0.3).From(0);
  Tweens::MoveLocal(avatar.GetObject(), Axis::X, 0, 0.5).From(-200);
  // The delay equals the time of the slide, so the face pops to full size once it has arrived.
  Tweens::Scale(avatar.GetObject(), 1, 0.5).From(0.5f).Delay(0.5).Ease(Ease::OutBack);
}

void GameMapMissionsControl::RefreshNumber() {
  const int number = static_cast<int>(avatars.size());
  // Rings only when the number grows: from 2 to 3 it does, but not when one goes and another comes
  // in the same refresh.
  if (number > shownNumber) RezeZedi::LumoAudio::PlaySound(Game::GameAudioData::Request_New_Content);
  shownNumber = number;
  if (number > 0) {
    _numberText->words = std::to_string(number);
    badge->Play();
  } else {
    badge->Stop();
  }
  // A scaling still under way would work against the new one. The comparison below gives 1 or 0,
  // so an empty sheet vanishes.
  Tweens::CancelAll(*sheet);
  Tweens::Scale(*sheet, number > 0, 0.3);
}

void GameMapMissionsControl::Select(int orderId) {
  for (auto& avatar : avatars) avatar->SetSelected(avatar->ContentData()->Id == orderId);
}
