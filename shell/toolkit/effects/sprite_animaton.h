#pragma once

#include <memory>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/world/object.h"

/// Shows pictures one after another, also while the game is paused.
class SpriteAnimaton : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override { StopRoutines(); }

 private:
  Routine ShowSprites();

  std::vector<std::shared_ptr<Engine::Sprite>> m_Sprites;
  /// Seconds for all of them.
  float m_Time = 1;
  /// The image becomes as large as each picture.
  bool NeedNativeSize = true;
  size_t m_Index = 1;

  BOOST_DESCRIBE_CLASS(SpriteAnimaton, (Engine::Component), (), (), (m_Sprites, m_Time, NeedNativeSize))
};
