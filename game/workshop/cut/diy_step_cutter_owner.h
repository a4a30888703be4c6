#pragma once

#include "game/workshop/cut/diy_mesh_cutter.h"
#include "game/workshop/diy_step_base.h"

namespace Game::DIY {

/// A step that shows the uncut cloth with the lines along which it is cut.
class DIYStepCutterOwner : public DIYStepBase {
 public:
  using DIYStepBase::DIYStepBase;

  std::vector<Ref<Engine::MeshRenderer>> AlignTargetRenderers() const override { return alignTargetRenderers; }

 protected:
  /// Those that the step before has made are taken over.
  void InitCutters();
  /// The cloth is whole again.
  void CleanCutters();

  /// In the order of the garment's parts.
  std::vector<Ref<DIYMeshCutter>> cutters;

 private:
  std::string lineTemplate = "diy/cut_line";
  std::vector<Ref<Engine::MeshRenderer>> alignTargetRenderers;

  BOOST_DESCRIBE_CLASS(DIYStepCutterOwner, (DIYStepBase), (), (), (lineTemplate))
};

}  // namespace Game::DIY
