/*
 * Compares a text with the words it last underlined, late in each frame, and rebuilds the row of
 * underscores only when they differ.
 */
#include "shell/toolkit/effects/text_under_line.h"

LUMO_CLASS(TextUnderLine);

void TextUnderLine::OnLateUpdate() {
  const auto* text = Get<Engine::Text>();
  // Another language has other words.
  if (text && text->words != underlined) CreateLink(*text);
}

void TextUnderLine::CreateLink(const Engine::Text& text) {
  underlined = text.words;
  auto& rect = underlineText->GetRect();
  rect.SetAnchor(Engine::Anchor::Fill);
  rect.SetOffsets(glm::vec2(0), glm::vec2(0));
  // Measured as a single character first: its width is the unit, so a text 96 wide and a "_" 8
  // wide give a count of 12.
  underlineText->words = "_";
  const float count = glm::roundEven(text.PreferredWidth() / underlineText->PreferredWidth());
  underlineText->words.append(static_cast<size_t>(count), '_');
}
