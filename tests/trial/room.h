#pragma once

#include "engine/ui/canvas_group.h"
#include "engine/ui/controls/input_field.h"

namespace Engine {
class Text;
}

namespace Trial {

using namespace Engine;

/// What Lumo says, the name of her dress, and the sheet with what her friends write.
class Room : public Component {
 public:
  void OnStart() override;
  void OnUpdate() override;
  void OnPause(bool paused) override;

  void ShowLetters();
  void HideLetters();

 private:
  void Say(const std::string& words);
  void KeepName(const std::string& name);

  Ref<Text> bubble;
  Ref<InputField> name;
  Ref<CanvasGroup> letters;
  Ref<Object> sheet;

  int greeted = -1;

  BOOST_DESCRIBE_CLASS(Room, (Component), (ShowLetters, HideLetters), (), (bubble, name, letters, sheet))
};

/// Leads to another scene.
class Door : public Component {
 public:
  void Go();

 private:
  std::string scene;

  BOOST_DESCRIBE_CLASS(Door, (Component), (Go), (), (scene))
};

}  // namespace Trial
