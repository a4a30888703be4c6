/*
 * Takes a command's log tag from its runtime type, so a derived command logs under its own class
 * name without passing one.
 */
#include "framework/events/game_command.h"

#include "engine/base/log.h"
#include "framework/util/class_name.h"

namespace Quarvel {

std::string GameCommand::Tag() const { return ClassNameOf(typeid(*this)); }

void GameCommand::Log(std::string_view text) const { Engine::Log::Write(Engine::LogLevel::Info, Tag(), text); }

}  // namespace Quarvel
