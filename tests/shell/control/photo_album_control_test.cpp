/*
 * Saves to and picks from the album of a simulated phone whose answers the tests set beforehand.
 * Each request is followed by a few steps, because the answer arrives by callback, and the tests
 * then compare what the callback heard with the toasts the player was shown.
 */
#include "shell/control/photo_album_control.h"

#include <gmock/gmock.h>

#include "engine/device/phone.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/localization/lumo_localization.h"
#include "tests/engine/world_fixture.h"

namespace RezeZedi {
namespace {

using Engine::Phone;
using Localization::LumoLocalization;

// Album, permission flag and answers outlive a single test, so they are cleared on both sides. The
// toast callback captures this and has to be taken off before the fixture goes.
class PhotoAlbumControlTest : public WorldFixture {
 protected:
  PhotoAlbumControlTest() {
    Engine::Files::Delete(Phone::AlbumFolder());
    Engine::Preferences::Delete("PermissionRequestFlag");
    phone.toastView = [this](const std::string& text) { told.push_back(text); };
  }
  ~PhotoAlbumControlTest() override {
    Engine::Files::Delete(Phone::AlbumFolder());
    phone.toastView = nullptr;
    phone.ForgetAnswers();
    Engine::Preferences::Delete("PermissionRequestFlag");
  }

  Phone& phone = Phone::Get();
  std::vector<std::string> told;
  // The bytes of a real PNG, 4 wide and 3 high; the width is what the picking test recognises it
  // by.
  const std::string file = Engine::PictureFile::WritePng(Engine::Texture(4, 3));
};

TEST_F(PhotoAlbumControlTest, APhotoIsSavedOnlyWhenItIs) {
  using enum Phone::Answer;
  const std::string saved = LumoLocalization::Get("txt_prompt_info_share_photo_album_succeed");
  const std::string lost = LumoLocalization::Get("txt_prompt_info_share_photo_album_failed");
  struct Case {
    Phone::Answer right, album;
    std::string file;
    std::vector<bool> heard;
    std::vector<std::string> told;
  };
  int row = 0;
  // Saving succeeds only if the right is granted, the album agrees and there are bytes to write. A
  // refusal at either point reports false with the failure text, whereas silence at either point
  // leaves both the callback and the player without word.
  for (const auto& one : {Case{Yes, Yes, file, {true}, {saved}},  //
                          Case{Yes, Yes, "", {false}, {lost}},    //
                          Case{Yes, No, file, {false}, {lost}},   //
                          Case{Yes, Silence, file, {}, {}},       //
                          Case{Silence, Yes, file, {}, {}},       //
                          Case{No, Yes, file, {false}, {lost}}}) {
    SCOPED_TRACE(row++);
    phone.SetAnswer(LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE, one.right);
    phone.SetAnswer("album", one.album);
    std::vector<bool> heard;
    told.clear();
    PhotoAlbumControl::PhotoAlbumSaveImage("photo.png", one.file, [&](bool isSaved) { heard.push_back(isSaved); });
    Step(4);
    EXPECT_EQ(heard, one.heard);
    EXPECT_EQ(told, one.told);
  }
}

TEST_F(PhotoAlbumControlTest, ThePickedPictureArrivesOrNone) {
  std::vector<int> widths;
  const auto pick = [&] {
    PhotoAlbumControl::PhotoAlbumPickImage(
        [&](const auto& picture) { widths.push_back(picture ? picture->Width() : 0); });
    Step(4);
  };
  pick();
  EXPECT_THAT(told, testing::ElementsAre(LumoLocalization::Get("txt_custom_album_empty")));
  Engine::Files::Write(Phone::AlbumFolder() + "/photo.png", file);
  pick();
  // Cut off after 40 bytes the file can't be read as a picture: the callback still comes, with
  // none, and one line is logged.
  Engine::Files::Write(Phone::AlbumFolder() + "/photo.png", file.substr(0, 40));
  pick();
  EXPECT_EQ(TakeLog().size(), 1u);
  phone.SetAnswer("album", Phone::Answer::No);
  pick();
  // In order: empty album, whole picture, broken picture, refusal. Every pick is answered exactly
  // once.
  EXPECT_THAT(widths, testing::ElementsAre(0, 4, 0, 0));
}

}  // namespace
}  // namespace RezeZedi
