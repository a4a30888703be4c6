#pragma once

#include "engine/ui/rect.h"

namespace Engine {

/// Grows its object until the drawing covers the whole canvas, whatever the window's shape.
class Backdrop : public Component {
 public:
  void OnStart() override { Cover(); }
  void OnLateUpdate() override { Cover(); }

 private:
  void Cover();

  BOOST_DESCRIBE_CLASS(Backdrop, (Component), (), (), ())
};

}  // namespace Engine
