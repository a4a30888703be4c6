#pragma once

#include <string>
#include <vector>

#include "engine/world/object.h"

/// What the town is busy with meanwhile: one of several texts, by chance.
class LoadingWords : public Engine::Component {
 public:
  void OnStart() override;

 private:
  std::vector<std::string> keys;

  BOOST_DESCRIBE_CLASS(LoadingWords, (Engine::Component), (), (), (keys))
};
