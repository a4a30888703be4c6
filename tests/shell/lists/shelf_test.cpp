#include <gmock/gmock.h>

#include "shell/economy/i_lumo_lock_state_model.h"
#include "shell/lists/lumo_item_shelf.h"
#include "shell/lists/lumo_shelf_list.h"
#include "tests/shell/cover_fixture.h"

namespace RezeZedi {
namespace {

// Remembers purchases for as long as the test lasts and never unlocks anything for a time, so a
// price can be met by buying alone.
struct Bought : ILumoLockStateModel {
  bool IsItemPurchased(const std::string& id) const override { return ids.contains(id); }
  void PurchaseItem(const std::string& id) override { ids.insert(id); }
  bool IsTempUnlocked(const std::string&) const override { return false; }
  void TempUnlockItem(const std::string&) override {}
  void ClearTempUnlockFlags() override {}
  std::set<std::string> ids;
};

/// Make-up: ten brushes of each kind, the second for 80, and five hundred stickers.
class ShelfTest : public CoverFixture {
 protected:
  ShelfTest() : CoverFixture("shelf/shelf"), shelf(*sheet->Get<LumoItemShelf>()), things(*shelf.things) {
    things.locks = bought;
    things.Tapped.AddListener(nullptr, [this](auto& thing) { told += thing.Id() + " "; });
    things.Pulled.AddListener(nullptr, [this](auto& thing, Engine::GesturePhase phase, glm::vec2 tip) {
      // Phases 1, 2 and 3 become \"-\", \"+\" and \".\": begun, moved, ended. A pull of lips3 that
      // has just begun is told as \"lips3- \".
      told += thing.Id() + "-+."[int(phase) - 1] + " ";
      tipAt = tip;
    });
    shelf.Opened.AddListener(nullptr, [this](auto& tab) { shelf.Show(Things(tab.tab.id)); });
    const GridInfo cells{{0, 10, 0, 10}, {150, 150}, {0, 10}};
    shelf.SetTabs({{{"lips"}, "ShelfTool", cells}, {{"eyes"}, "ShelfTool", cells}, {{"stickers"}, "ShelfTool", cells}});
    Wait(0.5);
  }
  static std::vector<LumoShelfItem> Things(const std::string& kind) {
    std::vector<LumoShelfItem> all;
    // Ids count from 1, and number 2 of each kind costs 80, stickers2 included.
    for (int i = 1; i <= (kind == "stickers" ? 500 : 10); ++i)
      all.push_back({.id = kind + std::to_string(i), .lock = {.price = i == 2 ? 80 : 0}});
    return all;
  }
  LumoShelfButton& Thing(const std::string& id) { return *things.Find(id); }
  std::string Take() { return std::exchange(told, {}); }
  static bool TouchEnable() { return LumoMainController::TouchEnable(); }
  // Counts the buttons that exist below the list, not the things it was given.
  size_t Made() const { return things.GetObject().GetAllInChildren<LumoShelfButton>().size(); }

  std::shared_ptr<Bought> bought = std::make_shared<Bought>();
  LumoItemShelf& shelf;
  LumoShelfList& things;
  std::string told;
  glm::vec2 tipAt{0};
};

TEST_F(ShelfTest, WhatHasAPriceIsBoughtFirst) {
  Tap(Thing("lips1"));
  EXPECT_EQ(Take(), "lips1 ");
  // Pulled at, it is the player's, and stays; let go over it, it isn't tapped, too.
  Down(Thing("lips2"));
  Move({-100, 0});
  Move({100, 0});
  // The pull was spent on buying, so no tool comes out. One tap is told and no phase of a pull.
  EXPECT_FALSE(Thing("lips2").GetObject().Find("Brush")->IsActive());
  Up();
  EXPECT_EQ(Take(), "lips2 ");
  EXPECT_TRUE(bought->IsItemPurchased("lips2"));
  Tap(Thing("lips2"));
  EXPECT_EQ(Take(), "lips2 ");
}

TEST_F(ShelfTest, APulledToolTellsWhereItsTipIs) {
  auto& tool = Thing("lips3");
  auto& brush = *tool.GetObject().Find("Brush");
  Down(tool);
  Move({-100, 0});
  Move({-100, 0});
  // Two moves give three reports, because the first one both begins the pull and moves it.
  EXPECT_EQ(Take(), "lips3- lips3+ lips3+ ");
  const glm::vec2 finger = Engine::Canvas::Of(brush)->WorldToScreen(brush.Position());
  // The tip is told in screen units, 20 to the left of the brush's position and 20 above it.
  EXPECT_LT(glm::distance(tipAt, finger + glm::vec2(-20, 20)), 1);
  Up();
  EXPECT_EQ(Take(), "lips3. ");
  Step();
  EXPECT_EQ(brush.Parent(), &tool.GetObject());
  EXPECT_FALSE(brush.IsActive());

  // A stroke ends also when the room goes.
  Down(tool);
  Move({-100, 0});
  sheet->SetActive(false);
  // No finger was lifted: hiding the room alone sends the closing phase, so whoever paints isn't
  // left with an open stroke.
  EXPECT_EQ(Take(), "lips3- lips3+ lips3. ");
}

TEST_F(ShelfTest, AToolHasItsSizeHoweverOftenItIsPulled) {
  auto& tool = Thing("lips3");
  const auto& brush = *tool.GetObject().Find("Brush");
  // In the middle round the tool is let go while the room is hidden. The rounds around it show
  // that no scale is carried over from one pull to the next.
  for (const bool isHidden : {false, true, false}) {
    Down(tool);
    // By now the button is as large as the finger makes it.
    Wait(0.3);
    Move({-100, 0});
    Wait(0.3);
    sheet->SetActive(!isHidden);
    Up();
    sheet->SetActive(true);
    Wait(0.3);
    EXPECT_NEAR(brush.LocalScale().x, 1, 0.001f);
  }
}

TEST_F(ShelfTest, MayBeFilledBeforeItIsSeen) {
  auto& panel = world.Create("Panel", LumoMainController::Canvas_UI());
  Engine::Rect::Ensure(panel).SetAnchor(Engine::Anchor::Fill);
  // Everything up to SetActive(true) happens while the panel is hidden, so the shelf has to keep
  // its tabs and things until it is shown.
  panel.SetActive(false);
  auto& other = *LumoLoad::Instantiate<LumoItemShelf>("shelf/shelf", &panel);
  other.Opened.AddListener(nullptr, [&](auto& tab) { other.Show(Things(tab.tab.id)); });
  other.SetTabs({{{"eyes"}, "ShelfTool", {{}, {150, 150}, {}}}});
  other.things->Tapped.AddListener(nullptr, [this](auto& thing) { told += thing.Id(); });
  sheet->SetActive(false);
  panel.SetActive(true);
  Step(2);
  Tap(*other.things->Find("eyes3"));
  EXPECT_EQ(Take(), "eyes3");
}

TEST_F(ShelfTest, MakesOnlyWhatIsInSight) {
  shelf.Open("stickers");
  Wait(0.5);
  EXPECT_LE(Made(), 10);
  const float whole = Engine::Rect::Of(things.Control().m_GridGroup->GetObject())->Height();
  // Two in a row make 250 rows of 150 + 10. The last gap falls away and 10 above and below are
  // added: 40010.
  EXPECT_FLOAT_EQ(whole, 250 * 160 - 10 + 20);

  things.Choose({"stickers401"});
  bool arrived = false;
  things.ScrollTo("stickers401", [&] { arrived = true; });
  Wait(0.4);
  EXPECT_TRUE(arrived);
  EXPECT_LE(Made(), 10);
  const auto& canvas = *Engine::Canvas::Of(*sheet);
  // Number 401 stands in row 201, far from both ends, so it can be brought to the very middle of
  // the list.
  EXPECT_NEAR(canvas.WorldToScreen(Thing("stickers401").GetObject().Position()).y,
              canvas.WorldToScreen(things.GetObject().Position()).y, 1);

  // A finger that scrolls by one of them takes the list along until it is lifted, however far that is.
  const float before = things.Control().m_ScrollRect->Position().y;
  Down(Thing("stickers403"));
  for (int i = 0; i < 5; ++i) Move({0, 150});
  constexpr float way = 5 * 150, tellsItFromATap = 35;
  // Position runs from 0 to 1 over the way the list can scroll, 40010 - 540 = 39470. The finger's
  // 750 is therefore a change of about 0.019, and the result may be off by 35.
  EXPECT_NEAR((before - things.Control().m_ScrollRect->Position().y) * (whole - 540), way, tellsItFromATap);
  Up();
}

TEST_F(ShelfTest, IsAsLongAsItsThingsWhateverRoomItGets) {
  const auto& cells = *things.Control().m_GridGroup;
  // Ten things need 5 * 160 - 10 + 20 = 810, much less than 2000, and the grid must not be
  // stretched to fill the rest. The third of five rows is the middle one, and lips5 is its first.
  Engine::Rect::Of(things.GetObject())->SetHeight(2000);
  Step(2);
  EXPECT_FLOAT_EQ(Engine::Rect::Of(cells.GetObject())->Height(), cells.PreferredSize().y);
  EXPECT_EQ(things.Middle()->Id(), "lips5") << "and its middle is theirs";
}

TEST_F(ShelfTest, ATabTakesItsThingsAlong) {
  Tap(*shelf.tabs->Find("eyes"));
  EXPECT_FALSE(TouchEnable());
  // The old things stay while they leave and are gone by 0.35 seconds; touches return only after
  // the new ones have come, by 0.7.
  EXPECT_TRUE(things.Find("lips1"));
  Wait(0.35);
  EXPECT_FALSE(TouchEnable());
  EXPECT_FALSE(things.Find("lips1"));
  Wait(0.35);
  EXPECT_TRUE(TouchEnable());
  Tap(Thing("eyes1"));
  EXPECT_EQ(Take(), "eyes1 ");

  // The room is left in the middle of it.
  Tap(*shelf.tabs->Find("lips"));
  Wait(0.05);
  sheet->SetActive(false);
  // Hiding the room ends the change at once. Otherwise touches would stay off with nothing left to
  // turn them on.
  EXPECT_TRUE(TouchEnable());
  sheet->SetActive(true);
  Wait(0.1);
  Tap(Thing("lips1"));
  EXPECT_EQ(Take(), "lips1 ");
}

}  // namespace
}  // namespace RezeZedi
