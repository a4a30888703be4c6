/*
 * Plays the dressing room the way a finger does, with taps, pinches and drags, and then reads what
 * she wears, what is saved and where the camera stands. The fixture starts on the cover page, so
 * each test enters DressupDesigner itself, some after dressing her or setting the player's record
 * first. Where the way she got an item doesn't matter, AddDressItem puts it on directly. The tests
 * of how clothes fit each other read the weights of named mesh shapes, which are at 100 when in
 * force and at 0 when not.
 */
#include <gmock/gmock.h>

#include "engine/draw/screen.h"
#include "game/contest/contest_data.h"
#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_cover_layer.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/lists/lumo_item_shelf.h"
#include "shell/lists/lumo_shelf_list.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::DriveTarget;
using testing::Contains;
using testing::IsSupersetOf;
using enum GLD::GLDStatisticsFlagType;

class DressingRoomTest : public GameFixture {
 protected:
  DressingRoomTest() : GameFixture(LumoSceneID::CoverPage) {}
  // The flag is static and outlives the fixture, so it is lowered here in case a test stops before
  // doing so itself.
  ~DressingRoomTest() override { ContestData::InReady = false; }

  void Open(const char* tab) {
    Tap(tab);
    Wait(1);
  }
  bool Wears(const char* item) const { return Lumo().Dress()->ItemIsDressed(item); }
  static bool IsPointed() { return DriveTarget::Find("Guide/Hand") != nullptr; }
};

// Counts taps rather than clothes. The hat goes on, the hat comes off and the necklace goes on,
// which makes three taps though just one item is worn at the end. The button must still be at rest
// after the second.
TEST_F(DressingRoomTest, ATapPutsOnAtOnceAndASecondTakesOff) {
  Enter(LumoSceneID::DressupDesigner);
  Open("accessories");
  const auto& done = *DriveTarget::Find("Done")->Get<LumoUITweenScaleButton>();
  Tap("hat_sun");
  EXPECT_TRUE(Wears("hat_sun"));
  // The flag is asked for while she is still in the room, so it has to be set by the tap and not
  // on leaving.
  EXPECT_TRUE(IsDone(DressUp)) << "should the game end now";
  EXPECT_TRUE(DriveTarget::Find("hat_sun/Chosen"));
  EXPECT_FALSE(world.Find("Accessories"));
  Tap("hat_sun");
  EXPECT_FALSE(Wears("hat_sun"));
  EXPECT_FALSE(DriveTarget::Find("hat_sun/Chosen"));
  EXPECT_FALSE(done.isTweenScaleing());
  Tap("necklace_tape");
  EXPECT_TRUE(world.Find("Accessories")) << "with a puff";
  EXPECT_TRUE(done.isTweenScaleing()) << "after the third";
}

TEST_F(DressingRoomTest, OnlyATapOnAPriceBuys) {
  const auto& saved = RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoDressStateModel>();
  Enter(LumoSceneID::Map);
  // It costs 160, but Lily wears it.
  Lumo().Dress()->AddDressItem({"top_005_002"});
  Enter(LumoSceneID::DressupDesigner);
  // She wears the top without owning it. Opening its tab shows it on the shelf, and that must not
  // count as buying.
  Open("top");
  EXPECT_FALSE(saved->IsItemPurchased("top_005_002")) << "she has only looked";
  world.Find("Canvas_UI/Safe/Shelf")->Get<RezeZedi::LumoItemShelf>()->things->ScrollTo("top_005_002");
  Wait(1);
  // This tap finds the top worn but unpaid. It has to buy it and leave it on her, where a plain
  // toggle would take it off.
  Tap("top_005_002");
  EXPECT_TRUE(saved->IsItemPurchased("top_005_002"));
  EXPECT_TRUE(Wears("top_005_002")) << "she has just paid for it";
  Wait(3);
  // Now it is paid for, so the same tap is an ordinary toggle and takes it off.
  Tap("top_005_002");
  EXPECT_FALSE(Wears("top_005_002"));
}

TEST_F(DressingRoomTest, AHatHidesTheKnotOfHerHairWhileItIsSeen) {
  Enter(LumoSceneID::DressupDesigner);
  auto& dress = *Lumo().Dress();
  // Weight of the shape that flattens her hair under a hat. It is read afresh on each call, as
  // every step below may change it.
  const auto hidden = [&dress] {
    const auto& hair = *dress.GetDressItem("girl_hair_000")->ItemRenderers.front();
    return hair.Weight(hair.mesh->ShapeIndex("UnderHat"));
  };
  dress.AddDressItem({"hat_sun"});
  EXPECT_EQ(hidden(), 100);
  // The layer is hidden but the hat stays put on, so the shape must follow what is seen and not
  // what is worn.
  dress.SetDressItemsActiveByCoverLayer(LumoDressCoverLayer::Head_Hat, false);
  EXPECT_EQ(hidden(), 0) << "as in the salon";
  // The layer has to be visible again before the crown goes on. Otherwise the 0 below would come
  // from the hidden layer and say nothing about the crown.
  dress.SetDressItemsActiveByCoverLayer(LumoDressCoverLayer::Head_Hat, true);
  dress.AddDressItem({"hat_crown"});
  EXPECT_EQ(hidden(), 0);
}

TEST_F(DressingRoomTest, AWreathLiesOnTheHairThatSheWears) {
  Enter(LumoSceneID::DressupDesigner);
  auto& dress = *Lumo().Dress();
  dress.AddDressItem({"hat_wreath", "girl_hair_005"});
  const auto& wreath = *dress.GetDressItem("hat_wreath")->ItemRenderers.front();
  // The wreath has a shape named after each haircut used here, and the one for the hair she wears
  // must stand at 100.
  const auto fits = [&wreath](const char* hair) { return wreath.Weight(wreath.mesh->ShapeIndex(hair)) == 100; };
  EXPECT_TRUE(fits("girl_hair_005"));
  // Hair changes while the wreath stays on, so the wreath has to be fitted again, and its former
  // shape has to go back.
  dress.AddDressItem({"girl_hair_003"});
  EXPECT_TRUE(fits("girl_hair_003"));
  EXPECT_FALSE(fits("girl_hair_005"));
}

TEST_F(DressingRoomTest, ShoesAreSeenWithTheHemAndADressWithAllOfHer) {
  // The screen's size is shared state. It is kept here and put back at the end.
  const auto usual = Engine::Screen::Size();
  Enter(LumoSceneID::DressupDesigner);
  for (const glm::ivec2 size : {usual, glm::ivec2(1000), glm::ivec2(540, 960)}) {
    Engine::Screen::Resize(size.x, size.y);
    const auto& camera = *world.Find("Camera_Main")->Get<Engine::Camera>();
    // Height in the picture of a point that lies so far above her feet, where 0 is the lower edge
    // and 1 the upper.
    const auto heightOf = [&](float part) {
      return camera.WorldToViewport(Lumo().GetObject().Position() + glm::vec3(0, part, 0)).y;
    };
    constexpr float hem = 0.8f, hair = 1.7f;
    // Shoes need just the hem in view, so her head may be cut off there. The other two tabs need
    // her hair below the upper edge as well.
    for (auto [tab, top] : {std::pair("shoes", hem), std::pair("accessories", hair), std::pair("dress", hair)}) {
      Open(tab);
      EXPECT_GT(heightOf(0), 0) << tab << " " << size.x;
      EXPECT_LT(heightOf(top), 1) << tab << " " << size.x;
      // Keeps the camera from standing too far off. From feet to hair she must fill more than 0.55
      // of the height, which for accessories and dresses leaves a span between 0.55 and 1.
      EXPECT_GT(heightOf(hair) - heightOf(0), 0.55f) << tab << " " << size.x;
    }
  }
  Engine::Screen::Resize(usual.x, usual.y);
}

TEST_F(DressingRoomTest, TrousersGoIntoBoots) {
  Enter(LumoSceneID::DressupDesigner);
  auto& dress = *Lumo().Dress();
  dress.AddDressItem({"bottom_001_001", "shoes_003_004"});
  const auto& jeans = *dress.GetDressItem("bottom_001_001")->ItemRenderers.front();
  EXPECT_EQ(jeans.Weight(jeans.mesh->ShapeIndex("shoes_003_004")), 100);
}

TEST_F(DressingRoomTest, ASkirtLiesFlatUnderABlouseOfHerOwn) {
  Enter(LumoSceneID::DressupDesigner);
  // The new item has an id of its own, but the skirt's shape is named after diy_top_002. The skirt
  // must therefore go by what the blouse was made like, not by its id.
  RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoAssetControl>()->ConfigHolder()->AddItemLike("diy_top_002", "hers");
  auto& dress = *Lumo().Dress();
  dress.AddDressItem({"hers", "bottom_010_001"});
  const auto& skirt = *dress.GetDressItem("bottom_010_001")->ItemRenderers.front();
  EXPECT_EQ(skirt.Weight(skirt.mesh->ShapeIndex("diy_top_002")), 100);
  // Another top takes the place of hers, and the skirt has to let go of the shape.
  dress.AddDressItem({"top_001_001"});
  EXPECT_EQ(skirt.Weight(skirt.mesh->ShapeIndex("diy_top_002")), 0);
}

TEST_F(DressingRoomTest, EveryThirdTopCountsAsARewardedOne) {
  Enter(LumoSceneID::DressupDesigner);
  // Takes the item by its place in the grid and not by a known id. The name is returned as a copy,
  // which lives until the Tap around the call is over.
  const auto second = [this](const char* tab) {
    Open(tab);
    const auto& list = *world.Find("Canvas_UI/Safe/Shelf")->Get<RezeZedi::LumoItemShelf>()->things;
    return list.Control().m_GridGroup->GetObject().Children()[1]->name;
  };
  // Dresses come first, because the check for a flag not yet set has to precede the tap on a top
  // that sets it.
  Tap(second("dress").c_str());
  EXPECT_FALSE(IsDone(UseRV)) << "all of them are free";
  Tap(second("top").c_str());
  EXPECT_TRUE(IsDone(UseRV));
  world.Find("Canvas_UI/Safe/Shelf")->Get<RezeZedi::LumoItemShelf>()->things->ScrollTo("top_014_001");
  Wait(1);
  EXPECT_TRUE(DriveTarget::Find("top_014_001/Badge/Price")) << "some of them cost something, too";
}

TEST_F(DressingRoomTest, TheContestWaitsBehindBothWaysOut) {
  for (auto* way : {"Common_Complete", "Common_Back"}) {
    Enter(LumoSceneID::DressupDesigner);
    // Raised after entering and lowered before the next round, so that it bears on the way out
    // alone.
    ContestData::InReady = true;
    Tap(way);
    Arrive();
    EXPECT_EQ(Scene(), "Contest");
    ContestData::InReady = false;
  }
  EXPECT_FALSE(IsDone(DressUp)) << "she wears what she wore";
}

TEST_F(DressingRoomTest, ANewPlayerIsLedFromWhatSheSewedToTheMap) {
  // Both values have to be in the record before she enters, since they decide what she is dressed
  // in and whether there is a way back.
  record->SetIsFTUEFinished(false);
  record->SetGameFlowStep(2);
  Enter(LumoSceneID::DressupDesigner);
  EXPECT_TRUE(Wears("dress_001_001"));
  EXPECT_FALSE(DriveTarget::Find("Common_Back"));
  // The button is missing, and the device's back key must not get round that either.
  Engine::Input::FeedKey(Engine::Key::Back, true);
  Wait(1);
  EXPECT_EQ(Scene(), "DressupDesigner");
  Tap("Common_Complete");
  // Read before Arrive, so the step has to be counted at the tap, not when the map is there.
  EXPECT_EQ(record->GameFlowStep(), 3);
  Arrive();
  EXPECT_EQ(Scene(), "Map");

  Lumo().Dress()->AddDressItem({"dress_002_001"});
  Enter(LumoSceneID::DressupDesigner);
  EXPECT_TRUE(Wears("dress_002_001")) << "later she keeps what she wears";
}

TEST_F(DressingRoomTest, ANewPlayerWhoOnlyLooksKeepsHerOwnDress) {
  Enter(LumoSceneID::Map);
  // Sends a player with a dress of her own through step 2 and returns what she wears on the map.
  // The record is set anew on each call because Common_Complete moves the step on to 3. Null means
  // that she taps nothing.
  const auto wornAfter = [this](const char* tap) {
    Lumo().Dress()->AddDressItem({"dress_002_001"});
    record->SetIsFTUEFinished(false);
    record->SetGameFlowStep(2);
    Enter(LumoSceneID::DressupDesigner);
    EXPECT_TRUE(Wears("dress_001_001"));
    const auto& saved = RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoDressStateModel>();
    EXPECT_TRUE(saved->IsWorn("dress_002_001")) << "should the game end now";
    if (tap) {
      Open("shoes");
      Tap(tap);
    }
    Tap("Common_Complete");
    Arrive();
    return Lumo().Dress()->GetAllDressIds();
  };
  EXPECT_THAT(wornAfter(nullptr), Contains("dress_002_001"));
  // One tap on shoes makes the whole look hers: the dress she was shown stays on with them, and
  // her former one isn't brought back.
  EXPECT_THAT(wornAfter("shoes_002_001"), IsSupersetOf({"dress_001_001", "shoes_002_001"})) << "as she saw herself";
}

TEST_F(DressingRoomTest, TwoFingersComeAsNearAsTheTabAllows) {
  Enter(LumoSceneID::DressupDesigner);
  // Pinches four times, more than needed to reach the limit, so the result is the limit itself. A
  // smaller z is nearer to her.
  const auto nearest = [this](const char* tab) {
    Open(tab);
    for (int i = 0; i < 4; ++i) Play("pinch 500,300 3");
    return world.Find("Camera_Main")->LocalPosition();
  };
  const auto dress = nearest("dress"), shoes = nearest("shoes");
  EXPECT_GT(shoes.z, dress.z + 0.1f);
  EXPECT_LT(shoes.y, dress.y);
  Open("dress");
  // The zoom is not carried over: the camera must be back by more than 1 from where the shoes had
  // let it come.
  EXPECT_GT(world.Find("Camera_Main")->LocalPosition().z, shoes.z + 1) << "another tab shows all of her";
}

TEST_F(DressingRoomTest, AFingerTurnsHerOnlyWhereItGoesMoreAcrossThanUp) {
  Enter(LumoSceneID::DressupDesigner);
  Play("pinch 500,300 3\nwait 1");
  // Twelve moves of (6, 5) make 72 across and 60 up, which turns her. With (5, 5) both are 60, and
  // a tie goes to the camera.
  for (const auto& [way, turns] : {std::pair(glm::vec2(6, 5), true), {glm::vec2(5, 5), false}}) {
    const auto angles = Lumo().GetObject().LocalAngles();
    const auto eye = world.Find("Camera_Main")->LocalPosition();
    Touch(Engine::TouchPhase::Began, {400, 300});
    for (int i = 0; i < 12; ++i) Move(way);
    Up();
    // Exactly one of the two may change, so a drag that did both would fail as well.
    EXPECT_EQ(Lumo().GetObject().LocalAngles() != angles, turns) << way.x;
    EXPECT_EQ(world.Find("Camera_Main")->LocalPosition() != eye, !turns) << way.x;
  }
}

TEST_F(DressingRoomTest, AHandComesToWhoDoesNothing) {
  Enter(LumoSceneID::DressupDesigner);
  // Opened by code and not by a finger, so the idle time has not begun and seven seconds bring no
  // hand.
  world.Find("Canvas_UI/Safe/Shelf")->Get<RezeZedi::LumoItemShelf>()->Open("top");
  Wait(7);
  EXPECT_FALSE(IsPointed()) << "she hasn't touched anything yet";
  Open("dress");
  // Open has already waited 1 second after the tap. The hand is thus still away at 4.5 seconds,
  // there at 5.5, gone again at 8.5 and back at 13.5.
  Wait(3.5);
  EXPECT_FALSE(IsPointed());
  Wait(1);
  EXPECT_TRUE(IsPointed());
  Wait(3);
  EXPECT_FALSE(IsPointed());
  Wait(5);
  EXPECT_TRUE(IsPointed());
  Touch(Engine::TouchPhase::Began, {600, 400});
  EXPECT_FALSE(IsPointed());
  Wait(9);
  EXPECT_FALSE(IsPointed()) << "the finger is still there";
  Up();
  // She came in one of these pairs.
  Lumo().Dress()->AddDressItem({"shoes_006_001"});
  Open("shoes");
  // She has the first pair on when it is tapped, and not the second. The hand must return after
  // either.
  for (const char* shoes : {"shoes_006_001", "shoes_008_001"}) {
    world.Find("Canvas_UI/Safe/Shelf")->Get<RezeZedi::LumoItemShelf>()->things->ScrollTo(shoes);
    Wait(1);
    Tap(shoes);
    Wait(7);
    EXPECT_TRUE(IsPointed()) << "she has bought " << shoes << ", and does nothing again";
  }
}

}  // namespace
}  // namespace Game
