#pragma once

#include "engine/animate/clip_player.h"

/// Plays a clip of its object whenever P is pressed, for who is making it.
class LMAnimationTest : public Engine::Component {
 public:
  void OnUpdate() override;

 private:
  Engine::WrapMode warpmode = Engine::WrapMode::Once;
  std::string m_AniName;

  BOOST_DESCRIBE_CLASS(LMAnimationTest, (Engine::Component), (), (), (warpmode, m_AniName))
};
