#pragma once

#include <utility>

#include "game/roles/look/game_role_state_model.h"
#include "game/workshop/diy_video_record_signals.h"

/// How a garment was made, act by act, so that it can be seen again.
namespace Game::DIY::Video {

/// All acts of one visit to a step.
template <class T>
struct DIYVideoStepData {
  std::vector<T> TickDatas;
  float TotalDuration = 0;

  void AddTickData(T tick) {
    TotalDuration += tick.Duration;
    TickDatas.push_back(std::move(tick));
  }
  /// Only the first so many were really done.
  void KeepTickDatas(size_t count) {
    const auto all = std::exchange(*this, {}).TickDatas;
    for (size_t i = 0; i < count; ++i) AddTickData(all[i]);
  }

  BOOST_DESCRIBE_CLASS(DIYVideoStepData, (), (TickDatas, TotalDuration), (), ())
};
using DIYVideoCutData = DIYVideoStepData<DIYVideoCutTickData>;
using DIYVideoPaintData = DIYVideoStepData<DIYVideoPaintTickData>;
using DIYVideoPatternData = DIYVideoStepData<DIYVideoPatternTickData>;
using DIYVideoDecorationData = DIYVideoStepData<DIYVideoDecorationTickData>;

/// What a film is put together from.
enum class DIYVideoUnitType { None = 0, DIYStep = 1, Effect = 2, Avatar = 3 };
BOOST_DESCRIBE_ENUM(DIYVideoUnitType, None, DIYStep, Effect, Avatar)

struct DIYVideoContentAvatarData {
  std::string AnimClipName;

  BOOST_DESCRIBE_CLASS(DIYVideoContentAvatarData, (), (AnimClipName), (), ())
};

struct DIYVideoContentEffectData {
  std::string TransitionId;

  BOOST_DESCRIBE_CLASS(DIYVideoContentEffectData, (), (TransitionId), (), ())
};

/// A whole film. The second visit to a step is the second record of its kind.
struct DIYVideoContentData {
  DIYSceneType SceneType = DIYSceneType::None;
  /// The garment.
  std::string ItemId;
  std::vector<DIYVideoUnitType> UnitSequence;
  std::vector<DIYStepType> StepSequence;
  std::vector<DIYVideoCutData> CutDatas;
  std::vector<DIYVideoPatternData> PatternDatas, PatternCustomDatas, StickerDatas;
  std::vector<DIYVideoPaintData> PaintDatas;
  std::vector<DIYVideoDecorationData> DecorationDatas;
  std::vector<DIYVideoContentAvatarData> AvatarDatas;
  std::vector<DIYVideoContentEffectData> EffectDatas;
  /// How Lumo looked and what she wore.
  GameRoleDB RoleInfo;
  std::vector<std::string> RoleDressInfos;
  std::string BgImageId, BgMusicId;

  /// None for a step that films don't show.
  std::vector<DIYVideoPatternData>* PatternsOf(DIYStepType step) {
    switch (step) {
      case DIYStepType::Pattern: return &PatternDatas;
      case DIYStepType::Sticker: return &StickerDatas;
      case DIYStepType::Custom: return &PatternCustomDatas;
      default: return nullptr;
    }
  }
  const std::vector<DIYVideoPatternData>* PatternsOf(DIYStepType step) const {
    return const_cast<DIYVideoContentData*>(this)->PatternsOf(step);
  }

  BOOST_DESCRIBE_CLASS(DIYVideoContentData, (),
                       (SceneType, ItemId, UnitSequence, StepSequence, CutDatas, PatternDatas, PatternCustomDatas,
                        StickerDatas, PaintDatas, DecorationDatas, AvatarDatas, EffectDatas, RoleInfo, RoleDressInfos,
                        BgImageId, BgMusicId),
                       (), ())
};

}  // namespace Game::DIY::Video
