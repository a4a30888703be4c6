#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/gesture.h"
#include "engine/ui/layout.h"
#include "engine/world/component.h"
#include "engine/world/ref.h"
#include "shell/lists/lumo_shelf_button.h"
#include "shell/toolkit/grid_info.h"

namespace RezeZedi {

class LumoShelfList;

/// A tab, and what its things are made from and how they lie.
struct LumoShelfTab {
  LumoShelfItem tab;
  std::string itemTemplate{};
  /// Cards in two columns, unless the room says otherwise.
  GridInfo grid{.padding = {16, 16, 16, 16}, .cellSize = {152, 142}, .spacing = {8, 8}};
};

/// Tabs with the things that lie under the open one. A room has a table of tabs, answers `Opened` by `Show`, and hears
/// of the things from their list:
/// `shelf->things->Tapped.AddListener(this, &Salon::OnThing); shelf->Opened.AddListener(this, &Salon::OnTab);`
/// `shelf->SetTabs({{{"hair", {"ico_hair"}}, "shelf/item", {{0, 16, 0, 16}, {152, 162}, {8, 8}}}, ...});`
class LumoItemShelf : public Engine::Component {
 public:
  void OnCreate() override;

  /// Opens the first.
  void SetTabs(std::vector<LumoShelfTab> table);
  void Open(const std::string& id);
  /// They slide in once those that lie there have slid out.
  void Show(std::vector<LumoShelfItem> items);

  HandlerList<const LumoShelfTab&> Opened;

  Ref<LumoShelfList> tabs, things;

 private:
  void OnTab(LumoShelfButton& tab) { Open(tab.Id()); }
  void OnPulled(LumoShelfButton&, Engine::GesturePhase phase, glm::vec2);

  std::vector<LumoShelfTab> table;
  int open = -1;

  BOOST_DESCRIBE_CLASS(LumoItemShelf, (Engine::Component), (tabs, things), (), ())
};

}  // namespace RezeZedi
