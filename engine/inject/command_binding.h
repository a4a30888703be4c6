#pragma once

#include <list>
#include <memory>
#include <span>
#include <vector>

#include "engine/inject/command.h"

namespace Engine {

/// The commands of one row, and those that are still at work.
class CommandBinding : public Thing {
 public:
  CommandBinding(Context& context, const CommandRow& row);
  void ListenTo(SignalBase& signal);
  void Finish(Command& command);
  /// The context ends, maybe by one of its own commands: none follows.
  void End() { commands.clear(); }

 private:
  /// What one dispatch has set off.
  struct Run {
    std::vector<CommandArgument> arguments;
    size_t next = 0;
    /// Its next commands are being executed; any of them may end one that is at work.
    bool continues = false;
    std::vector<std::shared_ptr<Command>> atWork;
  };

  void Start(const void* const* values);
  void Continue(std::list<Run>::iterator run);
  /// True when the command has finished; one that throws has.
  bool Execute(Run& run, CommandClass type);

  Context& context;
  std::vector<CommandClass> commands;
  std::span<const ArgumentKind> kinds;
  bool once, inSequence;
  std::list<Run> runs;
};

}  // namespace Engine
