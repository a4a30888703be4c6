/*
 * Gives a cutter to each part of the current garment that has cut data, and gathers the renderers
 * at which the camera looks meanwhile; cleaning up destroys those cutters.
 */
#include "game/workshop/cut/diy_step_cutter_owner.h"

#include "engine/world/world.h"
#include "game/workshop/diy_scene_manager.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepCutterOwner);

void DIYStepCutterOwner::InitCutters() {
  cutters.clear();
  alignTargetRenderers.clear();
  const auto* garment = Owner().DressItemData();
  if (!CurrDressGo() || !garment) return;
  const auto& names = garment->CutAlignTargetNames;
  for (auto* renderer : CurrDressGo()->GetAllInChildren<Engine::MeshRenderer>()) {
    auto& part = renderer->GetObject();
    if (std::ranges::find(names, part.name) != names.end()) alignTargetRenderers.push_back(renderer);
    const auto* cut = garment->GetCutData(part.name);
    if (!cut) continue;
    auto* cutter = part.Get<DIYMeshCutter>();
    if (!cutter) {
      // Only a new cutter is initialised; its index is its place in the list, so the third part to
      // be cut gets 2.
      cutter = &part.Add<DIYMeshCutter>();
      cutter->Init(*cut, static_cast<int>(cutters.size()), lineTemplate, Owner().MainCamera());
    }
    cutters.push_back(cutter);
  }
  if (alignTargetRenderers.empty()) alignTargetRenderers = DIYStepBase::AlignTargetRenderers();
}

void DIYStepCutterOwner::CleanCutters() {
  // The list is emptied first, so nothing finds a dying cutter in it.
  for (auto& cutter : std::exchange(cutters, {}))
    if (cutter) GetWorld().Destroy(*cutter);
  alignTargetRenderers.clear();
}

}  // namespace Game::DIY
