/*
 * Builds the tables of make-up that the scene reads through ILumoMakeupData. Each of the two
 * public constructors hands its rows to the protected one, which turns a row into one category and
 * ten items with finished resource paths. After that nothing changes, so the pointers that the
 * getters return stay good as long as the object lives. A kind must stand in a table only once: a
 * second row would add its items to the same list, and their indexes would no longer match their
 * places.
 */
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

/// How a kind gets onto the face, and where its pictures lie.
struct GameMakeupFaceData::Row {
  LumoMakeupCategory category;
  /// Of its tab while that rests; that of the open one may differ. And what an item is made from.
  const char *tab, *item;
  // Kinds with the same layer share it: Eyeshadow and Eyeline are both on Head_Layer2.
  LumoMakeupPaintLayer layer;
  /// The shape that it stays in; without one it goes anywhere.
  const char* mask;
  // Order within a shared layer, the higher number on top: Eyeline has 1 and lies over Eyeshadow
  // with 0.
  int canvasLayer;
  /// Without a brush one picture takes the place of another.
  float brush;
  /// The item, its tool if it has one, and the colours that it paints.
  const char *icon, *tool, *texture;
};

namespace {

// Holds for every kind, so each numbered path in a row needs pictures from 001 to 010.
constexpr int itemCount = 10;

}  // namespace

// Empty strings stand for no mask or no tool. They must not be null, since the constructor below
// reads them as text.
GameMakeupFaceData::GameMakeupFaceData()
    // Liners lie over shadows, paintings over lips.
    : GameMakeupFaceData({
          {Eyeshadow, "Category/ico_eyeshadow_normal", "EyeShadow", Head_Layer2, "Eyeshadow", 0, 60,
           "eyeshadow/makeup_eyeshadow_{0:D3}", "eyeshadow/makeup_eyeshadow_shua_{0:D3}", "eyeshadow/eyeshadow_{0:D3}"},
          {Eyeline, "Category/ico_eyeliner_normal", "EyeLine", Head_Layer2, "Eyeline", 1, 32,
           "eyeliner/makeup_eyeline_{0:D3}", "", "eyeline/eyeline_{0:D3}"},
          {Eyelash, "Category/ico_eyelash_normal", "EyeLash", EyeLash, "Eyelash", 0, 60, "eyelash/eyelash_{0:D3}",
           "eyelash/eyelash_brush_{0:D3}", "eyelash/eyelash_{0:D3}"},
          {Cheek, "Category/ico_cheek_normal", "Cheek", Head, "cheek", 0, 32, "cheek/makeup_cheek_{0:D3}",
           "cheek/makeup_cheek_shua_{0:D3}", "cheek/cheek_{0:D3}"},
          {Lipgloss, "Category/ico_lipgloss_normal", "Lipgloss", Head_Layer1, "lipgloss", 0, 32,
           "lip_gloss/makeup_lipgloss_{0:D3}", "lip_gloss/makeup_lipgloss_shua_{0:D3}", "lipgloss/lipgloss_{0:D3}"},
          {Lipstick, "Category/ico_lipstick_normal", "Lipstick", Head_Layer1, "lipgloss", 0, 32,
           "lipstick/makeup_lipstick_{0:D3}", "", "lipstick/lipstick_{0:D3}"},
          {Painting, "Category/ico_painting_normal", "Painting", Head_Layer1, "", 1, 32,
           "painting/makeup_painting_{0:D3}", "painting/makeup_painting_brush", "painting/painting_{0:D3}"},
      }) {}

// Eyebrow and Eyecolor have a brush of 0, so they are swapped and not painted, which lets the
// scene put them on with a tap. Eyeshadow and Eyelash are painted with a smaller brush here than
// in the table above, 40 instead of 60.
GameMakeupEyesData::GameMakeupEyesData()
    : GameMakeupFaceData({
          {Eyeshadow, "Category/ico_eyeshadow_normal", "EyeShadow", Head_Layer2, "Eyeshadow", 0, 40,
           "eyeshadow/makeup_eyeshadow_{0:D3}", "eyeshadow/makeup_eyeshadow_shua_{0:D3}", "eyeshadow/eyeshadow_{0:D3}"},
          {Eyebrow, "CategoryOld/makeup_icon_eyebrow", "Eyebrow", EyeBrow, "", 0, 0, "eyebrow/facemorph_eyebrow_{0:D3}",
           "", "eyebrow/eyebrow_{0:D3}"},
          {Eyelash, "Category/ico_eyelash_normal", "EyeLash", EyeLash, "Eyelash", 0, 40, "eyelash/eyelash_{0:D3}",
           "eyelash/eyelash_brush_{0:D3}", "eyelash/eyelash_{0:D3}"},
          {Eyecolor, "CategoryOld/makeup_icon_eyecolor", "EyeColor", Eye, "", 0, 0,
           "eyecolor/facemorph_eyecolor_{0:D3}", "", "eyecolor/eyecolor_{0:D3}"},
          {ForeheadPainting, "CategoryOld/makeup_icon_forehead_painting", "Painting", Head_Layer3, "", 1, 32,
           "forehead painting/forehead_painting_{0:D3}", "forehead painting/forehead_painting_brush",
           "forehead/forehead painting_{0:D3}"},
      }) {}

GameMakeupFaceData::GameMakeupFaceData(std::initializer_list<Row> rows) {
  for (auto& row : rows) {
    const std::string tab = std::string("Sprite/") + row.tab, mask = row.mask;
    const bool isPainted = row.brush > 0;
    // The open icon comes from the resting one: "Sprite/Category/ico_cheek_normal" is cut at its
    // last underscore and becomes "Sprite/Category/ico_cheek_focus". A path without "_normal" at
    // its end, as for Eyebrow, serves for both. A mask "cheek" becomes "mask/cheek_mask", while an
    // empty one stays empty.
    m_CategoryList.push_back(
        {.Category = row.category,
         .iconNormalPath = tab,
         .iconSelectedPath = tab.ends_with("_normal") ? tab.substr(0, tab.rfind('_')) + "_focus" : tab,
         .itemTemplatesPath = std::string("prefabs/Makeup_Item_") + row.item,
         .PaintLayer = row.layer,
         .PaintData = {.paintType = isPainted ? LumoMakeupPaintType::PaintTexture : LumoMakeupPaintType::ChangeTexture,
                       .paintMaskPath = mask.empty() ? "" : "mask/" + mask + "_mask",
                       .paintBrushPath = "brush/brush",
                       .BrushSize = glm::vec2(row.brush),
                       .paintLayerId = row.canvasLayer,
                       .faceToCameraWhenPaint = true}});
    // The index of an item is also its place in the list; the scene relies on that when it looks
    // an item up by the number in its id.
    for (int i = 0; i < itemCount; ++i) {
      // Files count from 1 with three digits: i = 0 gives 001 and i = 9 gives 010. A name without
      // a placeholder, like the painting brush, is the same for all ten.
      const auto path = [i](const char* folder, const char* file) { return folder + Engine::Format(file, i + 1); };
      auto& item = m_ItemDatas[row.category].emplace_back(
          LumoMakeupItemData{i, row.category, {path("Sprite/", row.icon)}, path("texture/", row.texture)});
      // The tool is always the second icon, so a list with one entry means an item without a tool.
      if (*row.tool) item.iconPaths.push_back(path("Sprite/", row.tool));
    }
  }
}

// Null for a kind that isn't in this table, such as Eyebrow in the face table; callers that skip
// the test must pass a kind from GetCategoryList.
const LumoMakeupCategoryData* GameMakeupFaceData::GetCategoryData(LumoMakeupCategory category) {
  const auto found = std::ranges::find(m_CategoryList, category, &LumoMakeupCategoryData::Category);
  return found == m_CategoryList.end() ? nullptr : &*found;
}

const std::vector<LumoMakeupItemData>* GameMakeupFaceData::GetItemList(LumoMakeupCategory category) {
  const auto found = m_ItemDatas.find(category);
  return found == m_ItemDatas.end() ? nullptr : &found->second;
}

// Only the three numbered head layers have a property here. For others, such as Head, on which
// Cheek lies, the answer is empty.
std::string GameMakeupFaceData::GetMaterialProperty(LumoMakeupPaintLayer layer) {
  switch (layer) {
    case Head_Layer1: return "_LayerTex1";
    case Head_Layer2: return "_LayerTex2";
    case Head_Layer3: return "_LayerTex3";
    default: return "";
  }
}

}  // namespace Game
