#include "game/workshop/board/drawing_manager.h"

#include "engine/content/resources.h"
#include "game/town/game_audio_data.h"
#include "shell/audio/lumo_audio.h"

namespace DrawingBoard {

LUMO_CLASS(DrawingManager);

using RezeZedi::LumoShelfButton;
using RezeZedi::LumoShelfItem;

void DrawingManager::OnStart() {
  GameView::OnStart();
  emptyColour = Canvas().colour;

  // A list's items are called by their place in its table.
  const auto fill = [this](RezeZedi::LumoShelfList& list, std::vector<std::string> icons, size_t& chosen) {
    std::vector<LumoShelfItem> items;
    for (auto& icon : icons) items.push_back({.id = std::to_string(items.size()), .icons = {std::move(icon)}});
    list.Fill(std::move(items));
    list.Choose({std::to_string(chosen)});
    list.Tapped.AddListener(this, [this, &list, &chosen](LumoShelfButton& button) {
      chosen = std::stoul(button.Id());
      list.Choose({button.Id()});
      stampList->GetObject().SetActive(tools[tool].stampSize > 0);
    });
  };
  std::vector<std::string> toolIcons, stampIcons, colourIcons;
  for (auto& one : tools) toolIcons.push_back(one.icon);
  for (auto& one : stamps) stampIcons.push_back(one);
  for (auto& one : colours) colourIcons.push_back(one.icon);
  fill(*toolList, toolIcons, tool);
  fill(*stampList, stampIcons, stamp);
  sizeList->Shown.AddListener(this, [](LumoShelfButton& button) {
    button.Icons()[0]->GetObject().SetLocalScale(glm::vec3(sizes[std::stoul(button.Id())]));
  });
  fill(*sizeList, {"dot", "dot", "dot"}, size);
  fill(*colourList, colourIcons, colour);
  stampList->GetObject().SetActive(false);
}

void DrawingManager::SetColours(std::vector<DrawingColour> all) { colours = std::move(all); }

void DrawingManager::OnPointerDown(Engine::PointerEvent& event) {
  if (finger >= 0 || !sheet->HitMesh(event.position)) return;
  finger = event.id;
  const auto& chosen = tools[tool];
  if (chosen.lineWidth > 0) {
    stroke.emplace(*sheet, Colour(), chosen.lineWidth * sizes[size]);
    stroke->Start(event.position);
    history.Add(stroke->Lines()[0]);
    RezeZedi::LumoAudio::PlaySound(Game::GameAudioData::DIY_Paint_Brush, true);
  } else if (chosen.stampSize > 0) {
    Stamp(event.position);
  } else {
    Fill();
  }
  Changed.Raise();
}

void DrawingManager::OnDrag(Engine::PointerEvent& event) {
  if (event.id != finger) return;
  if (stroke) stroke->Move(event.position);
  if (picture) MoveStamp(event.position);
}

void DrawingManager::OnPointerUp(Engine::PointerEvent& event) {
  if (event.id != finger) return;
  finger = -1;
  stroke.reset();
  picture = nullptr;
  RezeZedi::LumoAudio::StopSound(Game::GameAudioData::DIY_Paint_Brush);
}

void DrawingManager::Stamp(const glm::vec2& screen) {
  picture = std::make_shared<Engine::DrawingPicture>();
  picture->sprite = Engine::Resources::Load<Engine::Sprite>(stamps[stamp]);
  if (!picture->sprite) return;
  picture->scale = tools[tool].stampSize * sizes[size] / std::max(picture->sprite->size.x, picture->sprite->size.y);
  MoveStamp(screen);
  Canvas().PutInItem(picture);
  history.Add(picture);
  RezeZedi::LumoAudio::PlaySound(Game::LumoAudioID::Button_Click_04);
}

void DrawingManager::MoveStamp(const glm::vec2& screen) {
  if (const auto hit = sheet->HitMesh(screen)) picture->uv = glm::fract(hit->uv);
}

void DrawingManager::Fill() {
  const glm::vec4 before = Canvas().colour, after = Colour();
  Canvas().colour = after;
  history.Add({.undo = [this, before] { Canvas().colour = before; }, .redo = [this, after] { Canvas().colour = after; }});
}

void DrawingManager::UndoContent() {
  if (history.Undo()) Changed.Raise();
}

void DrawingManager::RedoContent() {
  if (history.Redo()) Changed.Raise();
}

void DrawingManager::CleanContent() {
  Canvas().CleanContainer();
  Canvas().colour = emptyColour;
  history.Clean();
  Changed.Raise();
}

std::shared_ptr<Engine::Texture> DrawingManager::SaveContent() {
  return history.CanUndo() ? Canvas().GenerateTexture() : nullptr;
}

}  // namespace DrawingBoard
