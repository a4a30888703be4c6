#pragma once

namespace Engine {

/// Makes the program's memory fit for pictures, which take and free megabytes in every frame: what was freed stays at
/// hand, in large pages. Otherwise the system's work for each small page costs more than drawing.
void PrepareHeap();

/// Gives the system back what was freed, all but a little, where it is much. It takes longer than a frame may: between
/// two scenes nobody sees it.
void TidyHeap();

}  // namespace Engine
