/*
 * Turns what happens in the workshop into one film. A film is opened by the init signal, steps are
 * started and ended, the cover is captured, and the commit hands everything to
 * `DIYVideoRecordData`. Ticks gather in a record for their kind, and the end of a step moves the
 * matching record into the film. Without an open film an ended step is dropped and a commit does
 * nothing.
 */
#include "game/feed/films/diy_video_recorder.h"

#include <algorithm>

#include "engine/base/random.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_like_unit.h"
#include "game/workshop/diy_camera_control.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"
#include "shell/toolkit/capture/lumo_shot.h"
#include "shell/toolkit/lm_log.h"
#include "shell/toolkit/lumo_transform_info.h"
#include "shell/toolkit/values/lumo_random_id_generator.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoRecorder);

using Engine::Random;

void DIYVideoRecorder::AddListeners() {
  GameView::AddListeners();
  InitRecordSignal->AddListener(this, &DIYVideoRecorder::OnInitRecord);
  StartStepRecordSignal->AddListener(this, &DIYVideoRecorder::OnStartStepRecord);
  EndStepRecordSignal->AddListener(this, &DIYVideoRecorder::OnEndStepRecord);
  cleanStepRecord->AddListener(this, &DIYVideoRecorder::OnCleanStepRecord);
  CaptureRecordCoverSignal->AddListener(this, &DIYVideoRecorder::OnCaptureRecordCover);
  CommitRecordSignal->AddListener(this, &DIYVideoRecorder::OnCommitRecord);
  // Ticks are taken whatever step is running. Those of another kind than the step are thrown away
  // when the next step starts.
  cutTick->AddListener(this, [this](const DIYVideoCutTickData& tick) { cut.AddTickData(tick); });
  paintTick->AddListener(this, [this](const DIYVideoPaintTickData& tick) { paint.AddTickData(tick); });
  patternTick->AddListener(this, [this](const DIYVideoPatternTickData& tick) { pattern.AddTickData(tick); });
  decorationTick->AddListener(this, [this](const DIYVideoDecorationTickData& tick) { decoration.AddTickData(tick); });
}

void DIYVideoRecorder::OnInitRecord(DIYSceneType garment, const std::string& itemId) {
  // Replaces a film that was not committed. A step already under way isn't reset, and will end in
  // the new film.
  _data.emplace();
  _data->SceneType = garment;
  _data->ItemId = itemId;
}

void DIYVideoRecorder::OnStartStepRecord(DIYStepType next) {
  // A repeated start goes on with the same record, so its ticks are not lost.
  if (step == next) return;
  // Must run before `step` changes, because the record is filed under the old step.
  OnEndStepRecord();
  step = next;
  cut = {};
  paint = {};
  pattern = {};
  decoration = {};
  if (next != DIYStepType::Style) PrepareGround();
}

void DIYVideoRecorder::PrepareGround() {
  // Once a sprite is set, it and `_bgId` stay, so later films of this recorder share the
  // background. If loading fails, the next call picks again.
  if (ground->sprite || config->BgImageDatas.empty()) return;
  const auto& picked = Random::Shared().Pick(config->BgImageDatas);
  _bgId = picked.Id;
  RezeZedi::LumoSprite::SetSprite(*ground, picked.BgAssetPath);
  if (!ground->sprite) return;
  // The cover is taken at twice the screen's size.
  const auto& place = ground->GetObject();
  // With 100 pixels per unit and a scale of 1.5 the picture is prepared at 300.
  ground->sprite->Prepare(2 * groundCamera->PixelsPerUnit(place.Position()) * place.WorldScale().y);
}

void DIYVideoRecorder::OnEndStepRecord() {
  // Cleared at once, so a start that follows an end finds None and doesn't file the step twice.
  const auto ended = std::exchange(step, DIYStepType::None);
  if (!_data) return;
  // A step in which nothing was done is not in the film.
  const auto keep = [&](auto& list, auto& record) {
    if (record.TickDatas.empty()) return;
    list.push_back(std::move(record));
    _data->StepSequence.push_back(ended);
  };
  // The sequence and the lists grow together: the second Cut in `StepSequence` is the second entry
  // of `CutDatas`.
  if (ended == DIYStepType::Cut) keep(_data->CutDatas, cut);
  if (ended == DIYStepType::Paint) keep(_data->PaintDatas, paint);
  if (ended == DIYStepType::Decoration) keep(_data->DecorationDatas, decoration);
  // Several kinds of step share the one pattern record; the step decides which list receives it.
  if (auto* patterns = _data->PatternsOf(ended)) keep(*patterns, pattern);
}

void DIYVideoRecorder::OnCleanStepRecord() {
  paint = {};
  decoration = {};
  const auto& ticks = pattern.TickDatas;
  const auto isCloth = [](auto& tick) { return tick.TickType == DIYVideoTickType::Collapse; };
  const auto cloth = std::find_if(ticks.rbegin(), ticks.rend(), isCloth);
  // The base of a reverse iterator lies one past the tick it found. If the last Collapse is at
  // index 2 of five ticks, 3 are kept, itself included; with no Collapse it is 0 and none stay.
  pattern.KeepTickDatas(static_cast<size_t>(cloth.base() - ticks.begin()));
}

void DIYVideoRecorder::OnCaptureRecordCover(DIYCameraControl& camera) {
  // Edges and place are copied before the camera is moved for the shot, and put back at the end,
  // so the player's view is not changed.
  const auto edges = std::pair(camera.EdgeXRatio, camera.EdgeYRatio);
  const RezeZedi::LumoTransformInfo place(camera.CameraTargetTrans());
  camera.EdgeXRatio = glm::vec2(0);
  camera.EdgeYRatio = _cameraEdgeRatioY;
  camera.Align();
  // Makes up for a background that no step has prepared, or that failed to load.
  PrepareGround();
  ground->SetEnabled(ground->sprite != nullptr);

  const auto shoot = [&](float scale) {
    const glm::ivec2 size = glm::round(glm::vec2(Engine::Screen::Size()) * scale);
    return RezeZedi::LumoShot::Capture({groundCamera.Get(), camera.Camera.Get()}, size, {glm::vec2(0), size},
                                       Engine::PixelFormat::Rgb24, 4, true);
  };
  _coverTexture = shoot(1);
  // At a ratio of 0.25, for example, a screen of 1920 by 1080 would give 480 by 270.
  _smallCoverTexture = shoot(DIYVideoConfigData::VIDEO_RECOMMEND_SIZE_RATIO);

  // Left on, it would go on hiding the room.
  ground->SetEnabled(false);
  std::tie(camera.EdgeXRatio, camera.EdgeYRatio) = edges;
  place.ApplyToTransform(camera.CameraTargetTrans());
}

void DIYVideoRecorder::OnCommitRecord() {
  if (!_data) return;
  FillVideoContent();
  // Without a current order both stay 0, and the status is made from that.
  int wishes = 0, fulfilled = 0;
  if (const auto* order = requestData->CurrContentData())
    for (auto& wish : order->StepDatas) {
      ++wishes;
      fulfilled += wish.IsFinished;
    }
  // False means that the disk has refused, not that the film is lost: `RecordData` holds it and
  // tries again, so the data can be let go below.
  if (!RecordData->SaveVideoData(*_data, _coverTexture.get(), _smallCoverTexture.get(),
                                 GLDControl->LikeUnit().GenerateVideoStatusData(wishes, fulfilled)))
    LMLog::ShowPopMsg(RezeZedi::Localization::LumoLocalization::Get("txt_film_not_kept"));
  _data.reset();
  // Otherwise a later film that is committed without a capture would get this garment's covers.
  _coverTexture = _smallCoverTexture = nullptr;
}

void DIYVideoRecorder::FillVideoContent() {
  // Lumo, then each step between two transitions, then Lumo again.
  const size_t steps = _data->StepSequence.size();
  // Two steps make 3 clips of Lumo, 4 transitions and 9 units: Avatar, Effect, DIYStep, Effect,
  // Avatar, Effect, DIYStep, Effect, Avatar. The lists are appended to, so this may run only once
  // for a film.
  RezeZedi::LumoRandomIdGenerator clips(static_cast<int>(avatars->AnimDatas.size()));
  RezeZedi::LumoRandomIdGenerator transitions(static_cast<int>(effects->TransitionDatas.size()));
  for (size_t i = 0; i <= steps && !avatars->AnimDatas.empty(); ++i)
    _data->AvatarDatas.push_back({Random::Shared().Pick(avatars->AnimDatas[clips.RandomId()].ClipNames)});
  for (size_t i = 0; i < 2 * steps && !effects->TransitionDatas.empty(); ++i)
    _data->EffectDatas.push_back({effects->TransitionDatas[transitions.RandomId()].Id});
  for (size_t i = 0; i <= 4 * steps; ++i)
    _data->UnitSequence.push_back(i % 4 == 0   ? DIYVideoUnitType::Avatar
                                  : i % 4 == 2 ? DIYVideoUnitType::DIYStep
                                               : DIYVideoUnitType::Effect);
  _data->RoleInfo = shapingRoleData->OwnLook();
  // `DIYVideoRecordData` finds the garment for a missing cover among these ids.
  if (auto* lumo = RoleControl->CurRole.Get()) _data->RoleDressInfos = lumo->Dress()->GetAllDressIds();
  _data->BgImageId = _bgId;
  if (!config->BgMusicDatas.empty()) _data->BgMusicId = Random::Shared().Pick(config->BgMusicDatas).Id;
}

}  // namespace Game::DIY::Video
