/*
 * Checks garments made in the workshop from the form to the role that wears them. The fixture
 * saves a green garment, starts the game on it and loads a form; Paint colours that form, and
 * Finish turns it into a garment with an id of its own. The tests then dress roles by that id and
 * read back colours, pictures and gems from what is really worn. `shirt` carries the id between
 * these steps: Finish sets it, or a test names the earlier garment, before ClothOn looks for it.
 */
#include "game/designs/diy_customized_control.h"

#include <gmock/gmock.h>

#include "engine/device/phone.h"
#include "engine/models/model.h"
#include "framework/events/application_signals.h"
#include "game/designs/diy_customized_decoration_helper.h"
#include "game/designs/diy_sewn_decoration.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_dress_item_loader.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_dress.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/state/lumo_root.h"
#include "tests/shell/start_fixture.h"

namespace Game::DIY::Customized {
namespace {

using Engine::Object;
using Engine::SkinnedRenderer;
using RezeZedi::LumoRoleDress;
using RezeZedi::LumoRoot;

std::shared_ptr<Engine::Texture> Plain(const glm::vec4& colour) {
  auto picture = std::make_shared<Engine::Texture>(8, 8);
  for (int i = 0; i < 64; ++i) picture->SetPixel(i % 8, i / 8, colour);
  return picture;
}

const glm::vec4 red(1, 0, 0, 1), green(0, 1, 0, 1);

/// The game, on its cover, of who has made a green T-shirt before, and the next one on its form.
class CustomizedControlTest : public StartFixture {
 protected:
  // The earlier garment is saved before StartGame, so that the game meets it as something left by
  // a former run. It gets a cloth picture but no icon.
  CustomizedControlTest() {
    DIYCustomizedDressData last;
    last.Id = "diy_customized_000";
    last.LinkedDressItemId = "diy_top_001";
    last.TextureAssetPaths = {"diy_customized_000_0.png"};
    DIYCustomizedData earlier;
    earlier.AddDressData(last, {{last.TextureAssetPaths[0], Plain(green)}});
    earlier.SaveData();

    StartGame();
    control = LumoRoot::GetInstance<DIYCustomizedControl>();
    roles = LumoRoot::GetInstance<RezeZedi::LumoRoleControl>();
    catalogue = LumoRoot::GetInstance<RezeZedi::LumoAssetControl>()->ConfigHolder();
    lumo = roles->GetOrCreateMainRole("lumo", "Lumo", true)->Dress();
    garment =
        RezeZedi::LumoDressItemLoader::LoadItemModel(*catalogue->GetItemHolder("diy_top_001"), world.Create("Form"));
  }

  static SkinnedRenderer& Cloth(const Object& shirt) { return *shirt.GetInChildren<SkinnedRenderer>(); }
  // The role must be wearing `shirt`, since the item found is used unchecked.
  SkinnedRenderer& ClothOn(const LumoRoleDress& role) { return *role.GetDressItem(shirt)->ItemRenderers.front(); }
  // Colour and picture are multiplied, and a material without a picture counts as white. One pixel
  // is enough because Plain fills a picture evenly.
  static glm::vec4 ColourOf(const SkinnedRenderer& cloth) {
    const auto& material = *cloth.materials.front();
    return material.Colour() * (material.MainTexture() ? material.MainTexture()->Pixel(0, 0) : glm::vec4(1));
  }
  /// As the workshop's painters do.
  void Paint(const glm::vec4& colour) {
    auto& material = Cloth(*garment).OwnMaterial();
    material.SetMainTexture(Plain(colour));
    // The colour tints the picture, so white is what lets the painted one through unchanged.
    material.SetColour(glm::vec4(1));
  }
  // Saving is a step of its own: tests that call CommitDressData directly change what the control
  // holds without asking for it to be stored.
  void Finish() {
    shirt = control->CommitDressData("diy_top_001", garment);
    control->SaveDressDatas();
  }

  Inject<DIYCustomizedControl> control;
  Inject<RezeZedi::LumoRoleControl> roles;
  std::shared_ptr<RezeZedi::LumoAssetConfigHolder> catalogue;
  LumoRoleDress* lumo = nullptr;
  Object* garment = nullptr;
  std::string shirt;
};

TEST_F(CustomizedControlTest, IsThereOnTheNextStart) {
  shirt = "diy_customized_000";
  lumo->AddDressItem({shirt});
  EXPECT_EQ(ColourOf(ClothOn(*lumo)), green);
  auto& icon = world.Create("Icon").Add<Engine::Image>();
  // This garment was saved without an icon path, and still something has to be shown.
  control->LoadIconImage(*catalogue->GetItemHolder(shirt), icon);
  EXPECT_TRUE(icon.sprite) << "its own picture is lost";
}

TEST_F(CustomizedControlTest, LooksAsSheMadeItWheneverItIsWorn) {
  Paint(red);
  Finish();
  // The earlier garment has 000, so the first new one gets 001.
  ASSERT_EQ(shirt, "diy_customized_001");
  EXPECT_EQ(catalogue->GetItemHolder("top", shirt)->CategoryId(), "top");
  // Without a garment there is nothing to commit, and the empty id says so.
  EXPECT_EQ(control->CommitDressData("diy_top_001", nullptr), "");
  auto& icon = world.Create("Icon").Add<Engine::Image>();
  control->LoadIconImage(*catalogue->GetItemHolder(shirt), icon);
  EXPECT_EQ(icon.sprite->size, glm::vec2(140));

  // The second renderer is not painted, so its colour on the form is what it must keep when worn.
  const auto trim = garment->GetAllInChildren<SkinnedRenderer>()[1]->materials.front()->Colour();
  // The empty entry puts the shirt on directly. A dress and another top then each push it off, and
  // taking them off must bring it back with the same cloth and trim.
  for (const char* over : {"", "dress_007_001", "top_003_002"}) {
    // What comes off brings it back by itself.
    if (*over) {
      lumo->AddDressItem({over});
      EXPECT_FALSE(lumo->ItemIsDressed(shirt));
      lumo->RemoveDressItem({over});
    } else {
      lumo->AddDressItem({shirt});
    }
    ASSERT_TRUE(lumo->ItemIsDressed(shirt)) << over;
    EXPECT_EQ(ColourOf(ClothOn(*lumo)), red) << over;
    EXPECT_EQ(lumo->GetDressItem(shirt)->ItemRenderers[1]->materials.front()->Colour(), trim);
  }
}

TEST_F(CustomizedControlTest, TwoWhoWearTheSameShareItsPictures) {
  Paint(red);
  Finish();
  // The form goes first, so that it can't be what keeps the picture alive later on.
  world.Destroy(*garment);
  auto& friendsDress = *roles->CreateTempRole("lumo", "Ava", nullptr)->Dress();
  lumo->AddDressItem({shirt});
  friendsDress.AddDressItem({shirt});
  // A weak pointer, as a shared one would keep the picture in memory and the check for `expired`
  // could not succeed.
  const std::weak_ptr<Engine::Texture> picture = ClothOn(*lumo).materials.front()->MainTexture();
  EXPECT_EQ(ClothOn(friendsDress).materials.front()->MainTexture(), picture.lock());

  lumo->AddDressItem({"top_003_002"});
  // What was taken off gets two frames to let go of its picture. The friend still wears the shirt,
  // so the picture has to stay.
  Step(2);
  EXPECT_EQ(ColourOf(ClothOn(friendsDress)), red);
  friendsDress.AddDressItem({"top_003_002"});
  Step(2);
  EXPECT_TRUE(picture.expired()) << "nobody wears it";
  lumo->AddDressItem({shirt});
  EXPECT_EQ(ColourOf(ClothOn(*lumo)), red) << "read again";
}

TEST_F(CustomizedControlTest, TheOldestThatNobodyWearsMakesRoom) {
  const auto outfits = LumoRoot::GetInstance<RezeZedi::LumoDressStateModel>();
  // Reads the record afresh from disk, so it tells what was stored and not what the control
  // remembers. The number is what follows the last underscore: diy_customized_004 gives 4.
  const auto kept = [] {
    DIYCustomizedData later;
    later.LoadData();
    std::vector<int> numbers;
    for (auto& dress : later.DressDatas()) numbers.push_back(std::stoi(dress.Id.substr(dress.Id.rfind('_') + 1)));
    return numbers;
  };
  lumo->AddDressItem({"diy_customized_000"});
  // There is room for ten. Garment 10 is the eleventh and pushes out 1, as 0 is worn by Lumo;
  // garment 11 then pushes out 3, as 2 is in Ava's outfit.
  for (int i = 1; i <= 11; ++i) {
    Finish();
    if (i == 2) outfits->UpdateRoleDressItems("ava", {shirt});
  }
  EXPECT_THAT(kept(), testing::ElementsAre(0, 2, 4, 5, 6, 7, 8, 9, 10, 11));
  // With each garment in some outfit, being worn protects none of them, and the oldest, 0, goes
  // when 12 is made.
  outfits->UpdateRoleDressItems("ava", control->AllCustomizedDressIds());
  Finish();
  EXPECT_THAT(kept(), testing::ElementsAre(2, 4, 5, 6, 7, 8, 9, 10, 11, 12)) << "somebody wears each";
}

TEST_F(CustomizedControlTest, WhatIsSeenLooksTheSameWhenItHasToMakeRoom) {
  shirt = "diy_customized_000";
  // Nobody remembers what she wears.
  auto& guest = *roles->CreateTempRole("lumo", "Ava", nullptr)->Dress();
  guest.AddDressItem({shirt});
  // One earlier garment and ten new ones are one too many, and a temporary role's clothes don't
  // protect 000.
  for (int i = 0; i < 10; ++i) control->CommitDressData("diy_top_001", garment);
  EXPECT_THAT(control->AllCustomizedDressIds(), testing::Not(testing::Contains(shirt)));
  // No frame passes between putting the dress on and taking it off, and the shirt must come back
  // green although the control has dropped it.
  guest.AddDressItem({"dress_007_001"});
  guest.RemoveDressItem({"dress_007_001"});
  ASSERT_TRUE(guest.ItemIsDressed(shirt));
  EXPECT_EQ(ColourOf(ClothOn(guest)), green);
}

TEST_F(CustomizedControlTest, WhatHadToMakeRoomDoesNotComeBack) {
  shirt = "diy_customized_000";
  lumo->AddDressItem({shirt});
  lumo->AddDressItem({"top_003_002"});
  // Here the shirt is off for two frames before it is pushed out, so nobody holds its pictures any
  // more when the other top is removed. It must stay away then, and one top has to be worn all the
  // same.
  Step(2);
  for (int i = 0; i < 10; ++i) control->CommitDressData("diy_top_001", garment);
  lumo->RemoveDressItem({"top_003_002"});
  EXPECT_FALSE(lumo->ItemIsDressed(shirt)) << "without its pictures";
  EXPECT_EQ(lumo->GetDressIdsByCategory("top").size(), 1u);
}

TEST_F(CustomizedControlTest, NobodyWearsANewGarmentInPlaceOfOneThatNeverFoundRoom) {
  const auto outfits = LumoRoot::GetInstance<RezeZedi::LumoDressStateModel>();
  // Ava's outfit names 001, which was never stored. Were that id given to the next garment, she
  // would suddenly be wearing it, so the number is passed over.
  outfits->UpdateRoleDressItems("ava", {"diy_customized_001", "shoes_001_001"});
  Finish();
  EXPECT_EQ(shirt, "diy_customized_002");
}

TEST_F(CustomizedControlTest, GemsStayWhereTheyWereSewnOn) {
  auto& cloth = Cloth(*garment);
  // A triangle's first corner stands for its place, here and in the comparison of the posed
  // meshes.
  const auto placeOf = [&](int triangle) { return cloth.mesh->positions[cloth.mesh->Corners(triangle)[0]]; };
  const auto bonesOf = [&](int triangle) {
    const auto& weights = cloth.mesh->weights[cloth.mesh->Corners(triangle)[0]].weights;
    return std::ranges::count_if(weights, [](float weight) { return weight > 0; });
  };
  // As far out on the sleeves as a single bone pulls, and two.
  int triangles[]{0, 0};
  for (int triangle = 0; triangle < cloth.mesh->TriangleCount(); ++triangle)
    for (int i : {0, 1})
      if (bonesOf(triangle) == i + 1 && std::abs(placeOf(triangle).x) > std::abs(placeOf(triangles[i]).x))
        triangles[i] = triangle;
  // Both searches start from triangle 0, which may have another number of bones, so a search that
  // found nothing shows up here.
  ASSERT_EQ(bonesOf(triangles[0]), 1);
  ASSERT_EQ(bonesOf(triangles[1]), 2);
  for (int triangle : triangles) {
    const std::string bow = "diy/decoration/bow";
    auto& gem = Engine::InstantiateModel(*Engine::Resources::Load<Engine::Model>(bow), &cloth.GetObject());
    gem.SetLocalPosition(placeOf(triangle));
    auto& item = gem.Add<DIYSewnDecoration>();
    item.ItemAssetPath = bow;
    item.AttachedTriangeIndex = triangle;
  }
  Finish();
  lumo->AddDressItem({shirt});

  auto& worn = ClothOn(*lumo);
  // On the worn shirt the gems are one combined mesh below the cloth, with a submesh for each gem
  // in the order they were sewn on.
  const auto* sewn = worn.GetObject().Find(DIYCustomizedDecorationHelper::CombineName);
  ASSERT_TRUE(sewn);
  auto& gems = *sewn->Get<SkinnedRenderer>();
  ASSERT_EQ(gems.mesh->subMeshes.size(), 2u);
  // However she moves.
  for (const char* bone : {"Arm_L", "Arm_R", "Spine"}) lumo->GetBone(bone)->SetLocalAngles({20, 30, 40});
  // Both meshes are baked in the same pose, so a gem bound to other bones than its triangle would
  // have moved away from it.
  const auto posedCloth = worn.Bake(), posedGems = gems.Bake();
  for (size_t i : {0, 1}) {
    const glm::vec3 place = posedCloth->positions[posedCloth->Corners(triangles[i])[0]];
    // Starts far above the limit of 0.01, so a gem without a corner nearby fails.
    float nearest = 1;
    for (auto corner : posedGems->subMeshes[i])
      nearest = std::min(nearest, glm::distance(place, posedGems->positions[corner]));
    EXPECT_LT(nearest, 0.01f) << "gem " << i;
  }
  lumo->RemoveDressItem({shirt});
  Step(2);
  EXPECT_FALSE(world.Find(DIYCustomizedDecorationHelper::CombineName));
}

TEST_F(CustomizedControlTest, HerOwnPatternsAreThereAtOnce) {
  const auto picture = std::make_shared<Engine::Texture>(300, 200);
  // The pattern must be usable straight after the commit, with no saving or new start between, and
  // its sprite keeps the size of the picture.
  EXPECT_EQ(control->CommitPatternTexture(picture), "diy_pattern_0");
  const auto& pattern = control->AllCustomizedPatternDatas().front();
  EXPECT_FLOAT_EQ(pattern.Scale, 0.96f);
  EXPECT_EQ(control->LoadPatternSprite(pattern)->size, glm::vec2(300, 200));
}

TEST_F(CustomizedControlTest, TellsWhenItCantBeKeptAndLetsHerWearIt) {
  std::string told;
  Engine::Phone::Get().toastView = [&](const std::string& text) { told = text; };
  Paint(red);
  // The fault covers Finish alone, so the garment is committed while nothing can be written.
  Engine::Files::SetFault(Engine::Files::Fault::ActsFail);
  Finish();
  Engine::Files::SetFault(Engine::Files::Fault::None);
  EXPECT_THAT(log.Take(), testing::Not(testing::IsEmpty()));
  // The message is shown when the game takes its next step, not during the save.
  Step();
  EXPECT_THAT(told, testing::HasSubstr("disk"));
  lumo->AddDressItem({shirt});
  EXPECT_EQ(ColourOf(ClothOn(*lumo)), red);
  // The callback refers to the local `told`, and the phone outlives this test.
  Engine::Phone::Get().toastView = nullptr;

  // There is room again when she leaves the game.
  LumoRoot::GetInstance<Quarvel::GamePausedSignal>()->Dispatch();
  // A fresh object reads from disk, so it finds the shirt only if the pause signal got it stored.
  DIYCustomizedData later;
  later.LoadData();
  EXPECT_TRUE(later.GetDressData(shirt));
}

}  // namespace
}  // namespace Game::DIY::Customized
