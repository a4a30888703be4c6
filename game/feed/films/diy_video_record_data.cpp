/*
 * Stores the player's films in a folder: one content file and two covers for a film, and one list
 * that names them. New bytes go into `unsaved` first and leave it only when a write succeeds, so
 * the loading methods look there before they ask the disk. The order of writing is films, then the
 * list, then covers, and files of dropped films are deleted only after a list without them is on
 * the disk. `Init` has to run before a film is saved, because it finds the next free number and
 * hooks the retries to pause and quit.
 */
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
#include "engine/world/world.h"
#include "framework/events/application_signals.h"
#include "game/social/gld_like_unit.h"
#include "shell/load/saved_folder.h"
#include "shell/localization/lumo_localization.h"

namespace Game::DIY::Video {

using Engine::Random;
using RezeZedi::Localization::LumoLocalization;

namespace {

// Pictures of garments are looked up here too, so whatever deletes in this folder must choose by
// name.
const RezeZedi::SavedFolder folder("diy");
constexpr const char* listFile = "diy_video_data.json";
constexpr std::string_view fileStart = "diy_video_";

/// Small files, whatever they are called.
std::string PackCover(const Engine::Texture* cover) {
  constexpr int quality = 80;
  return cover ? Engine::PictureFile::WriteJpeg(*cover, quality) : "";
}

/// The garment that was made in a film: of those that she has sewn and wears there, it is the newest.
std::string GarmentOf(const DIYVideoContentData& film) {
  std::string newest;
  // Length is compared before the letters, so "diy_customized_10" beats "diy_customized_9", which
  // plain string order would put last.
  for (auto& id : film.RoleDressInfos)
    if (id.starts_with("diy_customized_") && std::pair(id.size(), id) > std::pair(newest.size(), newest)) newest = id;
  return newest;
}

/// Packed: in the middle of a page as wide as a film.
std::string CoverOf(const Engine::Texture& garment) {
  constexpr glm::vec3 paper(0.94f, 0.88f, 0.82f);
  // A garment 900 high and 900 wide gets a page 1600 wide and starts at column 350. One that is
  // wider than the page makes `left` negative, and is cropped on both sides.
  const int height = garment.Height(), width = height * 16 / 9, left = (width - garment.Width()) / 2;
  Engine::Texture cover(width, height, Engine::PixelFormat::Rgb24);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      // Beside the garment the alpha is 0, so the mix below gives plain paper, as it does for
      // clear pixels within the picture.
      const bool isBeside = x < left || x >= left + garment.Width();
      const auto cloth = isBeside ? glm::vec4(0) : garment.Pixel(x - left, y);
      cover.SetPixel(x, y, glm::vec4(glm::mix(paper, glm::vec3(cloth), cloth.a), 1));
    }
  return PackCover(&cover);
}

// `DeleteForgotten` spares just these names, so a further kind of numbered film file has to be
// added here or it will be removed.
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
  // Reading stops at the first character that is no digit: "diy_video_007_cover.png" gives 7. The
  // list's own name has no digit after the prefix and gives none, which keeps `DeleteForgotten`
  // away from it.
  return read.ec == std::errc() ? std::optional(number) : std::nullopt;
}

}  // namespace

std::string DIYVideoData::ShownTitle() const {
  const auto number = NumberOf(ContentAssetPath);
  // Files count from 0 and titles from 1. A film whose file has no such number shows its stored
  // title.
  return number ? LumoLocalization::Format("txt_map_video_name", *number + 1) : Title;
}

void DIYVideoRecordData::Init() {
  // Without a readable list the films stay empty and the number is raised by the file names alone:
  // if diy_video_004.json is the highest, the next is 5.
  if (auto saved = folder.Load<DIYVideoList>(listFile)) {
    NextVideoId = saved->NextVideoId;
    VideoDatas = std::move(saved->VideoDatas);
    // The loops over the films dereference every entry unchecked, so empty ones must go first.
    std::erase(VideoDatas, nullptr);
  }
  // No film is written over one that a lost list knew.
  for (auto& file : folder.List()) NextVideoId = std::max(NextVideoId, NumberOf(file).value_or(-1) + 1);
  // Needs the list in memory. What it makes is only held in `unsaved`, and goes out with a later
  // save, pause or quit.
  MakeMissingCovers();
  gamePaused->AddListener(this, &DIYVideoRecordData::SaveWhatWaits);
  gameQuit->AddListener(this, &DIYVideoRecordData::SaveWhatWaits);
}

void DIYVideoRecordData::MakeMissingCovers() {
  const auto files = folder.List();
  const auto isThere = [&](const std::string& file) { return std::ranges::count(files, file) > 0; };
  for (auto& film : VideoDatas) {
    if (isThere(film->CoverAssetPath) && isThere(film->SmallCoverAssetPath)) continue;
    const auto content = isThere(film->ContentAssetPath) ? LoadContentData(film->ContentAssetPath) : std::nullopt;
    // With no content or no garment only "_icon.png" is left as the name, and unless such a file
    // exists the film is passed over.
    const auto picture = (content ? GarmentOf(*content) : "") + "_icon.png";
    const auto garment = isThere(picture) ? folder.LoadPicture(picture) : nullptr;
    if (!garment) continue;
    // Both covers get the same picture at the same size; one that is already on the disk stays as
    // it is.
    for (auto& file : {film->CoverAssetPath, film->SmallCoverAssetPath})
      if (!isThere(file)) unsaved[file] = CoverOf(*garment);
  }
}

// Call it only once the shortened list is written; otherwise the list on the disk would still name
// files that are gone.
void DIYVideoRecordData::DeleteForgotten() {
  std::set<std::string> known;
  for (auto& film : VideoDatas)
    for (auto& file : FilesOf(*film)) known.insert(file);
  // Held bytes of dropped films go as well, or a later save would write them back.
  std::erase_if(unsaved, [&](auto& file) { return !known.contains(file.first); });
  for (auto& file : folder.List())
    if (NumberOf(file) && !known.contains(file)) folder.Delete(file);
}

bool DIYVideoRecordData::SaveFilms() {
  // The write is the condition for erasing: an entry that fails stays for the next try. Covers
  // aren't tried here.
  std::erase_if(unsaved, [](auto& file) { return IsContent(file.first) && folder.Write(file.first, file.second); });
  // The list names no film that isn't there.
  const bool areThere = std::ranges::none_of(unsaved, [](auto& file) { return IsContent(file.first); });
  // A film that still waits leaves the flag false too, so that `SaveWhatWaits` tries again even if
  // the list itself hasn't changed.
  return isListSaved = areThere && folder.Save<DIYVideoList>(listFile, *this);
}

void DIYVideoRecordData::SaveCovers() {
  // The last room on the disk is for what she has and can do.
  if (!Engine::Files::CanWriteInto(Engine::Folders::Persistent())) return;
  std::erase_if(unsaved, [](auto& file) { return folder.Write(file.first, file.second); });
}

bool DIYVideoRecordData::Save() {
  // Covers aren't even tried while a film or the list is waiting.
  if (!SaveFilms()) return false;
  SaveCovers();
  return true;
}

bool DIYVideoRecordData::SaveVideoData(const DIYVideoContentData& content, const Engine::Texture* cover,
                                       const Engine::Texture* smallCover, const GLD::GLDLikeStatusData& status) {
  // `NumberOf` reads the number back out of this name, so the two must change together.
  const auto name = Engine::Format("diy_video_{0:D3}", NextVideoId);
  auto film = std::make_shared<DIYVideoData>();
  film->ContentAssetPath = name + ".json";
  film->CoverAssetPath = name + "_cover.png";
  film->SmallCoverAssetPath = name + "_cover_small.png";
  // Without a picture nothing is held, though the film keeps the cover's name; `MakeMissingCovers`
  // can fill that gap at the next start.
  const auto hold = [this](const std::string& file, std::string bytes) {
    if (!bytes.empty()) unsaved[file] = std::move(bytes);
  };
  hold(film->ContentAssetPath, Engine::ToJson(content));
  hold(film->CoverAssetPath, PackCover(cover));
  hold(film->SmallCoverAssetPath, PackCover(smallCover));
  if (!config->TitleDatas.empty()) film->TitleId = Random::Shared().Pick(config->TitleDatas).Id;
  // Has to follow the naming of the content file, from which the title takes its number.
  film->Title = film->ShownTitle();
  film->LikeCount = status.Likes;
  film->DislikeCount = status.Dislikes;
  film->ViewCount = status.Views;

  // With a limit of ten and ten films listed, 10 + 1 - 10 drops one from the front, the oldest.
  // With four listed the sum is negative, which needs the signed type, and becomes 0.
  const auto tooMany = std::max<ptrdiff_t>(std::ssize(VideoDatas) + 1 - DIYVideoConfigData::VIDEO_MAX_COUNT, 0);
  VideoDatas.erase(VideoDatas.begin(), VideoDatas.begin() + tooMany);
  VideoDatas.push_back(film);
  // Raised before the list is written, so that the saved list already holds the number after this
  // film's.
  ++NextVideoId;
  CurrVideoData = film;
  // On failure the film stays listed and current, and its bytes wait in `unsaved`. The old files
  // are left alone, since the list on the disk may still name them.
  if (!SaveFilms()) return false;
  if (tooMany > 0) DeleteForgotten();
  // This object may be gone when the call comes, hence the check of its owner.
  Engine::World::Get().Later([this, owner = Engine::Owner(this)] {
    if (owner.IsThere()) SaveCovers();
  });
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
    // The upload has to come before the pixels are forgotten; afterwards the texture is for
    // showing, not for reading.
    cover->Upload();
    cover->ForgetPixels();
  }
  return cover;
}

std::optional<DIYVideoCommentData> DIYVideoRecordData::GenerateContentCommentData(DIYVideoUICommentLevel level,
                                                                                  std::string followerId) const {
  auto& chance = Random::Shared();
  // If there are no followers to pick from, the id stays empty and the comment is made all the
  // same.
  if (followerId.empty() && !requests->FollowerDatas.empty()) followerId = chance.Pick(requests->FollowerDatas).Id;
  const auto* text = comments->GetRandomTextData(level);
  if (!text) return std::nullopt;
  DIYVideoCommentData comment{std::move(followerId), level, text->Id, text->EmojiSpecifiedIds};
  if (!comment.EmojiIds.empty()) return comment;
  // The upper number isn't reached: 1 and 3 give one or two faces. Draws are independent, so a
  // face can come twice.
  for (int left = chance.Int(text->EmojiRandomMin, text->EmojiRandomMax); left > 0; --left)
    if (const auto* emoji = comments->GetRandomEmojiData(level)) comment.EmojiIds.push_back(emoji->Id);
  return comment;
}

}  // namespace Game::DIY::Video
