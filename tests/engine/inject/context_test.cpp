/*
 * Checks how contexts make, share and fill injected objects. Each context looks in its own table
 * first and then in one shared by them all, and a shared binding is carried out by the context
 * that made it. Filling covers the members of services, of plain records passed to Fill, and of
 * components below a context's root. The small shop types hold each other in a circle and note
 * what they had at which moment, so the tests can check the order of making, filling and Init.
 */
#include "engine/inject/context.h"

#include "tests/engine/world_fixture.h"

namespace Shop {

struct OpenSignal : Engine::Signal<> {};
struct Clerk;

struct IStore {
  virtual ~IStore() = default;
  virtual int Price() const { return 0; }
  BOOST_DESCRIBE_CLASS(IStore, (), (), (), ())
};

/// Holds the clerk, who holds it.
struct Store : IStore {
  // Counts the stores that have ended. It is static because the check comes after the store itself
  // is gone, and so the test sets it to 0 first.
  ~Store() override { ++ended; }
  void Init() { hadClerk = static_cast<bool>(clerk); }
  int Price() const override { return 7; }
  Inject<Clerk> clerk;
  bool hadClerk = false;
  static inline int ended = 0;
  BOOST_DESCRIBE_CLASS(Store, (IStore), (), (), ())
};
LUMO_CLASS(Store);

struct Clerk {
  Inject<IStore> store;
  Inject<OpenSignal> open;
};

struct Receipt {
  Inject<OpenSignal> open;
};

/// An injected record inside, as a component may have.
class Window : public Engine::Component, public IStore {
 public:
  // Notes whether the signal inside the plain record was there already when the component was
  // created.
  void OnCreate() override { sawSignal = static_cast<bool>(receipt.open); }
  Inject<Receipt> own, other;
  Inject<Engine::Object> front{"contextRoot"};
  Receipt receipt;
  bool sawSignal = false;
};

}  // namespace Shop

namespace {

using namespace Engine;
using namespace Shop;

class ContextTest : public WorldFixture {
 protected:
  Context main, game;
};

TEST_F(ContextTest, TwoServicesMayHoldEachOtherAndEndWithTheirContext) {
  Store::ended = 0;
  {
    Context context;
    // Two types lead to one binding, so asking for either gives the same store.
    context.Bind<IStore, Store>().To<Store>().ToSingleton();
    context.Bind<Clerk>().ToSingleton();
    context.Bind<OpenSignal>().ToSingleton();
    auto store = context.Get<Store>();
    EXPECT_TRUE(store->hadClerk) << "members come before Init";
    EXPECT_EQ(store->clerk->store->Price(), 7);
    EXPECT_EQ(store->clerk->store.Get(), store.Get()) << "two types, one instance";
  }
  // Store and clerk hold each other, so counting holders alone would keep both alive. The end of
  // the context has to break the circle.
  EXPECT_EQ(Store::ended, 1);
}

TEST_F(ContextTest, EachSeesItsOwnTableThenTheSharedOne) {
  main.BindShared<OpenSignal>();
  main.Bind<Clerk>().ToSingleton();
  main.Bind<IStore>().To<Store>();
  EXPECT_EQ(main.Get<OpenSignal>().Get(), game.Get<OpenSignal>().Get());
  game.Bind<OpenSignal>().ToSingleton();
  EXPECT_NE(main.Get<OpenSignal>().Get(), game.Get<OpenSignal>().Get()) << "local wins";
  EXPECT_FALSE(game.Has<Clerk>());
  // The clerk is bound in main without being shared. Has asks quietly, while the Get that fails
  // writes the one line.
  EXPECT_FALSE(game.Get<Clerk>());
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(ContextTest, ASharedInstanceIsMadeByTheContextThatBoundIt) {
  main.Bind<OpenSignal>().ToSingleton();
  // Game has no OpenSignal of its own, so the receipt can be complete only if main, which bound
  // it, also fills it.
  main.Bind<Receipt>().ToSingleton().CrossContext();
  auto receipt = game.Get<Receipt>();
  EXPECT_EQ(receipt->open.Get(), main.Get<OpenSignal>().Get());
}

TEST_F(ContextTest, RebindingAndUnbindingLeaveInstancesAlone) {
  main.BindShared<OpenSignal>();
  auto before = main.Get<OpenSignal>();
  // Replaces the shared binding from another context, and main sees the new signal as well. The
  // one handed out earlier stays alive and usable.
  game.ReBind<OpenSignal>().ToSingleton().CrossContext();
  EXPECT_NE(main.Get<OpenSignal>().Get(), before.Get());
  before->Dispatch();

  int seven = 7;
  game.Bind<int>().ToValue(&seven).Named("7");
  // The name comes last in the chain, so whether a binding is missing has to be decided for "7"
  // and not for the unnamed int. The null must not replace the value.
  game.BindIfMissing<int>().ToValue(nullptr).Named("7");
  EXPECT_EQ(*game.Get<int>("7"), 7);
  EXPECT_FALSE(game.Has<int>());
  game.Unbind<int>("7");
  EXPECT_FALSE(game.Has<int>("7"));
}

TEST_F(ContextTest, AComponentIsFilledBeforeItIsCreated) {
  // Has to come before the component is added, since filling happens between adding and OnCreate.
  Context::FillComponentsOf(world);
  main.BindShared<OpenSignal>();
  main.Bind<Receipt>();
  auto& root = world.Create("Root");
  // Ties the objects below this root to game. The window hangs two levels down, below the wall,
  // and still gets its front from here.
  game.SetRoot(root);
  game.Bind<Receipt>();
  auto& window = world.Create("Window", &world.Create("Wall", &root)).Add<Window>();
  EXPECT_TRUE(window.sawSignal);
  EXPECT_EQ(window.front.Get(), &root);
  EXPECT_NE(window.own.Get(), window.other.Get()) << "without ToSingleton each member gets its own";
  auto copy = window.receipt;
  EXPECT_EQ(copy.open.Get(), window.receipt.open.Get());

  // The pointer is cast to an interface that is no Thing itself, yet the binding must keep the
  // whole component alive after the world has destroyed it.
  main.Bind<IStore>().ToValue(static_cast<IStore*>(&window));
  const std::weak_ptr<const Thing> memory = window.weak_from_this();
  world.Destroy(window.GetObject());
  Step();
  EXPECT_FALSE(memory.expired()) << "whoever was given it may still ask it";
}

TEST_F(ContextTest, AMissingBindingIsLoggedAndUsingItSaysWhatIsMissing) {
  Receipt receipt;
  main.Fill(receipt);
  // Filling merely logs what is missing and leaves the member empty. The exception comes when the
  // empty member is used.
  EXPECT_THAT(TakeLog(), testing::ElementsAre("nothing is bound for Shop.OpenSignal, for Shop.Receipt"));
  try {
    receipt.open->Dispatch();
    FAIL();
  } catch (const MissingError& error) {
    EXPECT_STREQ(error.what(), "there is no Shop.OpenSignal injected");
  }
}

TEST_F(ContextTest, AValueIsFilledWhenItIsAskedFor) {
  main.BindShared<OpenSignal>();
  auto receipt = std::make_shared<Receipt>();
  // Bound while still empty. Get fills this very object and not a copy, as the check through the
  // test's own pointer shows.
  main.Bind<Receipt>().ToValue(receipt);
  EXPECT_TRUE(main.Get<Receipt>()->open);
  EXPECT_TRUE(receipt->open);
}

TEST_F(ContextTest, BindsByNameAndTellsTheTwoKindsOfErrorApart) {
  main.BindShared<OpenSignal>();
  // The store made from the JSON needs a clerk, which is looked up in main.
  main.Bind<Clerk>();
  const std::string good =
      R"([{"Bind": "Shop.IStore", "To": "Shop.Store", "Options": ["ToSingleton", "CrossContext"]}])";
  main.BindFromJson(good);
  EXPECT_EQ(game.Get<IStore>()->Price(), 7);
  EXPECT_EQ(game.Get<IStore>().Get(), main.Get<IStore>().Get());

  // The text is well formed here, but one class does not exist and the other is no Clerk.
  const char* unknown[] = {R"([{"Bind": "Shop.IStore", "To": "Shop.Nobody"}])",
                           R"([{"Bind": "Shop.Clerk", "To": "Shop.Store"}])"};
  for (auto* text : unknown) EXPECT_THROW(main.BindFromJson(text), InjectionError) << text;
  // Broken JSON, an entry without Bind, an option nobody knows, and last the good text again,
  // which would bind the same type twice.
  const char* bad[] = {"[{", R"([{"To": "Shop.Store"}])", R"([{"Bind": "Shop.IStore", "Options": ["Sometimes"]}])",
                       good.c_str()};
  for (auto* text : bad) EXPECT_THROW(main.BindFromJson(text), BinderError) << text;
}

}  // namespace
