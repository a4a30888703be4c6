#include "shell/gestures/lumo_finger_gesture_controller.h"

namespace RezeZedi {

LUMO_CLASS(LumoFingerGestureController);

}  // namespace RezeZedi
