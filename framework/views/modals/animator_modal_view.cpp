#include "framework/views/modals/animator_modal_view.h"

namespace Quarvel {

LUMO_CLASS(AnimatorModalView);

void AnimatorModalView::OnCreate() { animator = Get<Engine::Animator>(); }

void AnimatorModalView::OnEnable() {
  // An animator forgets its triggers while it is switched off.
  if (State() == States::Opening) OnOpen();
  // One that was covered while it grew is back in full.
  else if (State() == States::Open && animator->controller) animator->Play(openTrigger, 1);
}

void AnimatorModalView::OnOpen() {
  if (!animator->controller) return OnOpenComplete();
  animator->SetTrigger(openTrigger);
}

void AnimatorModalView::OnClose() {
  if (!animator->controller) return OnCloseComplete();
  // One that is still growing turns back where it is.
  const bool isGrowing = animator->StateName() == openTrigger && animator->NormalizedTime() < 1;
  if (isGrowing) animator->Play(closeTrigger, 1 - animator->NormalizedTime());
  else animator->SetTrigger(closeTrigger);
}

void AnimatorModalView::OnOpenAnimationComplete() {
  if (State() == States::Opening) OnOpenComplete();
}

void AnimatorModalView::OnCloseAnimationComplete() {
  if (State() == States::Closing) OnCloseComplete();
}

}  // namespace Quarvel
