/*
 * Saves pictures to the phone's album and picks pictures from it, each after a permission request
 * through `LumoPluginManager`. Results come through callbacks: saving reports success or failure,
 * picking hands over a texture or null.
 */
#include "shell/control/photo_album_control.h"

#include "engine/device/phone.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/world/object.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/localization/lumo_localization.h"

namespace RezeZedi {

using Engine::Phone;
using Localization::LumoLocalization;

void PhotoAlbumControl::PhotoAlbumSaveImage(const std::string& name, const std::string& bytes,
                                            std::function<void(bool saved)> then) {
  // Every outcome of saving ends here, so the toast and the callback agree. `then` is optional and
  // has to be tested, because calling an empty `std::function` throws.
  const auto tell = [then = std::move(then)](bool isSaved) {
    Phone::Get().ShowToast(LumoLocalization::Get(isSaved ? "txt_prompt_info_share_photo_album_succeed"
                                                         : "txt_prompt_info_share_photo_album_failed"));
    if (then) then(isSaved);
  };
  // There was no picture to begin with.
  if (bytes.empty()) return tell(false);
  // No `refused` callback is passed, so a player who declines the settings card arrives here as
  // not granted and gets the failure toast. Name, bytes and `tell` are captured by copy because
  // the answer may come after this function has returned.
  LumoPluginManager::RequestPermission(LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE,
                                       LumoLocalization::Get("txt_permission_rationale_save_to_gallery"),
                                       [=](bool granted) {
                                         if (granted) Phone::Get().SaveToAlbum(name, bytes, tell);
                                         else tell(false);
                                       });
}

void PhotoAlbumControl::PhotoAlbumPickImage(std::function<void(std::shared_ptr<Engine::Texture> picture)> then) {
  // An empty path or a file that can't be read both end in a null picture, so the caller's `then`
  // must accept null. It must also be set, as it is called without a test.
  const auto read = [then](const std::string& path) {
    const auto file = path.empty() ? std::nullopt : Engine::Files::Read(path);
    then(file ? Engine::PictureFile::Read(*file, path) : nullptr);
  };
  LumoPluginManager::RequestPermission(LumoPluginManager::PERMISSION_READ_EXTERNAL_STORAGE,
                                       LumoLocalization::Get("txt_permission_rationale_album"), [=](bool granted) {
                                         if (!granted) return then(nullptr);
                                         // An empty album only adds a toast; the picker is opened
                                         // all the same.
                                         if (Phone::AlbumPictures().empty())
                                           Phone::Get().ShowToast(LumoLocalization::Get("txt_custom_album_empty"));
                                         Phone::Get().PickFromAlbum(LumoLocalization::Get("txt_custom_album"),
                                                                    LumoLocalization::Get("txt_custom_album_pick"),
                                                                    LumoLocalization::Get("txt_prompt_button_cancel"),
                                                                    read);
                                       });
}

}  // namespace RezeZedi
