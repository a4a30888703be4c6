#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

#include "shell/ids/audio_id.h"

namespace Game::DIY::Video {

struct DIYVideoBgImageConfigData {
  std::string Id, BgAssetPath;

  BOOST_DESCRIBE_CLASS(DIYVideoBgImageConfigData, (), (Id, BgAssetPath), (), ())
};

struct DIYVideoTitleConfigData {
  std::string Id, SpriteAssetPath;

  BOOST_DESCRIBE_CLASS(DIYVideoTitleConfigData, (), (Id, SpriteAssetPath), (), ())
};

struct DIYVideoBgMusicData {
  std::string Id;
  LumoAudioID AudioId = LumoAudioID::None;

  BOOST_DESCRIBE_CLASS(DIYVideoBgMusicData, (), (Id, AudioId), (), ())
};

/// Grounds, titles and music that films may have. Look-ups give none for what isn't there.
struct DIYVideoConfigData {
  /// So many films are kept, and so many comments of each.
  static constexpr int VIDEO_MAX_COUNT = 10, VIDEO_COMMENT_MAX_COUNT = 10;
  /// Of a small film beside the page's own, as a share of the screen.
  static constexpr float VIDEO_RECOMMEND_SIZE_RATIO = 0.195f;
  static constexpr const char* VIDEO_POPUP_ASSET_PATH = "video/diy_video_popup";

  std::vector<DIYVideoBgImageConfigData> BgImageDatas;
  std::vector<DIYVideoTitleConfigData> TitleDatas;
  std::vector<DIYVideoBgMusicData> BgMusicDatas;

  void Init();

  const DIYVideoBgImageConfigData* GetBgImageData(const std::string& id) const;
  const DIYVideoTitleConfigData* GetTitleData(const std::string& id) const;
  const DIYVideoBgMusicData* GetBgMusicData(const std::string& id) const;

  BOOST_DESCRIBE_CLASS(DIYVideoConfigData, (), (BgImageDatas, TitleDatas, BgMusicDatas), (), ())
};

/// Clips of one folder, all seen from the same place.
struct DIYVideoAvatarAnimData {
  std::string AssetPath;
  std::vector<std::string> ClipNames;
  std::string CameraPointId;

  BOOST_DESCRIBE_CLASS(DIYVideoAvatarAnimData, (), (AssetPath, ClipNames, CameraPointId), (), ())
};

/// What Lumo does between the steps of a film.
struct DIYVideoAvatarConfigData {
  std::vector<DIYVideoAvatarAnimData> AnimDatas;

  void Init();
  /// The one that has the clip.
  const DIYVideoAvatarAnimData* GetAvatarAnimData(const std::string& clipName) const;

  BOOST_DESCRIBE_CLASS(DIYVideoAvatarConfigData, (), (AnimDatas), (), ())
};

struct DIYVideoEffectData {
  std::string Id;

  BOOST_DESCRIBE_CLASS(DIYVideoEffectData, (), (Id), (), ())
};

/// How one scene of a film gives way to the next.
struct DIYVideoEffectConfigData {
  std::vector<DIYVideoEffectData> TransitionDatas;

  void Init();

  BOOST_DESCRIBE_CLASS(DIYVideoEffectConfigData, (), (TransitionDatas), (), ())
};

}  // namespace Game::DIY::Video
