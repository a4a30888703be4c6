#include "game/contest/contest_data.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/ui/image.h"
#include "engine/world/world.h"
#include "game/data/game_record_state_model.h"
#include "shell/load/lumo_sprite.h"

namespace Game {

using Engine::Random;

namespace {

const std::vector<ContestStageInfo>& Stages() {
  using enum ContestStageID;
  using Type = ContestStageType;
  static const std::vector<ContestStageInfo> stages{
      {DiyAddtionBg1, Type::Free, "txt_contest_04", "Models/content_bg1"},
      {DiyAddtionBg2, Type::Free, "txt_contest_05", "Models/content_bg2"},
      {DiyAddtionBg3, Type::Free, "txt_contest_06", "Models/content_bg3"},
      {DiyAddtionBg4, Type::Free, "txt_contest_07", "Models/content_bg4"},
      {DiyAddtionBg5, Type::Free, "txt_contest_08", "Models/content_bg5"},
      {DiyStudio, Type::Free, "txt_contest_10", "Models/content_diystudio"},
      {DiyStudio_2, Type::Normal, "txt_contest_11", "Models/content_diystudio_002"},
      {DiyStudio_3, Type::VIP, "txt_contest_12", "Models/content_diystudio_003"},
  };
  return stages;
}

/// What is free on a photo: where nobody is, no other sticker, and no medal later.
class StickerRoom {
 public:
  explicit StickerRoom(const Engine::Texture& figure) : size(figure.Width(), figure.Height()) {
    for (auto& pixel : figure.Pixels()) taken.push_back(pixel.a > 0);
    Take({-112, -128}, 35);
  }

  /// How far it is to what is there.
  float Around(const glm::vec2& middle) const {
    float nearest = ContestData::photoSize.y;
    for (size_t cell = 0; cell < taken.size(); ++cell)
      if (taken[cell]) nearest = std::min(nearest, glm::distance(PlaceOf(cell), middle));
    return nearest;
  }
  void Take(const glm::vec2& middle, float radius) {
    for (size_t cell = 0; cell < taken.size(); ++cell)
      if (glm::distance(PlaceOf(cell), middle) <= radius) taken[cell] = true;
  }

 private:
  glm::vec2 PlaceOf(size_t cell) const {
    const glm::vec2 place(cell % size.x, cell / size.x);
    return ((place + 0.5f) / glm::vec2(size) - 0.5f) * ContestData::photoSize;
  }

  glm::ivec2 size;
  std::vector<bool> taken;
};

}  // namespace

void ContestData::Init() {
  FilterDataDic = GamePhotoFilterData::All();
  LoadSaveData();
  statesChanged->AddListener(this, [this](auto& names) {
    if (std::ranges::find(names, GameRecordData().GetStateName()) != names.end()) LoadSaveData();
  });
}

void ContestData::LoadSaveData() {
  contestSaveData = {};
  if (gameRecord->Bag().HasKey(KEY_CONTEST_STAGE_SAVE_INFO)) {
    const auto text = gameRecord->Bag().GetString(KEY_CONTEST_STAGE_SAVE_INFO);
    const auto result = Engine::FromJson(text, contestSaveData);
    if (result) return;
    Engine::Log::Error("contest: what was saved can't be read, it is put aside: {}", result.error);
    gameRecord->SetData(std::string(KEY_CONTEST_STAGE_SAVE_INFO) + "_BROKEN", text);
    contestSaveData = {};
  }
  contestSaveData.normalStageID = getRandomStageInfo(ContestStageType::Normal).stageID;
  contestSaveData.vipStageID = getRandomStageInfo(ContestStageType::VIP).stageID;
  OnSave();
}

void ContestData::OnSave() {
  gameRecord->SetData(KEY_CONTEST_STAGE_SAVE_INFO, Engine::ToJson(contestSaveData));
}

const ContestStageInfo& ContestData::getRandomStageInfo(ContestStageType type) const {
  std::vector<const ContestStageInfo*> fitting;
  for (auto& stage : Stages())
    if (stage.type == type) fitting.push_back(&stage);
  return *Random::Shared().Pick(fitting);
}

const ContestStageInfo* ContestData::getStageInfoByID(ContestStageID id) const {
  const auto stage = std::ranges::find(Stages(), id, &ContestStageInfo::stageID);
  return stage == Stages().end() ? nullptr : &*stage;
}

std::string ContestData::StickerFileName(int index) { return Engine::Format("icon_{0:D3}", index); }

glm::vec3 ContestData::getRandomStickerPostion(const Engine::Texture& figure,
                                               const std::vector<ContestStickerSaveInfo>& others) {
  StickerRoom room(figure);
  // The button that saves the photo.
  room.Take({120, 134}, 24);
  for (auto& other : others) room.Take(other.postionStr, other.sizeStr.x / 2);
  std::multimap<float, glm::vec2> places;
  // Its frame lies on the photo, too.
  constexpr glm::vec2 far = photoSize / 2.0f - firstStickerSize / 2 - 10.0f;
  for (float y = -far.y; y <= far.y; y += 8)
    for (float x = -far.x; x <= far.x; x += 8) places.emplace(room.Around({x, y}), glm::vec2(x, y));
  // Whoever decorates her looks at her face: as near to it as there is room for a sticker.
  constexpr float enough = firstStickerSize / 2 + 4;
  constexpr glm::vec2 face(0, 40);
  std::multimap<float, glm::vec2> near;
  for (auto place = places.lower_bound(std::min(enough, places.rbegin()->first * 0.92f)); place != places.end(); ++place)
    near.emplace(glm::distance(place->second, face), place->second);
  // Not always the very nearest: her stickers don't stand in rows.
  std::vector<glm::vec2> best;
  for (auto place = near.begin(); place != near.upper_bound(near.begin()->first + 12); ++place)
    best.push_back(place->second);
  return glm::vec3(Random::Shared().Pick(best), 0);
}

std::vector<ContestStickerSaveInfo> ContestData::getRandomStickerSaveInfos(const Engine::Texture& figure) {
  auto& chance = Random::Shared();
  StickerRoom room(figure);
  std::vector<ContestStickerSaveInfo> infos;
  for (int left = chance.Int(1, 4); left > 0; --left) {
    for (int attempt = 0; attempt < 300; ++attempt) {
      const int size = chance.Int(50, 100);
      const glm::vec2 far = photoSize / 2.0f - static_cast<float>(size) / 2;
      const glm::vec2 place(chance.Real(-far.x, far.x), chance.Real(-far.y, far.y));
      const float radius = static_cast<float>(size) * 0.55f;
      if (room.Around(place) <= radius) continue;
      room.Take(place, radius);
      infos.push_back({StickerFileName(chance.Int(0, stickerCount)), glm::vec3(place, 0),
                       glm::vec2(static_cast<float>(size)), glm::vec3(0, 0, chance.Int(-45, 45))});
      break;
    }
  }
  return infos;
}

void ContestData::CreateStickers(Engine::Object& photo, const std::vector<ContestStickerSaveInfo>& infos) {
  for (auto& info : infos) {
    auto& sticker = photo.GetWorld().Create(info.fileName, &photo);
    sticker.layer = photo.layer;
    auto& image = sticker.Add<Engine::Image>();
    image.catchesTouches = false;
    RezeZedi::LumoSprite::SetSprite(image, "Stickers/" + info.fileName);
    image.GetRect().SetSize(info.sizeStr);
    sticker.SetLocalPosition(info.postionStr);
    sticker.SetLocalAngles(info.rotationStr);
  }
}

std::shared_ptr<Engine::Material> ContestData::FilterMaterial(int filter) {
  const auto found = FilterDataDic.find(static_cast<GamePhotoFilterType>(filter));
  return found == FilterDataDic.end() ? nullptr : found->second.GenerateFilterMaterial();
}

int ContestData::GetBasicTimeSpan(float score) { return score >= 1000 ? 4 : score >= 500 ? 3 : score >= 100 ? 2 : 1; }

std::pair<glm::vec3, glm::vec3> ContestData::getCameraPosRotationByPhoneIndex(int index) {
  static const std::pair<glm::vec3, glm::vec3> places[]{
      {{0.026, 1.701, 0.604}, {21.678, -175.534, -1.289}},
      {{0.223, 1.721, 0.538}, {25.18, -170.265, 0.803}},
      {{0.057, 1.72, 0.58}, {25.1812, -174, -0.789}},
  };
  if (index < 0 || index >= static_cast<int>(std::size(places))) return {glm::vec3(0), glm::vec3(0)};
  return places[index];
}

ContestRivalPhoto ContestData::RivalPhoto(size_t index) const {
  return index < votePhotoTextureList.size() ? votePhotoTextureList[index] : ContestRivalPhoto();
}

void ContestData::KeepRivalPhotos(size_t count) {
  auto& photos = votePhotoTextureList;
  while (photos.size() > count) {
    photos.front().picture->Release();
    photos.erase(photos.begin());
  }
}

void ContestData::Clear() {
  // One shot is there twice: at its number, and chosen.
  for (auto& [number, photo] : playerPhotoDict)
    if (photo) photo->Release();
  playerPhotoDict.clear();
  playerFigureDict.clear();
  playerStickerSaveInfos.clear();
  playerFilterType = -1;
  currentStep = ContestStep::None;
  KeepRivalPhotos(0);
  SceneLightCamera = nullptr;
  StepFilterSticker = nullptr;
  InFirstGuide = false;
}

}  // namespace Game
