#pragma once

#include <vector>

#include "engine/world/object.h"

namespace Quarvel {

/// Shows one of several views at a time, and none at first.
class ViewToggle : public Engine::Component {
 public:
  void OnCreate() override;

  void OpenView(int index);
  void OpenView(Engine::Object& view);

 private:
  std::vector<Ref<Engine::Object>> views;
  Ref<Engine::Object> activeView;

  BOOST_DESCRIBE_CLASS(ViewToggle, (Engine::Component), (), (), (views))
};

}  // namespace Quarvel
