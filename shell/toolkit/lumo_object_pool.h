#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// Counts who uses an object, and destroys it when the last one lets go.
class LumoObjectPool {
 public:
  /// One more user; with the first one the counting begins.
  static void Add(Engine::Object& object);
  // False, and nothing happens, when the object isn't counted.
  static bool Reference(Engine::Object& object);
  static bool UnReference(Engine::Object& object);
  /// 0 when it isn't counted.
  static int GetReferenceCount(const Engine::Object& object);
};

}  // namespace RezeZedi
