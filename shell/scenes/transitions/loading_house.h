#pragma once

#include <map>
#include <string>

#include "engine/world/object.h"

/// Whoever is on her way to a house sees it in place of the logo.
class LoadingHouse : public Engine::Component {
 public:
  void OnStart() override;

 private:
  /// By the scene behind its door.
  std::map<std::string, std::string> pictures;
  Ref<Engine::Object> logo;

  BOOST_DESCRIBE_CLASS(LoadingHouse, (Engine::Component), (), (), (pictures, logo))
};
