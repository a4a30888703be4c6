/*
 * Sends a panel its open or close trigger, and passes the same flag to the mask, if any, and to
 * the HUD signal where hideHudElements asks for it.
 */
#include "framework/views/modals/inner_pop_up_open_close.h"

#include "engine/classes/class_info.h"
#include "engine/world/object.h"

namespace Quarvel {

LUMO_CLASS(InnerPopUpOpenClose);

void InnerPopUpOpenClose::OnCreate() { animator = Get<Engine::Animator>(); }

void InnerPopUpOpenClose::Show(bool open) {
  animator->SetTrigger(open ? "openPanel" : "closePanel");
  if (maskSceneObject) maskSceneObject->SetActive(open);
  if (hideHudElements) hideHudElementsSignal->Dispatch(open);
}

}  // namespace Quarvel
