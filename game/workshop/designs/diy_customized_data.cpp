/*
 * Keeps a record of the garments and patterns that were made, and their pictures as files beside
 * it. Adding one drops the oldest if need be, holds the pictures in memory and saves at once.
 * Pictures are written before the record that names them, and old files go only after the record
 * is written. Readers share a texture or sprite as long as somebody holds it.
 */
#include "game/workshop/designs/diy_customized_data.h"

#include <algorithm>
#include <cstdio>

namespace Game::DIY::Customized {

using Engine::Sprite;
using Engine::Texture;

namespace {

template <class T>
void MakeRoom(std::vector<T>& made, size_t most) {
  // Leaves one place free: with most = 3 and four made, the last two stay. It needs most to be at
  // least 1.
  if (made.size() >= most) made.erase(made.begin(), made.end() - static_cast<std::ptrdiff_t>(most - 1));
}

template <class T>
const T* Find(const std::vector<T>& made, const std::string& id) {
  // The pointer leads into the vector, so it holds only until the next one is added.
  const auto found = std::ranges::find(made, id, &T::Id);
  return found == made.end() ? nullptr : &*found;
}

}  // namespace

void DIYCustomizedData::LoadData() {
  record = folder.Load<Record>(RECORD_FILE_NAME).value_or(Record());
  // Nobody has made so many; somebody has written into the file.
  constexpr int mostEver = 1'000'000;
  for (int* next : {&record.NextDressId, &record.NextPatternId})
    if (*next < 0 || *next > mostEver) *next = 0;
}

const DIYCustomizedDressData* DIYCustomizedData::GetDressData(const std::string& id) const {
  return Find(record.DressDatas, id);
}

std::string DIYCustomizedData::NewDressId(const RezeZedi::LumoAssetConfigHolder& catalogue) {
  std::string id;
  // Number 7 gives "diy_customized_007". Ids that are taken are passed over, so counting anew from
  // 0 doubles none.
  do id = fmt::format("diy_customized_{:03}", record.NextDressId++);
  while (GetDressData(id) || catalogue.GetItemHolder(id));
  return id;
}

std::string DIYCustomizedData::NewPatternId() {
  std::string id;
  do id = fmt::format("diy_pattern_{}", record.NextPatternId++);
  while (Find(record.PatternDatas, id));
  return id;
}

bool DIYCustomizedData::AddDressData(DIYCustomizedDressData dress, const Pictures& pictures) {
  MakeRoom(record.DressDatas, DRESS_MAX_COUNT);
  record.DressDatas.push_back(std::move(dress));
  Hold(pictures);
  return SaveData();
}

bool DIYCustomizedData::AddPatternData(DIYPatternData pattern, const Pictures& pictures) {
  MakeRoom(record.PatternDatas, PATTERN_MAX_COUNT);
  record.PatternDatas.push_back(std::move(pattern));
  Hold(pictures);
  return SaveData();
}

void DIYCustomizedData::Hold(const Pictures& pictures) {
  for (auto& [file, picture] : pictures) {
    unsaved[file] = picture;
    // Whoever shows it next needn't read it.
    textures[file] = picture;
    // A sprite made from the earlier picture would otherwise still be found under this name.
    sprites.erase(file);
  }
}

bool DIYCustomizedData::SaveData() {
  // What is written, or no longer named, leaves the list. A picture that fails stays for the next
  // save, and until then the record isn't written either.
  std::erase_if(unsaved, [this](auto& one) { return !IsNamed(one.first) || folder.SavePicture(one.first, *one.second); });
  if (!unsaved.empty() || !folder.Save(RECORD_FILE_NAME, record)) return false;
  for (auto& file : folder.List())
    if (IsForgotten(file)) folder.Delete(file);
  return true;
}

bool DIYCustomizedData::IsNamed(const std::string& file) const {
  return std::ranges::any_of(record.DressDatas, [&](auto& dress) {
           return dress.IconAssetPath == file || std::ranges::count(dress.TextureAssetPaths, file) > 0;
         }) ||
         std::ranges::count(record.PatternDatas, file, &DIYPatternData::SpriteAssetPath) > 0;
}

bool DIYCustomizedData::IsForgotten(const std::string& file) const {
  // Files with later numbers may belong to a record that was set aside.
  int number = 0;
  // "diy_customized_012.png" gives 12, which is old once the next number is 13 or more.
  const bool isOld = (std::sscanf(file.c_str(), "diy_customized_%d", &number) == 1 && number < record.NextDressId) ||
                     (std::sscanf(file.c_str(), "diy_pattern_%d", &number) == 1 && number < record.NextPatternId);
  return isOld && file.ends_with(".png") && !IsNamed(file);
}

std::shared_ptr<Texture> DIYCustomizedData::LoadTexture(const std::string& file) {
  auto& known = textures[file];
  auto texture = known.lock();
  // A failed load is not remembered as such; the next call tries again.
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
