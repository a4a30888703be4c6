/*
 * Keeps what the steps of a contest share, such as shots, stickers, the filter and rival photos,
 * along with the stages that are saved. Init loads the save and loads it again when the game
 * record changes; without a readable save, new stages are drawn and written at once. Other methods
 * draw random stickers and filters or turn sticker infos into images. Clear lets go of one
 * contest's pictures and choices and leaves the save alone.
 */
#include "game/contest/contest_data.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/classes/type_info.h"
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

}  // namespace

void ContestData::Init() {
  FilterDataDic = GamePhotoFilterData::All();
  LoadSaveData();
  // Without this, contestSaveData would fall behind when the record is changed elsewhere. Changes
  // to other states are passed over.
  statesChanged->AddListener(this, [this](auto& names) {
    if (std::ranges::find(names, GameRecordData().GetStateName()) != names.end()) LoadSaveData();
  });
}

void ContestData::LoadSaveData() {
  // Emptied first, so that a field the text lacks doesn't keep its value from an earlier load.
  contestSaveData = {};
  if (gameRecord->Bag().HasKey(KEY_CONTEST_STAGE_SAVE_INFO)) {
    const auto text = gameRecord->Bag().GetString(KEY_CONTEST_STAGE_SAVE_INFO);
    const auto result = Engine::FromJson(text, contestSaveData);
    if (result) return;
    Engine::Log::Error("contest: what was saved can't be read, it is put aside: {}", result.error);
    // Put under a key of its own before OnSave, further down, writes over the unreadable text.
    gameRecord->SetData(std::string(KEY_CONTEST_STAGE_SAVE_INFO) + "_BROKEN", text);
    // A reading that failed may have filled some of the fields already.
    contestSaveData = {};
  }
  contestSaveData.normalStageID = getRandomStageInfo(ContestStageType::Normal).stageID;
  contestSaveData.vipStageID = getRandomStageInfo(ContestStageType::VIP).stageID;
  OnSave();
}

void ContestData::OnSave() { gameRecord->SetData(KEY_CONTEST_STAGE_SAVE_INFO, Engine::ToJson(contestSaveData)); }

const ContestStageInfo& ContestData::getRandomStageInfo(ContestStageType type) const {
  std::vector<const ContestStageInfo*> fitting;
  for (auto& stage : Stages())
    if (stage.type == type) fitting.push_back(&stage);
  // The type needs at least one stage in the table, or there is nothing to pick. Normal and VIP
  // have one each, so for them the result is fixed. The reference lasts, as the table is static.
  return *Random::Shared().Pick(fitting);
}

// Gives null for an id that isn't in the table; otherwise the pointer leads into the static table
// and must not be deleted.
const ContestStageInfo* ContestData::getStageInfoByID(ContestStageID id) const {
  const auto stage = std::ranges::find(Stages(), id, &ContestStageInfo::stageID);
  return stage == Stages().end() ? nullptr : &*stage;
}

std::string ContestData::StickerFileName(int index) { return Engine::Format("icon_{0:D3}", index); }

glm::vec3 ContestData::getRandomStickerPostion() {
  auto& chance = Random::Shared();
  const float side = chance.Real() > 0.5f ? 1 : -1;
  // At least 65 to the left or right of the middle, so the strip between stays free, while the
  // height may be anything from -100 to 100.
  return {side * chance.Real(65, 100), chance.Real(-100, 100), 0};
}

std::vector<ContestStickerSaveInfo> ContestData::getRandomStickerSaveInfos(const glm::vec2& face) {
  // Beside it there is always room.
  constexpr float faceRadius = 45;
  auto& chance = Random::Shared();
  std::vector<ContestStickerSaveInfo> infos(chance.Int(1, 4));
  for (auto& info : infos) {
    const auto size = static_cast<float>(chance.Int(50, 100));
    info = {StickerFileName(chance.Int(0, stickerCount)), getRandomStickerPostion(), glm::vec2(size),
            glm::vec3(0, 0, chance.Int(-45, 45))};
    // Drawn again until the sticker, taken as a circle, is clear of the face: a size of 80 needs
    // 45 + 40 = 85 between the centres. Larger sizes or a larger radius leave fewer places and
    // could keep this going for long.
    while (glm::distance<2>(glm::vec2(info.postionStr), face) < faceRadius + size / 2)
      info.postionStr = getRandomStickerPostion();
  }
  return infos;
}

void ContestData::CreateStickers(Engine::Object& photo, const std::vector<ContestStickerSaveInfo>& infos) {
  for (auto& info : infos) {
    auto& sticker = photo.GetWorld().Create(info.fileName, &photo);
    // Takes the photo's layer, or a camera that draws only that layer would leave the stickers
    // out.
    sticker.layer = photo.layer;
    auto& image = sticker.Add<Engine::Image>();
    // A sticker must not take the touches meant for the photo or a button beneath it.
    image.catchesTouches = false;
    RezeZedi::LumoSprite::SetSprite(image, "Stickers/" + info.fileName);
    image.GetRect().SetSize(info.sizeStr);
    sticker.SetLocalPosition(info.postionStr);
    sticker.SetLocalAngles(info.rotationStr);
  }
}

std::shared_ptr<Engine::Material> ContestData::FilterMaterial(int filter) {
  const auto found = FilterDataDic.find(static_cast<GamePhotoFilterType>(filter));
  // A number without a filter gives null, so callers have to expect no material.
  return found == FilterDataDic.end() ? nullptr : found->second.GenerateFilterMaterial();
}

int ContestData::getRandomFilterType() {
  // The range comes from the number of names, so a new filter joins in by itself, as long as the
  // values run from 0 without gaps.
  return Random::Shared().Int(0, static_cast<int>(Engine::EnumNames<GamePhotoFilterType>().size()));
}

// Tested from the highest bound down, and a bound belongs to the higher step: 499 gives 2 and 500
// gives 3. Anything below 100 gives 1.
int ContestData::GetBasicTimeSpan(float score) { return score >= 1000 ? 4 : score >= 500 ? 3 : score >= 100 ? 2 : 1; }

std::pair<glm::vec3, glm::vec3> ContestData::getCameraPosRotationByPhoneIndex(int index) {
  static const std::pair<glm::vec3, glm::vec3> places[]{
      {{0.026, 1.701, 0.604}, {21.678, -175.534, -1.289}},
      {{0.223, 1.721, 0.538}, {25.18, -170.265, 0.803}},
      {{0.057, 1.72, 0.58}, {25.1812, -174, -0.789}},
  };
  // The -1 that GetPhoneIndex gives for a pose without a phone ends here, with zeros for position
  // and rotation.
  if (index < 0 || index >= static_cast<int>(std::size(places))) return {glm::vec3(0), glm::vec3(0)};
  return places[index];
}

ContestRivalPhoto ContestData::RivalPhoto(size_t index) const {
  // An index past the end gives an empty photo, so callers may ask before enough have come.
  return index < votePhotoTextureList.size() ? votePhotoTextureList[index] : ContestRivalPhoto();
}

void ContestData::KeepRivalPhotos(size_t count) {
  auto& photos = votePhotoTextureList;
  while (photos.size() > count) {
    // Pictures go from the front, each released before its entry is erased: with 5 and a count of
    // 2 the first three go. An entry must therefore have a picture.
    photos.front().picture->Release();
    photos.erase(photos.begin());
  }
}

// Ends one contest. The chosen shot is met twice in the loop, so Release has to bear a second call
// on the same picture.
void ContestData::Clear() {
  // One shot is there twice: at its number, and chosen.
  for (auto& [number, photo] : playerPhotoDict)
    if (photo) photo->Release();
  playerPhotoDict.clear();
  playerStickerSaveInfos.clear();
  playerFilterType = -1;
  currentStep = ContestStep::None;
  // A count of 0 releases all of the rivals' pictures.
  KeepRivalPhotos(0);
  SceneLightCamera = nullptr;
  StepFilterSticker = nullptr;
  InFirstGuide = false;
}

}  // namespace Game
