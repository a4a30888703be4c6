#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// For a ground inside a fitted rectangle: reaches the edges of the screen all the same, on the sides that are chosen.
class SafeAreaChildAntiFitter : public Engine::Component {
 public:
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  bool left = true, right = true, top = true, bottom = true;

  glm::vec2 designedMin{0}, designedMax{1};

  BOOST_DESCRIBE_CLASS(SafeAreaChildAntiFitter, (Engine::Component), (), (), (left, right, top, bottom))
};

}  // namespace RezeZedi
