/*
 * Lists the main textures of a garment, puts such a list on another copy, and takes a picture of
 * the garment from the front. Both lists run through the renderers and, within each, the
 * materials, so the copy needs the same order of both. For the picture the garment itself is
 * turned and moved to a layer of its own for a while, then put back.
 */
#include "game/designs/diy_customized_texture_helper.h"

#include "engine/draw/material.h"
#include "engine/draw/screen.h"
#include "engine/world/world.h"
#include "shell/toolkit/capture/lumo_shot.h"

namespace Game::DIY::Customized {

using Engine::Camera;
using Engine::Object;
using Engine::Texture;

DIYCustomizedTextureHelper::Textures DIYCustomizedTextureHelper::GenerateTextureDatas(const Renderers& garment) {
  Textures textures;
  for (auto& renderer : garment)
    for (auto& material : renderer->materials) textures.push_back(material ? material->MainTexture() : nullptr);
  return textures;
}

void DIYCustomizedTextureHelper::AddTextures(const Textures& textures, const Renderers& garment) {
  // Runs on across renderers: when the first has two materials, entry 2 belongs to the first
  // material of the second.
  auto texture = textures.begin();
  for (auto& renderer : garment)
    for (int i = 0; i < static_cast<int>(renderer->materials.size()) && texture != textures.end(); ++i, ++texture) {
      if (!*texture) continue;
      auto& material = renderer->OwnMaterial(i);
      material.SetMainTexture(*texture);
      // The cloth's colour is in the picture.
      material.SetColour(glm::vec4(1));
    }
}

std::shared_ptr<Texture> DIYCustomizedTextureHelper::CaptureDressIcon(Object& garment, int size) {
  if (!Engine::Screen::CanDraw()) return nullptr;
  // It may have been turned, and hangs among other things.
  constexpr int ownLayer = 31;
  const auto turn = garment.Rotation();
  const int layer = garment.layer;
  garment.SetRotation({1, 0, 0, 0});
  garment.SetLayerOfAll(ownLayer);
  const auto renderers = garment.GetAllInChildren<Engine::MeshRenderer>();
  // Measured after the turn, so the box fits what the camera sees. There has to be at least one
  // renderer.
  Engine::Box box = renderers.front()->Bounds();
  for (auto* renderer : renderers) box = box.With(renderer->Bounds());

  auto& camera = garment.GetWorld().Create("Icon").Add<Camera>();
  // As much room as in the icons of all other clothes.
  constexpr float share = 0.8f;
  camera.orthographic = true;
  // The longer side fills 0.8 of the picture: for 1 wide and 1.6 high this gives 1, a view 2 high.
  camera.halfHeight = std::max(box.Size().x, box.Size().y) / 2 / share;
  camera.near = 0;
  camera.far = box.Size().z * 2;
  camera.cullingMask = 1u << ownLayer;
  camera.background = glm::vec4(0);
  // One depth in front of the middle, so with `far` at two depths the garment lies between 0.5 and
  // 1.5.
  camera.GetObject().SetPosition(box.Middle() + glm::vec3(0, 0, box.Size().z));
  camera.GetObject().SetAngles({0, 180, 0});
  const glm::vec2 whole(size);
  auto icon = RezeZedi::LumoShot::Capture({&camera}, whole, {.size = whole}, Engine::PixelFormat::Rgba32, 4);

  garment.GetWorld().Destroy(camera.GetObject());
  garment.SetLayerOfAll(layer);
  garment.SetRotation(turn);
  return icon;
}

}  // namespace Game::DIY::Customized
