/*
 * Checks three ways of working on a tree of objects: a snapshot that no longer follows it, a
 * search for the place where branches meet, and helpers that find, align and remove nodes. The
 * fixture builds a fresh doll for each test, and a cat outside it for what doesn't belong to the
 * tree.
 */
#include "framework/util/lca_finder.h"
#include "framework/util/tree_operations.h"
#include "framework/util/tree_snapshot.h"
#include "tests/engine/world_fixture.h"

using namespace Quarvel;
using Engine::Object;

namespace {

/// Doll with Body and Arm; Body has Head, which has Hair.
class TreeTest : public WorldFixture {
 protected:
  Object& doll = world.Create("Doll");
  Object& body = world.Create("Body", &doll);
  Object& arm = world.Create("Arm", &doll);
  Object& head = world.Create("Head", &body);
  Object& hair = world.Create("Hair", &head);
  Object& cat = world.Create("Cat");
};

TEST_F(TreeTest, ASnapshotStaysAsTheTreeWas) {
  const TreeSnapshot snapshot(doll);
  world.Create("Hat", &head);
  world.Destroy(arm);
  // Hat came and Arm went after the snapshot, so neither change shows. Each level adds a tab
  // before the name.
  EXPECT_EQ(snapshot.ToString(), " Doll\n\t Body\n\t\t Head\n\t\t\t Hair\n\t Arm\n");
  EXPECT_TRUE(snapshot.Contains("Arm") && snapshot.Contains(hair));
  EXPECT_FALSE(snapshot.Contains("Hat") || snapshot.Contains(cat));
  EXPECT_EQ(snapshot.Child("Body")->Child("Head")->Root(), &head);
  // Child looks just one level down, and Head is under Body.
  EXPECT_FALSE(snapshot.Child("Head"));

  auto& other = world.Create("Body", &doll);
  const TreeSnapshot later(doll);
  // Of two children named Body the later one is kept, and Hair, which is under the first, drops
  // out.
  EXPECT_EQ(later.Child("Body")->Root(), &other);
  EXPECT_FALSE(later.Contains(hair));
}

TEST_F(TreeTest, ObjectsMeetOnTheWayUp) {
  const LCAFinder finder(doll);
  const std::tuple<Object&, Object&, Object*> rows[] = {{hair, arm, &doll},  {arm, hair, &doll},  {hair, head, &head},
                                                        {body, hair, &body}, {hair, hair, &hair}, {hair, cat, nullptr}};
  for (auto& [a, b, meeting] : rows) EXPECT_EQ(finder.FindLCA(a, b), meeting) << a.name << b.name;
  EXPECT_EQ(finder.FindLCA(std::array{&hair, &head, &body}), &body);
  // One object outside the doll spoils the whole row, even when a valid one follows it.
  EXPECT_EQ(finder.FindLCA(std::array{&hair, &cat, &hair}), nullptr);
  EXPECT_EQ(finder.FindLCA({}), nullptr);
  std::string path;
  for (auto& step : finder.EulerianPath()) path += step->name + " ";
  // A node appears on arrival and again after each of its children, so 5 nodes make 9 entries.
  // Between Hair and Arm the highest entry is Doll, which is where the two meet.
  EXPECT_EQ(path, "Doll Body Head Hair Head Body Doll Arm Doll ");
}

TEST_F(TreeTest, TreesAreSearchedAndAligned) {
  EXPECT_EQ(TreeOperations::FindNode(doll, "Hair"), &hair);
  head.SetActive(false);
  // Hair itself is on, but Head above it is off, and that hides it from this search.
  EXPECT_FALSE(TreeOperations::FindNode(doll, "Hair", true));
  EXPECT_EQ(&TreeOperations::GetRoot(hair), &doll);

  auto& twin = world.Instantiate(doll);
  body.SetLocalPosition({1, 2, 3});
  hair.SetLocalPosition({4, 5, 6});
  world.Create("Hat", &head);
  // The twin was copied before the moves. Body's place reaches it but Hair's doesn't, now that
  // Head has a Hat which the twin lacks.
  TreeOperations::AlignLocalTo(twin, doll);
  EXPECT_EQ(twin.Find("Body")->LocalPosition(), glm::vec3(1, 2, 3));
  EXPECT_EQ(twin.Find("Body/Head/Hair")->LocalPosition(), glm::vec3(0));

  TreeOperations::RemoveAllChildren(doll);
  Step();
  EXPECT_EQ(doll.ChildCount(), 0);
}

}  // namespace
