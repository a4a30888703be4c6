#pragma once

#include <boost/describe/enum.hpp>
#include <glm/glm.hpp>

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/classes/json.h"
#include "engine/draw/texture.h"
#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "game/contest/game_photo_filter_data.h"

namespace Quarvel {
struct SyncStatesSignal;
}

namespace Game {

class GameRecordStateModel;

enum class ContestStep { None = 0, SelectScene = 1, Catwalk = 2, ApplyFilter = 3, Sticker = 4, Vote = 5, Result = 6 };
BOOST_DESCRIBE_ENUM(ContestStep, None, SelectScene, Catwalk, ApplyFilter, Sticker, Vote, Result)

enum class ContestStageType { Free = 0, Normal = 1, VIP = 2, None = 3 };
BOOST_DESCRIBE_ENUM(ContestStageType, Free, Normal, VIP, None)

/// Those before 9 are no longer built.
enum class ContestStageID {
  Colorful = 0,
  Fashion = 1,
  FirstDate = 2,
  Love = 3,
  Movie = 4,
  OOTD = 5,
  School = 6,
  BigCity = 7,
  Trendy = 8,
  DiyStudio = 9,
  DiyStudio_2 = 10,
  DiyStudio_3 = 11,
  DiyAddtionBg1 = 12,
  DiyAddtionBg2 = 13,
  DiyAddtionBg3 = 14,
  DiyAddtionBg4 = 15,
  DiyAddtionBg5 = 16,
  None = 17
};
BOOST_DESCRIBE_ENUM(ContestStageID, Colorful, Fashion, FirstDate, Love, Movie, OOTD, School, BigCity, Trendy, DiyStudio,
                    DiyStudio_2, DiyStudio_3, DiyAddtionBg1, DiyAddtionBg2, DiyAddtionBg3, DiyAddtionBg4, DiyAddtionBg5,
                    None)

/// Whom the photo factory photographs.
enum class ContestPhotoFactoryType { None = 0, Random = 1, MainRole = 2 };
BOOST_DESCRIBE_ENUM(ContestPhotoFactoryType, None, Random, MainRole)

/// Where the photos are taken.
struct ContestStageInfo {
  ContestStageID stageID = ContestStageID::None;
  ContestStageType type = ContestStageType::None;
  /// The key of its name.
  std::string titleName;
  std::string sceneModelPath;
};

/// A vector that saved records hold as text.
template <class V>
struct VectorText : V {
  VectorText(V value = V(0)) : V(value) {}
};
template <class V>
std::string ToText(const VectorText<V>& vector) {
  return Engine::ToJson(static_cast<const V&>(vector));
}
template <class V>
bool FromText(std::string_view text, VectorText<V>& vector) {
  return static_cast<bool>(Engine::FromJson(text, static_cast<V&>(vector)));
}

/// A sticker on a photo, in the photo's own units: it is 316 high, and 0 0 is its middle.
struct ContestStickerSaveInfo {
  std::string fileName;
  VectorText<glm::vec3> postionStr;
  VectorText<glm::vec2> sizeStr;
  /// Degrees.
  VectorText<glm::vec3> rotationStr;

  BOOST_DESCRIBE_CLASS(ContestStickerSaveInfo, (), (fileName, postionStr, sizeStr, rotationStr), (), ())
};

/// A photo of one of the others in its light and with its stickers.
struct ContestRivalPhoto {
  std::shared_ptr<Engine::Texture> picture;
  /// Whom it shows, as the ranking of the town knows her; empty for the player's own character.
  std::string RoleId;
  int filter = -1;
  std::vector<ContestStickerSaveInfo> stickers;
};

struct ContestSaveData {
  bool isNeedResult = false;
  std::vector<ContestStickerSaveInfo> VIPStickerInfos;
  int VIPFilterType = -1;
  ContestStageID normalStageID = ContestStageID::None, vipStageID = ContestStageID::None;

  BOOST_DESCRIBE_CLASS(ContestSaveData, (), (isNeedResult, VIPStickerInfos, VIPFilterType, normalStageID, vipStageID),
                       (), ())
};

/// What the steps of a contest hand on to each other, and how they talk.
class ContestData : public Engine::Thing {
 public:
  /// The player has left a contest to style Lumo once more: the styling rooms lead back to it.
  static inline bool InReady = false;

  /// The width of a photo as high as the screen, at a height of 768.
  static constexpr int PHOTO_SHOOT_W = 700;
  static constexpr const char* KEY_CONTEST_STAGE_SAVE_INFO = "KEY_CONTEST_STAGE_SAVE_INFO";
  /// A light of every stage, off while photos are taken.
  static constexpr const char* SceneLightCameraName = "sence_013";
  /// The two ends of the way on which the photographer moves.
  static constexpr glm::vec3 CameraNearPos{0, 1.57, 1.29}, CameraFarPos{0, 1.44, 3.05};

  void Init();

  // Stages.
  const ContestStageInfo& getRandomStageInfo(ContestStageType type) const;
  /// None for one that isn't built.
  const ContestStageInfo* getStageInfoByID(ContestStageID id) const;

  // Stickers.
  /// In which their places and sizes count.
  static constexpr glm::vec2 photoSize{288, 316};
  static constexpr int stickerCount = 55;
  /// "icon_007": a picture in Stickers/.
  static std::string StickerFileName(int index);
  /// To the left or to the right of whoever stands in the middle.
  static glm::vec3 getRandomStickerPostion();
  /// One to three; none hides the face that is at this place.
  static std::vector<ContestStickerSaveInfo> getRandomStickerSaveInfos(const glm::vec2& face);
  /// Lays them on a photo.
  static void CreateStickers(Engine::Object& photo, const std::vector<ContestStickerSaveInfo>& infos);

  // Filters.
  std::map<GamePhotoFilterType, GamePhotoFilterData> FilterDataDic;
  /// What a picture in this light is drawn with; nothing for -1.
  std::shared_ptr<Engine::Material> FilterMaterial(int filter);
  /// Any of them.
  static int getRandomFilterType();

  /// Seconds in which a score is counted up.
  static int GetBasicTimeSpan(float score);
  /// Where the photographer stands for a pose with a phone, and how he looks, in degrees.
  static std::pair<glm::vec3, glm::vec3> getCameraPosRotationByPhoneIndex(int index);

  // The contest that runs.
  ContestStep currentStep = ContestStep::None;
  /// What the player has picked; kept for when she comes back.
  const ContestStageInfo* currentSelectStageInfo = nullptr;
  /// Her shots by number, from 1; at 0 the one that she has chosen.
  std::map<int, std::shared_ptr<Engine::Texture>> playerPhotoDict;
  std::vector<ContestStickerSaveInfo> playerStickerSaveInfos;
  /// Of her photo; none is -1.
  int playerFilterType = -1;
  /// The others' photos, oldest first.
  std::vector<ContestRivalPhoto> votePhotoTextureList;
  /// Counted from the oldest; empty when there are not so many.
  ContestRivalPhoto RivalPhoto(size_t index) const;
  /// The oldest go.
  void KeepRivalPhotos(size_t count);
  Ref<Engine::Object> SceneLightCamera;
  /// Made while the player chooses a photo, so that the next step opens at once.
  Ref<Engine::Object> StepFilterSticker;
  /// Her first contest.
  bool InFirstGuide = false;
  /// She was asked to rate the game since it began.
  bool isShowedRateUS = false;
  /// Ends the contest; the photos go.
  void Clear();

  ContestSaveData contestSaveData;
  void OnSave();

  // How its views talk.
  Signal<const ContestStageInfo&> signalSelectStage;
  Signal<> signalTakePhoto;
  /// The shot's number, from 1.
  Signal<int> signalCatwalkShotPhoto;
  Signal<ContestStep> signalChangeStep;
  Signal<int> signalChangeFilter;
  /// So many photos are to be there, of whom, and in which pose.
  Signal<int, ContestPhotoFactoryType, std::string> signalPhotoFactoryCreatePhoto;
  /// From 0 to 1.
  Signal<float> signalCreateFactoryPhotoProgress;

 private:
  void LoadSaveData();

  Inject<GameRecordStateModel> gameRecord;
  Inject<Quarvel::SyncStatesSignal> statesChanged;
};

}  // namespace Game
