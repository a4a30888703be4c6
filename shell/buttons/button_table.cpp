/*
 * Keeps at most one action for each identity: setting one erases its forerunner, and a button
 * without an entry is ignored.
 */
#include "shell/buttons/button_table.h"

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

void ButtonTable::Set(LumoUIButtonIDProperty who, Action action) {
  std::erase_if(actions, [&](auto& one) { return one.first == who; });
  actions.emplace_back(std::move(who), std::move(action));
}

void ButtonTable::Run(LumoUINormalButton& button) const {
  using Who = LumoUIButtonIDProperty;
  // Built anew, the unused half has its default value, so that it equals what was handed to On.
  const Who who = button.UseButtonID() ? Who(button.ButtonID()) : Who(button.ButtonKey());
  const auto found = std::ranges::find(actions, who, &std::pair<Who, Action>::first);
  if (found == actions.end()) return;
  // It may give its button another meaning.
  const Action action = found->second;
  action(button);
}

}  // namespace RezeZedi
