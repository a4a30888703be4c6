#pragma once

#include <memory>
#include <vector>

#include "engine/ui/image.h"

/// A hand that presses at one place and slides to another.
class LMGuideDrag : public Engine::Component {
 public:
  /// Places in the world. Without a loop it comes so many times, as often as usual when it isn't said.
  void Play(const glm::vec3& start, const glm::vec3& end, bool loop, int times = 0);
  void Stop();

 private:
  Routine Slide(glm::vec3 start, glm::vec3 end, int times);

  Ref<Engine::Image> m_HandeImage;
  /// How it presses.
  std::vector<std::shared_ptr<Engine::Sprite>> m_SpriteList;
  int FingerMaxNum = 3;

  BOOST_DESCRIBE_CLASS(LMGuideDrag, (Engine::Component), (), (), (m_HandeImage, m_SpriteList, FingerMaxNum))
};
