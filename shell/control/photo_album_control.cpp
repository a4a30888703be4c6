#include "shell/control/photo_album_control.h"

#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/world/object.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/localization/lumo_localization.h"

namespace RezeZedi {

using Engine::Phone;
using Localization::LumoLocalization;

namespace {

/// Says how pictures come into it, and where it lies.
void ShowEmptyAlbum() {
  const auto title = LumoLocalization::Get("txt_custom_album");
  Phone::Get().ShowCard({"emptyAlbum", title, LumoLocalization::Get("txt_custom_album_empty"),
                         {LumoLocalization::Get("txt_custom_album_folder"), LumoLocalization::Get("txt_prompt_button_cancel")}},
                        [=](int button) {
                          const auto folder = Phone::AlbumFolder();
                          // Without a file manager she may still find it.
                          if (button == 0 && !Engine::Device::OpenFolder(folder))
                            Phone::Get().ShowCard({"alert", title, folder, {LumoLocalization::Get("txt_prompt_button_ok")}},
                                                  [](int) {});
                        });
}

}  // namespace

void PhotoAlbumControl::PhotoAlbumSaveImage(const std::string& name, const std::string& bytes,
                                            std::function<void(bool saved)> then) {
  const auto tell = [then = std::move(then)](bool isSaved) {
    Phone::Get().ShowToast(LumoLocalization::Get(isSaved ? "txt_prompt_info_share_photo_album_succeed"
                                                         : "txt_prompt_info_share_photo_album_failed"));
    if (then) then(isSaved);
  };
  // There was no picture to begin with.
  if (bytes.empty()) return tell(false);
  LumoPluginManager::RequestPermission(LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE,
                                       LumoLocalization::Get("txt_permission_rationale_save_to_gallery"),
                                       [=](bool granted) {
                                         if (granted) Phone::Get().SaveToAlbum(name, bytes, tell);
                                         else tell(false);
                                       });
}

void PhotoAlbumControl::PhotoAlbumPickImage(std::function<void(std::shared_ptr<Engine::Texture> picture)> then) {
  const auto read = [then](const std::string& path) {
    const auto file = path.empty() ? std::nullopt : Engine::Files::Read(path);
    then(file ? Engine::PictureFile::Read(*file, path) : nullptr);
  };
  const auto open = [=](bool granted) {
    auto& phone = Phone::Get();
    if (!granted) return then(nullptr);
    if (!Phone::AlbumPictures().empty())
      return phone.PickFromAlbum(LumoLocalization::Get("txt_custom_album"),
                                 LumoLocalization::Get("txt_custom_album_pick"),
                                 LumoLocalization::Get("txt_prompt_button_cancel"), read);
    phone.Ask("album", [then](bool agreed) {
      if (agreed) ShowEmptyAlbum();
      then(nullptr);
    });
  };
  LumoPluginManager::RequestPermission(LumoPluginManager::PERMISSION_READ_EXTERNAL_STORAGE,
                                       LumoLocalization::Get("txt_permission_rationale_album"), open);
}

}  // namespace RezeZedi
