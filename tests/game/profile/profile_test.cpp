/*
 * Plays the profile, naming and role popups as a player would, then checks what they leave behind:
 * the stored role, the name on the leaderboard, the dress and the portrait. Open shows a popup,
 * Play taps through it by script, and roles reads the state that the popups change. The later
 * tests also travel between scenes, because a portrait is taken only in town.
 */
#include <set>

#include "engine/device/device.h"
#include "engine/draw/camera.h"
#include "engine/models/skinned_renderer.h"
#include "engine/ui/image.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/toolkit/lm_character_animation.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoRoot;

class ProfileTest : public GameFixture {
 protected:
  ProfileTest() : GameFixture(LumoSceneID::CoverPage) {}

  void Open(const char* popup) {
    RezeZedi::LumoMainController::ShowPopup(popup);
    // Nobody looks, and drawing takes its time.
    if (auto* camera = world.Find("Stage/Camera")) camera->SetActive(false);
  }

  Inject<GameRoleStateModel> roles = LumoRoot::GetInstance<GameRoleStateModel>();
};

TEST_F(ProfileTest, SheIsCalledWhatThePlayerTypes) {
  Open("ProfilePopup");
  Play(R"(
wait 0.5
tap changename
wait 0.5
tap Who/Name
wait 0.3
)");
  EXPECT_EQ(world.Find("ShapingNamePopup")->LocalPosition().y, 70) << "a keyboard may cover the lower half";
  for (int i = 0; i < 4; ++i) Press(Engine::Key::Backspace);
  // The region, VN, is what moves that country to the top of the list.
  Engine::Device::Facts().language = "en_VN";
  // The two blanks stay in the field when the name is typed, yet "Mathilda" is saved without them.
  // Of the two countries tapped, the later one counts.
  Play(R"(
# Nobody is called nothing.
type "  "
expect object Bottom/Gray
type "Mathilda"
tap Popup_Save
wait 0.5
expect no object ShapingNamePopup
expect text About/Name "Mathilda"
tap EnterRoleSelect
wait 0.5
# Those that she may choose keep their names.
expect text Lumo/Name "Lumo"
back
wait 0.5
tap changecountry
wait 0.5
expect object Bottom/Gray
# The last of the alphabet comes first where she is at home.
tap vn
tap be
tap Popup_Save
wait 0.5
expect text About/Country "BELGIUM"
tap Popup_Close
wait 0.9
expect no object ProfilePopup
)");
  // Cleared again, since the device facts are not part of this test's own state.
  Engine::Device::Facts().language.clear();
  EXPECT_EQ(roles->curRoleInfos().name, "Mathilda");
}

TEST_F(ProfileTest, OnlyAChoiceChangesHer) {
  Open("ProfilePopup");
  Play(R"(
wait 1
# Her portrait, twice: the others come up below the finger.
tap 560,400
wait 0.4
tap 560,400
wait 1.5
back
wait 0.7
back
wait 1
)");
  EXPECT_EQ(roles->curGameRoleId(), GameRoleID::Lumo);

  // Serves as a mark: if choosing the role she already has reset her, the 9 would be gone.
  roles->curRoleInfos().hairColorIndex = 9;
  Open("RoleSelectPopup");
  const auto place = [this] {
    const auto& stage = *world.Find("Stage");
    // Projects the stage's own position through its camera. Stage and camera have to grow together
    // for this point to stay put.
    return glm::vec2(stage.Find("Camera")->Get<Engine::Camera>()->WorldToViewport(stage.Position()));
  };
  Wait(0.25);
  // Taken at 0.25 seconds, while the card is still growing, and compared with the place half a
  // second later.
  const auto growing = place();
  Wait(0.5);
  EXPECT_LT(glm::distance(growing, place()), 0.01f) << "all stand in their frames while the card grows";
  // Each has her own skin.
  std::set<float> skins;
  // Compares the red of each head's first material; roles that shared a material would leave fewer
  // than four values in the set.
  for (auto* role : world.FindAll<RezeZedi::LumoRoleEntity>())
    skins.insert(role->Body()->GetRenderer(LumoRoleRendererID::Head)->materials[0]->Colour().r);
  EXPECT_EQ(skins.size(), 4u);
  Play(R"(
tap character1
wait 0.5
tap Popup_Close
wait 0.5
expect no object RoleSelectPopup
)");
  EXPECT_EQ(roles->curRoleInfos().hairColorIndex, 9);
  EXPECT_TRUE(Lumo().Dress()->ItemIsDressed("girl_hair_000"));

  // Choosing character4 starts a change to Rose. The taps on character2 and on the close button
  // fall into that change and must have no effect, so the popup stays until it is done.
  Open("RoleSelectPopup");
  Play(R"(
wait 0.5
tap character4
# Who chooses again, or leaves, waits until she has changed.
tap character2
tap Popup_Close
expect object RoleSelectPopup
wait 1.5
expect no object RoleSelectPopup
)");
  EXPECT_EQ(roles->curGameRoleId(), GameRoleID::Rose);
  EXPECT_EQ(roles->curRoleInfos().name, "Rose");
  // The leaderboard has to follow the role, or she would appear there under her former name.
  EXPECT_EQ(LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().MainRoleNickName(), "Rose");
  EXPECT_TRUE(Lumo().Dress()->ItemIsDressed("girl_hair_007"));
}

TEST_F(ProfileTest, OnlyTownHasAPortraitOfANewCharacter) {
  const auto isShown = [this] { return world.Find("About/Portrait/Picture")->Get<Engine::Image>()->IsEnabled(); };
  // The visit to town takes the portrait that the cover then shows. Choosing character4 on the
  // cover leaves no picture that fits.
  Enter(LumoSceneID::Map);
  Enter(LumoSceneID::CoverPage);
  Open("ProfilePopup");
  Wait(1);
  EXPECT_TRUE(isShown());
  Play("tap EnterRoleSelect\nwait 1\ntap character4\nwait 2");
  EXPECT_FALSE(isShown()) << "it was the last one's";
}

TEST_F(ProfileTest, SheStandsStillForHerPortraitWhereverSheIsInTown) {
  auto& moves = Lumo().Animation();
  Lumo().GetObject().SetActive(true);
  // Both animators have to offer the motionless state for the popup and return to plain standby
  // when it closes.
  for (const char* town : {"map_animtor", "intro_map_animator"}) {
    moves.SetAnimatorController(town);
    Open("RoleSelectPopup");
    Wait(0.5);
    EXPECT_EQ(moves.Animator()->StateName(), "standby_motionless") << town;
    Play("back\nwait 0.5");
    EXPECT_EQ(moves.Animator()->StateName(), "standby") << town;
  }
}

TEST_F(ProfileTest, InTownsPortraitSheStandsUprightHoweverSheCame) {
  std::vector<glm::u8vec4> first;
  for (const char* pose : {"standby_motionless", "standby_pose01", "standby_pose03"}) {
    Enter(LumoSceneID::Map);
    Lumo().Animation().Play(pose);
    Wait(1.5);
    // Leaving town and coming back has a new portrait taken, after she was last seen in the pose.
    Enter(LumoSceneID::DIY);
    Enter(LumoSceneID::Map);
    const auto portrait = world.Find("Canvas_UI/Safe/Profile/Portrait")->Get<Engine::Image>()->sprite->At(1).texture;
    const auto pixels = portrait->Pixels();
    // The first portrait, taken after the motionless pose, is the measure for the others.
    if (first.empty()) first = pixels;
    size_t others = 0;
    // Compares outlines by alpha alone. The bytes widen to int before the subtraction, so 0 - 255
    // gives 255 and does not wrap. Fewer than one pixel in a hundred may differ by more than 128.
    for (size_t i = 0; i < first.size(); ++i) others += std::abs(pixels[i].a - first[i].a) > 128;
    EXPECT_LT(others, first.size() / 100) << "after " << pose;
  }
}

}  // namespace
}  // namespace Game
