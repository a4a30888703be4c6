/*
 * Ties the store of the player's own designs to the catalogue and to whoever is dressed. A
 * finished garment is taken apart into pictures and decorations, stored under a new id and added
 * to the catalogue; when a role puts that id on, the signal handler puts the same pictures and
 * decorations on the renderers. The designs are loaded in `Init`, so it has to run before they are
 * added to the catalogue. A new garment's record is written by `SaveDressDatas`, a pattern's at
 * once.
 */
#include "game/designs/diy_customized_control.h"

#include "framework/events/application_signals.h"
#include "game/awards/game_center_data.h"
#include "game/designs/diy_customized_decoration_helper.h"
#include "game/designs/diy_customized_texture_helper.h"
#include "game/roles/catalogue/lumo_dress_holders.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_dress.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/localization/lumo_localization.h"
#include "shell/resources/resource_manager.h"
#include "shell/toolkit/lm_log.h"

namespace Game::DIY::Customized {

using Engine::Sprite;
using Engine::Texture;
using RezeZedi::LumoDressItemHolder;

namespace {

void TellThatItIsNotKept() { LMLog::ShowPopMsg(RezeZedi::Localization::LumoLocalization::Get("txt_design_not_kept")); }

}  // namespace

void DIYCustomizedControl::Init() {
  data.LoadData();
  dressItemChanged->AddListener(this, &DIYCustomizedControl::OnDressItemChanged);
  // Tries again what the last `SaveData` could not write. A garment that was committed without
  // `SaveDressDatas` doesn't count as such, since that state changes in `SaveData` alone.
  gamePaused->AddListener(this, [this] { data.SaveWhatWaits(); });
  gameQuit->AddListener(this, [this] { data.SaveWhatWaits(); });
}

void DIYCustomizedControl::AddAllDressDatasInAssetConfig() {
  for (auto& dress : data.DressDatas()) assetControl->ConfigHolder()->AddItemLike(dress.LinkedDressItemId, dress.Id);
}

std::string DIYCustomizedControl::CommitDressData(const std::string& garmentId, Engine::Object* garment) {
  DIYCustomizedTextureHelper::Renderers renderers;
  if (garment)
    for (auto* renderer : garment->GetAllInChildren<Engine::SkinnedRenderer>()) renderers.push_back(renderer);
  // Leaves before a number is used up; past this point `renderers.front()` exists.
  if (renderers.empty()) return "";

  auto& catalogue = *assetControl->ConfigHolder();
  DIYCustomizedDressData dress;
  // An outfit may name one that never found room; nobody is to wear this one in its place.
  do dress.Id = data.NewDressId(catalogue);
  while (outfits->IsWorn(dress.Id));
  dress.LinkedDressItemId = garmentId;
  DIYCustomizedData::Pictures pictures;
  for (auto& texture : DIYCustomizedTextureHelper::GenerateTextureDatas(renderers)) {
    // Every material gets an entry, empty when it has no picture, so that places still match when
    // the garment is worn; the number in the name counts pictures alone. For diy_customized_003
    // with picture, none, picture the entries are diy_customized_003_0.png, an empty one and
    // diy_customized_003_1.png.
    auto& file = dress.TextureAssetPaths.emplace_back();
    if (!texture) continue;
    file = fmt::format("{}_{}.png", dress.Id, pictures.size());
    pictures[file] = texture;
  }
  if (auto icon = DIYCustomizedTextureHelper::CaptureDressIcon(*garment, DRESS_ICON_SIZE))
    pictures[dress.IconAssetPath = dress.Id + "_icon.png"] = std::move(icon);
  // Taken from below the first renderer, as `OnDressItemChanged` hangs them on the first one
  // again.
  dress.DecorationDatas = DIYCustomizedDecorationHelper::GenerateDecorationDatas(renderers.front()->GetObject());

  const std::string id = dress.Id;
  // Compared with the store afterwards: what it no longer finds leaves the catalogue. A garment
  // that made room while its pictures were in use is still found, and stays.
  const auto before = AllCustomizedDressIds();
  data.AddDressData(std::move(dress), pictures, [this](auto& old) { return outfits->IsWorn(old); });
  // Without its pictures it would come back plain.
  for (auto& old : before)
    if (!data.GetDressData(old)) catalogue.RemoveItem(old);
  GameCenterData::AddUserData("achievement_craftexper", static_cast<int>(data.DressDatas().size()));
  catalogue.AddItemLike(garmentId, id);
  return id;
}

void DIYCustomizedControl::SaveDressDatas() {
  if (!data.SaveData()) TellThatItIsNotKept();
}

std::string DIYCustomizedControl::CommitPatternTexture(const std::shared_ptr<Texture>& picture, bool isCloth) {
  DIYPatternData pattern;
  pattern.Id = data.NewPatternId();
  pattern.FuzzyId = "pattern_custom";
  pattern.SpriteAssetPath = pattern.IconAssetPath = pattern.Id + ".png";
  pattern.IsCustomized = true;
  // The shorter side comes to 192: a picture of 256 by 512 gets 0.75, and as cloth 0.375.
  pattern.Scale = PATTERN_FRAME_SIZE / static_cast<float>(std::min(picture->Width(), picture->Height()));
  if (isCloth) {
    // As large as the printed cloth that ships.
    pattern.TileCount = 8;
    pattern.Scale /= 2;
  }
  if (!data.AddPatternData(pattern, {{pattern.SpriteAssetPath, picture}})) TellThatItIsNotKept();
  return pattern.Id;
}

std::vector<std::string> DIYCustomizedControl::AllCustomizedDressIds() const {
  std::vector<std::string> ids;
  for (auto& dress : data.DressDatas()) ids.push_back(dress.Id);
  return ids;
}

void DIYCustomizedControl::AddDressToRole(const std::string& dressId, RezeZedi::LumoRoleEntity& role) {
  role.Dress()->AddDressItem({dressId});
}

void DIYCustomizedControl::OnDressItemChanged(RezeZedi::LumoDressItemModelSet& worn, bool isOn) {
  // Null for taking off and for pieces that aren't hers; both need nothing here.
  const auto* dress = isOn ? data.GetDressData(worn.ItemHolder->id) : nullptr;
  if (!dress || worn.ItemRenderers.empty()) return;
  DIYCustomizedTextureHelper::Textures textures;
  // An empty or lost file gives null and still takes its place, so the later pictures stay on
  // their own materials.
  for (auto& file : dress->TextureAssetPaths) textures.push_back(data.LoadTexture(file));
  DIYCustomizedTextureHelper::AddTextures(textures, worn.ItemRenderers);
  DIYCustomizedDecorationHelper::AddDecorations(dress->DecorationDatas, *worn.ItemRenderers.front());
}

void DIYCustomizedControl::LoadIconImage(LumoDressItemHolder& item, Engine::Image& image, bool nativeSize) {
  const auto* dress = data.GetDressData(item.id);
  auto icon = dress ? data.LoadSprite(dress->IconAssetPath) : nullptr;
  // One of hers whose picture is lost is still known by what it was made from.
  if (!icon) return item.LoadIconImage(image, nativeSize);
  image.sprite = std::move(icon);
  if (nativeSize) image.SetNativeSize();
}

std::shared_ptr<Sprite> DIYCustomizedControl::LoadSprite(const std::string& path, bool isCustomized) {
  return isCustomized ? data.LoadSprite(path) : RezeZedi::ResourceManagement::ResourceManager::Load<Sprite>(path);
}

}  // namespace Game::DIY::Customized
