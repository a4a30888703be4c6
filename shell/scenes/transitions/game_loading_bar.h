#pragma once

#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

/// A bar that fills from 0 to 1: says how far it is, and a little sewing machine runs along.
class GameLoadingBar : public Engine::Component {
 public:
  void Show(float value);
  Engine::TweenHandle Fill(float from, float to, double seconds);

 private:
  Ref<Engine::Image> m_FillImage;
  Ref<Engine::Text> m_LoadingText;
  Ref<Engine::Image> m_SkierImage;

  BOOST_DESCRIBE_CLASS(GameLoadingBar, (Engine::Component), (), (), (m_FillImage, m_LoadingText, m_SkierImage))
};
