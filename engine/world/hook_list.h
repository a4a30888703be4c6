#pragma once

#include <vector>

namespace Engine {

class Component;
class Overlay;

/// The components whose every-frame hook is due, in the order in which they became live.
class HookList {
 public:
  /// Each member notes its place in the list in its own field.
  explicit HookList(int Component::*slot) : slot(slot) {}
  void Add(Component& component);
  void Remove(Component& component);
  /// Calls the hook on each that was there when the frame reached the list.
  void Run(void (Component::*hook)(), const char* name);
  void Run(void (Component::*hook)(Overlay&), const char* name, Overlay& overlay);

 private:
  template <class F>
  void Each(const char* name, F&& call);
  void Close();

  int Component::*slot;
  std::vector<Component*> members;
  bool holes = false;
};

}  // namespace Engine
