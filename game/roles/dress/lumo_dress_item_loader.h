#pragma once

#include <vector>

#include "engine/draw/renderer.h"
#include "game/roles/catalogue/lumo_dress_holders.h"

namespace RezeZedi {

/// Makes the models of a piece of clothing, with the materials that the catalogue gives them.
class LumoDressItemLoader {
 public:
  /// One for each of the piece's models; what can't be read is left out.
  static std::vector<Engine::Object*> LoadItemModelList(LumoDressItemHolder& item, Engine::Object& parent);
  /// The first of them; none when there is none.
  static Engine::Object* LoadItemModel(LumoDressItemHolder& item, Engine::Object& parent);

  /// No more than the mesh has parts, when they are to be trimmed.
  static void UpdateRendererMaterials(Engine::Renderer& renderer,
                                      std::vector<std::shared_ptr<Engine::Material>> materials, bool trim);
};

}  // namespace RezeZedi
