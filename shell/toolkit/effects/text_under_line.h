#pragma once

#include "engine/ui/text.h"

/// Draws a line below a text, always as long as that is.
class TextUnderLine : public Engine::Component {
 public:
  void OnLateUpdate() override;

 private:
  void CreateLink(const Engine::Text& text);

  /// Has its place below the text; it becomes a row of "_".
  Ref<Engine::Text> underlineText;
  std::string underlined;

  BOOST_DESCRIBE_CLASS(TextUnderLine, (Engine::Component), (), (), (underlineText))
};
