/*
 * Runs a binding's commands when its signal is dispatched. `Start` opens a run with its own
 * arguments, and `Continue` executes the commands, stopping in a sequence at one that is retained.
 * `Release` leads through `Finish` back to `Continue`, which takes up the rest and ends the run
 * when none is at work.
 */
#include "engine/inject/command.h"

#include <algorithm>

#include "engine/inject/command_binding.h"
#include "engine/inject/context.h"
#include "engine/world/world.h"

namespace Engine {

void Command::Release() {
  if (!retained) return;
  retained = false;
  auto held = binding.lock();
  // During `Execute` clearing the flag is enough: the binding looks at it afterwards.
  if (held && !executing) held->Finish(*this);
}

CommandRow::~CommandRow() {
  if (!isEntered) World::Guard(nullptr, "binding commands", [this] { context.Enter(*this); });
}

std::function<void()> CommandRow::Undoable() {
  // Set first, so that the destructor doesn't enter the row again. The returned function refers to
  // the context, which has to be alive when it is called.
  isEntered = true;
  return [&context = context, binding = context.Enter(*this)] { std::erase(context.commands, binding.lock()); };
}

CommandBinding::CommandBinding(Context& context, const CommandRow& row)
    : context(context), commands(row.commands), kinds(row.arguments), once(row.once), inSequence(row.inSequence) {}

void CommandBinding::ListenTo(SignalBase& signal) {
  auto start = [](const void* target, const void*, const void* const* values) {
    static_cast<CommandBinding*>(const_cast<void*>(target))->Start(values);
  };
  signal.Listeners().Add(this, start, this, {}, false);
}

void CommandBinding::Start(const void* const* values) {
  // Before the first command, which may dispatch the signal again.
  if (once) gone = true;
  // Runs may overlap when the signal is dispatched again; a list keeps the iterators of the others
  // valid.
  auto run = runs.emplace(runs.end());
  for (size_t i = 0; i < kinds.size(); ++i) run->arguments.push_back({kinds[i].type, kinds[i].keep(values[i])});
  Continue(run);
}

void CommandBinding::Continue(std::list<Run>::iterator run) {
  // A command may release another while this loop runs. The inner call leaves at once and the
  // outer loop goes on, so the run isn't erased beneath it.
  if (std::exchange(run->continues, true)) return;
  while (run->next < commands.size())
    if (!Execute(*run, commands[run->next++]) && inSequence) break;
  run->continues = false;
  if (run->atWork.empty()) runs.erase(run);
}

bool CommandBinding::Execute(Run& run, CommandClass type) {
  for (auto& argument : run.arguments) argument.used = false;
  auto made = context.Make(*type.type, run.arguments);
  if (!made) return true;
  // Shares ownership with `made` but points to its `Command` part, which may lie at another
  // address.
  auto command = std::shared_ptr<Command>(made, static_cast<Command*>(type.cast(made.get())));
  command->binding = std::static_pointer_cast<CommandBinding>(shared_from_this());
  command->executing = true;
  try {
    command->Execute();
  } catch (...) {
    World::Report(nullptr, type.type->type->Name());
    // A command that threw counts as done, so it can't hold up the sequence.
    command->retained = false;
  }
  command->executing = false;
  if (!command->retained) return true;
  run.atWork.push_back(std::move(command));
  return false;
}

void CommandBinding::Finish(Command& command) {
  for (auto run = runs.begin(); run != runs.end(); ++run) {
    auto found = std::find_if(run->atWork.begin(), run->atWork.end(), [&](auto& one) { return one.get() == &command; });
    if (found == run->atWork.end()) continue;
    // It is in the middle of one of its own functions.
    if (World::Exists()) World::Get().Later([held = *found] {});
    // Taken out first, so that `Continue` can see an empty `atWork` and erase the run; `run` may
    // be invalid after that call.
    run->atWork.erase(found);
    Continue(run);
    return;
  }
}

}  // namespace Engine
