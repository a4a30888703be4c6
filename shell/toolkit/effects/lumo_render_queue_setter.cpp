/*
 * Writes a draw order number into a material, at start if so set, or whenever it is called.
 */
#include "shell/toolkit/effects/lumo_render_queue_setter.h"

#include "engine/draw/renderer.h"

namespace RezeZedi {

LUMO_CLASS(LumoRenderQueueSetter);

void LumoRenderQueueSetter::OnStart() {
  if (m_ExecuteOnStart) Execute();
}

void LumoRenderQueueSetter::SetQueue(RenderQueue queue, int offset) {
  // GeometryLast with an offset of 5 comes out as 2005, not 2505.
  m_TargetQueue = {queue, offset};
  Execute();
}

void LumoRenderQueueSetter::Execute() {
  auto* renderer = Get<Engine::Renderer>();
  // A target material takes precedence and is changed itself; the renderer's own is used only
  // without one.
  if (m_TargetMaterial) m_TargetMaterial->queue = m_TargetQueue.Value();
  else if (renderer) renderer->OwnMaterial().queue = m_TargetQueue.Value();
}

}  // namespace RezeZedi
