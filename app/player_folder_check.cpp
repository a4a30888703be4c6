/*
 * Checks, before the kernel starts, whether the player's data can be stored, and raises Done with
 * whether the start may go on. Without a problem that happens at once; otherwise a card tells her
 * about it first, and Done waits for her answer.
 */
#include "app/player_folder_check.h"

#include <algorithm>

#include "engine/device/phone.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/run/game_loop.h"
#include "framework/log/core_logger.h"
#include "shell/localization/lumo_language_setting.h"
#include "shell/localization/lumo_localization.h"

namespace Quarvel {

using Engine::Files;
using Engine::Folders;
using RezeZedi::Localization::LumoLanguageSetting;
using RezeZedi::Localization::LumoLocalization;

LUMO_CLASS(PlayerFolderCheck);

namespace {

/// Also where only one of her folders is locked something of hers would be lost.
bool CanKeepAll() {
  const auto folder = Folders::Persistent();
  const auto isLocked = [&](const std::string& name) {
    // Looks at the folders directly inside hers, not at single files or deeper folders.
    return Files::IsFolder(folder + "/" + name) && !Files::CanWriteInto(folder + "/" + name);
  };
  return Files::CanWriteInto(folder) && std::ranges::none_of(Files::List(folder), isLocked);
}

}  // namespace

// No data folder ends the start with false, while a folder that can't be written to only brings a
// warning.
void PlayerFolderCheck::Init() {
  if (!Engine::GameLoop::Current()->HasDataFolder()) Tell("txt_start_twice", false);
  else if (!CanKeepAll()) Tell("txt_start_full", true);
  else Done.Raise(true);
}

void PlayerFolderCheck::Tell(const std::string& key, bool goesOn) {
  // The language has to be loaded before the first text is looked up.
  LumoLanguageSetting::LoadLanguage();
  const std::string text = LumoLocalization::Get(key);
  CoreLogger::LogWarning("Init", text);
  // The callback holds this, so the component must live until the card is answered.
  Engine::Phone::Get().ShowCard({"start", "Lumo", text, {LumoLocalization::Get("txt_prompt_button_ok")}},
                                [this, goesOn](int) { Done.Raise(goesOn); });
}

}  // namespace Quarvel
