/*
 * Fills the film catalogues from JSON resources and finds single entries in them. Every Init goes
 * through the same Read, and until one has succeeded the lists are empty and the look-ups find
 * nothing.
 */
#include "game/feed/films/diy_video_config_data.h"

#include <algorithm>

#include "engine/base/find.h"
#include "shell/load/lumo_data.h"

namespace Game::DIY::Video {
namespace {

template <class T>
void Read(T& config, const char* path) {
  // A failed load leaves the config as it was. A good one replaces all its lists at once, so a
  // pointer that GetAvatarAnimData gave before must not be used afterwards.
  if (auto read = RezeZedi::LumoData::LoadFromJsonResource<T>(path)) config = std::move(*read);
}

}  // namespace

void DIYVideoConfigData::Init() { Read(*this, "video/config/diy_video_config_data"); }

const DIYVideoBgImageConfigData* DIYVideoConfigData::GetBgImageData(const std::string& id) const {
  return Engine::Find(BgImageDatas, id, &DIYVideoBgImageConfigData::Id);
}

const DIYVideoTitleConfigData* DIYVideoConfigData::GetTitleData(const std::string& id) const {
  return Engine::Find(TitleDatas, id, &DIYVideoTitleConfigData::Id);
}

const DIYVideoBgMusicData* DIYVideoConfigData::GetBgMusicData(const std::string& id) const {
  return Engine::Find(BgMusicDatas, id, &DIYVideoBgMusicData::Id);
}

void DIYVideoAvatarConfigData::Init() { Read(*this, "video/config/diy_video_config_data_avatar"); }

const DIYVideoAvatarAnimData* DIYVideoAvatarConfigData::GetAvatarAnimData(const std::string& clipName) const {
  // If two entries name the same clip, the first in the list wins.
  const auto has = [&](auto& anim) { return std::ranges::find(anim.ClipNames, clipName) != anim.ClipNames.end(); };
  const auto found = std::ranges::find_if(AnimDatas, has);
  return found == AnimDatas.end() ? nullptr : &*found;
}

void DIYVideoEffectConfigData::Init() { Read(*this, "video/config/diy_video_config_data_effect"); }

}  // namespace Game::DIY::Video
