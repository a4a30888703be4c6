/*
 * Loads the texts and faces that comments are made of, and looks them up by id or draws one at
 * random for a level. The pointers it returns lead into its own lists.
 */
#include "game/feed/films/diy_video_ui_comment_config_data.h"

#include "engine/base/find.h"
#include "engine/base/random.h"
#include "shell/load/lumo_data.h"

namespace Game::DIY::Video {
namespace {

// First gathers the entries of the level, so that the draw is among those alone; null if none
// fits.
template <class T>
const T* Draw(const std::vector<T>& list, DIYVideoUICommentLevel level) {
  std::vector<const T*> fitting;
  for (auto& one : list)
    if (one.Level == level) fitting.push_back(&one);
  return fitting.empty() ? nullptr : Engine::Random::Shared().Pick(fitting);
}

}  // namespace

void DIYVideoUICommentConfigData::Init() {
  constexpr const char* CONFIG_ASSET_PATH = "video/config/diy_video_config_data_comment";
  // A failed read leaves the lists as they were. A successful one replaces them, and pointers
  // handed out before must not be used any longer.
  if (auto read = RezeZedi::LumoData::LoadFromJsonResource<DIYVideoUICommentConfigData>(CONFIG_ASSET_PATH))
    *this = std::move(*read);
}

const DIYVideoUICommentTextData* DIYVideoUICommentConfigData::GetTextData(const std::string& id) const {
  return Engine::Find(TextDatas, id, &DIYVideoUICommentTextData::Id);
}

const DIYVideoUICommentEmojiData* DIYVideoUICommentConfigData::GetEmojiData(const std::string& id) const {
  return Engine::Find(EmojiDatas, id, &DIYVideoUICommentEmojiData::Id);
}

const DIYVideoUICommentTextData* DIYVideoUICommentConfigData::GetRandomTextData(DIYVideoUICommentLevel level) const {
  return Draw(TextDatas, level);
}

const DIYVideoUICommentEmojiData* DIYVideoUICommentConfigData::GetRandomEmojiData(DIYVideoUICommentLevel level) const {
  return Draw(EmojiDatas, level);
}

}  // namespace Game::DIY::Video
