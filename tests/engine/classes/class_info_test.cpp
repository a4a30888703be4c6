/*
 * Exercises the class descriptions that let the engine handle objects by name: base classes,
 * fields, operations and references. Garment and Coat are described with Boost macros and
 * registered with LUMO_CLASS, and between them hold the member kinds under test, such as nested
 * records, maps, shared records and optionals. The tests look a class up, then read, write, call,
 * copy or visit through its ClassInfo, and compare with what the C++ members say.
 */
#include <gtest/gtest.h>

#include "engine/classes/class_info.h"
#include "engine/world/object.h"

using namespace Engine;

namespace {

class IGreets {
 public:
  virtual ~IGreets() = default;
  virtual std::string Greeting() const = 0;
};

enum class Fabric { Felt = 1, Silk = 2, Denim = 4 };
BOOST_DESCRIBE_ENUM(Fabric, Felt, Silk, Denim)

struct Pocket {
  int depth = 3;
  Ref<Object> content;
  BOOST_DESCRIBE_CLASS(Pocket, (), (depth, content), (), ())
};

struct Label {
  std::string words = "none";
  BOOST_DESCRIBE_CLASS(Label, (), (words), (), ())
};

class Garment : public Component {
 public:
  std::string owner = "Lumo";

  void Fold(int times) { folds += times; }
  int Folds() const { return folds; }
  void SetFolds(int value) { folds = value; }

 protected:
  int folds = 0;

  // Folds and SetFolds are described as functions, and together they show up as one more field,
  // "Folds", beside the stored "folds".
  BOOST_DESCRIBE_CLASS(Garment, (Component), (owner, Fold, Folds, SetFolds), (folds), ())
};
LUMO_CLASS(Garment);

class Coat : public Garment, public IGreets {
 public:
  std::string Greeting() const override { return "warm"; }

  Fabric fabric = Fabric::Felt;
  std::vector<Pocket> pockets;
  std::map<std::string, Ref<IGreets>> friends;
  std::shared_ptr<Label> label;

 private:
  std::optional<Ref<Garment>> lining;
  // The lining is private, so the test reaches it through CoatTest; the description lists it all
  // the same, under the private members.
  friend struct CoatTest;

  BOOST_DESCRIBE_CLASS(Coat, (Garment, IGreets), (fabric, pockets, friends, label), (), (lining))
};
LUMO_CLASS(Coat);

struct CoatTest {
  static auto& Lining(Coat& coat) { return coat.lining; }
};

template <class T>
std::shared_ptr<T> Make() {
  return std::make_shared<T>();
}

}  // namespace

TEST(ClassInfo, KnowsWhatAClassIsWithoutAnInstance) {
  const ClassInfo* coat = ClassInfo::Find("Coat");
  ASSERT_TRUE(coat);
  EXPECT_TRUE(coat->Is<IGreets>());
  EXPECT_TRUE(coat->Is<Garment>());
  EXPECT_TRUE(coat->Is<Component>());
  EXPECT_FALSE(ClassOf<Garment>().Is<IGreets>());
  EXPECT_TRUE(dynamic_cast<Coat*>(coat->createComponent().get()));
  EXPECT_EQ(ClassOf<Object>().name, "Engine.Object");
}

TEST(ClassInfo, ListsInheritedFieldsFirst) {
  std::vector<std::string> names;
  for (auto& field : ClassOf<Coat>().Fields()) names.emplace_back(field.name);
  // Stored fields come first, the base's before the class's own, whatever their access. The
  // worked-out "Folds" follows after all of them, although Garment declares it.
  EXPECT_EQ(names,
            (std::vector<std::string>{"owner", "folds", "fabric", "pockets", "friends", "label", "lining", "Folds"}));
}

TEST(ClassInfo, CallsOperationsAndWorkedOutMembersByName) {
  auto coat = Make<Coat>();
  int times = 2;
  // Arguments go in as untyped pointers, so the caller must point at exactly the type the
  // operation takes, here an int.
  ClassOf<Coat>().FindOperation("Fold")->Call(coat.get(), &times);
  const FieldInfo* folds = ClassOf<Coat>().FindField("Folds");
  // The value is only reached inside the callback, as a worked-out member has no storage to point
  // at. Fold made it 2, so times becomes 7 and Write stores that through the setter.
  folds->Read(coat.get(), [&](const void* value) { times = *static_cast<const int*>(value) + 5; });
  folds->Write(coat.get(), [&](void* value) { return *static_cast<int*>(value) = times; });
  EXPECT_EQ(coat->Folds(), 7);
}

TEST(ClassInfo, CopiesMembersAndFindsEveryReference) {
  auto from = Make<Coat>(), friendly = Make<Coat>();
  auto inside = Make<Object>(), other = Make<Object>();
  from->owner = "Ada";
  from->fabric = Fabric::Silk;
  from->SetFolds(4);
  from->pockets = {Pocket{9, inside}, Pocket{}};
  from->friends["a"] = Ref<IGreets>(friendly.get());
  from->label = std::make_shared<Label>(Label{"hand wash"});
  CoatTest::Lining(*from) = Ref<Garment>(friendly);

  auto to = Make<Coat>();
  CopyFields(ClassOf<Coat>(), from.get(), to.get());
  EXPECT_EQ(to->owner, "Ada");
  EXPECT_EQ(to->fabric, Fabric::Silk);
  EXPECT_EQ(to->Folds(), 4);
  EXPECT_EQ(to->pockets[0].depth, 9);
  EXPECT_EQ(to->label->words, "hand wash");
  EXPECT_NE(to->label, from->label) << "a copy must not write into its original's records";

  int seen = 0;
  VisitRefs(ClassOf<Coat>(), to.get(), [&](RefSlot& slot) {
    seen++;
    if (!slot.Get()) return;
    // Only the pocket's Ref<Object> can take a plain Object. The friend and the lining need an
    // IGreets and a Garment, so Set returns false for them.
    const bool isObject = slot.Get() == inside.get();
    EXPECT_EQ(slot.Set(other.get()), isObject) << "an object is no coat";
  });
  // Two pockets, one friend and the lining make four; the second pocket's empty reference is
  // visited too.
  EXPECT_EQ(seen, 4);
  EXPECT_EQ(to->pockets[0].content, other.get());
  EXPECT_EQ(from->pockets[0].content, inside.get());
  // A slot that refuses its new target ends up empty instead of keeping the old one.
  EXPECT_FALSE(to->friends["a"]);
}
