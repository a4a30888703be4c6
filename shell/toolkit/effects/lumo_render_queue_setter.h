#pragma once

#include <memory>

#include "engine/draw/material.h"
#include "engine/world/object.h"

namespace RezeZedi {

/// When things are drawn, lowest first.
enum class RenderQueue {
  Background = 1000,
  Geometry = 2000,
  AlphaTest = 2450,
  GeometryLast = 2500,
  Transparent = 3000,
  Overlay = 4000
};
BOOST_DESCRIBE_ENUM(RenderQueue, Background, Geometry, AlphaTest, GeometryLast, Transparent, Overlay)

/// A little before or after the others of a kind.
struct LumoRenderQueue {
  /// The last of the solid things count among the others.
  int Value() const {
    return static_cast<int>(Queue == RenderQueue::GeometryLast ? RenderQueue::Geometry : Queue) + Offset;
  }

  RenderQueue Queue = RenderQueue::Transparent;
  int Offset = 0;

  BOOST_DESCRIBE_CLASS(LumoRenderQueue, (), (Queue, Offset), (), ())
};

/// Says when its object is drawn; others that share the material are not concerned.
class LumoRenderQueueSetter : public Engine::Component {
 public:
  void OnStart() override;

  void SetQueue(RenderQueue queue, int offset = 0);
  void Execute();

 private:
  bool m_ExecuteOnStart = true;
  /// Left out, the object's own.
  std::shared_ptr<Engine::Material> m_TargetMaterial;
  LumoRenderQueue m_TargetQueue;

  BOOST_DESCRIBE_CLASS(LumoRenderQueueSetter, (Engine::Component), (), (),
                       (m_ExecuteOnStart, m_TargetMaterial, m_TargetQueue))
};

}  // namespace RezeZedi
