#pragma once

#include "engine/paint/mesh_painter.h"
#include "game/designs/diy_sewn_decoration.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/workshop/cloth/diy_step_element.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace Game::DIY {

/// A decoration in the player's hand: over the cloth it sits where her finger is, and looks out of it.
class DIYDecorationItem : public DIYStepElement {
 public:
  /// None when its model is missing.
  static std::shared_ptr<DIYDecorationItem> Create(int id, const DIYDecorationData& data, Engine::MeshPainter& cloth);
  DIYDecorationItem(int id, const DIYDecorationData& data, Engine::MeshPainter& cloth, DIYSewnDecoration& sewn);

  bool MoveTo(const DIYElementPose& pose) override;
  void ScaleAndRotate(const DIYElementPose& pose) override;
  DIYElementPose Look() override;
  bool IsAt(const glm::vec2& screen) const override;
  Engine::Ray Outwards() override { return {sewn->GetObject().Position(), sewn->GetObject().Forward()}; }
  glm::vec2 Size() const override;
  void Remove() override;

  const DIYSewnDecoration& Sewn() const { return *sewn; }
  /// Sits where a film remembers it.
  void Apply(int triangle, const RezeZedi::LumoTransformInfo& info);
  /// Pixels of the interface for each of its picture's, at first.
  float StartScale() const;

 private:
  /// The same in pixels of the screen.
  float NaturalScale() const;
  struct Seat {
    int triangle;
    glm::vec3 point, normal;
  };
  /// Where it sits when it is seen so; none beside the garment.
  std::optional<Seat> FindSeat(const DIYElementPose& pose) const;

  Ref<Engine::MeshPainter> cloth;
  Ref<DIYSewnDecoration> sewn;
  /// Out of the cloth, as its mesh has it.
  glm::vec3 normal{0, 0, 1};
  float angle = 0;
};

}  // namespace Game::DIY
