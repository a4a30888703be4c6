/*
 * Checks how a character's look reaches a role: skin, face, hair, eyes and clothes. Most tests
 * squeeze the visible result into one line of text read from the materials and meshes, and compare
 * it with the expected line. The heroine is the role control's current role and takes on what is
 * chosen or saved, while temporary roles serve as previews and for comparison. A last test follows
 * an effect that rides on her dress.
 */
#include "game/roles/look/shaping_role_data.h"

#include <gmock/gmock.h>

#include "framework/views/color_utils.h"
#include "game/roles/look/lumo_skinned_mesh_effect.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using enum GameRoleID;
using enum LumoRoleRendererID;
using RezeZedi::LumoRoot;

/// Everything that makes her look like herself, in one line.
std::string Look(RezeZedi::LumoRoleEntity& role) {
  const auto& body = *role.Body();
  const auto skin = [&](LumoRoleRendererID part) {
    return Quarvel::ColorUtils::ColorToHex(body.GetRenderer(part)->materials[0]->Colour());
  };
  const auto picture = [&](LumoRoleRendererID part) {
    return std::filesystem::path(body.GetRenderer(part)->materials[0]->MainTexture()->name).stem().string();
  };
  std::string face;
  for (auto part : {Head, Eyelash, EyeLine, EyeBrow})
    for (const char* shape : {"FaceRound", "FaceHeart", "FaceLong"}) {
      auto& renderer = *body.GetRenderer(part);
      // A shape counts at full weight and is named once, even if several parts of the face carry
      // it.
      if (renderer.Weight(renderer.mesh->ShapeIndex(shape)) == 100 && face.find(shape) == face.npos) face += shape;
    }
  std::string hair;
  // Needs a hair piece to be worn. A hue with alpha 0 means undyed hair and leaves the word empty.
  for (auto& renderer : role.Dress()->GetDressItemsByCategory("hair")[0]->ItemRenderers)
    if (const auto hue = renderer->materials[0]->Vector("_Hue"); hue.a > 0)
      hair = std::to_string(std::lround(Quarvel::ColorUtils::ColorToHSV(hue).x));
  EXPECT_EQ(skin(Head), skin(Body));
  // Empty words keep their spaces, so a look without face shape and dye has three spaces after the
  // skin.
  return fmt::format("{} {} {} {} {}", skin(Head), face, hair, picture(EyeBall), picture(EyeBrow));
}

using SavedLookTest = StartFixture;

TEST_F(SavedLookTest, IsHersFromTheFirstSceneOn) {
  // Must be saved before the game starts. The heroine's face follows skin 2, which gives
  // FaceHeart, and not the head size of 3. Hair colour 9 shows as hue 192.
  SaveState("GameRoleState", R"({"roleDB":[{"eyeball":4,"eyebrow":3,"skincolor":2,"headsize":3,"hairColorIndex":9}]})");
  StartGame();
  auto& heroine = *LumoRoot::GetInstance<RezeZedi::LumoRoleControl>()->CurRole;
  EXPECT_EQ(Look(heroine), "94593F FaceHeart 192 eyecolor_004 eyebrow_003");
}

class ShapingRoleTest : public GameFixture {
 protected:
  ShapingRoleTest() : GameFixture(LumoSceneID::CoverPage) {}

  Inject<ShapingRoleData> shaping = LumoRoot::GetInstance<ShapingRoleData>();
  Inject<GameRoleStateModel> roles = LumoRoot::GetInstance<GameRoleStateModel>();
  Inject<RezeZedi::LumoRoleControl> control = LumoRoot::GetInstance<RezeZedi::LumoRoleControl>();
};

TEST_F(ShapingRoleTest, EachCharacterHasALookThatTheHeroineTakes) {
  struct {
    GameRoleID who;
    const char *shown, *taken;
    std::vector<std::string> clothes;
  } const cases[] = {
      // A chosen face follows the skin.
      {Ava,
       "F3C09C FaceHeart 285 eyecolor_002 eyebrow_008",
       "F3C09C FaceRound 285 eyecolor_002 eyebrow_008",
       {"top_006_003", "girl_hair_006", "bottom_002_001", "shoes_005_002"}},
      {Lily,
       "94593F FaceHeart 20 eyecolor_011 eyebrow_007",
       "94593F FaceHeart 20 eyecolor_011 eyebrow_007",
       {"top_005_002", "girl_hair_003", "bottom_001_001", "shoes_001_002"}},
      {Rose,
       "DFA27C FaceLong 11 eyecolor_007 eyebrow_009",
       "DFA27C FaceLong 11 eyecolor_007 eyebrow_009",
       {"top_003_002", "girl_hair_007", "bottom_004_002", "shoes_003_004"}},
      {GameRoleID::Lumo,
       "F8CBAE   eyecolor_001 eyebrow_001",
       "F8CBAE   eyecolor_001 eyebrow_001",
       {"dress_001_001", "girl_hair_000", "shoes_001_001"}},
  };
  auto& heroine = *control->CurRole;
  // The hat belongs to no character, so it must be gone after the first choice.
  heroine.Dress()->AddDressItem({"hat_sun"});
  const auto paint = std::make_shared<Engine::Texture>(1, 1);
  for (auto& one : cases) {
    auto& preview = *control->CreateTempRole("lumo", "preview", nullptr);
    ShapingRoleData::DistributeDress(preview, one.who);
    shaping->SetRoleData(preview, roles->roleBasicInfos(one.who));
    EXPECT_EQ(Look(preview), one.shown);

    // Puts the marked picture on all five places of the face before each choice, so that any left
    // behind can be found.
    ShapingRoleData::SetFace(heroine, ShapingRoleData::Face(5, paint));
    shaping->ChooseRole(heroine, one.who);
    EXPECT_EQ(Look(heroine), one.taken);
    const auto face = ShapingRoleData::FaceOf(heroine);
    EXPECT_EQ(std::ranges::count(face, paint), 0) << "no make-up goes along";
    EXPECT_TRUE(face.back());
    EXPECT_EQ(face.back(), face.front()) << "where they differ there is rouge";
    auto wanted = one.clothes;
    wanted.insert(wanted.end(), {"head", "body"});
    // Compares the whole set, so leftovers from the character before would fail here too.
    EXPECT_THAT(heroine.Dress()->GetAllDressIds(), testing::UnorderedElementsAreArray(wanted));
  }
  // The last character wears a dress, and the top that replaces it leaves the legs to be covered.
  // What was worn before the choice must be forgotten, or Rose's trousers would come back.
  heroine.Dress()->AddDressItem({"top_005_002"});
  EXPECT_FALSE(heroine.Dress()->ItemIsDressed("bottom_004_002")) << "the trousers were Rose's";
}

TEST_F(ShapingRoleTest, NewHairTakesHerColourAndNoStrands) {
  auto& heroine = *control->CurRole;
  roles->curRoleInfos().hairColorIndex = 9;
  // Looks the material up anew each time, because a haircut replaces the piece it belongs to.
  const auto hair = [&]() -> Engine::Material& {
    return heroine.Dress()->GetDressItemsByCategory("hair")[0]->ItemRenderers[0]->OwnMaterial();
  };
  const auto strands = std::make_shared<Engine::Texture>(1, 1);
  hair().SetMainTexture(strands);
  // Shoes do not touch the hair, so the strands have to survive this.
  heroine.Dress()->AddDressItem({"shoes_003_004"});
  EXPECT_EQ(hair().MainTexture(), strands);
  for (const char* haircut : {"girl_hair_004", "girl_hair_000"}) {
    heroine.Dress()->AddDressItem({haircut});
    // The number 192 is the hue of hair colour 9, set above.
    EXPECT_THAT(Look(heroine), testing::HasSubstr(" 192 "));
    EXPECT_NE(hair().MainTexture(), strands);
  }

  auto& other = *control->CreateTempRole("lumo", "other", nullptr);
  other.Dress()->AddDressItem({"girl_hair_004"});
  // The colour belongs to the heroine, and the same haircut on another role stays without it.
  EXPECT_THAT(Look(other), testing::Not(testing::HasSubstr(" 192 ")));
}

TEST_F(ShapingRoleTest, SparksRideOnHerDressUntilTheLastIsOut) {
  auto& heroine = *control->CurRole;
  heroine.GetObject().SetActive(true);
  auto& dress = *heroine.Dress()->GetDressItem("dress_001_001")->ItemRenderers[0];
  // The reference turns empty when the object is destroyed, which the last line relies on.
  const Ref<Engine::Object> sparks = &RezeZedi::LumoSkinnedMeshEffect::Create(dress)->GetObject();
  Wait(1.5);
  const auto& shown = sparks->Get<Engine::ParticleSystem>()->Particles();
  ASSERT_FALSE(shown.empty());
  // Baked after the wait, so the points are those of the dress as it hangs now. Sparks must sit
  // exactly on them.
  const auto places = dress.Bake()->positions;
  for (auto& spark : shown) EXPECT_THAT(places, testing::Contains(spark.position));
  // After 10.5 seconds in all the effect has removed itself. The particle list belongs to it and
  // must not be read any more.
  Wait(9);
  EXPECT_FALSE(sparks);
}

}  // namespace
}  // namespace Game
