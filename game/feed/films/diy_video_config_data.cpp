#include "game/feed/films/diy_video_config_data.h"

#include <algorithm>

#include "shell/load/lumo_data.h"

namespace Game::DIY::Video {
namespace {

template <class T>
void Read(T& config, const char* path) {
  if (auto read = RezeZedi::LumoData::LoadFromJsonResource<T>(path)) config = std::move(*read);
}

template <class T>
const T* Find(const std::vector<T>& list, const std::string& id) {
  const auto found = std::ranges::find(list, id, &T::Id);
  return found == list.end() ? nullptr : &*found;
}

}  // namespace

void DIYVideoConfigData::Init() { Read(*this, "video/config/diy_video_config_data"); }

const DIYVideoBgImageConfigData* DIYVideoConfigData::GetBgImageData(const std::string& id) const {
  return Find(BgImageDatas, id);
}

const DIYVideoTitleConfigData* DIYVideoConfigData::GetTitleData(const std::string& id) const {
  return Find(TitleDatas, id);
}

const DIYVideoBgMusicData* DIYVideoConfigData::GetBgMusicData(const std::string& id) const {
  return Find(BgMusicDatas, id);
}

void DIYVideoAvatarConfigData::Init() { Read(*this, "video/config/diy_video_config_data_avatar"); }

const DIYVideoAvatarAnimData* DIYVideoAvatarConfigData::GetAvatarAnimData(const std::string& clipName) const {
  const auto has = [&](auto& anim) { return std::ranges::find(anim.ClipNames, clipName) != anim.ClipNames.end(); };
  const auto found = std::ranges::find_if(AnimDatas, has);
  return found == AnimDatas.end() ? nullptr : &*found;
}

void DIYVideoEffectConfigData::Init() { Read(*this, "video/config/diy_video_config_data_effect"); }

}  // namespace Game::DIY::Video
