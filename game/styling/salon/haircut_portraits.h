#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"

namespace Game {

/// Pictures of Lumo with each haircut, in the colour that her hair would have then. A twin whom nobody sees sits for them.
class HaircutPortraits : public Quarvel::GameView {
 public:
  void Begin(const RezeZedi::LumoRoleEntity& lumo, int count);
  /// Anew, one a frame, when her hair has another dye by now.
  void Take();

  /// None until it was taken.
  std::shared_ptr<Engine::Sprite> Of(int haircut) const { return pictures[static_cast<size_t>(haircut)]; }
  HandlerList<int> Taken;

 private:
  Routine TakeAll();
  void PutOn(size_t haircut);

  /// What a picture shows, and how large it is in the interface.
  Ref<Engine::Camera> eye;
  glm::vec2 size{0};

  Ref<RezeZedi::LumoRoleEntity> twin;
  std::vector<Ref<Engine::Object>> hair;
  std::vector<std::shared_ptr<Engine::Sprite>> pictures;
  /// What the pictures show.
  std::optional<int> dye;
  RoutineHandle taking;

  Inject<RezeZedi::LumoRoleControl> roleControl;
  Inject<ShapingRoleData> shapingRoleData;

  BOOST_DESCRIBE_CLASS(HaircutPortraits, (Quarvel::GameView), (), (), (eye, size))
};

}  // namespace Game
