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
  /// All that it has passed over since this was asked last, from the finger to its tip, in its canvas's world.
  std::vector<glm::vec3> TakePassed();
  /// The blades snip once.
  void PlayModel();
  /// Of several, the one that the next stroke takes.
  void ShowChosen(bool value);
  /// Used up.
  void Finish();
  bool IsFinished() const { return isFinished; }
  const glm::vec4& SelfColor() const { return selfColor; }

 protected:
  void OnLMDragStart(Engine::PointerEvent& event) override;
  void OnLMDragMove(Engine::PointerEvent& event) override;
  void GoBack() override;
  void OnMoveBackFinish() override;
  void OnClick() override;

 private:
  bool IsOverTray(const glm::vec3& place) const;
  void Show(bool works);

  /// Its tip.
  Ref<Engine::Object> Trigger;
  /// Seen only while it works: a stream, bubbles.
  Ref<Engine::Object> working;
  /// Behind it in the tray, if there are others to choose.
  Ref<Engine::Object> chosen;
  /// In the tray it is a picture, over her hair this model. Its origin is what touches her.
  std::string m_3DItemName;
  float hairZ = -0.3f, dragRoatationZ = 0;
  std::string workSound;
  /// Of its barrel, and of what it curls.
  glm::vec4 selfColor{1};

  Ref<Engine::Object> itemObj;
  /// Where the finger has led it.
  std::vector<glm::vec3> way;
  Engine::TweenHandle wayBack;
  bool works = false, isFinished = false;

  BOOST_DESCRIBE_CLASS(HairSalonBaseItem, (RezeZedi::LumoUIDragButton), (), (),
                       (Trigger, working, chosen, m_3DItemName, hairZ, dragRoatationZ, workSound, selfColor))
};

}  // namespace Game
