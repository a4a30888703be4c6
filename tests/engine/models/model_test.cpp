/*
 * Loads real models from the content folders and checks what became of them: axes and winding, ray
 * hits on skinned clothes, clips that move bones and face shapes, and copies of templates. Dressed
 * builds the figure that several tests begin with, and Named finds her parts by object name, since
 * bones and meshes hang as objects below the root. The last tests write altered files to a folder
 * of their own, mount it and expect either a usable model or none and a single log line.
 */
#include "engine/models/model.h"

#include <filesystem>
#include <fstream>

#include "engine/animate/animator.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/model_view.h"
#include "engine/models/skinned_renderer.h"
#include "engine/rays/mesh_collider.h"
#include "engine/rays/ray_hits.h"
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

/// A model file of this text, with room for numbers behind it.
std::string Glb(std::string text) {
  // Pads with spaces to a multiple of four, as the format wants its parts aligned: a text of 5
  // bytes becomes (5 + 3) / 4 * 4 = 8.
  text.resize((text.size() + 3) / 4 * 4, ' ');
  const std::string numbers(8192, '\0');
  std::string bytes = "glTF";
  auto add = [&](uint32_t number) { bytes.append(reinterpret_cast<const char*>(&number), sizeof number); };
  add(2);
  // The length of the whole file: 12 bytes of file header, two part headers of 8 bytes each, then
  // both contents.
  add(static_cast<uint32_t>(28 + text.size() + numbers.size()));
  add(static_cast<uint32_t>(text.size()));
  bytes += "JSON" + text;
  add(static_cast<uint32_t>(numbers.size()));
  return bytes + std::string("BIN\0", 4) + numbers;
}

class ModelTest : public WorldFixture {
 protected:
  ModelTest() {
    // Static, so the folders are mounted once for all tests of this class and stay mounted.
    static const bool mounted =
        ContentFiles::Mount(TESTS_FOLDER "/../content") && ContentFiles::Mount(TESTS_FOLDER "/engine/models/content");
    EXPECT_TRUE(mounted);
  }

  /// Lumo as content describes her, in the rest pose.
  Object& Dressed() {
    auto& object = world.Create("Lumo");
    object.SetActive(false);
    auto& view = object.Add<ModelView>();
    view.model = Resources::Load<Model>("player");
    for (auto name : {"head", "body", "dress_001_001"}) view.worn.push_back(Resources::Load<Model>(name));
    object.SetActive(true);
    Step();
    return object;
  }

  static Object* Named(Object& root, std::string_view name) {
    Object* found = nullptr;
    root.Visit([&](Object& one) {
      if (one.name == name) found = &one;
      return !found;
    });
    return found;
  }
};

TEST_F(ModelTest, SheLooksAlongZAndHerLeftHandIsOnTheLeft) {
  auto& lumo = Dressed();
  EXPECT_LT(Named(lumo, "Hand_L")->Position().x, -0.1f);
  EXPECT_GT(Named(lumo, "Hand_R")->Position().x, 0.1f);
  const auto eyes = Named(lumo, "EyeBall")->Get<SkinnedRenderer>()->Bounds();
  const auto head = Named(lumo, "Head")->Get<SkinnedRenderer>()->Bounds();
  EXPECT_GT(eyes.Middle().z, head.Middle().z) << "the eyes are in front";
  // Triangles turned round with the axes: what faces a viewer before her has a normal toward him.
  auto& mesh = *Named(lumo, "Body")->Get<SkinnedRenderer>()->mesh;
  // Counts the triangles whose corner order gives the same side as their stored normal. Mirroring
  // an axis without swapping two corners would turn nearly all of them round, while a few may
  // disagree where normals are smoothed.
  int agree = 0;
  for (int i = 0; i < mesh.TriangleCount(); ++i) {
    const auto [a, b, c] = mesh.Corners(i);
    const auto across = glm::cross(mesh.positions[b] - mesh.positions[a], mesh.positions[c] - mesh.positions[a]);
    agree += glm::dot(across, mesh.normals[a]) > 0;
  }
  EXPECT_GT(agree, mesh.TriangleCount() * 0.9);
}

TEST_F(ModelTest, ARayAtHerChestMeetsTheDressInTheFrontOfItsPicture) {
  auto& lumo = Dressed();
  auto* dress = Named(lumo, "dress_001_001");
  ASSERT_TRUE(dress);
  dress->Add<MeshCollider>();
  const Ray ray{{0.03f, 1.05f, 2}, {0, 0, -1}};
  const auto hit = NearestHit(ray);
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->object, dress);
  EXPECT_GT(hit->normal.z, 0.5f);
  auto& mesh = *dress->Get<SkinnedRenderer>()->mesh;
  EXPECT_EQ(mesh.SubMeshOf(hit->triangle), 0);

  // The picture's front piece is flat: a step to the right on her is a step in u, upward is upward in v.
  const auto right = NearestHit({{0.06f, 1.05f, 2}, {0, 0, -1}}), above = NearestHit({{0.03f, 1.08f, 2}, {0, 0, -1}});
  ASSERT_TRUE(right && above);
  EXPECT_GT(std::abs(right->uv.x - hit->uv.x), 0.005f);
  EXPECT_GT(above->uv.y, hit->uv.y);

  // The dress follows the body that wears it, at once.
  lumo.SetPosition({5, 0, 0});
  // No Step lies between the move and the ray, so the collider must use the current place and not
  // that of the last frame.
  EXPECT_FALSE(NearestHit(ray));
  lumo.SetPosition({0, 0, 0});
  dress->layer = 2;
  EXPECT_FALSE(NearestHit(ray)) << "layer 2 lets rays pass";
  // Back on the layer that was hit before, so that the next miss comes from destroying the dress
  // alone.
  dress->layer = 0;
  world.Destroy(*dress);
  EXPECT_FALSE(NearestHit(ray));
}

TEST_F(ModelTest, AClipMovesBonesAndTheWholeFace) {
  auto& lumo = Dressed();
  auto& animator = lumo.Add<Animator>();
  animator.controller = std::make_shared<AnimatorController>();
  animator.controller->clips = Resources::Load<Model>("player")->clips;
  for (auto name : {"girl_face_closeeyes", "standby_pose03"}) animator.controller->states.emplace_back().name = name;
  const float rest = Named(lumo, "Hand_L")->Position().y;

  auto* head = Named(lumo, "Head")->Get<SkinnedRenderer>();
  auto* lash = Named(lumo, "Eyelash")->Get<SkinnedRenderer>();
  // Set by hand before the clip plays: a clip for the eyes must leave this weight alone, as the
  // check of weight 25 shows.
  head->SetWeight("FaceRound", 100);
  animator.Play("girl_face_closeeyes", 1);
  // A step of zero puts the pose on bones and weights at once, without letting time pass.
  animator.Advance(0);
  EXPECT_NEAR(head->Weight(0), 100, 1) << "Blink";
  EXPECT_NEAR(lash->Weight(0), 100, 1) << "lashes follow by name";
  EXPECT_EQ(head->Weight(25), 100) << "the form of her face is hers";
  EXPECT_EQ(head->Bake()->uv2, head->mesh->uv2) << "and eye shadow stays in its place";

  animator.Play("standby_pose03", 0.4f);
  animator.Advance(0);
  EXPECT_GT(Named(lumo, "Hand_L")->Position().y, rest + 0.3f) << "she cheers";
  EXPECT_LT(Named(lumo, "Hips")->LocalPosition().x, -0.01f) << "and leans the way she was made to";
}

TEST_F(ModelTest, ATemplateCanBeAModelWithThingsOnItsBones) {
  const auto read = Resources::Load<Object>("lumo");
  ASSERT_TRUE(read);
  auto& lumo = world.Instantiate(*read);
  auto* bow = Named(lumo, "Bow");
  ASSERT_TRUE(bow);
  EXPECT_EQ(bow->Parent()->name, "Bip001 Head");
  auto* body = Named(lumo, "Body")->Get<SkinnedRenderer>();
  // Bones are pointers, so a copy that kept the template's would bend with the template and not
  // with its own skeleton.
  EXPECT_EQ(body->bones[5], Named(lumo, body->bones[5]->name)) << "a copy has bones of its own";
  EXPECT_NE(body->bones[5], Named(*read, body->bones[5]->name));
}

TEST_F(ModelTest, APartWithoutBonesStaysWithTheFirstOne) {
  const std::string folder = testing::TempDir() + "/loose_models";
  std::filesystem::create_directories(folder + "/models");
  std::ifstream whole(TESTS_FOLDER "/../content/models/body.glb", std::ios::binary);
  std::string bytes((std::istreambuf_iterator<char>(whole)), {});
  // Renames the last joint attribute, so that one part lacks its usual joints. Both names have 8
  // letters, which keeps all lengths and offsets in the file right.
  bytes.replace(bytes.rfind("JOINTS_0"), 8, "JOINTS_9");
  std::ofstream(folder + "/models/loose.glb", std::ios::binary) << bytes;
  ASSERT_TRUE(ContentFiles::Mount(folder));
  const auto model = Resources::Load<Model>("loose");
  ContentFiles::Unmount(folder);
  ASSERT_TRUE(model);
  auto* body = Named(InstantiateModel(*model), "Body")->Get<SkinnedRenderer>();
  EXPECT_EQ(body->mesh->weights.size(), body->mesh->positions.size());
  EXPECT_EQ(body->Bake()->positions.size(), body->mesh->positions.size());
}

TEST_F(ModelTest, BrokenFilesGiveOneLineAndNone) {
  const std::string folder = testing::TempDir() + "/broken_models";
  std::filesystem::create_directories(folder + "/models");
  std::ifstream whole(TESTS_FOLDER "/../content/models/scissors.glb", std::ios::binary);
  const std::string good((std::istreambuf_iterator<char>(whole)), {});
  // All numbers of a name become as large as they are long.
  auto swollen = [&](const std::string& name) {
    std::string bad = good;
    // Turns "count":24 into "count":99. The text keeps its length, so the parts of the file still
    // fit and the wrong number itself is what the loader has to catch.
    for (auto at = bad.find(name); at != std::string::npos; at = bad.find(name, at + 1))
      for (auto digit = at + name.size(); std::isdigit(bad[digit]); ++digit) bad[digit] = '9';
    return bad;
  };
  // Its second part claims a few bytes that are not there.
  std::string longer = good;
  uint32_t text = 0;
  // Byte 12 holds the length of the text, which begins at byte 20. The second part's own length
  // follows right after the text, and raising its lowest byte by 4 claims 4 bytes too many.
  std::memcpy(&text, good.data() + 12, sizeof text);
  longer[20 + text] = static_cast<char>(longer[20 + text] + 4);
  const std::string buffer = R"({"asset": {"version": "2.0"}, "buffers": [{"byteLength": 8192}], "bufferViews": )";
  // The "round" file asks for 400 vectors of 12 bytes, 4800 in all, at an offset of 2^64 - 4096;
  // added in 64 bits this wraps to 704, which seems to fit into 8192. In "picture" offset and
  // length together pass the largest signed 32-bit number, and "deep" nests 60,000 brackets
  // against a parser that recurses.
  const std::pair<const char*, std::string> files[] = {
      {"empty", ""},
      {"half", good.substr(0, good.size() / 2)},
      {"longer", longer},
      {"rows", swollen("\"count\":")},
      {"views", swollen("\"bufferView\":")},
      {"offsets", swollen("\"byteOffset\":")},
      {"nodes", swollen("\"nodes\":[")},
      // Offset and length add up to a small number.
      {"round", Glb(buffer + R"([{"buffer": 0, "byteLength": 8192}], "accessors": [{"bufferView": 0, "count": 400,
           "byteOffset": 18446744073709547520, "componentType": 5126, "type": "VEC3"}],
           "meshes": [{"primitives": [{"attributes": {"POSITION": 0}, "indices": 0}]}]})")},
      {"picture", Glb(buffer + R"([{"buffer": 0, "byteOffset": 64, "byteLength": 2147483647}],
           "images": [{"bufferView": 0, "mimeType": "image/png"}]})")},
      {"deep", Glb(buffer + R"([], "extras": )" + std::string(60'000, '[') + std::string(60'000, ']') + "}")},
  };
  for (auto& [name, bytes] : files) std::ofstream(folder + "/models/" + name + ".glb", std::ios::binary) << bytes;
  ASSERT_TRUE(ContentFiles::Mount(folder));
  for (auto& [name, bytes] : files) {
    EXPECT_FALSE(Resources::Load<Model>(name)) << name;
    EXPECT_EQ(TakeLog().size(), 1u) << name;
  }
  ContentFiles::Unmount(folder);
}

}  // namespace
