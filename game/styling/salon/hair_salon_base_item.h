#pragma once

#include <optional>

#include "engine/draw/camera.h"
#include "engine/ui/image.h"
#include "shell/lists/lumo_ui_drag_button.h"

namespace Game {

/// A tool on the salon's tray. Away from the tray it works: as a thing in her hair, or as the picture that the finger
/// carries.
class HairSalonBaseItem : public RezeZedi::LumoUIDragButton {
 public:
  void OnUpdate() override;

  /// Where it works on the screen; none while it lies on the tray.
  std::optional<glm::vec2> WorkingPoint() const;
  /// Used up.
  void Finish();
  Engine::Object* ItemObj() const { return itemObj.Get(); }

 protected:
  void OnLMDragStart(Engine::PointerEvent& event) override;
  void OnLMDragMove(Engine::PointerEvent& event) override;
  void OnLMDragEnd(Engine::PointerEvent& event) override;

 private:
  void Show(bool works);

  /// What of it touches her; left out, its middle.
  Ref<Engine::Object> Trigger;
  /// Seen only while it works: a stream, bubbles.
  Ref<Engine::Object> working;
  /// In the tray it is a picture, over her hair this model.
  std::string m_3DItemName;
  Ref<Engine::Camera> eye;
  float hairZ = -0.23f, dragRoatationZ = 0;
  std::string workSound;

  Ref<Engine::Object> itemObj;
  std::optional<glm::vec2> finger;

  BOOST_DESCRIBE_CLASS(HairSalonBaseItem, (RezeZedi::LumoUIDragButton), (), (),
                       (Trigger, working, m_3DItemName, eye, hairZ, dragRoatationZ, workSound))
};

/// The point of a plane across the world that a finger is over.
glm::vec3 PointAtDepth(const Engine::Camera& eye, const glm::vec2& screen, float z);

}  // namespace Game
