/*
 * Draws a photo with its filter's material and fits the layer of stickers to the photo's height.
 */
#include "game/contest/contest_photo.h"

#include "engine/world/world.h"

namespace Game {

LUMO_CLASS(ContestPhoto);

void ContestPhoto::Show(std::shared_ptr<Engine::Texture> photo, int filter,
                        const std::vector<ContestStickerSaveInfo>& infos) {
  m_ContentImage->texture = std::move(photo);
  SetFilter(filter);
  // A picture 632 high gives 632 / 316 = 2, so stickers placed in photo units keep their spot.
  stickers->SetLocalScale(glm::vec3(m_ContentImage->GetRect().Height() / ContestData::photoSize.y));
  for (auto& old : stickers->Children()) GetWorld().Destroy(*old);
  ContestData::CreateStickers(*stickers, infos);
}

void ContestPhoto::SetFilter(int filter) { m_ContentImage->material = contestData->FilterMaterial(filter); }

}  // namespace Game
