#pragma once

#include "engine/ui/image.h"
#include "game/designs/diy_customized_data.h"
#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_holders.h"

namespace Quarvel {
struct GamePausedSignal;
struct GameQuitSignal;
}

namespace RezeZedi {
struct LumoDressItemChangedSignal;
struct LumoDressItemModelSet;
class LumoDressStateModel;
class LumoRoleEntity;
}

namespace Game::DIY::Customized {

/// Keeps what the player has made. Each garment is a piece of the catalogue as all others are, and looks as she made it
/// on whoever wears it.
class DIYCustomizedControl : public Engine::Thing {
 public:
  static constexpr int DRESS_ICON_SIZE = 140;
  /// So large, in pixels of the interface, is one of her own patterns at first.
  static constexpr float PATTERN_FRAME_SIZE = 192;

  void Init();
  /// Before anybody is dressed.
  void AddAllDressDatasInAssetConfig();

  /// Makes the finished garment a piece of the catalogue and gives its id there; empty when there is none.
  std::string CommitDressData(const std::string& garmentId, Engine::Object* garment);
  /// Until then it is gone when the game ends. The player is told when it can't be written.
  void SaveDressDatas();
  /// Stores a picture as a pattern and gives its id. Cloth is repeated over the whole garment.
  std::string CommitPatternTexture(const std::shared_ptr<Engine::Texture>& picture, bool isCloth = false);

  // Oldest first.
  std::vector<std::string> AllCustomizedDressIds() const;
  const std::vector<DIYPatternData>& AllCustomizedPatternDatas() const { return data.PatternDatas(); }

  void AddDressToRole(const std::string& dressId, RezeZedi::LumoRoleEntity& role);
  /// Of any piece of the catalogue.
  void LoadIconImage(RezeZedi::LumoDressItemHolder& item, Engine::Image& image, bool nativeSize = false);

  // Her own, or one that ships; none when it is missing.
  std::shared_ptr<Engine::Sprite> LoadPatternSprite(const DIYPatternData& pattern) {
    return LoadSprite(pattern.SpriteAssetPath, pattern.IsCustomized);
  }
  std::shared_ptr<Engine::Sprite> LoadPatternIcon(const DIYPatternData& pattern) {
    return LoadSprite(pattern.IconAssetPath, pattern.IsCustomized);
  }
  std::shared_ptr<Engine::Sprite> LoadSprite(const std::string& path, bool isCustomized);

 private:
  void OnDressItemChanged(RezeZedi::LumoDressItemModelSet& worn, bool isOn);

  DIYCustomizedData data;

  Inject<RezeZedi::LumoAssetControl> assetControl;
  Inject<RezeZedi::LumoDressStateModel> outfits;
  Inject<RezeZedi::LumoDressItemChangedSignal> dressItemChanged;
  Inject<Quarvel::GamePausedSignal> gamePaused;
  Inject<Quarvel::GameQuitSignal> gameQuit;
};

}  // namespace Game::DIY::Customized
