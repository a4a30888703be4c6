/*
 * Puts pop-ups through the modality manager and checks which are seen, which wait and what is left
 * afterwards. Add makes a plain pop-up and hands it over with two flags, which decide whether it
 * waits, hides the open one or lies on top of it. Shown reads the outcome from the canvas. Plain
 * pop-ups open and close at once, so many checks need no step, while the settings and the dialogs
 * take time and have to Settle.
 */
#include "engine/content/resources.h"
#include "engine/device/phone.h"
#include "engine/ui/canvas_group.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/views/modals/animator_modal_view.h"
#include "framework/views/modals/base_modal_view.h"
#include "tests/framework/views/views_fixture.h"

using namespace Quarvel;
using Engine::Object;

namespace {

class ModalityManagerTest : public ViewsFixture {
 protected:
  /// A plain pop-up, made from a template of that name.
  std::shared_ptr<AppModalHandle<>> Handle(const std::string& name) {
    auto& pattern = world.Create(name);
    // Switched off so that the pattern isn't taken for a pop-up itself. The handle gets a copy,
    // after which the pattern can go.
    pattern.SetActive(false);
    pattern.Add<AppModalView>();
    pattern.Add<BaseModalView>();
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
    // Masks are left out because they have no AppModalView, and so is what has been destroyed but
    // not yet removed.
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

  // By the end of this call both broken ones have told of their closing and last is open, without
  // a step between.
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
  // Only both flags together leave the old one in sight. Either of them alone hides it until the
  // new one closes.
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
  // Just one step, so it is still on its way out when next arrives.
  Step();
  auto next = Add("next", true);
  EXPECT_EQ(Shown(), Names{"next"});
  next->Close();
  EXPECT_FALSE(modals->IsModalPresent());
  EXPECT_FALSE(IsMaskShown());
}

TEST_F(ModalityManagerTest, OneThatIsCoveredWhileItGrowsComesBackInFull) {
  const auto growing = std::make_shared<AppModalHandle<>>("GamePopups/SettingsModal");
  modals->Add(growing, false, false);
  // Too few steps for it to reach its full size before it is covered.
  Step(5);
  const auto next = Add("next", true);
  Settle();
  next->Close();
  // A single step has to be enough: it neither keeps the size it was covered at nor grows anew.
  Step();
  EXPECT_EQ(growing->AppModalView()->GetObject().LocalScale(), glm::vec3(1));
}

// Stands for whatever listens to Back besides the pop-ups. It counts the presses that reach it and
// claims each one by answering true.
struct Outside : Engine::Thing, IBackButtonListener {
  void SubscribeToBackButtonEvent() override {}
  void UnSubscribeFromBackButtonEvent() override {}
  bool HandleBackButtonPress() override { return ++asked > 0; }
  int asked = 0;
};

TEST_F(ModalityManagerTest, TheSecondOfTwoQuickPressesOfBackEndsNothingElse) {
  const auto outside = std::make_shared<Outside>();
  backButton->AddListener(*outside);
  auto card = std::make_shared<Outside>();
  backButton->AddListener(*card);
  // The newest listener is asked first, so card takes this press and outside hears nothing of it.
  Back();
  // With card out of the way, the next press that counts goes to outside.
  card = nullptr;
  // However long it takes to make what comes next, nothing of it is seen meanwhile.
  loop.Step(2);
  // Still taken as the second of two quick presses, and so dropped. After a wait of 0.6 the next
  // one counts again.
  Back();
  EXPECT_EQ(outside->asked, 0);
  Wait(0.6);
  Back();
  EXPECT_EQ(outside->asked, 1);
  Engine::Phone::Get().ShowCard({"terms", "Terms", "", {"OK"}}, [](int) {});
  Back();
  Back();
  EXPECT_EQ(outside->asked, 1) << "the first was for the phone's page";
  Wait(0.6);
  Back();
  EXPECT_EQ(outside->asked, 2);
}

TEST_F(ModalityManagerTest, CloseAllLeavesNothingBehindAndOnlyTheOpenOneTellsOfIt) {
  const auto outside = std::make_shared<Outside>();
  backButton->AddListener(*outside);
  Names told;
  context.Get<ModalClosedSignal>()->AddListener(nullptr, [&](const std::string& name) { told.push_back(name); });
  // One that returns to its scene, one that goes, and one that was in sight.
  auto& panel = world.Create("panel", &world.Create("Screen"));
  panel.Add<AppModalView>();
  panel.Add<BaseModalView>();
  modals->Add(std::make_shared<AppModalHandle<>>(panel), false, false);
  // covered hides panel, in sight hides covered, and open lies on top of in sight. waiting has
  // neither flag, so it queues and is never opened.
  Add("covered", true);
  Add("in sight", true);
  Add("open", true, true);
  Add("waiting");
  modals->CloseAllModals();
  Step();
  EXPECT_EQ(canvas->ChildCount(), 2) << "the masks";
  EXPECT_FALSE(panel.IsActive());
  // The others were closed as well, but just the one in front may announce it.
  EXPECT_EQ(told, Names{"open"});
  EXPECT_FALSE(modals->IsModalPresent());
  EXPECT_FALSE(IsMaskShown());
  Back();
  // No closed pop-up takes Back any longer, so the press gets through to outside.
  EXPECT_EQ(outside->asked, 1);
}

TEST_F(ModalityManagerTest, APopUpLeavesInItsOwnWayEachTime) {
  const auto pattern = Engine::Resources::Load<Object>("Framework/GamePopups/SettingsModal");
  // One object serves two handles in turn, so nothing of its first closing may stick to it.
  auto& settings = world.Instantiate(*pattern, &world.Create("Screen"));
  const auto first = std::make_shared<AppModalHandle<>>(settings);
  const auto thanks = Handle("thanks");
  // thanks covers the settings while they are being closed, which must not spoil their next
  // closing.
  first->CloseHandlerEvent.AddListener(nullptr, [&] { modals->Add(thanks, true, false); });
  const auto close = [&](IModalHandle& handle) {
    Settle();
    handle.Close();
    // Closing and not yet gone: it has to take its time the second time too.
    EXPECT_EQ(settings.Get<AppModalView>()->State(), AppModalView::States::Closing);
    Settle();
  };
  modals->Add(first, false, false);
  close(*first);
  thanks->Close();
  const auto again = std::make_shared<AppModalHandle<>>(settings);
  modals->Add(again, false, false);
  close(*again);
}

TEST_F(ModalityManagerTest, ATapBesideItClosesOnlyThosePopUpsThatWantIt) {
  for (auto type : {IModalMaskType::Masked, IModalMaskType::CloseOnOutSideTap, IModalMaskType::NonMasked}) {
    auto handle = Handle("pop-up");
    handle->MaskType = type;
    // Parts the tap below from the one that ended the round before.
    Settle();
    // The first tap of two lands before there is a pop-up to close.
    TapAt({20, 20});
    modals->Add(handle, false, false);
    EXPECT_EQ(IsMaskShown(), type != IModalMaskType::NonMasked);
    // The second tap of two was meant for something else, however long it is held.
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, {20, 20});
    Settle();
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Ended, {20, 20});
    Settle();
    EXPECT_TRUE(modals->IsModalPresent());
    // A fresh tap with the pop-up already open does count, and then its mask type decides.
    TapAt({20, 20});
    EXPECT_EQ(modals->IsModalPresent(), type != IModalMaskType::CloseOnOutSideTap);
    modals->CloseAllModals();
  }
}

TEST_F(ModalityManagerTest, TheGameStaysDarkFromOnePopUpToTheNext) {
  auto first = Add("first");
  Settle();
  first->Close();
  // Added right after the closing, before any step, so the mask has to stay rather than fade out
  // and in again.
  Add("next");
  for (int frame = 0; frame < 5; ++frame) {
    Step();
    EXPECT_GT(canvas->Find("Mask")->Get<Engine::CanvasGroup>()->alpha, 0.9f) << frame;
  }
}

TEST_F(ModalityManagerTest, ADialogLeavesNoMaskOverOneThatHadNone) {
  for (auto type : {IModalMaskType::Masked, IModalMaskType::NonMasked}) {
    auto board = Handle("board");
    board->MaskType = type;
    modals->Add(board, false, false);
    auto dialog = dialogs->Show({}, true, true, false);
    // The dialog brings a mask of its own, even over a board without one.
    EXPECT_TRUE(IsMaskShown());
    Settle();
    dialog->Close();
    Settle();
    EXPECT_EQ(modals->ModalName(), "board");
    // The mask follows the pop-up that is open now, so it stays for a masked board and goes for
    // the other.
    EXPECT_EQ(IsMaskShown(), type == IModalMaskType::Masked);
    board->Close();
    EXPECT_FALSE(IsMaskShown());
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
  // The pool holds one instance, so the second round has to get the same object as the first.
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
    // object can still be used after Close, because a pooled view is handed back and not
    // destroyed.
    EXPECT_EQ(object.Parent(), &pool->GetObject());
    EXPECT_FALSE(pool->IsInstanceAllocated(object));
  }
}

}  // namespace
