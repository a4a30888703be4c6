#pragma once

#include <functional>

#include "engine/draw/sprite.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"
#include "shell/load/saved_folder.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace Game::DIY::Customized {

/// Something that is sewn onto a garment.
struct DIYCustomizedDecorationData {
  std::string ItemAssetPath;
  /// The triangle of the garment's mesh that carries it, and how it lies on that mesh.
  int TriangeIndex = 0;
  RezeZedi::LumoTransformInfo TransformInfo;

  BOOST_DESCRIBE_CLASS(DIYCustomizedDecorationData, (), (ItemAssetPath, TriangeIndex, TransformInfo), (), ())
};

/// A garment that the player has made.
struct DIYCustomizedDressData {
  /// Also in the catalogue.
  std::string Id;
  /// What it was made from.
  std::string LinkedDressItemId;
  /// One for each of its materials; empty for those that she left as they were.
  std::vector<std::string> TextureAssetPaths;
  std::string IconAssetPath;
  std::vector<DIYCustomizedDecorationData> DecorationDatas;

  BOOST_DESCRIBE_CLASS(DIYCustomizedDressData, (),
                       (Id, LinkedDressItemId, TextureAssetPaths, IconAssetPath, DecorationDatas), (), ())
};

/// Keeps what the player has made, and its pictures, in files. What can't be written now stays in memory, is used as if
/// it were kept, and is written with the next thing that she makes or by `SaveWhatWaits`.
class DIYCustomizedData {
 public:
  static constexpr const char* RECORD_FILE_NAME = "diy_customized_data.json";
  static constexpr size_t DRESS_MAX_COUNT = 10, PATTERN_MAX_COUNT = 20;

  void LoadData();

  // Oldest first.
  const std::vector<DIYCustomizedDressData>& DressDatas() const { return record.DressDatas; }
  const std::vector<DIYPatternData>& PatternDatas() const { return record.PatternDatas; }
  /// None when there is no such garment, or no longer. One that had to make room while somebody wore it stays as it is
  /// until the game ends.
  const DIYCustomizedDressData* GetDressData(const std::string& id) const;

  /// That no garment has, nor any other piece of the catalogue.
  std::string NewDressId(const RezeZedi::LumoAssetConfigHolder& catalogue);
  std::string NewPatternId();

  /// By the names of their files.
  using Pictures = std::map<std::string, std::shared_ptr<Engine::Texture>>;
  /// The oldest that nobody wears makes room for it. Its pictures take its number on the disk; it is kept with the next
  /// `SaveData`.
  void AddDressData(DIYCustomizedDressData dress, const Pictures& pictures,
                    const std::function<bool(const std::string& id)>& isWorn = {});
  // False when something could not be written.
  bool AddPatternData(DIYPatternData pattern, const Pictures& pictures);
  bool SaveData();
  /// There may be room by now.
  void SaveWhatWaits() {
    if (!isSaved) SaveData();
  }

  // Out of a file; none when it is gone or damaged. Loaded once for as long as somebody holds it.
  std::shared_ptr<Engine::Texture> LoadTexture(const std::string& file);
  std::shared_ptr<Engine::Sprite> LoadSprite(const std::string& file);

 private:
  struct Record {
    int NextDressId = 0, NextPatternId = 0;
    std::vector<DIYCustomizedDressData> DressDatas;
    std::vector<DIYPatternData> PatternDatas;

    BOOST_DESCRIBE_CLASS(Record, (), (NextDressId, NextPatternId, DressDatas, PatternDatas), (), ())
  };

  void LetGo(DIYCustomizedDressData dress);
  void Hold(const Pictures& pictures);
  bool SavePictures();
  bool IsNamed(const std::string& file) const;
  /// It belongs to something that made room.
  bool IsForgotten(const std::string& file) const;

  const RezeZedi::SavedFolder folder{"diy"};
  Record record;
  bool isSaved = true;
  /// What had to make room while somebody wore it, and its pictures.
  std::vector<DIYCustomizedDressData> stillWorn;
  std::vector<std::shared_ptr<Engine::Texture>> stillShown;
  Pictures unsaved;
  std::map<std::string, std::weak_ptr<Engine::Texture>> textures;
  std::map<std::string, std::weak_ptr<Engine::Sprite>> sprites;
};

}  // namespace Game::DIY::Customized
