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
    object.SetLocalScale(Scale * object.LocalScale() / object.WorldScale());
  }
}

}  // namespace RezeZedi
