#include "game/feed/films/diy_video_record_data.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <set>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "framework/events/application_signals.h"
#include "game/social/gld_like_unit.h"
#include "shell/load/saved_folder.h"
#include "shell/localization/lumo_localization.h"

namespace Game::DIY::Video {

using Engine::Random;
using RezeZedi::Localization::LumoLocalization;

namespace {

const RezeZedi::SavedFolder folder("diy");
constexpr const char* listFile = "diy_video_data.json";
constexpr std::string_view fileStart = "diy_video_";

/// Small files, whatever they are called.
std::string PackCover(const Engine::Texture* cover) {
  constexpr int quality = 80;
  return cover ? Engine::PictureFile::WriteJpeg(*cover, quality) : "";
}

std::array<std::string, 3> FilesOf(const DIYVideoData& film) {
  return {film.ContentAssetPath, film.CoverAssetPath, film.SmallCoverAssetPath};
}

/// The film itself, no cover.
bool IsContent(const std::string& file) { return file.ends_with(".json"); }

/// Of the film that a file belongs to; none for other files.
std::optional<int> NumberOf(const std::string& file) {
  int number = 0;
  if (!file.starts_with(fileStart)) return std::nullopt;
  const auto read = std::from_chars(file.data() + fileStart.size(), file.data() + file.size(), number);
  return read.ec == std::errc() ? std::optional(number) : std::nullopt;
}

}  // namespace

std::string DIYVideoData::ShownTitle() const {
  const auto number = NumberOf(ContentAssetPath);
  return number ? LumoLocalization::Format("txt_map_video_name", *number + 1) : Title;
}

void DIYVideoRecordData::Init() {
  if (auto saved = folder.Load<DIYVideoList>(listFile)) {
    NextVideoId = saved->NextVideoId;
    VideoDatas = std::move(saved->VideoDatas);
    std::erase(VideoDatas, nullptr);
  }
  // No film is written over one that a lost list knew.
  for (auto& file : folder.List()) NextVideoId = std::max(NextVideoId, NumberOf(file).value_or(-1) + 1);
  gamePaused->AddListener(this, &DIYVideoRecordData::SaveWhatWaits);
  gameQuit->AddListener(this, &DIYVideoRecordData::SaveWhatWaits);
}

void DIYVideoRecordData::DeleteForgotten() {
  std::set<std::string> known;
  for (auto& film : VideoDatas) for (auto& file : FilesOf(*film)) known.insert(file);
  std::erase_if(unsaved, [&](auto& file) { return !known.contains(file.first); });
  for (auto& file : folder.List())
    if (NumberOf(file) && !known.contains(file)) folder.Delete(file);
}

bool DIYVideoRecordData::SaveFilms() {
  std::erase_if(unsaved, [](auto& file) { return IsContent(file.first) && folder.Write(file.first, file.second); });
  // The list names no film that isn't there.
  const bool areThere = std::ranges::none_of(unsaved, [](auto& file) { return IsContent(file.first); });
  return isListSaved = areThere && folder.Save<DIYVideoList>(listFile, *this);
}

void DIYVideoRecordData::SaveCovers() {
  // The last room on the disk is for what she has and can do.
  if (!Engine::Files::CanWriteInto(Engine::Folders::Persistent())) return;
  std::erase_if(unsaved, [](auto& file) { return folder.Write(file.first, file.second); });
}

bool DIYVideoRecordData::Save() {
  if (!SaveFilms()) return false;
  SaveCovers();
  return true;
}

bool DIYVideoRecordData::SaveVideoData(const DIYVideoContentData& content, const Engine::Texture* cover,
                                       const Engine::Texture* smallCover, const GLD::GLDLikeStatusData& status) {
  const auto name = Engine::Format("diy_video_{0:D3}", NextVideoId);
  auto film = std::make_shared<DIYVideoData>();
  film->ContentAssetPath = name + ".json";
  film->CoverAssetPath = name + "_cover.png";
  film->SmallCoverAssetPath = name + "_cover_small.png";
  const auto hold = [this](const std::string& file, std::string bytes) {
    if (!bytes.empty()) unsaved[file] = std::move(bytes);
  };
  hold(film->ContentAssetPath, Engine::ToJson(content));
  hold(film->CoverAssetPath, PackCover(cover));
  hold(film->SmallCoverAssetPath, PackCover(smallCover));
  if (!config->TitleDatas.empty()) film->TitleId = Random::Shared().Pick(config->TitleDatas).Id;
  film->Title = film->ShownTitle();
  film->LikeCount = status.Likes;
  film->DislikeCount = status.Dislikes;
  film->ViewCount = status.Views;

  const auto tooMany = std::max<ptrdiff_t>(std::ssize(VideoDatas) + 1 - DIYVideoConfigData::VIDEO_MAX_COUNT, 0);
  VideoDatas.erase(VideoDatas.begin(), VideoDatas.begin() + tooMany);
  VideoDatas.push_back(film);
  ++NextVideoId;
  CurrVideoData = film;
  if (!SaveFilms()) return false;
  if (tooMany > 0) DeleteForgotten();
  SaveCovers();
  return true;
}

std::optional<DIYVideoContentData> DIYVideoRecordData::LoadContentData(const std::string& file) const {
  const auto held = unsaved.find(file);
  if (held == unsaved.end()) return folder.Load<DIYVideoContentData>(file);
  DIYVideoContentData content;
  Engine::FromJson(held->second, content);
  return content;
}

std::shared_ptr<Engine::Texture> DIYVideoRecordData::LoadCoverTexture(const std::string& file) const {
  const auto held = unsaved.find(file);
  auto cover = held != unsaved.end() ? Engine::PictureFile::Read(held->second, file)
               : file.empty()        ? nullptr
                                     : folder.LoadPicture(file);
  if (cover) {
    cover->Upload();
    cover->ForgetPixels();
  }
  return cover;
}

std::optional<DIYVideoCommentData> DIYVideoRecordData::GenerateContentCommentData(DIYVideoUICommentLevel level,
                                                                                  std::string followerId) const {
  auto& chance = Random::Shared();
  if (followerId.empty() && !requests->FollowerDatas.empty()) followerId = chance.Pick(requests->FollowerDatas).Id;
  const auto* text = comments->GetRandomTextData(level);
  if (!text) return std::nullopt;
  DIYVideoCommentData comment{std::move(followerId), level, text->Id, text->EmojiSpecifiedIds};
  if (!comment.EmojiIds.empty()) return comment;
  for (int left = chance.Int(text->EmojiRandomMin, text->EmojiRandomMax); left > 0; --left)
    if (const auto* emoji = comments->GetRandomEmojiData(level)) comment.EmojiIds.push_back(emoji->Id);
  return comment;
}

}  // namespace Game::DIY::Video
