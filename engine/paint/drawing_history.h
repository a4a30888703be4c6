#pragma once

#include <functional>
#include <vector>

#include "engine/paint/drawing_canvas.h"

namespace Engine {

/// What was done to a canvas, step by step, to be taken back and done again.
class DrawingHistory {
 public:
  struct Step {
    std::function<void()> undo, redo;
  };

  /// What was taken back before can't be done again after this.
  void Add(Step step);
  /// For something new on a canvas: hides it and shows it again.
  void Add(const std::shared_ptr<CanvasItem>& item);
  bool Undo();
  bool Redo();
  void Clean();

  bool CanUndo() const { return active > 0; }
  bool CanRedo() const { return active < steps.size(); }

 private:
  std::vector<Step> steps;
  /// So many of them are in effect.
  size_t active = 0;
};

}  // namespace Engine
