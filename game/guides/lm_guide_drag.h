#pragma once

#include <memory>
#include <vector>

#include "game/guides/lm_guide_place.h"

namespace Engine {
class Image;
class Sprite;
}

/// A hand that presses at one place and slides to another, straight or over others between them.
class LMGuideDrag : public Engine::Component {
 public:
  /// Without a loop it comes so many times, as often as usual when it isn't said.
  void Play(const std::vector<LMGuidePlace>& way, bool loop, int times = 0);
  void Stop();

 private:
  Routine Slide(std::vector<LMGuidePlace> way, int times);

  Ref<Engine::Image> m_HandeImage;
  /// How it presses.
  std::vector<std::shared_ptr<Engine::Sprite>> m_SpriteList;
  int FingerMaxNum = 3;

  BOOST_DESCRIBE_CLASS(LMGuideDrag, (Engine::Component), (), (), (m_HandeImage, m_SpriteList, FingerMaxNum))
};
