#pragma once

#include <memory>
#include <vector>

#include "game/guides/lm_guide_place.h"

namespace Engine {
class Image;
class Sprite;
}

/// A hand that presses at one place and slides to another.
class LMGuideDrag : public Engine::Component {
 public:
  /// Without a loop it comes so many times, as often as usual when it isn't said.
  void Play(const LMGuidePlace& start, const LMGuidePlace& end, bool loop, int times = 0);
  void Stop();

 private:
  Routine Slide(LMGuidePlace start, LMGuidePlace end, int times);

  Ref<Engine::Image> m_HandeImage;
  /// How it presses.
  std::vector<std::shared_ptr<Engine::Sprite>> m_SpriteList;
  int FingerMaxNum = 3;

  BOOST_DESCRIBE_CLASS(LMGuideDrag, (Engine::Component), (), (), (m_HandeImage, m_SpriteList, FingerMaxNum))
};
