#pragma once

#include "engine/draw/camera.h"

namespace RezeZedi {

/// The scene's own eye, tagged "MainCamera"; none in a scene that only has an interface.
Engine::Camera* MainCamera();

}  // namespace RezeZedi
