/*
 * Checks the catalogue of roles and clothes as the running game holds it: what a role wears when
 * saved pieces are unknown or its skeleton is missing, and how the catalogue is saved, loaded and
 * printed. The tests work on the holder inside the game's asset control, so a change they make to
 * it is what the role control sees too. Most also read the log, because a wrong id shows up there
 * or must stay silent.
 */
#include <gmock/gmock.h>

#include "game/roles/catalogue/lumo_asset_config_holder.h"
#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_settings.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "tests/game/game_fixture.h"

namespace RezeZedi {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

class CatalogueTest : public Game::GameFixture {
 protected:
  CatalogueTest() : GameFixture(Game::LumoSceneID::CoverPage) {}

  LumoAssetConfigHolder& catalogue = *LumoRoot::GetInstance<LumoAssetControl>()->ConfigHolder();
  Inject<LumoRoleControl> roles = LumoRoot::GetInstance<LumoRoleControl>();
};

TEST_F(CatalogueTest, SavedClothesThatAreGoneLeaveNobodyBare) {
  const auto saved = LumoRoot::GetInstance<LumoDressStateModel>();
  const std::vector<std::string> basics = catalogue.GetRoleHolder("lumo")->basicItemIds;
  // Unknown ids are dropped and the rest keep their order. If none is left, the basic pieces take
  // their place.
  struct {
    std::vector<std::string> saved, wanted;
  } const cases[] = {{{}, basics}, {{"sold_out"}, basics}, {{"head", "sold_out", "hat_sun"}, {"head", "hat_sun"}}};
  for (auto& one : cases) {
    // The key joins the two names that the next call takes separately, with a bar between them.
    saved->UpdateRoleDressItems("lumo|Ava", one.saved);
    EXPECT_EQ(roles->GetRoleInitDressItemIds("lumo", "Ava"), one.wanted);
    auto& role = *roles->CreateTempRole("lumo", "Ava", nullptr, true);
    // The third case saves neither body, hair nor shoes, yet the created role wears them.
    for (auto* part : {"head", "body", "girl_hair_000", "shoes_001_001"})
      EXPECT_TRUE(role.Dress()->ItemIsDressed(part));
  }
  EXPECT_THAT(log.Take(), testing::IsEmpty());
}

TEST_F(CatalogueTest, WhoHasNoSkeletonWearsNothing) {
  auto& holder = *catalogue.GetRoleHolder("lumo");
  // Has to be changed before the role is created, since the skeleton is looked up by this id.
  holder.boneItemId = "nobody";
  auto& role = *roles->CreateTempRole("lumo", "Ghost", nullptr);
  role.Dress()->AddDressItem({"hat_sun"});
  EXPECT_FALSE(role.IsReady());
  EXPECT_FALSE(role.Dress()->AddDressObject("bag", world.Create("Bag")));
  EXPECT_THAT(role.Dress()->GetAllDressIds(), testing::IsEmpty());
  EXPECT_THAT(log.Take(), Contains(HasSubstr("bone name [Bip001 Head] NOT exists!")));
}

TEST_F(CatalogueTest, GoesToFilesAndBack) {
  const std::string folder = Engine::Folders::Data() + "/" + LumoDressSettings::GetDefaultOriginRootDirectory(false);
  EXPECT_TRUE(catalogue.SaveSubConfigs(folder, true));
  LumoAssetConfigHolder read;
  Engine::FromJson(Engine::ToJson(catalogue), read);
  // The JSON of the catalogue carries the list of roles but not their loaded contents, so there is
  // nothing to save until LoadSubConfigs has run.
  EXPECT_FALSE(read.SaveSubConfigs(folder, true)) << "nothing is loaded yet";
  EXPECT_TRUE(read.LoadSubConfigs(folder));
  read.LinkParent(nullptr);
  EXPECT_EQ(Engine::ToJson(*read.GetItemHolder("hat_sun")), Engine::ToJson(*catalogue.GetItemHolder("hat_sun")));
  std::filesystem::remove(folder + "/asset_config/role_lumo.json");
  // Both the file and the entity loaded from it are gone now, so the second load must return false
  // and log the path.
  read.roleConfigHolders[0]->AssetEntity = nullptr;
  EXPECT_FALSE(read.LoadSubConfigs(folder));
  EXPECT_THAT(log.Take(), Contains(HasSubstr("->LoadFromFile: asset [asset_config/role_lumo.json] load failed!")));
}

TEST_F(CatalogueTest, PrintsItself) {
  const std::string text = catalogue.Print();
  // The tabs grow with the depth: one for a list, two for its entries, three and four for the
  // lists inside a role.
  for (auto* part :
       {"\t[roleConfigHolders<List(LumoRoleConfigHolder)>], count=[1]: {\n"
        "\t\t[LumoRoleConfigHolder: id=lumo order=-1 assetPath=asset_config/role_lumo.json, AssetIsLoaded=true]\n\t}\n",
        "\t\t\t[itemHolders<List(LumoDressItemHolder)>], count=[3]: {\n"
        "\t\t\t\t[LumoDressItemHolder: id=player order=-1 assetPath=, AssetIsLoaded=false\n",
        " , price=0, lockType=Non]\n", "\t\t\t\tHead: ", "order=-1  boneItemId=player dressId=common ",
        "[categoryItemIds<List("})
    EXPECT_THAT(text, HasSubstr(part));
  // Lists without entries are left out of the text.
  EXPECT_THAT(text, Not(HasSubstr("count=[0]")));
}

}  // namespace
}  // namespace RezeZedi
