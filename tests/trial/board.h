#pragma once

#include <string>
#include <vector>

#include "engine/ui/rect.h"
#include "tests/trial/sticker.h"

namespace Trial {

/// A picture on the board, as it is kept.
struct PinnedPicture {
  std::string picture;
  float x = 0, y = 0;

  BOOST_DESCRIBE_CLASS(PinnedPicture, (), (picture, x, y), (), ())
};

/// Holds the stickers that were dropped on it, also the next time.
class Board : public Component {
 public:
  void OnStart() override;

  bool Holds(const glm::vec3& place) const;
  void Pin(Sticker& sticker);
  /// Notes what lies on it now.
  void Keep();

 private:
  std::shared_ptr<Object> sticker;
  /// Shown while the board is empty.
  Ref<Object> hint;

  BOOST_DESCRIBE_CLASS(Board, (Component), (), (), (sticker, hint))
};

/// Fills a list with all pictures of a folder.
class StickerList : public Component {
 public:
  void OnStart() override;

 private:
  std::string folder;
  /// With a sticker in it.
  std::shared_ptr<Object> cell;

  BOOST_DESCRIBE_CLASS(StickerList, (Component), (), (), (folder, cell))
};

}  // namespace Trial
