/*
 * Turns the pieces sewn onto a garment into plain data, and such data into one skinned mesh on a
 * worn garment. Each piece's model is loaded, moved to its stored place and tied to the bones of
 * its triangle; then all are joined under a child object that shares the garment's bones. Pieces
 * without a model are left out.
 */
#include "game/designs/diy_customized_decoration_helper.h"

#include "engine/models/model.h"
#include "engine/world/world.h"
#include "game/designs/diy_sewn_decoration.h"
#include "shell/resources/resource_manager.h"

namespace Game::DIY::Customized {

using Engine::Mesh;
using Engine::MeshRenderer;
using Engine::Object;

namespace {

/// The renderer of a decoration's model; none when there is no such model.
MeshRenderer* RendererOf(const std::shared_ptr<Engine::Model>& model) {
  return model ? model->root->GetInChildren<MeshRenderer>() : nullptr;
}

/// A piece as a part of the garment's mesh, bound to the bones of the triangle that carries it.
std::shared_ptr<const Mesh> CollectItemMeshData(const MeshRenderer& item, const DIYCustomizedDecorationData& decoration,
                                                const Mesh& garment) {
  // A passing object, used to turn the stored transform into a matrix; the renderer's place within
  // its model is applied before it.
  const auto holder = std::make_shared<Object>();
  decoration.TransformInfo.ApplyToTransform(*holder);
  const glm::mat4 place = holder->WorldMatrix() * item.GetObject().WorldMatrix();
  auto part = item.mesh->Copy();
  for (auto& point : part->positions) point = place * glm::vec4(point, 1);
  for (auto& normal : part->normals) normal = glm::normalize(glm::mat3(place) * normal);
  // All points get the weights of the triangle's first corner, so the piece moves as a whole and
  // doesn't bend. The index has to suit this garment's mesh.
  part->weights.assign(part->positions.size(), garment.weights.at(garment.Corners(decoration.TriangeIndex)[0]));
  return part;
}

}  // namespace

std::vector<DIYCustomizedDecorationData> DIYCustomizedDecorationHelper::GenerateDecorationDatas(const Object& garment) {
  std::vector<DIYCustomizedDecorationData> decorations;
  for (auto* item : garment.GetAllInChildren<DIYSewnDecoration>())
    decorations.push_back(
        {item->ItemAssetPath, item->AttachedTriangeIndex, RezeZedi::LumoTransformInfo(item->GetObject())});
  return decorations;
}

void DIYCustomizedDecorationHelper::AddDecorations(const std::vector<DIYCustomizedDecorationData>& decorations,
                                                   const Engine::SkinnedRenderer& garment) {
  std::vector<std::shared_ptr<const Mesh>> parts;
  std::vector<std::shared_ptr<Engine::Material>> materials;
  for (auto& decoration : decorations) {
    const auto model = RezeZedi::ResourceManagement::ResourceManager::Load<Engine::Model>(decoration.ItemAssetPath);
    const auto* item = RendererOf(model);
    // Without weights there are no bones to tie the piece to, and `at` would throw.
    if (!item || garment.mesh->weights.empty()) continue;
    parts.push_back(CollectItemMeshData(*item, decoration, *garment.mesh));
    materials.push_back(item->materials.front());
  }
  if (parts.empty()) return;
  const auto whole = Mesh::Combine(parts);
  // The copied weights count by the garment's bones, so its bind poses and bones have to come with
  // them.
  whole->bindPoses = garment.mesh->bindPoses;

  auto& object = garment.GetWorld().Create(CombineName, &garment.GetObject());
  object.layer = garment.GetObject().layer;
  auto& shown = object.Add<Engine::SkinnedRenderer>();
  shown.mesh = whole;
  shown.bones = garment.bones;
  shown.rootBone = garment.rootBone;
  shown.materials = std::move(materials);
}

}  // namespace Game::DIY::Customized
