#pragma once

#include "engine/ui/text.h"

namespace Quarvel {

/// Words that grow at their end. It stays in sight until somebody scrolls up to read.
class LogView : public Engine::Component {
 public:
  void Show(std::string text);

 private:
  Ref<Engine::Text> words;

  BOOST_DESCRIBE_CLASS(LogView, (Engine::Component), (), (), (words))
};

}  // namespace Quarvel
