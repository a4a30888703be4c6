/*
 * Brings a role's saved look onto her body: skin, face shape, hair colour, eyes, brows, clothes
 * and the pictures that make-up is painted on. Choosing a role switches the saved data, changes
 * the clothes, cleans the face and applies the look, in that order. The heroine that was set up
 * last is remembered, so that hair put on later gets its colour through the item event. Faces
 * travel as lists of pictures in the order of one table.
 */
#include "game/roles/look/shaping_role_data.h"

#include <algorithm>

#include "framework/views/color_utils.h"
#include "game/roles/look/hair_color_data.h"
#include "game/roles/look/makeup_role_data.h"
#include "shell/resources/resource_manager.h"

using Engine::Texture;
using RezeZedi::LumoMakeupCategory;
using RezeZedi::LumoRoleEntity;
using RezeZedi::ResourceManagement::ResourceManager;
using enum Game::LumoRoleRendererID;

namespace {

/// Of Lumo, Ava, Lily and Rose, and more for others.
constexpr const char* mSkinColor[] = {"F8CBAE", "F3C09C", "94593F", "DFA27C", "BE7F5C", "7F4D3B"};

/// Blend shapes of all that lies on a face. Without any it is the usual one.
constexpr const char* faces[] = {"FaceRound", "FaceHeart", "FaceLong"};

/// What one puts on for a look, in this order.
const std::map<Game::GameRoleID, std::vector<std::string>> SelectRoleDressDic{
    {Game::GameRoleID::Lumo, {"dress_001_001", "girl_hair_000", "shoes_001_001"}},
    {Game::GameRoleID::Ava, {"top_006_003", "girl_hair_006", "bottom_002_001", "shoes_005_002"}},
    {Game::GameRoleID::Lily, {"top_005_002", "girl_hair_003", "bottom_001_001", "shoes_001_002"}},
    {Game::GameRoleID::Rose, {"top_003_002", "girl_hair_007", "bottom_004_002", "shoes_003_004"}},
};

/// What make-up is painted on, and the picture of a clean face. The last one stays clean: where the first differs from
/// it there is rouge.
constexpr struct {
  // Pictures are matched to these rows by their place alone, so a new order here also changes what
  // each place of a face list means.
  Game::LumoRoleRendererID part;
  const char *property, *clean;
} canvases[] = {
    {Head, "_MainTex", "head"},    {Head, "_LayerTex1", "layer"},    {Head, "_LayerTex2", "eyes"},
    {Head, "_LayerTex3", "layer"}, {Eyelash, "_MainTex", "eyelash"}, {Head, "_CleanTex", "head"},
};

}  // namespace

void ShapingRoleData::Init() { itemChanged->AddListener(this, &ShapingRoleData::OnDressItemChanged); }

void ShapingRoleData::SetRoleData(LumoRoleEntity& heroine) {
  LoadedRole = &heroine;
  const auto look = OwnLook();
  SetRoleData(heroine, look);
  // Number 3 in the record is place 2 in the bar; 0 and 1 both become place 0.
  auto& worn = Game::MakeupRoleData::Instance();
  // 0 is the picture of those who chose none, the same as the first of the bar.
  worn.SetData(LumoMakeupCategory::Eyecolor, std::max(look.eyeball - 1, 0));
  worn.SetData(LumoMakeupCategory::Eyebrow, std::max(look.eyebrow - 1, 0));
}

Game::GameRoleDB ShapingRoleData::OwnLook() const {
  auto look = roles->curRoleInfos();
  // Each skin has a face of its own.
  look.headsize = look.skincolor;
  return look;
}

// Changes the given role alone; LoadedRole and MakeupRoleData stay as they are, so it can be used
// for others than the heroine.
void ShapingRoleData::SetRoleData(LumoRoleEntity& role, const Game::GameRoleDB& look) {
  SetSkinColor(role, look.skincolor);
  SetHeadSize(role, look.headsize);
  Game::HairColorData::SetHairMaterial(role, look.hairColorIndex);
  ChangeMakeupTexture(role, LumoMakeupCategory::Eyecolor, look.eyeball);
  ChangeMakeupTexture(role, LumoMakeupCategory::Eyebrow, look.eyebrow);
}

void ShapingRoleData::OnDressItemChanged(RezeZedi::LumoDressItemModelSet& item, bool isOn) {
  if (!isOn || !LoadedRole || item.ItemHolder->CategoryId() != "hair") return;
  // An item with the same id may belong to another role, so the item itself is compared, not just
  // its id.
  if (LoadedRole->Dress()->GetDressItem(item.ItemHolder->id) == &item)
    Game::HairColorData::SetHairMaterial(*LoadedRole, roles->curRoleInfos().hairColorIndex);
}

void ShapingRoleData::SetSkinColor(LumoRoleEntity& role, int index) {
  for (auto part : {Head, Body})
    if (auto* renderer = role.Body()->GetRenderer(part)) SetPartSkinColor(*renderer, index);
}

void ShapingRoleData::SetPartSkinColor(Engine::Renderer& renderer, int index) {
  const int skin = std::clamp(index, 0, static_cast<int>(std::size(mSkinColor)) - 1);
  const auto colour = Quarvel::ColorUtils::HexToColor(mSkinColor[skin]);
  for (size_t i = 0; i < renderer.materials.size(); ++i) renderer.OwnMaterial(static_cast<int>(i)).SetColour(*colour);
}

void ShapingRoleData::SetHeadSize(LumoRoleEntity& role, int index) {
  // All four get the same weights, so that lashes, lines and brows keep to the shape of the head.
  // Index 2 gives FaceHeart 100 and the others 0; 0 or anything above 3 leaves the usual face.
  for (auto part : {Head, Eyelash, EyeLine, EyeBrow})
    if (auto* renderer = role.Body()->GetRenderer(part))
      for (int face = 1; face <= static_cast<int>(std::size(faces)); ++face)
        renderer->SetWeight(faces[face - 1], face == index ? 100 : 0);
}

void ShapingRoleData::ChangeMakeupTexture(LumoRoleEntity& role, LumoMakeupCategory category, int index) {
  const bool isBrow = category == LumoMakeupCategory::Eyebrow;
  // Brow 3 is texture/eyebrow/eyebrow_003. The index counts as in the record, not as in the bar.
  const auto path = fmt::format("texture/{0}/{0}_{1:03}", isBrow ? "eyebrow" : "eyecolor", index);
  const auto picture = ResourceManager::Need<Texture>(path);
  auto* renderer = role.Body()->GetRenderer(isBrow ? EyeBrow : EyeBall);
  if (picture && renderer) renderer->OwnMaterial().SetMainTexture(picture);
}

void ShapingRoleData::ResetHeadTexture(LumoRoleEntity& role) {
  Face clean;
  for (auto& canvas : canvases)
    clean.push_back(ResourceManager::Need<Texture>(std::string("texture/clean/") + canvas.clean));
  SetFace(role, clean);
}

ShapingRoleData::Face ShapingRoleData::FaceOf(LumoRoleEntity& role) {
  Face face;
  for (auto& [part, property, clean] : canvases) {
    auto* renderer = role.Body()->GetRenderer(part);
    // A missing renderer leaves a null, so that the later pictures keep their places.
    face.push_back(renderer ? renderer->OwnMaterial().Picture(property) : nullptr);
  }
  return face;
}

void ShapingRoleData::SetFace(LumoRoleEntity& role, const Face& face) {
  // The list may be shorter than the table, but not longer.
  for (size_t i = 0; i < face.size(); ++i)
    if (auto* renderer = role.Body()->GetRenderer(canvases[i].part))
      renderer->OwnMaterial().Set(canvases[i].property, face[i]);
}

void ShapingRoleData::DistributeDress(LumoRoleEntity& role, Game::GameRoleID like) {
  auto& dress = *role.Dress();
  dress.RemoveDressItem(dress.GetAllNonMainItemIds());
  // `at` throws for a role that has no entry in the table.
  dress.AddDressItem(SelectRoleDressDic.at(like));
  // Those were another one's.
  dress.ForgetLastWorn();
}

void ShapingRoleData::ChooseRole(LumoRoleEntity& heroine, Game::GameRoleID who) {
  // Comes first, because OnDressItemChanged and SetRoleData both read the current role's data,
  // which must be the new one's by then.
  roles->ChooseRole(who);
  DistributeDress(heroine, who);
  ResetHeadTexture(heroine);
  // Comes last, so that the hair colour reaches the hair that was just put on.
  SetRoleData(heroine);
}
