/*
 * Compares snapshots of Lumo's look to make sure that a visit to a styling room changes her only
 * while she is in it. Each snapshot holds her clothes, the items that show, the pixels of her face
 * and hair, and the saved hair colour. One is taken on the map before the first room, and the look
 * after each room must equal it.
 */
#include "framework/sound/sound_manager.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/roles/look/shaping_role_data.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::DriveTarget;
using Pixels = std::vector<glm::u8vec4>;

class OnlyLookingTest : public GameFixture {
 protected:
  struct Look {
    std::vector<std::string> worn, seen;
    std::vector<Pixels> painted;
    int dye = 0;
    bool operator==(const Look&) const = default;
  };
  static Look Now() {
    Look look;
    auto& dress = *Lumo().Dress();
    look.worn = dress.GetAllDressIds();
    for (auto* item : dress.GetAllDressItems())
      if (item->IsActive()) look.seen.push_back(item->ItemHolder->id);
    // The order in which items were put back doesn't matter, only which ones there are.
    std::ranges::sort(look.worn);
    std::ranges::sort(look.seen);
    for (auto& picture : ShapingRoleData::FaceOf(Lumo())) look.painted.push_back(picture->Pixels());
    auto& hair = *dress.GetDressItemsByCategory("hair").front()->ItemRenderers.front();
    look.painted.push_back(hair.OwnMaterial().MainTexture()->Pixels());
    look.dye = RezeZedi::LumoRoot::GetInstance<GameRoleStateModel>()->curRoleInfos().hairColorIndex;
    return look;
  }
};

TEST_F(OnlyLookingTest, ThroughEveryRoomSheGoesAsSheCame) {
  Enter(LumoSceneID::Makeup);
  // Make-up goes on before the first snapshot, so that losing it in a room would show.
  Play("carry Eyeshadow_2 900,300\nwait 1.5\ncarry 900,300 880,290 790,290\ndrop\nwait 1");
  Enter(LumoSceneID::Map);
  Lumo().Dress()->AddDressItem({"dress_002_001", "hat_sun", "glasses_round", "girl_hair_003"});
  const auto before = Now();
  record->SetIsFTUEFinished(false);
  record->SetGameFlowStep(2);
  for (auto room : {LumoSceneID::DressupDesigner, LumoSceneID::Makeup, LumoSceneID::Hairsalon}) {
    SCOPED_TRACE(static_cast<int>(room));
    Enter(room);
    // A room must change something, or the later comparison would prove nothing.
    EXPECT_NE(Now(), before) << "something is put on her or taken off";
    EXPECT_TRUE(RezeZedi::LumoRoot::GetInstance<Quarvel::SoundManager>()->IsClipPlaying(
        "Sounds/bgm/lumo_diy_activities_music", Quarvel::SoundLayer::Music));
    if (DriveTarget::Find("Skip")) Tap("Skip");
    Wait(1);
    Enter(LumoSceneID::Map);
    EXPECT_EQ(Now(), before);
  }
}

}  // namespace
}  // namespace Game
