#pragma once

#include "game/workshop/cloth/diy_step_element.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Engine {
class Rect;
struct DragGesture;
struct TapGesture;
}

namespace Game::DIY {

class DIYStepElementUIEditBox;

/// Lets the player put things on a garment. Pulled out of the list they follow her finger; what lies on the garment is
/// chosen by a tap and changed in its frame; what is dropped beside it is gone.
class DIYElementPutter : public Quarvel::GameView {
 public:
  /// How it sounds when something is put down.
  std::string PutItemAudioName;
  /// A finger may also take up what it sets out on.
  bool takesUpByDrag = false;

  /// Things may be pulled out of the list.
  void Init();
  /// From now on taps count.
  void Begin();
  void End();
  /// Takes everything away, without a word.
  void CleanItems();
  /// They stay where they lie, and can't be chosen any more.
  void LeaveItems();

  // What the list hands over.
  void OnDraggableBegin(std::shared_ptr<DIYStepElement> element, const glm::vec2& screen, float scale);
  void OnDraggableMove(const glm::vec2& screen);
  void OnDraggableEnd() { EndEdit(false); }

  /// None lets go of the one that is chosen.
  void SwitchItem(std::shared_ptr<DIYStepElement> element);
  /// Of the one that is chosen, while the step goes on.
  void LetGo();
  /// None where none lies; of several the one on top.
  std::shared_ptr<DIYStepElement> HitItem(const glm::vec2& screen) const;
  int NextItemId() { return nextItemId++; }
  /// Pixels of the screen for each reference pixel.
  float PixelsPerUnit() const;
  /// All that can be chosen, lowest first.
  const std::vector<std::shared_ptr<DIYStepElement>>& Elements() const { return elements; }

  /// It lies on the garment now and did not before, or the other way round.
  HandlerList<const DIYStepElement&> OnItemAdded, OnItemRemoved;
  /// An act is finished: whether it has taken the thing away, and the seconds that it took.
  HandlerList<const DIYStepElement&, bool, float> OnItemEdited;
  /// Something that lay there begins to be moved, sized or turned.
  HandlerList<const DIYStepElement&> OnItemManipulated;

 private:
  void OnSceneTap(const Engine::TapGesture& tap);
  void OnSceneDrag(const Engine::DragGesture& drag);
  void OnScaledAndRotated(const DIYElementPose& pose);
  void Lay(const DIYElementPose& pose);
  void RaiseCurrent();
  void StartEdit();
  void EndEdit(bool remove);

  std::string editBoxTemplate = "diy/edit_box";
  /// Where frames lie; left out, below all of the interface.
  Ref<Engine::Object> frames;
  /// What other things leave free of the screen, for the buttons of frames.
  std::vector<Ref<Engine::Rect>> rooms;
  Ref<DIYStepElementUIEditBox> editBox;

  std::vector<std::shared_ptr<DIYStepElement>> elements;
  std::shared_ptr<DIYStepElement> current;
  int nextItemId = 0;
  bool isInTarget = false;
  std::optional<double> editStart;
  /// From the finger that has taken it up on the garment to its middle.
  std::optional<glm::vec2> grip;

  Inject<RezeZedi::LumoTouchPriorityControl> touchPriorityControl;
  Inject<FTUEGuideSignal> ftueGuide;

  BOOST_DESCRIBE_CLASS(DIYElementPutter, (Quarvel::GameView), (PutItemAudioName), (), (editBoxTemplate, frames, rooms))
};

}  // namespace Game::DIY
