/*
 * Blends the logo between its own place and that of the scene's logo. The tweens change only
 * `way`; OnLateUpdate turns it into position and scale each frame, and leaves the logo alone where
 * no tagged one was found.
 */
#include "shell/scenes/transitions/loading_logo.h"

#include "engine/tween/tweens.h"
#include "engine/ui/rect.h"
#include "engine/world/world.h"

LUMO_CLASS(LoadingLogo);

void LoadingLogo::OnCreate() { home = GetObject().LocalPosition(); }

void LoadingLogo::ComeFromScene(double delay) {
  shown = GetWorld().FindByTag("Logo");
  way = 1;
  Tweens::Property(*this, &LoadingLogo::way, 0, glide).Delay(delay).Ease(Ease::InOutSine);
}

void LoadingLogo::GoToScene(double delay) {
  // Looked up anew, as the scene may have changed since ComeFromScene.
  shown = GetWorld().FindByTag("Logo");
  Tweens::Property(*this, &LoadingLogo::way, 1, glide).Delay(delay).Ease(Ease::InOutSine);
}

void LoadingLogo::OnLateUpdate() {
  if (!shown) return;
  auto& logo = GetObject();
  // The scene's keeps its shape in the room that it has.
  const auto share = Engine::Rect::Of(*shown)->Size() / Engine::Rect::Of(logo)->Size();
  // Back home first: the blend below starts from the current position, and would otherwise start
  // from last frame's result.
  logo.SetLocalPosition(home);
  logo.SetPosition(glm::mix(logo.Position(), shown->Position(), way));
  // The smaller share wins: with 0.5 across and 0.25 upwards, the logo shrinks to 0.25 and fits
  // both ways.
  logo.SetLocalScale(glm::vec3(glm::mix(1.0f, std::min(share.x, share.y), way)));
}
