#include "game/styling/makeup/game_makeup_face_data.h"

#include <algorithm>

#include "engine/base/format.h"

namespace Game {

using enum RezeZedi::LumoMakeupCategory;
using enum RezeZedi::LumoMakeupPaintLayer;
using RezeZedi::LumoMakeupCategory;
using RezeZedi::LumoMakeupCategoryData;
using RezeZedi::LumoMakeupItemData;
using RezeZedi::LumoMakeupPaintLayer;
using RezeZedi::LumoMakeupPaintType;

namespace {

struct Row {
  LumoMakeupCategory category;
  /// Of its tab, and of what it is made from: Sprite/Category/ico_TAB_normal, prefabs/Makeup_Item_ITEM.
  const char *tab, *item;
  LumoMakeupPaintLayer layer;
  /// The shape that it stays in; without one it goes anywhere.
  const char* mask;
  int canvasLayer;
  float brush;
  /// The item, its brush if it has one, and the colours that it paints.
  const char *icon, *tool, *texture;
};

/// Liners lie over shadows, paintings over lips.
constexpr Row rows[]{
    {Eyeshadow, "eyeshadow", "EyeShadow", Head_Layer2, "Eyeshadow", 0, 60, "Sprite/eyeshadow/makeup_eyeshadow_{0:D3}",
     "Sprite/eyeshadow/makeup_eyeshadow_shua_{0:D3}", "texture/eyeshadow/eyeshadow_{0:D3}"},
    {Eyeline, "eyeliner", "EyeLine", Head_Layer2, "Eyeline", 1, 32, "Sprite/eyeliner/makeup_eyeline_{0:D3}", "",
     "texture/eyeline/eyeline_{0:D3}"},
    {Eyelash, "eyelash", "EyeLash", EyeLash, "Eyelash", 0, 60, "Sprite/eyelash/eyelash_{0:D3}",
     "Sprite/eyelash/eyelash_brush_{0:D3}", "texture/eyelash/eyelash_{0:D3}"},
    {Cheek, "cheek", "Cheek", Head, "cheek", 0, 32, "Sprite/cheek/makeup_cheek_{0:D3}",
     "Sprite/cheek/makeup_cheek_shua_{0:D3}", "texture/cheek/cheek_{0:D3}"},
    {Lipgloss, "lipgloss", "Lipgloss", Head_Layer1, "lipgloss", 0, 32, "Sprite/lip_gloss/makeup_lipgloss_{0:D3}",
     "Sprite/lip_gloss/makeup_lipgloss_shua_{0:D3}", "texture/lipgloss/lipgloss_{0:D3}"},
    {Lipstick, "lipstick", "Lipstick", Head_Layer1, "lipgloss", 0, 32, "Sprite/lipstick/makeup_lipstick_{0:D3}", "",
     "texture/lipstick/lipstick_{0:D3}"},
    {Painting, "painting", "Painting", Head_Layer1, "", 1, 32, "Sprite/painting/makeup_painting_{0:D3}",
     "Sprite/painting/makeup_painting_brush", "texture/painting/painting_{0:D3}"},
};
constexpr int itemCount = 10;

}  // namespace

GameMakeupFaceData::GameMakeupFaceData() {
  for (auto& row : rows) {
    const std::string tab = std::string("Sprite/Category/ico_") + row.tab, mask = row.mask;
    m_CategoryList.push_back({.Category = row.category,
                              .iconNormalPath = tab + "_normal",
                              .iconSelectedPath = tab + "_focus",
                              .itemTemplatesPath = std::string("prefabs/Makeup_Item_") + row.item,
                              .PaintLayer = row.layer,
                              .PaintData = {.paintType = LumoMakeupPaintType::PaintTexture,
                                            .paintMaskPath = mask.empty() ? "" : "mask/" + mask + "_mask",
                                            .paintBrushPath = "brush/brush",
                                            .BrushSize = glm::vec2(row.brush),
                                            .paintLayerId = row.canvasLayer,
                                            .faceToCameraWhenPaint = true}});
    for (int i = 0; i < itemCount; ++i) {
      const auto path = [i](const char* pattern) { return Engine::Format(pattern, i + 1); };
      auto& item = m_ItemDatas[row.category].emplace_back(LumoMakeupItemData{i, row.category, {path(row.icon)}, path(row.texture)});
      if (*row.tool) item.iconPaths.push_back(path(row.tool));
    }
  }
}

const LumoMakeupCategoryData* GameMakeupFaceData::GetCategoryData(LumoMakeupCategory category) {
  const auto found = std::ranges::find(m_CategoryList, category, &LumoMakeupCategoryData::Category);
  return found == m_CategoryList.end() ? nullptr : &*found;
}

const std::vector<LumoMakeupItemData>* GameMakeupFaceData::GetItemList(LumoMakeupCategory category) {
  const auto found = m_ItemDatas.find(category);
  return found == m_ItemDatas.end() ? nullptr : &found->second;
}

std::string GameMakeupFaceData::GetMaterialProperty(LumoMakeupPaintLayer layer) {
  switch (layer) {
    case Head_Layer1: return "_LayerTex1";
    case Head_Layer2: return "_LayerTex2";
    case Head_Layer3: return "_LayerTex3";
    default: return "";
  }
}

}  // namespace Game
