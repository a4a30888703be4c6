#pragma once

#include "engine/ui/raw_image.h"
#include "framework/views/game_view.h"
#include "game/contest/contest_data.h"

namespace Game {

/// A photo in the light that was chosen for it and with its stickers: the same on every screen, however large.
class ContestPhoto : public Quarvel::GameView {
 public:
  /// Without a photo only its paper is seen; a filter of -1 is none.
  void Show(std::shared_ptr<Engine::Texture> photo, int filter = -1,
            const std::vector<ContestStickerSaveInfo>& stickers = {});
  void Show(const ContestRivalPhoto& rival) { Show(rival.picture, rival.filter, rival.stickers); }
  void SetFilter(int filter);
  const std::shared_ptr<Engine::Texture>& Photo() const { return m_ContentImage->texture; }
  const Engine::RawImage& Picture() const { return *m_ContentImage; }
  /// Under which stickers lie.
  Engine::Object& Stickers() const { return *stickers; }

 private:
  Ref<Engine::RawImage> m_ContentImage;
  Ref<Engine::Object> stickers;

  Inject<ContestData> contestData;

  BOOST_DESCRIBE_CLASS(ContestPhoto, (Quarvel::GameView), (), (), (m_ContentImage, stickers))
};

}  // namespace Game
