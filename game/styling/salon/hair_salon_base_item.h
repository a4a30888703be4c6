#pragma once

#include "engine/ui/image.h"
#include "shell/lists/lumo_ui_drag_button.h"

namespace Game {

/// A tool on the salon's tray. Away from the tray it works: as a thing in her hair, or as the picture that the finger
/// carries.
class HairSalonBaseItem : public RezeZedi::LumoUIDragButton {
 public:
  void OnUpdate() override;

  /// A finger has it, away from the tray.
  bool IsWorking() const { return works; }
  /// All places of its tip since this was asked last, in its canvas's world. One that rests has one.
  std::vector<glm::vec3> TakeWay();
  /// The blades snip once.
  void PlayModel();
  /// Used up.
  void Finish();
  bool IsFinished() const { return isFinished; }
  const glm::vec4& SelfColor() const { return selfColor; }

 protected:
  void OnLMDragStart(Engine::PointerEvent& event) override;
  void OnLMDragMove(Engine::PointerEvent& event) override;
  void GoBack() override;
  void OnMoveBackFinish() override;

 private:
  bool IsOverTray(const glm::vec3& place) const;
  void Show(bool works);
  bool IsSnipping() const;

  /// Its tip.
  Ref<Engine::Object> Trigger;
  /// Seen only while it works: a stream, bubbles.
  Ref<Engine::Object> working;
  /// In the tray it is a picture, over her hair this model. Its origin is what touches her.
  std::string m_3DItemName;
  float hairZ = -0.3f, dragRoatationZ = 0;
  std::string workSound;
  /// Of its barrel, and of what it curls.
  glm::vec4 selfColor{1};

  Ref<Engine::Object> itemObj;
  /// Where the finger has led it.
  std::vector<glm::vec3> way;
  bool isHeld = false, works = false, isFinished = false;

  BOOST_DESCRIBE_CLASS(HairSalonBaseItem, (RezeZedi::LumoUIDragButton), (), (),
                       (Trigger, working, m_3DItemName, hairZ, dragRoatationZ, workSound, selfColor))
};

}  // namespace Game
