#include "game/workshop/board/drawing_manager.h"

#include <algorithm>

#include "game/workshop/board/photo_patch.h"
#include "shell/lists/lumo_shelf_button.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/resources/resource_manager.h"

namespace DrawingBoard {

LUMO_CLASS(DrawingManager);

using RezeZedi::LumoShelfButton;
using RezeZedi::LumoShelfItem;

void DrawingManager::OnStart() {
  GameView::OnStart();
  emptyColour = Canvas().colour;
  hint->sprite = RezeZedi::ResourceManagement::ResourceManager::Need<Engine::Sprite>("print-tile");
  if (hint->sprite) hint->scale = 1 / hint->sprite->size.x;
  Canvas().PutInItem(hint);
  Changed.AddListener(this, &DrawingManager::UpdateHint);

  // A list's items are called by their place in its table.
  const auto fill = [this](RezeZedi::LumoShelfList& list, std::vector<std::string> icons, size_t& chosen) {
    std::vector<LumoShelfItem> items;
    for (auto& icon : icons) items.push_back({.id = std::to_string(items.size()), .icons = {std::move(icon)}});
    list.Fill(std::move(items));
    list.Choose({std::to_string(chosen)});
    list.Tapped.AddListener(this, [this, &list, &chosen](LumoShelfButton& button) {
      chosen = std::stoul(button.Id());
      list.Choose({button.Id()});
      OnSwitchTool();
    });
  };
  std::vector<std::string> toolIcons, stampIcons, colourIcons;
  for (auto& one : tools) toolIcons.push_back(one.icon);
  for (auto& one : stamps) stampIcons.push_back(one);
  for (auto& one : colours) colourIcons.push_back(one.icon);
  fill(*kindList, {"print-cloth", "print-picture"}, kind);
  kindList->Tapped.AddListener(this, [this](LumoShelfButton&) { OnSwitchKind(); });
  fill(*toolList, toolIcons, tool);
  fill(*stampList, stampIcons, stamp);
  sizeList->Shown.AddListener(this, [this](LumoShelfButton&) { ShowSizes(); });
  fill(*sizeList, {"dot", "dot", "dot"}, size);
  fill(*colourList, colourIcons, colour);
  colourList->Tapped.AddListener(this, [this](LumoShelfButton&) { DyeCloth(); });
  OnSwitchTool();
  // Only now it is known what an empty sheet looks like.
  Changed.Raise();
}

void DrawingManager::SetColours(std::vector<DrawingColour> all) { colours = std::move(all); }

void DrawingManager::OnSwitchTool() {
  const bool isStamp = tools[tool].stampSize > 0;
  const bool hasSizes = tools[tool].UseThickness();
  sizeGroup->alpha = hasSizes ? 1 : 0.45f;
  sizeGroup->interactable = hasSizes;
  // Stamps have colours of their own.
  colourList->GetObject().SetActive(!isStamp);
  stampList->GetObject().SetActive(isStamp);
  ShowSizes();
}

void DrawingManager::OnSwitchKind() {
  EndTouch();
  sheet->ShowOneTile(!IsCloth());
  ShowSizes();
}

void DrawingManager::ShowSizes() {
  const float tile = Engine::Rect::Of(sheet->GetObject())->Size().x / static_cast<float>(IsCloth() ? sheet->tiles : 1);
  for (size_t i = 0; i < std::size(sizes); ++i) {
    auto* button = sizeList->Find(std::to_string(i));
    if (!button) continue;
    auto& dot = *button->Icons()[0];
    // Its picture has a narrow edge around it.
    const float widest = dot.GetRect().Size().x * 0.94f, line = tools[tool].lineWidth * WidthOf(i) * tile;
    dot.GetObject().SetLocalScale(glm::vec3(line > 0 ? line / widest : sizes[i]));
  }
}

void DrawingManager::DyeCloth() {
  if (finger >= 0 || tools[tool].UseThickness()) return;
  MakeDrawer()->DrawStart({}, history);
  Changed.Raise();
}

std::unique_ptr<DrawingDrawer> DrawingManager::MakeDrawer() const {
  const auto& chosen = tools[tool];
  const float width = WidthOf(size);
  if (chosen.lineWidth > 0)
    return std::make_unique<DrawingLineDrawer>(*sheet, Colour(), chosen.lineWidth * width, chosen.isWet);
  if (chosen.stampSize > 0)
    return std::make_unique<DrawingStampDrawer>(*sheet, stamps[stamp], chosen.stampSize * width);
  return std::make_unique<DrawingAreaDrawer>(*sheet, Colour());
}

void DrawingManager::OnPointerDown(Engine::PointerEvent& event) {
  if (finger >= 0 || !sheet->HitMesh(event.position)) return;
  finger = event.id;
  drawer = MakeDrawer();
  drawer->DrawStart(event.position, history);
  Changed.Raise();
}

void DrawingManager::OnDrag(Engine::PointerEvent& event) {
  // Beside the sheet it goes on along its border.
  if (event.id == finger) drawer->DrawMove(sheet->TrimInDrawableArea(event.position));
}

void DrawingManager::OnPointerUp(Engine::PointerEvent& event) {
  if (event.id == finger) EndTouch();
}

void DrawingManager::EndTouch() {
  finger = -1;
  drawer = nullptr;
}

void DrawingManager::UndoContent() {
  if (history.Undo()) Changed.Raise();
}

void DrawingManager::RedoContent() {
  if (history.Redo()) Changed.Raise();
}

bool DrawingManager::IsEmpty() const {
  return Canvas().colour == emptyColour &&
         std::ranges::none_of(Canvas().Items(), [this](auto& item) { return item != hint && item->isShown; });
}

void DrawingManager::CleanContent() {
  EndTouch();
  if (IsEmpty()) return;
  std::vector<std::shared_ptr<Engine::CanvasItem>> wiped;
  for (auto& item : Canvas().Items())
    if (item != hint && item->isShown) wiped.push_back(item);
  const auto show = [&canvas = Canvas(), wiped](bool value, const glm::vec4& ground) {
    for (auto& item : wiped) item->isShown = value;
    canvas.colour = ground;
  };
  const glm::vec4 before = Canvas().colour, empty = emptyColour;
  show(false, empty);
  history.Add({[=] { show(true, before); }, [=] { show(false, empty); }});
  Changed.Raise();
}

std::shared_ptr<Engine::Texture> DrawingManager::SaveContent() {
  if (IsEmpty()) return nullptr;
  auto& canvas = Canvas();
  if (IsCloth()) return canvas.GenerateTexture();
  if (canvas.colour != emptyColour) return Game::DIY::PhotoPatch(canvas.GenerateTexture());
  canvas.colour.a = 0;
  auto picture = canvas.GenerateTexture();
  canvas.colour = emptyColour;
  return picture;
}

}  // namespace DrawingBoard
