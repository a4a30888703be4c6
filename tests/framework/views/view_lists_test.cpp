/*
 * Checks the view lists by what they report and what they hold. MakeList builds an item pattern
 * and a list around a copy of it, Hear writes each signalled item's name with a mark into heard,
 * and the tests compare that record with the list's count, indices and selection. One test feeds
 * data to a plain list; the other runs the same selection steps on two kinds of selectable list
 * through their common base.
 */
#include "engine/ui/controls/button.h"
#include "framework/views/lists/go_toggle_view_list.h"
#include "framework/views/lists/toggle_view_list.h"
#include "framework/views/lists/view_toggle.h"
#include "tests/engine/world_fixture.h"

using namespace Quarvel;
using Engine::Object;

namespace {

class Name : public Engine::Component, public IGenericListData<std::string>, public IIdentifiable<std::string> {
 public:
  void SetData(const std::string& data) override { name = data; }
  std::string GetId() const override { return name; }
  bool Identify(const std::string& id) const override { return id == name; }
  std::string name;

  BOOST_DESCRIBE_CLASS(Name, (Engine::Component), (), (), ())
};
LUMO_CLASS(Name);

class ViewListsTest : public WorldFixture {
 protected:
  /// A list of that kind whose items bear a name and a control.
  template <class List, class Control>
  List& MakeList() {
    auto& pattern = world.Create("Item");
    pattern.Add<Name>();
    pattern.Add<Control>();
    // Switched on in the pattern, so that a later check can show that the list turns new items
    // off.
    if (auto* toggle = pattern.Get<Engine::Toggle>()) toggle->SetOn(true);
    auto& object = world.Create("List");
    object.Add<Engine::ToggleGroup>();
    auto& list = object.Add<List>();
    // The template is reached by name through the class's described fields; were no field called
    // templateData, the loop would pass without setting it.
    for (auto& field : list.GetClass().Fields())
      if (field.name == "templateData")
        static_cast<TemplateData*>(field.In(&list))->itemTemplate = Engine::World::CopyTree(pattern);
    world.Destroy(pattern);
    return list;
  }
  using Names = std::vector<std::string>;
  template <class Signal>
  void Hear(Signal& signal, const std::string& mark) {
    signal.AddListener(nullptr, [this, mark](Object& item) { heard.push_back(mark + item.Get<Name>()->name); });
  }
  Names heard;
};

TEST_F(ViewListsTest, ItemsFollowTheData) {
  auto& list = MakeList<GenericViewList, GoToggle>();
  Hear(list.ItemRemovedAction, "-");
  list.SetItems<Name>(Names{"hat", "top"});
  list.SetItems<Name>(Names{"shoes", "hat", "gown"});
  // Old items are dropped from the last to the first, even hat, which the new data names again.
  EXPECT_EQ(heard, (Names{"-top", "-hat"}));
  EXPECT_EQ(list.GetItemIndexById(std::string("gown")), 2);
  list.RemoveItemById(std::string("hat"));
  // With two items left, index 7 is out of range and removes nothing.
  list.RemoveItemAt(7);
  EXPECT_EQ(list.Count(), 2);
  EXPECT_EQ(list.GetItemIndexById(std::string("hat")), -1);
  Step();
  // The child objects are counted after a step, whereas Count is asked at once.
  EXPECT_EQ(list.GetObject().ChildCount(), 2);

  EXPECT_EQ(list.AddItem<ViewToggle>(1), nullptr);
  EXPECT_EQ(list.Count(), 2);
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::HasSubstr("AddItem Item missing component ViewToggle")));
}

TEST_F(ViewListsTest, OneItemAtMostIsSelected) {
  auto& toggles = MakeList<ToggleViewList, Engine::Toggle>();
  auto& faces = MakeList<GoToggleViewList, GoToggle>();
  for (auto* list : {static_cast<SelectableViewList*>(&toggles), static_cast<SelectableViewList*>(&faces)}) {
    heard.clear();
    Hear(list->ToggleSelectedEvent, "+");
    list->SetItems<Name>(Names{"hat", "top", "gown"});
    EXPECT_EQ(toggles.Get<Engine::ToggleGroup>()->FirstOn(), nullptr) << "new ones are off";
    list->SelectItemByIndex(0, false);
    EXPECT_EQ(heard, Names());
    list->SelectItemById(std::string("gown"), true);
    EXPECT_EQ(heard, Names{"+gown"});
    // This moves gown from index 2 to 1, and the selection must move with it.
    list->RemoveItemAt(0);
    EXPECT_EQ(list->SelectedItem()->Get<Name>()->name, "gown");
    list->ResetSelected();
    EXPECT_EQ(list->SelectedItem(), nullptr);
    EXPECT_EQ(heard.size(), 1u);
  }
  // Where nothing need be selected, the one that gives way doesn't take the new selection with it.
  toggles.Get<Engine::ToggleGroup>()->allowsAllOff = true;
  Hear(toggles.ToggleUnSelectedEvent, "-");
  heard.clear();
  for (const int index : {0, 1}) toggles.SelectItemByIndex(index, false);
  EXPECT_EQ(toggles.SelectedIndex(), 1);
  EXPECT_EQ(heard, Names());
  // The loop above removed hat from index 0, so index 1 is gown.
  toggles.ItemAt(1)->Get<Engine::Toggle>()->SetOn(false);
  EXPECT_EQ(heard, Names{"-gown"});

  // A click on an item selects it, and once more keeps it selected.
  faces.ItemAt(0)->Get<GoToggle>()->DoOnClick();
  faces.ItemAt(0)->Get<GoToggle>()->DoOnClick();
  EXPECT_EQ(faces.SelectedIndex(), 0);
  EXPECT_TRUE(faces.ItemAt(0)->Get<GoToggle>()->IsOn());
}

}  // namespace
