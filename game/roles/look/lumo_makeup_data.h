#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <string>
#include <vector>

#include "engine/inject/signal.h"

namespace RezeZedi {

enum class LumoMakeupCategory {
  None,
  Eyebrow,
  Eyecolor,
  Eyelash,
  Eyeline,
  Eyeshadow,
  Lipgloss,
  Lipstick,
  Cheek,
  Painting,
  ForeheadPainting,
  Grease,
  Beards,
  Accessories,
  Hair,
  Eyecolor_Boy,
  Cheek_Boy,
  Painting_Boy,
  Hair_Boy,
  Accessories_Boy,
  Moustache,
  girl_bracelet,
  girl_headdress,
  boy_earring,
  boy_necklace,
  boy_eyebrow,
  GirlHairColor,
  BoyHairColor,
  GirlHat,
  BoyHat,
  BoySkinColor,
  GirlSkinColor,
  BoyBeardColor,
  BoyMoustacheColor,
  GirlNecklace,
  GirlEarring
};
BOOST_DESCRIBE_ENUM(LumoMakeupCategory, None, Eyebrow, Eyecolor, Eyelash, Eyeline, Eyeshadow, Lipgloss, Lipstick, Cheek,
                    Painting, ForeheadPainting, Grease, Beards, Accessories, Hair, Eyecolor_Boy, Cheek_Boy,
                    Painting_Boy, Hair_Boy, Accessories_Boy, Moustache, girl_bracelet, girl_headdress, boy_earring,
                    boy_necklace, boy_eyebrow, GirlHairColor, BoyHairColor, GirlHat, BoyHat, BoySkinColor,
                    GirlSkinColor, BoyBeardColor, BoyMoustacheColor, GirlNecklace, GirlEarring)

/// The pictures of a face that take paint, each with layers of its own.
enum class LumoMakeupPaintLayer { Head, Head_Layer1, Head_Layer2, Head_Layer3, EyeLash, EyeBrow, Eye, EyeLine };

/// Another picture in place of the old one, or paint on it.
enum class LumoMakeupPaintType { ChangeTexture, PaintTexture };

/// How a kind of make-up gets onto the face. Only the type counts where the whole picture changes.
struct LumoMakeupCategoryPaintData {
  LumoMakeupPaintType paintType = LumoMakeupPaintType::ChangeTexture;
  /// Empty: everywhere.
  std::string paintMaskPath, paintBrushPath;
  /// In pixels of the picture.
  glm::vec2 BrushSize{32};
  int paintLayerId = 0;
  bool paintBlendColor = false, faceToCameraWhenPaint = false;
};

struct LumoMakeupCategoryData {
  LumoMakeupCategory Category = LumoMakeupCategory::None;
  std::string iconNormalPath, iconSelectedPath, itemTemplatesPath;
  LumoMakeupPaintLayer PaintLayer = LumoMakeupPaintLayer::Head;
  LumoMakeupCategoryPaintData PaintData;
};

/// A lipstick, a pair of brows.
struct LumoMakeupItemData {
  int index = 0;
  LumoMakeupCategory Category = LumoMakeupCategory::None;
  std::vector<std::string> iconPaths;
  std::string texturePath;
};

/// What a make-up scene offers. Its records stay where they are for as long as it lives.
class ILumoMakeupData {
 public:
  virtual ~ILumoMakeupData() = default;
  virtual const std::vector<LumoMakeupCategoryData>& GetCategoryList() = 0;
  virtual const LumoMakeupCategoryData* GetCategoryData(LumoMakeupCategory category) = 0;
  /// None when there are no items of that kind.
  virtual const std::vector<LumoMakeupItemData>* GetItemList(LumoMakeupCategory category) = 0;
  /// Empty is the material's main picture.
  virtual std::string GetMaterialProperty(LumoMakeupPaintLayer layer) = 0;
};

/// The brush is over this point of the screen.
struct LumoMakeupPaintSignal : Engine::Signal<glm::vec2, LumoMakeupCategory> {};
/// It was lifted.
struct LumoMakeupPaintEndSignal : Engine::Signal<LumoMakeupCategory> {};
/// All of a kind shall go.
struct MakeupClearSignal : Engine::Signal<LumoMakeupCategory> {};

}  // namespace RezeZedi
