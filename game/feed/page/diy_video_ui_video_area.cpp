#include "game/feed/page/diy_video_ui_video_area.h"

#include "shell/load/lumo_sprite.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoUIVideoArea);

void DIYVideoUIVideoArea::Init(std::shared_ptr<DIYVideoData> video) {
  film = std::move(video);
  auto cover = film ? DIYVideoRecordData::LoadCoverTexture(_useSmallCover ? film->SmallCoverAssetPath : film->CoverAssetPath)
                    : nullptr;
  if (cover) {
    // As much of it as fits, its middle.
    const auto size = _coverImage->GetRect().Size();
    const float wanted = size.x / size.y, has = static_cast<float>(cover->Width()) / static_cast<float>(cover->Height());
    const glm::vec2 share(std::min(1.0f, wanted / has), std::min(1.0f, has / wanted));
    _coverImage->uv = {(1.0f - share) / 2.0f, share};
  }
  _coverImage->texture = std::move(cover);
  m_EmptyObj->SetActive(!film);
  const auto* title = film ? config->GetTitleData(film->TitleId) : nullptr;
  _titleImage->GetObject().SetActive(title != nullptr);
  if (title) RezeZedi::LumoSprite::SetSprite(*_titleImage, title->SpriteAssetPath);
}

}  // namespace Game::DIY::Video
