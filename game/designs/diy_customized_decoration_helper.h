#pragma once

#include "engine/models/skinned_renderer.h"
#include "game/designs/diy_customized_data.h"

namespace Game::DIY::Customized {

/// What is sewn onto a garment.
struct DIYCustomizedDecorationHelper {
  static constexpr const char* CombineName = "combined_decoration";

  static std::vector<DIYCustomizedDecorationData> GenerateDecorationDatas(const Engine::Object& garment);
  /// Puts it onto a garment that somebody wears: each piece moves with the place that carries it.
  static void AddDecorations(const std::vector<DIYCustomizedDecorationData>& decorations,
                             const Engine::SkinnedRenderer& garment);
};

}  // namespace Game::DIY::Customized
