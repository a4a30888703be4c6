#include "engine/touch/event_trigger.h"

namespace Engine {

LUMO_CLASS(EventTrigger);

}  // namespace Engine
