/*
 * Keeps buttons only for the lines in the window and lets padding of the grid stand for all
 * others. Each late update works out these lines from the scroll position, destroys buttons that
 * left and makes those that came, unless the grid is off because an item is out. `items` and
 * `chosen` outlive the buttons, so one that is made again looks as it should. `shown` maps places
 * in `items` to buttons and has no gaps, which the order in the grid relies on.
 */
#include "shell/lists/lumo_shelf_list.h"

#include <algorithm>
#include <cmath>

#include "engine/content/content_check.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"
#include "shell/economy/i_lumo_lock_state_model.h"
#include "shell/load/lumo_load.h"

namespace RezeZedi {

LUMO_CLASS(LumoShelfList);

static const bool checksRows =
    Engine::AddContentCheck(".itemTemplate", "template", Engine::Resources::Has<Engine::Object>);

using Engine::Rect;

// `shown` is emptied with the control, so everything in sight is made anew. `chosen` stays: ids
// may be chosen before the items that bear them are filled in.
void LumoShelfList::Fill(std::vector<LumoShelfItem> value) {
  control->Clear();
  shown.clear();
  seen.clear();
  items = std::move(value);
  ShowInSight();
  control->InitSize();
}

void LumoShelfList::OnLateUpdate() {
  // While one is out, the others keep their places.
  if (!control->m_GridGroup->IsEnabled()) return;
  ShowInSight();
  // How many fit in is known once the window has its size, and that may change.
  control->InitSize();
}

// Ids without a button are kept too; `Make` marks them when they come in sight.
void LumoShelfList::Choose(std::set<std::string> ids) {
  chosen = std::move(ids);
  for (auto& [index, button] : shown)
    if (button) button->SetChosen(chosen.contains(button->Id()));
}

LumoShelfButton* LumoShelfList::Find(const std::string& id) const {
  for (auto& [index, button] : shown)
    if (button && button->Id() == id) return button.Get();
  return nullptr;
}

LumoShelfButton* LumoShelfList::Middle() const {
  const auto& rect = *Rect::Of(GetObject());
  const auto& cells = *Rect::Of(control->m_GridGroup->GetObject());
  const auto edge = [&](const glm::vec2& corner) {
    return GetObject().ToLocal(cells.GetObject().ToWorld(glm::vec3(corner, 0)))[Axis()];
  };
  // A few things don't fill the window.
  const float window =
      (std::max(rect.Low()[Axis()], edge(cells.Low())) + std::min(rect.High()[Axis()], edge(cells.High()))) / 2;
  LumoShelfButton* middle = nullptr;
  float least = 0;
  for (auto& [index, button] : shown) {
    if (!button || button->Id().empty() || index % PerLine() != 0) continue;
    const float off = std::abs(GetObject().ToLocal(button->GetObject().Position())[Axis()] - window);
    // Of two that are equally near, the earlier one stays.
    if (middle && off >= least) continue;
    middle = button.Get();
    least = off;
  }
  return middle;
}

// For an unknown id nothing moves and `onEnd` isn't called.
void LumoShelfList::ScrollTo(const std::string& id, std::function<void()> onEnd) {
  const auto item = std::find_if(items.begin(), items.end(), [&](auto& one) { return one.id == id; });
  if (item == items.end()) return;
  const int line = static_cast<int>(item - items.begin()) / PerLine();
  const float along = grid.padding[Axis()] + static_cast<float>(line) * Pitch() + grid.cellSize[Axis()] / 2;
  control->ScrollTo(Axis() == 0 ? glm::vec2(along, 0) : glm::vec2(0, -along), std::move(onEnd));
}

int LumoShelfList::PerLine() const {
  const int across = 1 - Axis();
  const float space = grid.spacing[across],
              room = Rect::Of(GetObject())->Size()[across] - grid.padding[across] - grid.padding[across + 2];
  // The last cell needs no spacing after it, so one is added to the room: 430 wide, cells of 100
  // and spacing 10 give 440 / 110 = 4. The 0.01 keeps such an exact fit from being rounded down to
  // 3. Never less than 1, as others divide by it.
  return std::max(static_cast<int>((room + space + 0.01f) / (grid.cellSize[across] + space)), 1);
}

LumoShelfList::Span LumoShelfList::LinesInSight() const {
  const int axis = Axis();
  const float window = Rect::Of(GetObject())->Size()[axis];
  const float whole =
      static_cast<float>(LineCount()) * Pitch() - grid.spacing[axis] + grid.padding[axis] + grid.padding[axis + 2];
  const glm::vec2 position = control->m_ScrollRect->Position();
  const float from = std::max(whole - window, 0.0f) * (axis == 0 ? position.x : 1 - position.y) - grid.padding[axis];

  Span lines{static_cast<int>(std::floor(from / Pitch())), static_cast<int>(std::ceil((from + window) / Pitch()))};
  // The one that a finger scrolls by has to stay, or the list would lose the finger.
  for (auto& [index, button] : shown)
    if (button && button->InDrag())
      lines = {std::min(lines.from, index / PerLine()), std::max(lines.to, index / PerLine() + 1)};
  return {std::max(lines.from, 0), std::min(lines.to, LineCount())};
}

void LumoShelfList::ShowInSight() {
  const Span lines = LinesInSight();
  const int from = lines.from * PerLine(), to = std::min(lines.to * PerLine(), static_cast<int>(items.size()));
  std::erase_if(shown, [&](auto& one) {
    if (one.first >= from && one.first < to) return false;
    if (one.second) GetWorld().Destroy(one.second->GetObject());
    return true;
  });
  // Backwards, each put first, so that the siblings keep the order of `items`: with 8 to 19 there
  // and `from` 4, it makes 7, 6, 5, 4. If none was left, this loop makes them all and the next
  // finds nothing to do.
  for (int i = (shown.empty() ? to : shown.begin()->first) - 1; i >= from; --i) Make(i).SetSiblingIndex(0);
  for (int i = shown.empty() ? to : shown.rbegin()->first + 1; i < to; ++i) Make(i);

  // Those out of sight are empty room.
  auto& cells = *control->m_GridGroup;
  // Has to set the padding afresh, or what is added below would pile up with every update.
  grid.ApplyTo(cells);
  cells.constraint = Axis() == 0 ? Engine::GridConstraint::Rows : Engine::GridConstraint::Columns;
  cells.count = PerLine();
  cells.fillsColumns = Axis() == 0;
  cells.padding[Axis()] += static_cast<float>(lines.from) * Pitch();
  cells.padding[Axis() + 2] += static_cast<float>(LineCount() - lines.to) * Pitch();
}

Engine::Object& LumoShelfList::Make(int index) {
  const auto& item = items[static_cast<size_t>(index)];
  const auto& path = item.itemTemplate.empty() ? itemTemplate : item.itemTemplate;
  auto& object = LumoLoad::InstantiateOrCreate(path, &control->m_GridGroup->GetObject());
  auto& button = object.GetOrAdd<LumoShelfButton>();
  shown[index] = button;
  button.Show(*this, item, chosen.contains(item.id));
  Shown.Raise(button);
  // After `Shown`, so that pictures which a listener put on are held as well.
  for (auto& icon : button.Icons()) seen.insert(icon->sprite);
  return object;
}

}  // namespace RezeZedi
