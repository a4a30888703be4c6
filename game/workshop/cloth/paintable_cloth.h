#pragma once

#include "engine/draw/camera.h"
#include "engine/paint/mesh_painter.h"

namespace Game::DIY {

/// Lets a garment's cloth be painted, as it is seen by this camera; none when it has no cloth.
Engine::MeshPainter* MakePaintable(const Engine::Object& garment, Engine::Camera& eye);

}  // namespace Game::DIY
