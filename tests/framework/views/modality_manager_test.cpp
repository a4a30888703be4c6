#include "framework/views/modals/animator_modal_view.h"
#include "tests/framework/views/views_fixture.h"

using namespace Quarvel;
using Engine::Object;

namespace {

class ModalityManagerTest : public ViewsFixture {
 protected:
  /// A plain pop-up, made from a template of that name.
  std::shared_ptr<AppModalHandle<>> Handle(const std::string& name) {
    auto& pattern = world.Create(name);
    pattern.Add<AppModalView>();
    auto handle = std::make_shared<AppModalHandle<>>(*Engine::World::CopyTree(pattern));
    world.Destroy(pattern);
    return handle;
  }
  std::shared_ptr<AppModalHandle<>> Add(const std::string& name, bool isOverriding = false, bool isStacking = false) {
    auto handle = Handle(name);
    modals->Add(handle, isOverriding, isStacking);
    return handle;
  }
  /// What can be seen, the foremost last.
  std::vector<std::string> Shown() const {
    std::vector<std::string> names;
    for (auto& child : canvas->Children())
      if (child->IsActive() && !child->IsGone() && child->Get<AppModalView>()) names.push_back(child->name);
    return names;
  }
  using Names = std::vector<std::string>;
};

TEST_F(ModalityManagerTest, PopUpsWaitTheirTurnAndBrokenOnesArePassedOver) {
  auto first = Add("first");
  int failed = 0;
  for (auto path : {"no such pop-up", "nor this one"}) {
    auto missing = std::make_shared<AppModalHandle<>>(path);
    missing->CloseCompleteEvent.AddListener(nullptr, [&](IModalHandle&) { ++failed; });
    modals->Add(missing, false, false);
  }
  auto last = Add("last");
  EXPECT_EQ(Shown(), Names{"first"});

  first->Close();
  EXPECT_EQ(Shown(), Names{"last"});
  EXPECT_EQ(modals->ModalName(), "last");
  EXPECT_EQ(failed, 2);
  EXPECT_THAT(log.Take(), testing::Contains("Open template nor this one not found"));
  EXPECT_TRUE(IsMaskShown());

  last->Close();
  EXPECT_FALSE(modals->IsModalPresent());
  EXPECT_EQ(modals->ModalName(), "");
  EXPECT_FALSE(IsMaskShown());
}

TEST_F(ModalityManagerTest, ACoveredPopUpComesBack) {
  const struct {
    bool isOverriding, isStacking;
    Names shown;
  } rows[] = {{true, false, {"new"}}, {false, true, {"new"}}, {true, true, {"old", "new"}}};
  for (auto& row : rows) {
    auto old = Add("old"), covering = Add("new", row.isOverriding, row.isStacking);
    EXPECT_EQ(Shown(), row.shown);
    covering->Close();
    EXPECT_EQ(Shown(), Names{"old"});
    EXPECT_EQ(modals->ModalName(), "old");

    // Closed while it is covered, it stays away.
    covering = Add("new", row.isOverriding, row.isStacking);
    old->Close();
    EXPECT_EQ(Shown(), Names{"new"});
    covering->Close();
    EXPECT_FALSE(modals->IsModalPresent());
    Step();
  }
}

TEST_F(ModalityManagerTest, OneThatIsLeavingIsNotCoveredButGone) {
  auto leaving = std::make_shared<AppModalHandle<>>("GamePopups/SettingsModal");
  modals->Add(leaving, false, false);
  Settle();
  leaving->Close();
  Step();
  auto next = Add("next", true);
  EXPECT_EQ(Shown(), Names{"next"});
  next->Close();
  EXPECT_FALSE(modals->IsModalPresent());
  EXPECT_FALSE(IsMaskShown());
}

TEST_F(ModalityManagerTest, CloseAllLeavesNothingToComeUp) {
  Add("covered");
  Add("in sight", true);
  Add("open", true, true);
  Add("waiting");
  modals->CloseAllModals();
  EXPECT_EQ(Shown(), Names());
  EXPECT_FALSE(modals->IsModalPresent());
  EXPECT_FALSE(IsMaskShown());
}

TEST_F(ModalityManagerTest, ATapBesideItClosesOnlyThosePopUpsThatWantIt) {
  for (auto type : {IModalMaskType::Masked, IModalMaskType::CloseOnOutSideTap, IModalMaskType::NonMasked}) {
    auto handle = Handle("pop-up");
    handle->MaskType = type;
    modals->Add(handle, false, false);
    EXPECT_EQ(IsMaskShown(), type != IModalMaskType::NonMasked);
    TapAt({20, 20});
    EXPECT_EQ(modals->IsModalPresent(), type != IModalMaskType::CloseOnOutSideTap);
    modals->CloseAllModals();
  }
}

TEST_F(ModalityManagerTest, ViewsGoBackWhereTheyCameFrom) {
  // An object of the scene returns to its parent.
  auto& screen = world.Create("Screen");
  auto& panel = world.Create("Panel", &screen);
  panel.Add<AppModalView>();
  auto handle = std::make_shared<AppModalHandle<>>(panel);
  modals->Add(handle, false, false);
  EXPECT_EQ(panel.Parent(), canvas);
  handle->Close();
  EXPECT_EQ(panel.Parent(), &screen);

  // A pooled one is kept for the next time, also when its handle was given the template itself.
  auto& pattern = world.Create("Pooled");
  pattern.Add<AppModalView>();
  auto original = Engine::World::CopyTree(pattern);
  pool->AddToPool(*original, 1);
  const Object* used = nullptr;
  for (int i = 0; i < 2; ++i) {
    auto pooled = std::make_shared<AppModalHandle<>>(*original);
    modals->Add(pooled, false, false);
    const Object& object = pooled->AppModalView()->GetObject();
    EXPECT_TRUE(!used || used == &object);
    used = &object;
    pooled->Close();
    Step();
    EXPECT_EQ(object.Parent(), &pool->GetObject());
    EXPECT_FALSE(pool->IsInstanceAllocated(object));
  }
}

}  // namespace
