/*
 * Runs a whole film: OnStart loads the record, sorts out which units can be shown and sets up the
 * first scene, and the start signal then sets Play going. Play waits for each unit and hands Show
 * to the transition, which readies the next. Both go by the shared index unit, which Play raises
 * before the transition, while steps counts garment steps alone.
 */
#include "game/feed/films/diy_video_player.h"

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "game/feed/films/diy_video_play_step_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_sprite.h"
#include "shell/state/lumo_root.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoPlayer);

void DIYVideoPlayer::AddListeners() {
  GameView::AddListeners();
  StartPlayerSignal->AddListener(this, [this] {
    if (!playing) playing = StartRoutine(Play());
  });
}

void DIYVideoPlayer::OnStart() {
  GameView::OnStart();
  auto& film = _recordData->CurrVideoData;
  const auto& films = _recordData->VideoDatas;
  // The film is a reference into the record data, so this choice becomes the current film there
  // too.
  if (!film && _initVideoIndex >= 0 && _initVideoIndex < static_cast<int>(films.size())) film = films[_initVideoIndex];
  if (!film) return Engine::Log::Error("{}->InitData: there is NOT specified video data.", Tag());
  auto loaded = _recordData->LoadContentData(film->ContentAssetPath);
  if (!loaded)
    return Engine::Log::Error("{}->InitData: NOT found content data in path [{}] for video [{}].", Tag(),
                              film->ContentAssetPath, film->Title);
  content = std::make_shared<DIYVideoContentData>(std::move(*loaded));
  const bool isGarmentKnown = _stepUnit->Init(content, *sceneCamera);
  units = content->UnitSequence;
  std::erase(units, DIYVideoUnitType::Effect);
  if (!isGarmentKnown) std::erase(units, DIYVideoUnitType::DIYStep);
  _avatarUnit->Init(content);
  cutsceneControl->TargetCamera = sceneCamera;
  if (const auto* music = config->GetBgMusicData(content->BgMusicId)) RezeZedi::LumoAudio::PlayBgMusic(music->AudioId);
  // CameraPlace and Show read units[unit], so an empty list must stop here. Play then only sends
  // the end signal.
  if (units.empty()) return;
  // Comes before Show, which moves the avatar on to its next clip and so changes the answer of
  // CameraPlace.
  sceneCamera->GetObject().SetParent(CameraPlace(), Engine::Keep::Nothing);
  Show();
}

void DIYVideoPlayer::OnDestroy() {
  // Without content the film never changed the music, so there is nothing to put back.
  if (content && RezeZedi::LumoRoot::Context())
    RezeZedi::LumoAudio::PlayBgMusic(GameAudioData::GetSceneBgMusicID(LumoSceneID::Map));
  GameView::OnDestroy();
}

Engine::Object* DIYVideoPlayer::CameraPlace() const {
  auto* point = units[unit] == DIYVideoUnitType::Avatar ? _avatarUnit->NextCameraPoint() : nullptr;
  return point ? point : stepCameraPoint.Get();
}

void DIYVideoPlayer::Show() {
  const bool isAvatar = units[unit] == DIYVideoUnitType::Avatar;
  for (auto& object : workshop) object->SetActive(!isAvatar);
  ground->GetObject().SetActive(isAvatar);
  if (isAvatar) {
    if (const auto* picture = config->GetBgImageData(content->BgImageId))
      RezeZedi::LumoSprite::SetSprite(*ground, picture->BgAssetPath);
    clipLength = _avatarUnit->PlayNext();
    clipBegin = GetWorld().clock.GameSeconds();
  } else {
    _avatarUnit->Hide();
    if (steps < content->StepSequence.size()) _stepUnit->Prepare(content->StepSequence[steps++]);
  }
}

Routine DIYVideoPlayer::Play() {
  // Who hears of the end has to be listening.
  co_yield Engine::NextFrame();
  const auto& clock = GetWorld().clock;
  clipBegin = clock.GameSeconds();
  while (unit < units.size()) {
    // At most half of a clip is given to the transition: with _endTime 0.5, a clip of 3 seconds
    // gives 0.5 and one of 0.6 gives 0.3. The last unit plays to its end.
    const float overlap = unit + 1 == units.size() ? 0 : std::min(_endTime, clipLength / 2);
    if (units[unit] == DIYVideoUnitType::DIYStep) co_yield _stepUnit->Play();
    else co_yield Engine::Seconds(clipBegin + clipLength - overlap - clock.GameSeconds());
    if (++unit == units.size()) break;
    const auto& effects = content->EffectDatas;
    // The first effect stands between units 0 and 1, and unit has already moved on, hence the
    // minus one.
    const std::string id = unit <= effects.size() ? effects[unit - 1].TransitionId : "";
    co_yield cutsceneControl->PlayTransition(CameraPlace(), id, [this] { Show(); });
  }
  PlayerEndSignal->Dispatch();
}

}  // namespace Game::DIY::Video
