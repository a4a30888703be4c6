/*
 * Holds the record of garments and patterns in memory, along with their pictures, and brings both
 * to the folder. New pictures wait in `unsaved` until they are written; the record follows once
 * none waits, and files that it no longer names are deleted last. Pictures and sprites are shared
 * by weak pointers, so they are read again when nobody holds them. A garment pushed out while its
 * pictures are in use moves to `stillWorn` and is still found. `LoadData` comes first, as it
 * replaces the record and sets the numbers for new ids.
 */
#include "game/designs/diy_customized_data.h"

#include <algorithm>
#include <cstdio>

#include "engine/base/find.h"

namespace Game::DIY::Customized {

using Engine::Sprite;
using Engine::Texture;

namespace {

/// For one more; gives those that had to go: the oldest that aren't needed, or the oldest when all are.
template <class T, class F>
std::vector<T> MakeRoom(std::vector<T>& made, size_t most, const F& isNeeded) {
  // Stops one below `most`, so that the new one fits: of 12 with a limit of 10, three go. `most`
  // has to be at least 1.
  std::vector<T> gone;
  while (made.size() >= most) {
    auto oldest = std::ranges::find_if_not(made, isNeeded);
    if (oldest == made.end()) oldest = made.begin();
    gone.push_back(std::move(*oldest));
    made.erase(oldest);
  }
  return gone;
}

/// Films and orders lie in the same folder.
bool IsDesign(const std::string& file) {
  // The record's own name begins like this too, so callers have to leave it out themselves.
  return file.starts_with("diy_customized_") || file.starts_with("diy_pattern_");
}

/// One that was kept for whoever may get more out of it.
bool IsDamagedRecord(const std::string& file) {
  return file.starts_with(std::string(DIYCustomizedData::RECORD_FILE_NAME) + ".damaged");
}

}  // namespace

void DIYCustomizedData::LoadData() {
  const auto files = folder.List();
  record = folder.Load<Record>(RECORD_FILE_NAME).value_or(Record());
  std::erase_if(record.DressDatas, [](auto& dress) { return dress.Id.empty(); });
  // Nobody has made so many; somebody has written into the file.
  constexpr int mostEver = 1'000'000;
  for (auto& [name, next] :
       {std::pair("diy_customized_%d", &record.NextDressId), std::pair("diy_pattern_%d", &record.NextPatternId)}) {
    // A number outside the range starts again at 0 and is then raised above those in the file
    // names: diy_customized_007_0.png gives 7, so the next is at least 8. The record's own file
    // has no number there and is passed over.
    if (*next < 0 || *next > mostEver) *next = 0;
    // No number comes twice, whatever has become of the record.
    for (auto& file : files)
      if (int number = 0; std::sscanf(file.c_str(), name, &number) == 1 && number < mostEver)
        *next = std::max(*next, number + 1);
  }
  if (std::ranges::any_of(folder.List(), IsDamagedRecord)) SaveData();
}

const DIYCustomizedDressData* DIYCustomizedData::GetDressData(const std::string& id) const {
  const auto* dress = Engine::Find(record.DressDatas, id, &DIYCustomizedDressData::Id);
  return dress ? dress : Engine::Find(stillWorn, id, &DIYCustomizedDressData::Id);
}

std::string DIYCustomizedData::NewDressId(const RezeZedi::LumoAssetConfigHolder& catalogue) {
  std::string id;
  // Padded to three digits: 7 becomes 007, 1000 stays as it is. The number moves on with each try,
  // so a taken one isn't tried twice.
  do id = fmt::format("diy_customized_{:03}", record.NextDressId++);
  while (GetDressData(id) || catalogue.GetItemHolder(id));
  return id;
}

std::string DIYCustomizedData::NewPatternId() {
  std::string id;
  do id = fmt::format("diy_pattern_{}", record.NextPatternId++);
  while (Engine::Find(record.PatternDatas, id, &DIYPatternData::Id));
  return id;
}

void DIYCustomizedData::AddDressData(DIYCustomizedDressData dress, const Pictures& pictures,
                                     const std::function<bool(const std::string&)>& isWorn) {
  const auto isNeeded = [&](auto& old) { return isWorn && isWorn(old.Id); };
  for (auto& old : MakeRoom(record.DressDatas, DRESS_MAX_COUNT, isNeeded)) LetGo(std::move(old));
  record.DressDatas.push_back(std::move(dress));
  Hold(pictures);
  // Needs the garment in the record already, since pictures that nothing names are dropped
  // unwritten. What fails stays in `unsaved` for the next try.
  SavePictures();
}

bool DIYCustomizedData::AddPatternData(DIYPatternData pattern, const Pictures& pictures) {
  MakeRoom(record.PatternDatas, PATTERN_MAX_COUNT, [](auto&) { return false; });
  record.PatternDatas.push_back(std::move(pattern));
  Hold(pictures);
  return SaveData();
}

void DIYCustomizedData::LetGo(DIYCustomizedDressData dress) {
  const auto isShown = [this](auto& file) { return !textures[file].expired(); };
  if (std::ranges::none_of(dress.TextureAssetPaths, isShown)) return;
  // These hold the pictures themselves, as `SaveData` may delete the files of a garment that has
  // left the record.
  for (auto& file : dress.TextureAssetPaths) stillShown.push_back(LoadTexture(file));
  stillShown.push_back(LoadTexture(dress.IconAssetPath));
  stillWorn.push_back(std::move(dress));
}

void DIYCustomizedData::Hold(const Pictures& pictures) {
  for (auto& [file, picture] : pictures) {
    unsaved[file] = picture;
    // Whoever shows it next needn't read it.
    textures[file] = picture;
    // A sprite made earlier would still show the old picture under this name.
    sprites.erase(file);
  }
}

bool DIYCustomizedData::SavePictures() {
  std::erase_if(unsaved,
                [this](auto& one) { return !IsNamed(one.first) || folder.SavePicture(one.first, *one.second); });
  return unsaved.empty();
}

bool DIYCustomizedData::SaveData() {
  // Pictures go first: if one fails, the record isn't written, so it can't name a picture that
  // didn't reach the disk.
  isSaved = SavePictures() && folder.Save(RECORD_FILE_NAME, record);
  if (!isSaved) return false;
  const auto files = folder.List();
  // What it named may still be rescued, and her pictures with it: until they are out of the way nothing is deleted.
  if (std::ranges::any_of(files, IsDamagedRecord)) {
    folder.SetAside([this](auto& file) { return file != RECORD_FILE_NAME && IsDesign(file) && !IsNamed(file); });
    return true;
  }
  for (auto& file : files)
    if (IsForgotten(file)) folder.Delete(file);
  return true;
}

bool DIYCustomizedData::IsNamed(const std::string& file) const {
  // `stillWorn` isn't asked, as its pictures are held in memory. For a pattern the sprite's path
  // alone is compared, so its icon has to be the same file, as `CommitPatternTexture` makes it.
  return std::ranges::any_of(record.DressDatas,
                             [&](auto& dress) {
                               return dress.IconAssetPath == file ||
                                      std::ranges::count(dress.TextureAssetPaths, file) > 0;
                             }) ||
         std::ranges::count(record.PatternDatas, file, &DIYPatternData::SpriteAssetPath) > 0;
}

bool DIYCustomizedData::IsForgotten(const std::string& file) const {
  // Also one that was not yet whole when the game was ended.
  const bool isPicture = file.ends_with(".png") || file.ends_with(".png.new");
  return isPicture && IsDesign(file) && !IsNamed(file);
}

std::shared_ptr<Texture> DIYCustomizedData::LoadTexture(const std::string& file) {
  auto& known = textures[file];
  auto texture = known.lock();
  if (!texture && !file.empty()) known = texture = folder.LoadPicture(file);
  return texture;
}

std::shared_ptr<Sprite> DIYCustomizedData::LoadSprite(const std::string& file) {
  auto& known = sprites[file];
  auto sprite = known.lock();
  if (sprite) return sprite;
  if (auto texture = LoadTexture(file)) known = sprite = Sprite::Of(std::move(texture));
  return sprite;
}

}  // namespace Game::DIY::Customized
