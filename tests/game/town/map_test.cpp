/*
 * Enters the town map with different player records and checks what the map makes of them: whether
 * the story plays, where the guide's hand points and how the saved step moves on. The record is
 * set before the map is entered, since the checks follow right after the entry. Other tests turn
 * and move the camera, follow Lumo from her usual place to the map and back, and try the guide's
 * tips, hand and touch window. Waits give tweens and timed hints the time to end.
 */
#include <gmock/gmock.h>

#include "engine/animate/animator.h"
#include "engine/draw/screen.h"
#include "engine/run/drive_target.h"
#include "engine/touch/event_system.h"
#include "engine/ui/clip_mask.h"
#include "framework/publishing/core/core_initializer.h"
#include "game/data/game_record_state_model.h"
#include "game/guides/guide_key.h"
#include "game/guides/lm_guide_manager.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/town/map/game_dummy_map_camera_controller.h"
#include "game/town/map/game_map_role_control.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "shell/state/lumo_global_data.h"
#include "shell/toolkit/lm_character_animation.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::DriveTarget;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

/// For the first time.
class MapTest : public GameFixture {
 protected:
  MapTest() : GameFixture(LumoSceneID::CoverPage, newPlayer) {}

  template <class T>
  T& At(const std::string& path) {
    return *world.Find(path)->Get<T>();
  }
  // A hidden hand isn't found, so this tells whether the hand is seen, not whether it exists.
  static bool IsPointed() { return DriveTarget::Find("Guide/Hand") != nullptr; }
};

/// What her record says when she comes to the map, and what it says a moment later.
struct Visit {
  const char* name;
  bool knowsStory, knowsAll;
  int step;
  bool isPointed;
  // Entering the map can itself move the player on: step 1 comes out as 2, while the other steps
  // in the table stay as they were.
  int stepAfter;
  bool knowsAllAfter, isAskedForNotifications;
};
// The visits share one record, and the flag for notifications isn't reset between them, so the
// visit that sets it has to come last. The one before it shows that a sewn order opens everything
// at step 5, but that the question about notifications waits for the next visit.
const Visit visits[] = {
    {"back from the workshop without a garment", false, false, 0, true, 0, false, false},
    {"the first garment is made", true, false, 1, true, 2, false, false},
    {"to the dressing room", true, false, 2, true, 2, false, false},
    {"to the contest", true, false, 3, true, 3, false, false},
    {"a follower orders", true, false, 4, true, 4, false, false},
    {"the order is sewn", true, false, 5, false, 5, true, false},
    {"all is open", true, true, 5, false, 5, true, true},
};

TEST_F(MapTest, LeadsANewPlayerFromStepToStep) {
  // Marked as told, the story doesn't come between entering the map and looking for the hand.
  record->SetGuideFinished(GuideKey::Map_Story);
  for (auto& visit : visits) {
    SCOPED_TRACE(visit.name);
    record->SetIsIntroFinished(visit.knowsStory);
    record->SetIsFTUEFinished(visit.knowsAll);
    record->SetGameFlowStep(visit.step);
    Enter(LumoSceneID::Map);
    EXPECT_EQ(IsPointed(), visit.isPointed);
    EXPECT_EQ(record->GameFlowStep(), visit.stepAfter);
    EXPECT_EQ(record->IsFTUEFinished(), visit.knowsAllAfter);
    EXPECT_EQ(record->IsRegisterNotifications(), visit.isAskedForNotifications);
  }
}

TEST_F(MapTest, TellsTheStoryOnceAndThenWaitsAtTheWorkshop) {
  // Of somebody who has played before there was a story.
  bool& hasMoved = LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().ShouldShowRanking;
  hasMoved = true;
  LumoMainController::EnterScene(LumoSceneID::Map);
  ASSERT_TRUE(StepUntil([this] { return world.Find("Intro"); }));
  // The ranking is due by now, but its popup has to wait until the story is told.
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  EXPECT_FALSE(DriveTarget::Find("btnMapSettings"));
  Wait(15);
  EXPECT_FALSE(world.Find("Intro"));
  EXPECT_TRUE(DriveTarget::Find("btnMapSettings"));
  // The pixel in the middle has to be opaque, which shows that somebody was drawn into the
  // portrait and it didn't stay clear.
  const auto portrait = At<Engine::Image>("Canvas_UI/Safe/Profile/Portrait").sprite->At(1).texture;
  EXPECT_EQ(portrait->Pixel(portrait->Width() / 2, portrait->Height() / 2).a, 1) << "nobody was photographed";
  EXPECT_TRUE(IsPointed());
  EXPECT_LT(glm::distance(world.Find("Camera_Main")->Position(), {-0.995f, 1.298f, 1.903f}), 0.001f);
  EXPECT_EQ(world.Find("Canvas_Back/Town")->LocalScale().x, 1);

  hasMoved = false;
  // Starts from another type than the one expected below, so Top can only come from the tap.
  LumoRoot::GetInstance<DIY::DIYConfigData>()->CurrSceneType = DIY::DIYSceneType::Dress;
  Tap("DIY");
  EXPECT_FALSE(IsPointed());
  EXPECT_EQ(LumoRoot::GetInstance<DIY::DIYConfigData>()->CurrSceneType, DIY::DIYSceneType::Top);
  Arrive();
  EXPECT_EQ(Scene(), "DIY");
  // Coming back without a garment brings the hand back, but not the story.
  Enter(LumoSceneID::Map);
  EXPECT_FALSE(world.Find("Intro"));
  EXPECT_TRUE(IsPointed());
}

TEST_F(MapTest, WhoKnowsTheStoryBeginsToPlayAtTheCover) {
  record->SetGuideFinished(GuideKey::Map_Story);
  // This is static, so an earlier test may have left it set. The count must be 1 after the first
  // start and still 1 after the second, as playing begins once in a run.
  RezeZedi::LumoGlobalData::m_GamePlayIsStarted = false;
  int begun = 0;
  LumoRoot::GetInstance<Quarvel::OrvoSessionStartSignal>()->AddListener(nullptr, [&] { ++begun; });
  for (int visit = 0; visit < 2; ++visit) {
    Play("wait object btnCoverPageStart\nwait 1\ntap btnCoverPageStart\nwait scene Map\nwait 3");
    EXPECT_EQ(begun, 1);
    Enter(LumoSceneID::CoverPage);
  }
}

TEST_F(MapTest, PointsAtTheFirstOrderUntilItIsTaken) {
  record->SetIsIntroFinished(true);
  record->SetGameFlowStep(4);
  Enter(LumoSceneID::Map);
  Wait(1);
  const auto isPointedAt = [](const std::string& button) {
    const auto* hand = DriveTarget::Find("Guide/Hand");
    const auto* target = DriveTarget::Find(button);
    if (!hand || !target) return false;
    // The hand's position is brought into the button's own space and must lie strictly inside its
    // rect, so the check holds wherever the button is and however it is scaled. A missing hand or
    // button counts as not pointed at.
    const glm::vec2 tip = target->ToLocal(hand->Position());
    const auto& rect = *Engine::Rect::Of(*target);
    return glm::all(glm::greaterThan(tip, rect.Low())) && glm::all(glm::lessThan(tip, rect.High()));
  };
  EXPECT_TRUE(isPointedAt("DIY_Request_Avatar"));
  Tap("DIY_Request_Avatar");
  // Nothing is pointed at while the order opens. Two seconds later the hand is on the button that
  // takes it, and closing the order without taking it sends the hand back to the avatar.
  EXPECT_FALSE(IsPointed());
  EXPECT_TRUE(DriveTarget::Find("MissionMask"));
  Wait(2);
  EXPECT_TRUE(isPointedAt("DIY_Request_Content_Go"));
  Tap("DIY_Request_Content_Close");
  Wait(2);
  EXPECT_TRUE(isPointedAt("DIY_Request_Avatar"));
  EXPECT_FALSE(DriveTarget::Find("MissionMask"));
}

TEST_F(MapTest, GivesLumoBackAndTakesItsPopupsAlong) {
  record->SetIsIntroFinished(true);
  Enter(LumoSceneID::Map);
  // The reference is used across the change of scene, because Lumo outlives the map. Back at the
  // cover she must be under her role control again, with her head on layer 0 and without the
  // animator controller she had on the map.
  auto& lumo = Lumo();
  EXPECT_EQ(lumo.GetObject().Parent(), world.Find("Heroine"));
  EXPECT_TRUE(lumo.Animation().Animator()->controller);
  LumoMainController::ShowPopup("ProfilePopup");
  Enter(LumoSceneID::CoverPage);
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  EXPECT_TRUE(lumo.GetObject().Parent()->Get<RezeZedi::LumoRoleControl>());
  EXPECT_EQ(lumo.Body()->GetRenderer(LumoRoleRendererID::Head)->GetObject().layer, 0);
  EXPECT_FALSE(lumo.Animation().Animator()->controller);
}

TEST_F(MapTest, SwingsAroundHerAndSignsOfOneSidePopAway) {
  record->SetIsIntroFinished(true);
  Enter(LumoSceneID::Map);
  Wait(2);
  const auto size = [this](const std::string& sign) {
    return world.Find("Canvas_Back/Town/Signs/" + sign)->LocalScale().x;
  };
  auto& camera = At<RezeZedi::LumoSceneObjectFollow>("Camera_Main");
  const auto home = camera.GetObject().Position();
  // Both signs are at full size seen from home, which makes 1 + 1.
  EXPECT_EQ(size("Tops") + size("Contest"), 2);
  camera.Rotate({60, 0});
  Wait(3);
  EXPECT_EQ(size("Tops"), 0);
  EXPECT_EQ(size("Contest"), 1);
  // Turns add up: 60 - 120 leaves the camera at -60, so now the sign of the other side goes and
  // the first one returns.
  camera.Rotate({-120, 0});
  Wait(3);
  EXPECT_EQ(size("Tops"), 1);
  EXPECT_EQ(size("Contest"), 0);

  auto& place = At<GameMapRoleControl>("Heroine");
  place.ShowRoleInFrontCamera(0.5);
  Wait(1);
  EXPECT_LT(camera.GetObject().Position().z, home.z / 1.5f);
  // The table, before the town is light again.
  place.ResumeRoleInMainCamera(0.5);
  // Only 0.2 of the 0.5 seconds have passed, so the table is asked for while the way back from her
  // is still running. The later request has to win, and the town has to be dark for it.
  Wait(0.2);
  place.ShowTbaleInFrontCamera(0.5);
  Wait(1);
  EXPECT_LT(camera.GetObject().Position().x, -0.5f);
  EXPECT_TRUE(world.Find("Canvas_Back/Town/Dark")->IsActive());
  place.ResumeTableInMainCamera(0.5);
  Wait(1);
  EXPECT_LT(glm::distance(camera.GetObject().Position(), home), 0.01f);

  auto& lumo = At<Engine::Collider>("Heroine");
  // The ray goes from the camera's home to a point 0.9 above her origin, so it must meet her
  // collider as a touch from the usual view would.
  EXPECT_TRUE(lumo.Hit({home, glm::normalize(lumo.GetObject().ToWorld({0, 0.9f, 0}) - home)}));
  EXPECT_TRUE(place.IsTouchRole(lumo));
  EXPECT_FALSE(place.IsTouchTable(lumo));
}

TEST_F(MapTest, TwoFingersBringHerNearAndTheCameraGlidesToAnotherPoint) {
  record->SetIsIntroFinished(true);
  Enter(LumoSceneID::Map);
  Wait(1);
  auto& town = At<GameDummyMapCameraController>("Canvas_Back/Town");
  auto& camera = At<RezeZedi::LumoSceneObjectFollow>("Camera_Main");
  const auto home = camera.GetObject().Position();
  Engine::PinchGesture pinch;
  // With a delta of 100 the camera comes more than 0.5 nearer while the fingers stay down. Ended
  // lets it go home by itself, without a pinch the other way.
  for (auto phase : {Engine::GesturePhase::Started, Engine::GesturePhase::Updated}) {
    pinch.phase = phase;
    pinch.delta = 100;
    town.OnScenePinch(pinch);
  }
  Wait(2);
  EXPECT_LT(camera.GetObject().Position().z, home.z - 0.5f);
  pinch.phase = Engine::GesturePhase::Ended;
  town.OnScenePinch(pinch);
  Wait(5);
  EXPECT_LT(glm::distance(camera.GetObject().Position(), home), 0.05f);

  const auto point = camera.FollowTargetOffset;
  // Read before either glide. The second one starts 0.3 seconds into the first, so if it took a
  // damping changed for the glide as the usual one, the wrong value would stay behind.
  const auto damping = camera.followDumpping;
  town.TweenCameraFollowTargetOffset(point + glm::vec3(1, 0, 0));
  Wait(0.3);
  EXPECT_GT(camera.FollowTargetOffset.x, point.x + 0.2f);
  town.TweenCameraFollowTargetOffset(point);
  Wait(1);
  EXPECT_EQ(camera.FollowTargetOffset, point);
  EXPECT_EQ(camera.followDumpping, damping);
}

TEST_F(MapTest, HintsEndByThemselvesAndLeaveOnlyAWindowToTouch) {
  auto& guide = *LMGuideManager::Create();
  const auto shown = [&](const std::string& hint) { return guide.GetObject().Find(hint)->IsActive(); };
  guide.Tip().ShowTip(glm::vec3(0), GuideArrowType::Up);
  Wait(3);
  // At the next check the first tip is 5 seconds old and this one 2. After another 2.5 seconds
  // this one is 4.5 seconds old and has to be gone.
  guide.Tip().ShowTip(glm::vec3(0), GuideArrowType::Left);
  // The first one's end must not end the second.
  Wait(2);
  EXPECT_TRUE(shown("Tip/Arrow"));
  Wait(2.5);
  EXPECT_FALSE(shown("Tip/Arrow") || shown("Tip/Circle"));

  guide.StartOnceFingerTip(glm::vec3(0), glm::vec3(1, 0, 0));
  Wait(1);
  EXPECT_TRUE(shown("Finger"));
  Wait(2);
  EXPECT_FALSE(shown("Finger"));

  // A point is covered when the topmost thing hit there is a child of "Area". Where nothing is
  // hit, the point is free.
  const auto isCovered = [](const char* point) {
    const auto hits = Engine::EventSystem::HitsAt(DriveTarget::Place(point));
    return !hits.empty() && hits.front().object->Parent()->name == "Area";
  };
  guide.ShowTouch(glm::vec3(0), glm::vec2(100, 60));
  // The window is 100 by 60 around the middle of a 1366 by 768 screen, so it reaches from 633 to
  // 733 across and from 354 to 414 down. That leaves 725,360 free, while 740,384 and 683,340 lie
  // just outside and are covered.
  EXPECT_FALSE(isCovered("683,384") || isCovered("725,360"));
  EXPECT_TRUE(isCovered("683,340") && isCovered("683,420") && isCovered("620,384") && isCovered("740,384"));
  guide.Stop();
  EXPECT_FALSE(isCovered("683,340"));
}

TEST_F(MapTest, TheHandStaysOverItsTargetInAWindowOfAnotherShape) {
  auto& guide = *LMGuideManager::Create();
  auto& target = *DriveTarget::Find("btnCoverPageSettings");
  guide.ShowHandClick(guide.Over(target));
  // From a wide window to one of 4:3, which moves things that hang on an edge differently from
  // those in the middle. The hand must still be within 2 of its target.
  Engine::Screen::Resize(1024, 768);
  Wait(0.1);
  EXPECT_LT(glm::distance(DriveTarget::Place(*guide.GetObject().Find("Hand")), DriveTarget::Place(target)), 2);
  // The points of the touch window's test are written for this size, so it has to be put back.
  Engine::Screen::Resize(1366, 768);
}

TEST_F(MapTest, TheHandIsSeenOnlyWhileItsTargetIs) {
  auto& guide = *LMGuideManager::Create();
  auto& list = Engine::Rect::Ensure(world.Create("List", LumoMainController::Canvas_UI()));
  list.SetSize({200, 200});
  list.GetObject().Add<Engine::ClipMask>();
  auto& target = Engine::Rect::Ensure(world.Create("Target", &list.GetObject()));
  guide.ShowHandClick(target.GetObject());
  // A frame has to pass before looking, so that the hand can take notice of what became of its
  // target.
  const auto isPointed = [this] {
    Step();
    return IsPointed();
  };
  EXPECT_TRUE(isPointed());
  // The list is 200 high, 100 to either side of its middle, so a target at 150 is clipped away and
  // one at 50 is still seen.
  target.SetAnchoredPosition({0, 150});
  EXPECT_FALSE(isPointed()) << "scrolled away";
  target.SetAnchoredPosition({0, 50});
  EXPECT_TRUE(isPointed());
  list.GetObject().SetActive(false);
  EXPECT_FALSE(isPointed());
  list.GetObject().SetActive(true);
  EXPECT_TRUE(isPointed());
  guide.HideHandClick();
  EXPECT_FALSE(isPointed());
  // Shown once more, so that it is the loss of the target and not the earlier hiding that is
  // tested next.
  guide.ShowHandClick(target.GetObject());
  world.Destroy(target.GetObject());
  EXPECT_FALSE(isPointed());
}

/// Where all is open.
class KnownMapTest : public GameFixture {};

// Touch is off while the gift closes. A popup that opens in this moment mustn't be left
// untouchable when both have come to rest.
TEST_F(KnownMapTest, WhatOpensWhileTheGiftClosesCanBeTouched) {
  Play("wait 1\ntap Map_DailyBonus\nwait 1\ntap Popup_Close");
  EXPECT_FALSE(LumoMainController::TouchEnable());
  LumoMainController::ShowPopup("ProfilePopup");
  Wait(1.5);
  EXPECT_TRUE(LumoMainController::TouchEnable());
}

}  // namespace
}  // namespace Game
