/*
 * Joins a list of tabs to a list of things. A tap on a tab leads to Open, which raises Opened; the
 * listener answers with Show, which loads the things by way of their list's scroll control.
 */
#include "shell/lists/lumo_item_shelf.h"

#include <algorithm>

#include "engine/classes/class_info.h"
#include "shell/lists/lumo_shelf_list.h"

namespace RezeZedi {

LUMO_CLASS(LumoItemShelf);

void LumoItemShelf::OnCreate() {
  tabs->Tapped.AddListener(this, &LumoItemShelf::OnTab);
  things->Pulled.AddListener(this, &LumoItemShelf::OnPulled);
}

void LumoItemShelf::OnPulled(LumoShelfButton&, Engine::GesturePhase phase, glm::vec2) {
  // A second finger would take from her hand what she paints with.
  tabs->rests = things->rests = phase != Engine::GesturePhase::Ended;
}

void LumoItemShelf::SetTabs(std::vector<LumoShelfTab> value) {
  table = std::move(value);
  // Forgets the old choice, or Open would take a new first tab for the one already open and raise
  // nothing.
  open = -1;
  std::vector<LumoShelfItem> items;
  for (auto& one : table) items.push_back(one.tab);
  tabs->Fill(std::move(items));
  if (!table.empty()) Open(table.front().tab.id);
}

void LumoItemShelf::Open(const std::string& id) {
  const auto found = std::find_if(table.begin(), table.end(), [&](auto& one) { return one.tab.id == id; });
  const int index = static_cast<int>(found - table.begin());
  if (found == table.end() || index == open) return;
  // Set before Opened is raised, because a listener's Show reads it to find the tab.
  open = index;
  tabs->Choose({id});
  Opened.Raise(*found);
}

void LumoItemShelf::Show(std::vector<LumoShelfItem> items) {
  // With no tab open the index is -1, which becomes a huge size_t, and at() throws.
  const auto& tab = table.at(static_cast<size_t>(open));
  // The template and grid are copied now, since another tab may be open by the time the load runs.
  things->Control().LoadItemList([this, path = tab.itemTemplate, grid = tab.grid, items = std::move(items)] {
    things->itemTemplate = path;
    things->grid = grid;
    things->Fill(items);
  });
}

}  // namespace RezeZedi
