#include "shell/popups/game_generic_popup_base.h"

#include "engine/classes/class_info.h"
#include "engine/tween/tweens.h"
#include "engine/world/object.h"

LUMO_CLASS(GameGenericPopupBase);

using Engine::Ease;

void GameGenericPopupBase::ShowPopup() {
  PlayShowSound();
  m_ScaleParent->SetLocalScale(glm::vec3(0));
  GetObject().SetActive(true);
  Tweens::RotateLocal(*m_ScaleParent, glm::vec3(0), 0.6)
      .From(glm::vec3(-45, 0, 0))
      .Ease(Ease::OutBack)
      .Unscaled(m_IgnoreTimeScale);
  Tweens::Scale(*m_ScaleParent, glm::vec3(1, 1, 1), 0.6)
      .From(glm::vec3(0.6f, 0.6f, 1))
      .Ease(Ease::OutBack)
      .Unscaled(m_IgnoreTimeScale)
      .OnEnd([this] { OnShowFinished(); });
  if (!content) return;
  content->SetLocalScale(glm::vec3(1, 0, 1));
  Tweens::Scale(*content, glm::vec3(1), 0.2).Delay(0.3).Ease(Ease::OutBack).Unscaled(m_IgnoreTimeScale);
}
