#pragma once

#include "engine/ui/layout.h"

/// How a category's items lie in their grid.
struct GridInfo {
  void ApplyTo(Engine::Grid& grid) const {
    grid.padding = padding;
    grid.cell = cellSize;
    grid.spacing = spacing;
  }

  /// Left, top, right, bottom.
  glm::vec4 padding{0};
  glm::vec2 cellSize{100}, spacing{0};

  BOOST_DESCRIBE_CLASS(GridInfo, (), (padding, cellSize, spacing), (), ())
};
