#include "game/feed/films/diy_video_player.h"

#include "engine/base/log.h"
#include "game/town/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_sprite.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoPlayer);

void DIYVideoPlayer::AddListeners() {
  GameView::AddListeners();
  StartPlayerSignal->AddListener(this, [this] { StartRoutine(Play()); });
}

void DIYVideoPlayer::OnStart() {
  GameView::OnStart();
  const auto film = _recordData->CurrVideoData;
  if (!film) return Engine::Log::Error("{}->InitData: there is NOT specified video data.", Tag());
  auto loaded = DIYVideoRecordData::LoadContentData(film->ContentAssetPath);
  if (!loaded)
    return Engine::Log::Error("{}->InitData: NOT found content data in path [{}] for video [{}].", Tag(),
                              film->ContentAssetPath, film->Title);
  content = std::make_shared<DIYVideoContentData>(std::move(*loaded));
  const bool isGarmentKnown = _stepUnit->Init(content, *sceneCamera);
  for (auto unit : content->UnitSequence)
    if (isGarmentKnown || unit == DIYVideoUnitType::Avatar) units.push_back(unit);
  _avatarUnit->Init(content);
  cutsceneControl->TargetCamera = sceneCamera;
  if (const auto* music = config->GetBgMusicData(content->BgMusicId)) RezeZedi::LumoAudio::PlayBgMusic(music->AudioId);
  if (units.empty()) return;
  sceneCamera->GetObject().SetParent(CameraPlaceOf(0), Engine::Keep::Nothing);
  Show(0);
}

void DIYVideoPlayer::OnDestroy() {
  if (content) RezeZedi::LumoAudio::PlayBgMusic(GameAudioData::GetSceneBgMusicID(LumoSceneID::Map));
  GameView::OnDestroy();
}

Engine::Object* DIYVideoPlayer::CameraPlaceOf(size_t unit) const {
  auto* point = units[unit] == DIYVideoUnitType::Avatar ? _avatarUnit->NextCameraPoint() : nullptr;
  return point ? point : stepCameraPoint.Get();
}

void DIYVideoPlayer::Show(size_t unit) {
  const bool isAvatar = units[unit] == DIYVideoUnitType::Avatar;
  workshop->SetActive(!isAvatar);
  const auto* ground = isAvatar ? config->GetBgImageData(content->BgImageId) : nullptr;
  RezeZedi::LumoSprite::SetSprite(*backdrop, ground ? ground->BgAssetPath : workshopPicture);
  if (isAvatar) {
    clipLength = _avatarUnit->PlayNext();
    return;
  }
  _avatarUnit->Hide();
  if (steps < content->StepSequence.size()) _stepUnit->Prepare(content->StepSequence[steps++]);
}

Routine DIYVideoPlayer::Play() {
  // Who hears of the end has to be listening.
  co_yield Engine::NextFrame();
  for (size_t unit = 0; unit < units.size(); ++unit) {
    if (units[unit] == DIYVideoUnitType::Effect) continue;
    const bool isLast = unit + 1 >= units.size();
    if (units[unit] == DIYVideoUnitType::Avatar) co_yield Engine::Seconds(clipLength - (isLast ? 0 : std::min(_endTime, clipLength / 2)));
    else co_yield _stepUnit->Play();
    // Past the transition to what it leads to.
    size_t next = unit + 1;
    while (next < units.size() && units[next] == DIYVideoUnitType::Effect) ++next;
    if (next >= units.size()) break;
    const std::string id = effects < content->EffectDatas.size() ? content->EffectDatas[effects++].TransitionId : "";
    const auto covered = [this, next] { Show(next); };
    co_yield cutsceneControl->PlayTransition(CameraPlaceOf(next), id, covered);
  }
  PlayerEndSignal->Dispatch();
}

}  // namespace Game::DIY::Video
