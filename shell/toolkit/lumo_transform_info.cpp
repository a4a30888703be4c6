#include "shell/toolkit/lumo_transform_info.h"

namespace RezeZedi {

LumoTransformInfo::LumoTransformInfo(const Engine::Object& object, bool isLocal)
    : Position(isLocal ? object.LocalPosition() : object.Position()),
      EulerAngles(isLocal ? object.LocalAngles() : object.Angles()),
      Scale(isLocal ? object.LocalScale() : object.WorldScale()),
      IsLocal(isLocal) {}

void LumoTransformInfo::ApplyToTransform(Engine::Object& object) const {
  if (IsLocal) {
    object.SetLocalPosition(Position);
    object.SetLocalAngles(EulerAngles);
    object.SetLocalScale(Scale);
  } else {
    object.SetPosition(Position);
    object.SetAngles(EulerAngles);
    const glm::vec3 outer = object.Parent() ? object.Parent()->WorldScale() : glm::vec3(1);
    // Below what has no size just now, as a pop-up that opens, it takes its own.
    object.SetLocalScale(Scale / (outer + glm::vec3(glm::equal(outer, glm::vec3(0)))));
  }
}

}  // namespace RezeZedi
