/*
 * Loads the portrait from its file each time the component is enabled, so one saved in the
 * meantime appears then. Forget deletes the stored pictures first and then has the views load
 * again, which leaves them blank.
 */
#include "game/profile/character_avatar_view.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/ui/image.h"
#include "engine/world/world.h"
#include "game/data/game_global_data.h"

namespace Game {

LUMO_CLASS(CharacterAvatarView);

void CharacterAvatarView::OnEnable() {
  const auto path = GameGlobalData::GetTexturePersistentDataPath(GameGlobalData::CharacterAvatarImagePathForBig);
  const auto bytes = Engine::Files::Read(path);
  const auto picture = bytes ? Engine::PictureFile::Read(*bytes, path) : nullptr;
  auto& image = *Get<Engine::Image>();
  // Without a file, or without a picture in it, the image is switched off and an old sprite can't
  // stay visible.
  image.SetEnabled(picture != nullptr);
  if (picture) image.sprite = Engine::Sprite::Of(picture);
}

void CharacterAvatarView::Forget() {
  for (auto* name : {GameGlobalData::CharacterAvatarImagePath, GameGlobalData::CharacterAvatarImagePathForBig,
                     GameGlobalData::CharacterAvatarImagePathForSmall})
    Engine::Files::Delete(GameGlobalData::GetTexturePersistentDataPath(name));
  for (auto* view : Engine::World::Get().FindAll<CharacterAvatarView>()) view->OnEnable();
}

}  // namespace Game
