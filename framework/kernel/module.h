#pragma once

#include "framework/kernel/tasks/task_factory.h"

namespace Quarvel {

class ModuleContainer;

/// A part of the kernel that takes part in its start-up: a component on the application object or on an active child.
class Module : public TaskFactory {
 public:
  /// Modules below 0 begin before the asset and scene managers are there, those of 0 right after them, the rest last.
  /// Within such a range they begin side by side.
  virtual int Stage() const { return loadingStage; }
  /// One that throws is left out, and the start-up goes on.
  virtual Routine ModuleInitializer(ModuleContainer& /*modules*/) { co_return; }
  /// Called once all modules have initialised, in the order in which they were ready.
  virtual void StartModule() {}
  /// Called when somebody stops all modules, for good.
  virtual void StopModule() {}

 protected:
  int loadingStage = 0;

  BOOST_DESCRIBE_CLASS(Module, (TaskFactory), (), (loadingStage), ())
};

}  // namespace Quarvel
