#pragma once

#include <boost/describe/enum.hpp>
#include <glm/glm.hpp>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "shell/economy/lumo_lockable_state_control.h"

namespace Game::DIY {

/// The kinds of garment.
enum class DIYSceneType { None = 0, Top = 1, Bottom = 2, Dress = 3 };
BOOST_DESCRIBE_ENUM(DIYSceneType, None, Top, Bottom, Dress)

enum class DIYStepType {
  None = 0,
  Style = 2,
  Cut = 3,
  Pattern = 4,
  Paint = 5,
  Decoration = 6,
  Sticker = 8,
  Custom = 9
};
BOOST_DESCRIBE_ENUM(DIYStepType, None, Style, Cut, Pattern, Paint, Decoration, Sticker, Custom)

/// Which model of a garment a step works on: the uncut cloth, or the finished cut.
enum class DIYTargetItemType { None = 0, Rough = 2, Final = 3 };
BOOST_DESCRIBE_ENUM(DIYTargetItemType, None, Rough, Final)

/// Something to choose in the workshop.
struct DIYStepBaesData {
  std::string Id;
  /// By which an order may ask for it, when it asks for anything of its kind.
  std::string FuzzyId;
  RezeZedi::LumoLockType LockType = RezeZedi::LumoLockType::Non;

  BOOST_DESCRIBE_CLASS(DIYStepBaesData, (), (Id, FuzzyId, LockType), (), ())
};

/// One line to cut along: vertices of the mesh.
struct DIYMeshCutPartData {
  std::vector<int> VertexIndexes;

  BOOST_DESCRIBE_CLASS(DIYMeshCutPartData, (), (VertexIndexes), (), ())
};

/// How a piece of the uncut cloth comes off.
struct DIYMeshCutData {
  std::string RendererName;
  /// How far the cloth gapes, in the model's units.
  float CutOffsetDistance = 0;
  /// How close a finger has to be, as a share of the screen's height.
  float MatchExtend = 0;
  glm::vec3 MoveOutOffset{0};
  /// So much of a line is enough.
  float CutOverRatio = 0.9f;
  std::vector<DIYMeshCutPartData> PartDatas;

  BOOST_DESCRIBE_CLASS(DIYMeshCutData, (),
                       (RendererName, CutOffsetDistance, MatchExtend, MoveOutOffset, CutOverRatio, PartDatas), (), ())
};

/// One of a garment's models, and room around it as shares of the view: left and right, top and bottom.
struct DIYItemDressData {
  DIYTargetItemType ItemType = DIYTargetItemType::None;
  std::string DressId;
  glm::vec2 EdgeXRatio{0}, EdgeYRatio{0};

  BOOST_DESCRIBE_CLASS(DIYItemDressData, (), (ItemType, DressId, EdgeXRatio, EdgeYRatio), (), ())
};

/// A garment to make.
struct DIYItemData : DIYStepBaesData {
  /// Its text's key.
  std::string CategoryName;
  /// By the names of the renderers that come off.
  std::map<std::string, DIYMeshCutData> CutDatas;
  std::vector<DIYItemDressData> DressDatas;
  /// The renderers that have to be in sight while it is chosen and cut.
  std::vector<std::string> CutAlignTargetNames;

  /// None when it has no such model.
  const DIYItemDressData* GetDressData(DIYTargetItemType type) const;
  const DIYMeshCutData* GetCutData(const std::string& rendererName) const;

  BOOST_DESCRIBE_CLASS(DIYItemData, (DIYStepBaesData), (CategoryName, CutDatas, DressDatas, CutAlignTargetNames), (),
                       ())
};

/// All garments of a kind, in the order in which they are shown.
struct DIYSceneConfigData {
  DIYSceneType SceneType = DIYSceneType::None;
  std::vector<std::pair<std::string, DIYItemData>> ItemDatas;

  const DIYItemData* GetItemData(const std::string& id) const;

  BOOST_DESCRIBE_CLASS(DIYSceneConfigData, (), (SceneType, ItemDatas), (), ())
};

/// A pattern, sticker, or picture of the player's own.
struct DIYPatternData : DIYStepBaesData {
  std::string SpriteAssetPath, IconAssetPath;
  /// Its pictures are files of the player's.
  bool IsCustomized = false;
  float Scale = 1;
  int TileCount = 1;

  BOOST_DESCRIBE_CLASS(DIYPatternData, (DIYStepBaesData),
                       (SpriteAssetPath, IconAssetPath, IsCustomized, Scale, TileCount), (), ())
};

struct DIYPaintData : DIYStepBaesData {
  glm::vec4 BrushColor{1};
  std::string IconAssetPath;

  BOOST_DESCRIBE_CLASS(DIYPaintData, (DIYStepBaesData), (BrushColor, IconAssetPath), (), ())
};

struct DIYDecorationData : DIYStepBaesData {
  std::string IconAssetPath, ItemAssetPath;
  glm::vec2 ScaleRange{1};

  BOOST_DESCRIBE_CLASS(DIYDecorationData, (DIYStepBaesData), (IconAssetPath, ItemAssetPath, ScaleRange), (), ())
};

struct DIYCutConfigData {
  std::vector<std::string> FinishEffectAssetPaths;

  BOOST_DESCRIBE_CLASS(DIYCutConfigData, (), (FinishEffectAssetPaths), (), ())
};

/// What a step has to choose from.
template <class T>
struct DIYStepBaseConfigData {
  std::vector<T> ItemDatas;

  const T* GetItemData(const std::string& id) const {
    for (auto& item : ItemDatas)
      if (item.Id == id) return &item;
    return nullptr;
  }

  BOOST_DESCRIBE_CLASS(DIYStepBaseConfigData, (), (ItemDatas), (), ())
};
using DIYPatternConfigData = DIYStepBaseConfigData<DIYPatternData>;
using DIYPaintConfigData = DIYStepBaseConfigData<DIYPaintData>;
using DIYDecorationConfigData = DIYStepBaseConfigData<DIYDecorationData>;

struct DIYStepBackgroundData {
  DIYStepType StepType = DIYStepType::None;
  std::string BgAssetPath;

  BOOST_DESCRIBE_CLASS(DIYStepBackgroundData, (), (StepType, BgAssetPath), (), ())
};

/// What the workshop offers, each document read when it is first asked for, and which kind of garment is made next.
/// Look-ups give none for what isn't there.
class DIYConfigData {
 public:
  static constexpr const char* DRAWING_BOARD_ASSET_PATH = "diy/drawing_board_popup";
  static constexpr const char* CONFIG_ASSET_PATH = "diy/config/diy_config_data";

  /// Whoever sends the player into the workshop says it.
  DIYSceneType CurrSceneType = DIYSceneType::None;

  void Init();

  const DIYSceneConfigData* CurrSceneConfigData() { return GetSceneConfigData(CurrSceneType); }
  const DIYSceneConfigData* GetSceneConfigData(DIYSceneType type);
  /// For tools that change the garments while the game runs.
  DIYSceneConfigData* EditSceneConfigData(DIYSceneType type);
  const DIYCutConfigData* CutConfigData() { return Read(cut, DIYStepType::Cut); }
  const DIYPatternConfigData* PatternConfigData() { return Read(pattern, DIYStepType::Pattern); }
  const DIYPatternConfigData* StickerConfigData() { return Read(sticker, DIYStepType::Sticker); }
  const DIYPatternConfigData* PatternCustomConfigData() { return Read(custom, DIYStepType::Custom); }
  const DIYPaintConfigData* PaintConfigData() { return Read(paint, DIYStepType::Paint); }
  const DIYDecorationConfigData* DecorationConfigData() { return Read(decoration, DIYStepType::Decoration); }
  const DIYStepBackgroundData* GetBackgroundData(DIYStepType type);

 private:
  struct Paths {
    std::map<std::string, std::string> SceneConfigAssetPaths, StepConfigAssetPaths;
    std::string BackgroundConfigAssetPath;

    BOOST_DESCRIBE_CLASS(Paths, (), (SceneConfigAssetPaths, StepConfigAssetPaths, BackgroundConfigAssetPath), (), ())
  };

  template <class T>
  const T* Read(std::shared_ptr<T>& kept, DIYStepType step);

  Paths paths;
  std::map<DIYSceneType, std::shared_ptr<DIYSceneConfigData>> scenes;
  std::shared_ptr<DIYCutConfigData> cut;
  std::shared_ptr<DIYPatternConfigData> pattern, sticker, custom;
  std::shared_ptr<DIYPaintConfigData> paint;
  std::shared_ptr<DIYDecorationConfigData> decoration;
  std::vector<DIYStepBackgroundData> backgrounds;
};

}  // namespace Game::DIY
