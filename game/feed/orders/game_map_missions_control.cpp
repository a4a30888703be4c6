/*
 * Keeps a row of faces in step with the list of waiting orders: when the amount changes, faces
 * whose order has gone shrink away, and orders without a face get one in a free place. avatars
 * runs parallel to slots, so the index of a face is also its place, and an empty entry is a free
 * one. OnStart has to size avatars before the first refresh, which looks for free entries there.
 */
#include "game/feed/orders/game_map_missions_control.h"

#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/town/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"

LUMO_CLASS(GameMapMissionsControl);

using Engine::Ease;
using Game::DIY::Request::DIYRequestFollowerAvatar;

void GameMapMissionsControl::AddListeners() {
  GameView::AddListeners();
  ContentAmountChangedSignal->AddListener(this, &GameMapMissionsControl::RefeshAvatars);
}

void GameMapMissionsControl::OnStart() {
  GameView::OnStart();
  avatars.resize(slots.size());
  // Taken before the first refresh, so that orders already waiting make no sound.
  shownNumber = static_cast<int>(RequestData->ContentDatas.size());
  RefeshAvatars();
}

void GameMapMissionsControl::RefeshAvatars() {
  // Comes first because the loop over the orders returns early when places run out. The number
  // still counts all of them.
  RefreshNumber();
  // Who no longer waits goes.
  for (auto& avatar : avatars) {
    if (!avatar || RequestData->GetContentData(avatar->ContentData()->Id)) continue;
    auto& object = avatar->GetObject();
    // The object lives on until the tween ends, but its entry is cleared at once, so a new face
    // may take the place in this same pass.
    Tweens::Scale(object, 0, 0.2).OnEnd([&object] { object.GetWorld().Destroy(object); });
    avatar = nullptr;
  }
  for (auto& order : RequestData->ContentDatas) {
    const auto isHers = [&](auto& avatar) { return avatar && avatar->ContentData()->Id == order.Id; };
    if (order.isFinish || std::ranges::any_of(avatars, isHers)) continue;
    const auto free = std::ranges::find_if(avatars, [](auto& avatar) { return !avatar; });
    // With three places and five open orders, two stay without a face until a later refresh finds
    // room.
    if (free == avatars.end()) return;
    auto& slot = *slots[free - avatars.begin()];
    auto* avatar = RezeZedi::LumoLoad::Instantiate<DIYRequestFollowerAvatar>(_avatarTemplate, &slot, Engine::Keep::Local);
    if (!avatar) return;
    avatar->Show(order.FollowerId, order);
    *free = avatar;
    Tweens::MoveLocal(avatar->GetObject(), glm::vec3(0), 0.5).From(glm::vec3(-200, 0, 0)).Ease(Ease::OutQuad);
    Tweens::Scale(avatar->GetObject(), 1, 0.5).From(0.5f).Delay(0.3).Ease(Ease::OutBack);
  }
}

void GameMapMissionsControl::RefreshNumber() {
  const int number = static_cast<int>(RequestData->ContentDatas.size());
  _numberText->words = std::to_string(number);
  // Only growth is heard: from 2 to 3 it plays, from 3 to 2 the text just changes.
  if (number > shownNumber) RezeZedi::LumoAudio::PlaySound(Game::GameAudioData::Request_New_Content);
  shownNumber = number;
  badge->SetActive(number > 0);
}

DIYRequestFollowerAvatar* GameMapMissionsControl::First() const {
  const auto found = std::ranges::find_if(avatars, [](auto& avatar) { return static_cast<bool>(avatar); });
  return found == avatars.end() ? nullptr : found->Get();
}

void GameMapMissionsControl::Select(const DIYRequestFollowerAvatar* selected) {
  for (auto& avatar : avatars)
    if (avatar) avatar->SetSelected(avatar == selected);
}
