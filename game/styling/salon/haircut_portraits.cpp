/*
 * Photographs a hidden copy of Lumo with one haircut after another and keeps the pictures as
 * sprites. Begin has to come first, since it sizes the lists and creates the twin; Take then
 * starts a routine that draws one picture a frame and raises Taken with its index. The dye last
 * asked for decides whether new pictures are due, and PutOn reads it to colour the hair.
 */
#include "game/styling/salon/haircut_portraits.h"

#include "engine/base/format.h"
#include "engine/draw/render_target.h"
#include "engine/draw/screen.h"
#include "engine/models/model.h"
#include "engine/ui/canvas.h"
#include "game/data/game_global_data.h"
#include "game/roles/look/hair_color_data.h"
#include "shell/resources/resource_manager.h"
#include "shell/toolkit/lm_character_animation.h"

namespace Game {

LUMO_CLASS(HaircutPortraits);

void HaircutPortraits::Begin(const RezeZedi::LumoRoleEntity& lumo, int count) {
  hair.resize(static_cast<size_t>(count));
  pictures.resize(hair.size());
  twin = roleControl->CreateTempRole(GameGlobalData::heroineRoleId, "twin", &GetObject());
  if (!twin) return;
  auto& dress = *twin->Dress();
  dress.AddDressItem(lumo.Dress()->GetAllDressIds());
  dress.SetDressItemsActiveByCoverLayer(LumoDressCoverLayer::Head_Hair, false);
  dress.SetHatAndGlassesActive(false);
  shapingRoleData->SetRoleData(*twin, shapingRoleData->OwnLook());
  // With her make-up.
  using enum LumoRoleRendererID;
  for (auto part : {Head, Eyelash, EyeLine, EyeBall, EyeBrow}) {
    auto* shown = twin->Body()->GetRenderer(part);
    if (const auto* hers = lumo.Body()->GetRenderer(part); hers && shown) shown->materials = hers->materials;
  }
  twin->Animation().SetAnimatorController("hairsalon_animator");
  twin->Animation().m_AutoSwitchEanble = false;
  twin->Animation().Play("salon_standby");
  Take();
}

void HaircutPortraits::Take() {
  const int colour = shapingRoleData->OwnLook().hairColorIndex;
  // At first dye is empty and so differs from her colour, which starts the first round. Without a
  // twin the exchange isn't reached.
  if (!twin || std::exchange(dye, colour) == colour) return;
  // A round still running is dropped and the next begins at haircut 0, so pictures in the old dye
  // are replaced too.
  taking.Stop();
  taking = StartRoutine(TakeAll());
}

Routine HaircutPortraits::TakeAll() {
  twin->GetObject().SetActive(true);
  // Twice as large as it is shown, which smooths its edges.
  const float scale = 2 * static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight;
  for (size_t i = 0; i < hair.size(); ++i) {
    co_yield Engine::EndOfFrame();
    PutOn(i);
    // On a screen 1.5 times as high as ScreenHeight the scale is 3, and a picture 200 units wide
    // gets 600 pixels.
    eye->target = std::make_shared<Engine::RenderTarget>(static_cast<int>(size.x * scale), static_cast<int>(size.y * scale));
    eye->Draw();
    // The sprite takes the target over and the camera lets go of it, so the next haircut can't
    // draw over this picture.
    pictures[i] = Engine::Sprite::Of(std::exchange(eye->target, nullptr));
    Taken.Raise(static_cast<int>(i));
  }
  twin->GetObject().SetActive(false);
}

void HaircutPortraits::PutOn(size_t haircut) {
  // A haircut is loaded when its first picture is due and kept for later rounds, which just dye it
  // again.
  if (!hair[haircut]) {
    const auto id = Engine::Format("girl_hair_{0:D3}", static_cast<int>(haircut));
    const auto shape = RezeZedi::ResourceManagement::ResourceManager::Need<Engine::Model>(id);
    if (!shape) return;
    hair[haircut] = Engine::InstantiateModel(*shape, &GetObject());
    twin->Dress()->AddDressObject(id, *hair[haircut]);
  }
  for (size_t i = 0; i < hair.size(); ++i)
    if (hair[i]) hair[i]->SetActive(i == haircut);
  const auto* colour = HairColorData::GetPaintData(*dye);
  for (auto* renderer : hair[haircut]->GetAllInChildren<Engine::SkinnedRenderer>())
    if (colour && renderer->OwnMaterial().Has("_Hue")) HairColorData::SetHairMaterial(*renderer, *colour);
  twin->GetObject().SetLayerOfAll(eye->GetObject().layer);
}

}  // namespace Game
