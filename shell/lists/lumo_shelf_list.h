#pragma once

#include <algorithm>
#include <map>
#include <set>

#include "shell/lists/lumo_shelf_button.h"
#include "shell/toolkit/grid_info.h"

namespace RezeZedi {

class ILumoLockStateModel;

/// A list of things to choose from, however many: only those in sight are made. It sits beside the
/// `LumoScrollControl` whose grid it fills, and may be filled before it is seen for the first time:
/// `flowers->Fill({{"rose", {"ico_rose"}}, {"lily", {"ico_lily"}}});`
/// `flowers->Tapped.AddListener(this, &Garden::OnFlower);`
class LumoShelfList : public Engine::Component {
 public:
  void OnLateUpdate() override;

  /// What they are made from, and how they lie: in each line as many as there is room for.
  std::string itemTemplate;
  GridInfo grid;
  /// Remembers which are the player's.
  std::shared_ptr<ILumoLockStateModel> locks;
  /// Nothing of it hears a finger that goes down now.
  bool rests = false;

  void Fill(std::vector<LumoShelfItem> items);
  /// Marks these and no others.
  void Choose(std::set<std::string> ids);
  /// Glides there.
  void ScrollTo(const std::string& id, std::function<void()> onEnd = {});
  /// None while it is out of sight.
  LumoShelfButton* Find(const std::string& id) const;
  /// The first of the line that lies in the middle of the window, for a hand to point at. None in an empty list.
  LumoShelfButton* Middle() const;
  LumoScrollControl& Control() const { return *control; }

  /// One came in sight, and may be dressed further.
  HandlerList<LumoShelfButton&> Shown;
  HandlerList<LumoShelfButton&> Tapped;
  /// One is carried across the screen; the point is that of its tip.
  HandlerList<LumoShelfButton&, Engine::GesturePhase, glm::vec2> Pulled;

 private:
  struct Span {
    int from, to;
  };
  /// 0 when it scrolls sideways, 1 when it scrolls down.
  int Axis() const { return control->m_ScrollRect->horizontal ? 0 : 1; }
  float Pitch() const { return std::max(grid.cellSize[Axis()] + grid.spacing[Axis()], 1.0f); }
  /// As many as there is room for.
  int PerLine() const;
  int LineCount() const { return (static_cast<int>(items.size()) + PerLine() - 1) / PerLine(); }
  Span LinesInSight() const;
  void ShowInSight();
  Engine::Object& Make(int index);

  Ref<LumoScrollControl> control;
  std::vector<LumoShelfItem> items;
  std::set<std::string> chosen;
  std::map<int, Ref<LumoShelfButton>> shown;
  /// Pictures that came in sight stay drawn until the list is filled anew.
  std::set<std::shared_ptr<Engine::Sprite>> seen;

  BOOST_DESCRIBE_CLASS(LumoShelfList, (Engine::Component), (itemTemplate, grid), (), (control))
};

}  // namespace RezeZedi
