#include "framework/events/game_command.h"

#include <boost/core/demangle.hpp>

#include "engine/base/log.h"

namespace Quarvel {

std::string GameCommand::Tag() const {
  const std::string name = boost::core::demangle(typeid(*this).name());
  const size_t scope = name.rfind("::");
  return scope == name.npos ? name : name.substr(scope + 2);
}

void GameCommand::Log(std::string_view text) const { Engine::Log::Write(Engine::LogLevel::Info, Tag(), text); }

}  // namespace Quarvel
