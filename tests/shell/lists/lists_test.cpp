/*
 * Plays a finger on a list whose items can be pulled out and on a button that drags its whole
 * sheet, then tries the checker of names in content. The list tests press, move and lift, let some
 * time pass, and read back as text which item lies in which row. The waits matter: they decide
 * whether a check meets an item on its way or at home. ToolTest makes its drag in the constructor,
 * so its tests begin during the flight back. The last test needs no sheet: it writes small JSON
 * files to a temporary folder, mounts it and looks for the expected complaint.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/content/content_check.h"
#include "engine/files/content_files.h"
#include "shell/lists/lumo_scroll_control.h"
#include "shell/lists/lumo_scroll_drag_button.h"
#include "tests/shell/cover_fixture.h"

namespace RezeZedi {
namespace {

class ListTest : public CoverFixture {
 protected:
  ListTest() : CoverFixture("List"), list(*sheet->Get<LumoScrollControl>()), grid(list.m_GridGroup->GetObject()) {
    Fill(7);
  }
  // Adds to what is there, naming from A on, so a second call needs Clear first or names come
  // twice. InitSize follows the items because the length is worked out from them.
  void Fill(int count) {
    for (int i = 0; i < count; ++i)
      LumoLoad::Instantiate("Scrap", &grid, Engine::Keep::Nothing)->name = std::string(1, static_cast<char>('A' + i));
    list.InitSize();
    Wait(0.1);
  }
  // Looks below the grid, while an item being dragged hangs below DragRootObj: take the reference
  // before pulling it out.
  LumoScrollDragButton& Scrap(const std::string& name) { return *grid.Find(name)->Get<LumoScrollDragButton>(); }
  /// Who lies where, row by row: "AB CD EF G".
  std::string Layout() const {
    // Positions are read right after this, so pending layout has to be done first.
    Engine::Layout::SettleAll();
    std::string rows;
    for (int row = 0; row < 5; ++row) {
      for (int column = 0; column < 2; ++column)
        for (auto& item : grid.Children()) {
          // Cells are 110 apart: row 2, column 1 has its middle at (160, -270), where F lies. An
          // item further than 1 from a middle, such as one in flight, is left out, so an open
          // place shows as a shorter row.
          const glm::vec2 middle(50 + column * 110, -50 - row * 110);
          if (!item->IsGone() && glm::distance(glm::vec2(item->LocalPosition()), middle) < 1) rows += item->name;
        }
      rows += ' ';
    }
    return rows.substr(0, rows.find_last_not_of(' ') + 1);
  }
  // A grid at a local y of 110 counts as not scrolled; a finger moving up makes the value grow.
  float Scrolled() const { return grid.LocalPosition().y - 110; }

  // Stands before grid because members are set up in this order, and grid is taken out of list.
  LumoScrollControl& list;
  Engine::Object& grid;
};

TEST_F(ListTest, IsAsLongAsItsItemsNeed) {
  struct Case {
    Engine::GridConstraint constraint;
    int count;
    bool horizontal;
    glm::vec2 size;
  };
  // Seven items in 3 columns need 3 rows: 3 * 100 + 2 * 10 = 320. Flexible fits 2 columns into
  // 220, so 4 rows make 430. Two rows need 4 columns, and the 430 is then the width. The other
  // side keeps its 220.
  for (auto& [constraint, count, horizontal, size] : {
           Case{Engine::GridConstraint::Columns, 3, false, {220, 320}},
           Case{Engine::GridConstraint::Flexible, 0, false, {220, 430}},
           Case{Engine::GridConstraint::Rows, 2, true, {430, 220}},
       }) {
    // InitSize changes the grid's size, and Flexible depends on the width, so each case starts
    // from the same square.
    Engine::Rect::Of(grid)->SetSize({220, 220});
    list.m_GridGroup->constraint = constraint;
    list.m_GridGroup->count = count;
    list.m_ScrollRect->horizontal = horizontal;
    list.m_ScrollRect->vertical = !horizontal;
    list.InitSize();
    EXPECT_EQ(Engine::Rect::Of(grid)->Size(), size) << count;
  }
}

TEST_F(ListTest, FingerAlongTheListScrollsIt) {
  Down(Scrap("C"));
  Move({5, 40});
  Move({0, 30});
  EXPECT_GT(Scrolled(), 25);
  Up();
  Wait(1);
  // Layout reads places within the grid, so it stays the same however far the grid has scrolled.
  EXPECT_EQ(Layout(), "AB CD EF G");
}

TEST_F(ListTest, FingerAcrossPullsAnItemOutAndItReturnsToItsRowAndColumn) {
  auto& item = Scrap("C");
  int clicks = 0;
  item.OnClickEvent.AddListener(nullptr, [&](auto&) { ++clicks; });
  Down(item);
  Move({40, 5});
  Move({300, 0});
  EXPECT_EQ(item.GetObject().Parent(), &list.DragRootObj());
  // C's place stays open while it is held: D doesn't move up, and E and F keep their row.
  EXPECT_EQ(Layout(), "AB D EF G");
  Up();
  Wait(0.1);
  // After 0.1 seconds C is still on its way, so its return is a movement and not a jump.
  EXPECT_NE(Layout(), "AB CD EF G");
  Wait(0.4);
  EXPECT_EQ(Layout(), "AB CD EF G");
  EXPECT_EQ(clicks, 0);
  // Nothing of the drag is left: it can be carried again.
  EXPECT_TRUE(item.IsTouchEnabled());
  EXPECT_TRUE(list.m_GridGroup->IsEnabled());
}

TEST_F(ListTest, AnExactDiagonalPullsOutWhereverItBegins) {
  // With 40 each way neither direction wins, and the tie goes to pulling out. The four names cover
  // both columns and two rows.
  for (const char* name : {"A", "B", "C", "D"}) {
    auto& item = Scrap(name);
    Down(item);
    Move({40, 40});
    EXPECT_EQ(item.GetObject().Parent(), &list.DragRootObj()) << name;
    Up();
    Wait(0.5);
  }
}

TEST_F(ListTest, AnItemMayReturnAlone) {
  list.Enable_Insert_Action = false;
  Down(Scrap("C"));
  Move({300, 0});
  Up();
  // No wait comes between the lift and this check, unlike above, where C is still missing after
  // 0.1 seconds.
  EXPECT_EQ(Layout(), "AB CD EF G");
  Wait(0.5);
  EXPECT_TRUE(list.m_GridGroup->IsEnabled());
}

TEST_F(ListTest, WhatIsDroppedOutsideMayStayThere) {
  list.Enable_Stay_Outside = true;
  // Both rounds expect the same text for different reasons. C goes 40 + 460 = 500 and stays out,
  // so the others close up. D then goes 40 + 10 = 50, too little to leave the list, and returns to
  // its cell.
  for (auto& [way, layout] : {std::pair(500, "AB DE FG"), std::pair(50, "AB DE FG")}) {
    Down(Scrap(way == 500 ? "C" : "D"));
    Move({40, 0});
    Move({way - 40, 0});
    Up();
    Wait(0.5);
    EXPECT_EQ(Layout(), layout) << way;
  }
}

TEST_F(ListTest, WhatStaysOutsideCanBeBroughtBackToAnotherPlace) {
  list.Enable_Stay_Outside = true;
  auto& item = Scrap("D");
  Down(item);
  Move({300, 0});
  Up();
  Wait(0.5);
  Down(item);
  Move({50, 0});
  Up();
  Wait(0.5);
  EXPECT_EQ(Layout(), "AB CE FG");
  // The moves add up to 300 + 50 - 50 - 430 = -130. D began at x 160 and so ends at 30, which is
  // 20 left of C's middle at 50, and is put in before C.
  Down(item);
  Move({-50, 0});
  // A little to the left of C.
  Move({-430, 0});
  Up();
  Wait(0.5);
  EXPECT_EQ(Layout(), "AB DC EF G");
}

TEST_F(ListTest, HiddenWhileAnItemIsOutItIsWholeWhenItComesBack) {
  // The list, or only the item.
  for (auto* hidden : {sheet, &Scrap("C").GetObject()}) {
    Down(Scrap("C"));
    Move({40, 5});
    Move({300, 0});
    // The finger is lifted while the item is hidden, so the drag has to end properly without being
    // seen.
    hidden->SetActive(false);
    Up();
    hidden->SetActive(true);
    Wait(0.5);
    EXPECT_EQ(Layout(), "AB CD EF G") << hidden->name;
    EXPECT_TRUE(list.m_GridGroup->IsEnabled());
  }
}

TEST_F(ListTest, EmptiedInMidDragItLosesWhatIsOutToo) {
  Down(Scrap("C"));
  Move({40, 0});
  EXPECT_EQ(list.DragRootObj().ChildCount(), 1);
  // The finger is still down here. Clear must also take C, which no longer hangs below the grid,
  // and the later lift must not bring it back among the new A and B.
  list.Clear();
  Fill(2);
  Up();
  Wait(0.5);
  EXPECT_EQ(Layout(), "AB");
  EXPECT_EQ(list.DragRootObj().ChildCount(), 0);
  EXPECT_TRUE(list.m_GridGroup->IsEnabled());
}

TEST_F(ListTest, OthersCloseUpWhenWhatIsOutIsDestroyed) {
  Down(Scrap("C"));
  Move({40, 0});
  // No lift follows: the loss of the item itself has to end the drag and close the gap that is
  // kept while C is held.
  world.Destroy(*list.DragRootObj().Children().front());
  Wait(0.5);
  EXPECT_EQ(Layout(), "AB DE FG");
  EXPECT_TRUE(list.m_GridGroup->IsEnabled());
}

TEST_F(ListTest, OneThatCantBeFilledGivesTouchesBack) {
  // The error must stop at the list: it becomes one line in the log, and touches and scrolling
  // come back as after a normal filling.
  list.LoadItemList([] { throw std::runtime_error("no pictures"); });
  Wait(0.7);
  EXPECT_EQ(log.Take().size(), 1u);
  EXPECT_TRUE(LumoMainController::TouchEnable());
  EXPECT_TRUE(list.m_ScrollRect->IsEnabled());
}

// The drag of 400 is over and 0.1 seconds of the way back have passed when a test body begins.
class ToolTest : public CoverFixture {
 protected:
  ToolTest() : CoverFixture("Tool"), tool(*sheet->Get<LumoUIDragButton>()) {
    Down(tool);
    Move({100, 0});
    Move({300, 0});
    Up();
    Wait(0.1);
  }
  bool TouchEnable() const { return LumoMainController::Instance()->TouchEnable(); }

  LumoUIDragButton& tool;
};

TEST_F(ToolTest, FliesBackWhileNothingElseCanBeTouched) {
  EXPECT_GT(sheet->LocalPosition().x, 50);
  EXPECT_FALSE(TouchEnable());
  Wait(0.4);
  EXPECT_FLOAT_EQ(sheet->LocalPosition().x, 0);
  EXPECT_TRUE(TouchEnable());
}

TEST_F(ToolTest, PutAwayOnItsWayBackItLeavesTouchesOn) {
  // Hiding cuts the flight short: touches are back at once, without a frame in between, and the
  // sheet is already at 0 when shown again.
  sheet->SetActive(false);
  EXPECT_TRUE(TouchEnable());
  sheet->SetActive(true);
  EXPECT_FLOAT_EQ(sheet->LocalPosition().x, 0);
  EXPECT_TRUE(tool.IsTouchEnabled());
}

/// A brush that may have no use yet, and writes down what it hears.
class Brush : public LumoUIDragButton {
 public:
  bool isWanted = false;
  std::string told;

 protected:
  void OnLMDragStart(Engine::PointerEvent& event) override {
    // Declining means not calling the base, which then sends neither moves nor an end.
    if (isWanted) LumoUIDragButton::OnLMDragStart(event);
  }
  void OnLMDragMove(Engine::PointerEvent&) override { told += "paints "; }
  void OnLMDragEnd(Engine::PointerEvent& event) override {
    told += "ends";
    LumoUIDragButton::OnLMDragEnd(event);
  }
  BOOST_DESCRIBE_CLASS(Brush, (LumoUIDragButton), (), (), ())
};
LUMO_CLASS(Brush);

TEST_F(ToolTest, OneThatDeclinesADragHearsNoMoreOfIt) {
  // The way back from the constructor's drag must be over before the tool goes. From here on the
  // fixture's tool refers to something destroyed and must not be used.
  Wait(1);
  world.Destroy(tool);
  Step();
  auto& brush = sheet->Add<Brush>();
  // told is not emptied between rounds; the second text is exact because the declined drag wrote
  // nothing. Both moves paint, also the one that starts the drag.
  for (const char* told : {"", "paints paints ends"}) {
    Down(brush);
    Move({100, 0});
    Move({100, 0});
    Up();
    EXPECT_EQ(brush.told, told);
    brush.isWanted = true;
  }
}

TEST(ContentNames, AMisspeltOneIsFoundWhereverItStands) {
  struct Case {
    std::string file, text, problem;
  };
  // The process id keeps test programs running side by side out of each other's folder.
  const auto folder = std::filesystem::temp_directory_path() / ("lumo_names_" + std::to_string(getpid()));
  for (auto& [file, text, problem] : std::initializer_list<Case>{
           {"templates/a.json", R"({"LumoShelfList": {"itemTemplate": "shelf/item"}})", ""},
           {"templates/a.json", R"({"LumoShelfList": {"itemTemplate": "shelf/itm"}})", "no template \"shelf/itm\""},
           {"templates/a.json", R"({"LumoUINormalButton": {"clickAudio": {"name": "clik"}}})", "no sound \"clik\""},
           {"templates/a.json", R"({"name": "Gift", "ClipPlayer": "gift_open"})", "Gift has no \"Closed\" to move"},
           {"templates/a.json", R"({"name": "Lid", "ClipPlayer": "popup_open"})",
            "no \"OnOpenAnimationComplete\" to call"},
           {"materials/a.json", R"({"shader": "Lin"})", "no shader \"Lin\""},
           {"materials/a.json", R"({"shader": "Line", "values": {"_Colour": 1}})", "no value \"_Colour\""},
           {"materials/a.json", R"({"shader": "Line", "pictures": {"_Main": "cut-line"}})", "no picture \"_Main\""},
           {"materials/a.json", R"({"shader": "Line", "keywords": ["_ALFA"]})", "no keyword \"_ALFA\""},
           {"animations/a.json", R"({"tracks": [{"set": "CanvasGroup.alfa", "keys": [[0, 1]]}]})", "CanvasGroup.alfa"},
           {"animations/a.json", R"({"tracks": [{"set": "scale", "ease": "OutBak", "keys": [[0, 1]]}]})", "OutBak"},
           {"animators/a.json", R"({"clips": ["popup_opn"]})", "no Clip \"popup_opn\" for AnimatorController"},
           {"animators/a.json", R"({"states": [{"name": "rest"}, {"name": "in", "clip": "opn"}]})",
            "in has no clip \"opn\""},
           {"animators/a.json", R"({"states": [{"name": "rest"}, {"name": "opn"}]})", "opn has no clip \"opn\""},
           {"animators/a.json", R"({"states": [{"name": "rest"}], "transitions": [{"from": "rst", "to": "rest"}]})",
            "rst"},
           {"fonts.json", R"([{"scripts": ["Latin"], "file": "Quiksand.ttf"}])", "Quiksand.ttf"},
           {"model_shaders.json", R"([{"shader": "Clth"}])", "no shader \"Clth\""}}) {
    std::filesystem::create_directories((folder / file).parent_path());
    // The stream is a temporary, so the file is closed and complete before the folder is mounted.
    std::ofstream(folder / file) << text;
    Engine::ContentFiles::Mount(folder, "", true);
    std::string said;
    for (auto& one : Engine::CheckPlace(file, file)) said += one + "\n";
    // A case without a problem must bring no complaint at all; the others need theirs somewhere in
    // the text, so further complaints don't fail them.
    EXPECT_TRUE(problem.empty() ? said.empty() : said.find(problem) != said.npos) << text << said;
    Engine::ContentFiles::Unmount(folder);
    std::filesystem::remove_all(folder);
  }
}

}  // namespace
}  // namespace RezeZedi
