/*
 * Turns a ModelView into real objects once, moving the instantiated parts up to its own object and
 * discarding their emptied root.
 */
#include "engine/models/model_view.h"

#include "engine/draw/renderer.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(ModelView);

void ModelView::OnCreate() {
  // A copy of a living object has its parts already.
  if (isBuilt || !model) return;
  isBuilt = true;
  auto& built = InstantiateModel(*model, &GetObject());
  while (built.ChildCount() > 0) built.Child(0)->SetParent(&GetObject(), Keep::Local);
  World::Get().Destroy(built);
  // Done before the worn models are added, so those keep their own materials.
  if (!materials.empty())
    for (auto* renderer : GetObject().GetAllInChildren<Renderer>()) renderer->materials = materials;
  for (auto& one : worn)
    if (one) WearModel(*one, GetObject());
  GetObject().SetLayerOfAll(GetObject().layer);
}

}  // namespace Engine
