/*
 * Walks both makeup tables, the one for the face and the one for the eyes, and loads each icon,
 * template, mask and texture they name. A wrong path fails with that path as its message, and the
 * walk goes on to the next.
 */
#include "engine/content/resources.h"
#include "engine/draw/sprite.h"
#include "game/styling/makeup/game_makeup_face_data.h"
#include "shell/resources/resource_manager.h"
#include "tests/shell/start_fixture.h"

namespace Game {
namespace {

using Engine::Resources;
using RezeZedi::ResourceManagement::ResourceManager;

class MakeupDataTest : public StartFixture {};

TEST_F(MakeupDataTest, EverythingThatIsOfferedIsThere) {
  GameMakeupFaceData face;
  GameMakeupEyesData eyes;
  for (auto* data : std::initializer_list<GameMakeupFaceData*>{&face, &eyes})
    for (auto& kind : data->GetCategoryList()) {
      EXPECT_TRUE(Resources::Load<Engine::Sprite>(kind.iconNormalPath)) << kind.iconNormalPath;
      EXPECT_TRUE(Resources::Load<Engine::Sprite>(kind.iconSelectedPath)) << kind.iconSelectedPath;
      EXPECT_TRUE(ResourceManager::Load<Engine::Object>(kind.itemTemplatesPath)) << kind.itemTemplatesPath;
      const auto& mask = kind.PaintData.paintMaskPath;
      // A kind may do without a mask, so an empty path passes. One that is given has to load.
      EXPECT_TRUE(mask.empty() || Resources::Load<Engine::Texture>(mask)) << mask;
      for (auto& item : *data->GetItemList(kind.Category)) {
        EXPECT_TRUE(Resources::Load<Engine::Texture>(item.texturePath)) << item.texturePath;
        for (auto& icon : item.iconPaths) EXPECT_TRUE(Resources::Load<Engine::Sprite>(icon)) << icon;
      }
    }
  // A category without items yields null, not an empty list, so whoever dereferences the result,
  // as the loop above does, must ask for offered kinds.
  EXPECT_FALSE(face.GetItemList(RezeZedi::LumoMakeupCategory::Eyecolor)) << "no list offers it";
}

}  // namespace
}  // namespace Game
