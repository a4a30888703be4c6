/*
 * Passes paint, lift and clear signals on to the executor of the open category. Init builds the
 * executors, one for a paint layer, and Clear drops them; current merely points into that map.
 * After Init, SetCategoryData has to pick the executor before SetItemData can hand it an item.
 * While none is picked, the signals do nothing, and the category they carry is not read here.
 */
#include "game/roles/look/lumo_makeup_control.h"

#include "engine/classes/enum_names.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_entity.h"

namespace RezeZedi {

LUMO_CLASS(LumoMakeupControl);

void LumoMakeupControl::AddListeners() {
  GameView::AddListeners();
  makeupPaintSignal->AddListener(this, &LumoMakeupControl::OnPaint);
  makeupPaintEndSignal->AddListener(this, &LumoMakeupControl::OnPaintEnd);
  makeupClearSignal->AddListener(this, &LumoMakeupControl::OnClear);
}

void LumoMakeupControl::Init(const LumoRoleBody& body) {
  for (auto& category : MakeupData->GetCategoryList()) {
    // Categories may share a picture: the first in the list decides the kind of executor, and
    // another Init keeps what is there unless Clear came before.
    if (executors.contains(category.PaintLayer)) continue;
    if (auto executor = CreateExecutor(category, body)) executors.emplace(category.PaintLayer, std::move(executor));
  }
  current = nullptr;
}

void LumoMakeupControl::Clear() {
  current = nullptr;
  executors.clear();
}

std::unique_ptr<LumoMakeupControlExecutorBase> LumoMakeupControl::CreateExecutor(const LumoMakeupCategoryData& category,
                                                                                 const LumoRoleBody& body) {
  using enum Game::LumoRoleRendererID;
  const auto layer = category.PaintLayer;
  // All other layers, EyeLine too, lie on the head's renderer.
  auto* renderer = body.GetRenderer(layer == LumoMakeupPaintLayer::EyeLash   ? Eyelash
                                    : layer == LumoMakeupPaintLayer::EyeBrow ? EyeBrow
                                    : layer == LumoMakeupPaintLayer::Eye     ? EyeBall
                                                                             : Head);
  // Init then makes no entry, so opening such a category leaves current null.
  if (!renderer) return nullptr;

  const auto property = MakeupData->GetMaterialProperty(layer);
  if (category.PaintData.paintType == LumoMakeupPaintType::ChangeTexture)
    return std::make_unique<LumoMakeupControlChange>(*renderer, property);
  // The second coordinates enlarge the surroundings of the eyes.
  const bool useUV2 = layer == LumoMakeupPaintLayer::Head_Layer2;
  auto paint = category.PaintData.paintBlendColor
                   ? std::make_unique<LumoMakeupControlPaintBlendColor>(*renderer, property, useUV2)
                   : std::make_unique<LumoMakeupControlPaint>(*renderer, property, useUV2);
  // New lashes take the place of the old ones; all else lies on the skin.
  if (layer == LumoMakeupPaintLayer::EyeLash) {
    paint->PaintKit().SetMixMode(LMPaintMode::NonMixOrigin);
    paint->reach = 0.05f;
  }
  return paint;
}

void LumoMakeupControl::SetCategoryData(const LumoMakeupCategoryData* category) {
  currCategory = category;
  // Forgotten so that SetItemData passes the next item on, even the one that was chosen before.
  currItem = nullptr;
  const auto found = category ? executors.find(category->PaintLayer) : executors.end();
  current = found == executors.end() ? nullptr : found->second.get();
  // SwitchItem sets the layer too, but an executor that already holds the chosen item does not get
  // that far.
  if (auto* paint = dynamic_cast<LumoMakeupControlPaint*>(current))
    paint->PaintKit().SetCurrentCanvasLayer(category->PaintData.paintLayerId);
}

void LumoMakeupControl::SetItemData(const LumoMakeupItemData* item) {
  if (item == currItem) return;
  currItem = item;
  // The category is looked up from the item itself, not taken from currCategory.
  if (current) current->OnCategoryItemChanged(item, item ? MakeupData->GetCategoryData(item->Category) : nullptr);
}

void LumoMakeupControl::OnPaint(const glm::vec2& screen, LumoMakeupCategory) {
  // A touch that leaves no colour plays no effect and raises no callback.
  if (!current || !current->OnPaint(screen)) return;
  PlayPaintEffect();
  if (currItem) OnPaintCallback.Raise(Engine::NameOf(currItem->Category) + "_" + std::to_string(currItem->index));
}

void LumoMakeupControl::OnPaintEnd(LumoMakeupCategory) {
  // The closing effect comes only if some touch since the last lift has painted.
  if (current && current->OnPaintEnd()) PlayPaintEndEffect();
}

void LumoMakeupControl::OnClear(LumoMakeupCategory) {
  if (!current) return;
  current->Clear();
  PlayFaceEffect();
}

}  // namespace RezeZedi
