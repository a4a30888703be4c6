#pragma once

#include <optional>

#include "engine/draw/camera.h"
#include "game/guides/lm_guide_area.h"
#include "game/guides/lm_guide_circle.h"
#include "game/guides/lm_guide_drag.h"

/// Shows the player where to touch and where to pull, over the rest of the interface. Places are points of the world as
/// the overlay's own camera sees them; `Over` finds the middle of something else.
class LMGuideManager : public Engine::Component {
 public:
  /// On top of what is in a part of the interface; left out, of all of it.
  static LMGuideManager* Create(Engine::Object* parent = nullptr);

  Engine::Camera* GuideCamera() const;
  glm::vec3 Over(const Engine::Object& target) const;

  // A ring to touch, and a second one. With a size nothing else on the screen can be touched.
  void ShowTouch(const glm::vec3& position, std::optional<glm::vec2> only = {});
  void HideTouch();
  void ShowMirrorTouch(const glm::vec3& position) { Put(*targetMirrorTouch, position); }
  void HideMirrorTouch() { targetMirrorTouch->SetActive(false); }

  /// A hand that taps; turned, it comes from the side.
  void ShowHandClick(const glm::vec3& position, float angle = 0);
  void HideHandClick() { m_HandClick->SetActive(false); }

  /// A hand that slides there, three times or without end.
  void ShowFinger(const glm::vec3& start, const glm::vec3& end, bool loop) { m_GuideDrag->Play(start, end, loop); }
  void StartOnceFingerTip(const glm::vec3& start, const glm::vec3& end) { m_GuideDrag->Play(start, end, false, 1); }
  void HideFinger() { m_GuideDrag->Stop(); }

  /// A blinking ring with an arrow.
  LMGuideCircle& Tip() { return *tip; }

  /// Hides all of them.
  void Stop();

 private:
  static void Put(Engine::Object& mark, const glm::vec3& position);

  Ref<LMGuideCircle> tip;
  Ref<LMGuideDrag> m_GuideDrag;
  Ref<LMGuideArea> m_GuideArea;
  Ref<Engine::Object> targetTouch, targetMirrorTouch, m_HandClick;

  BOOST_DESCRIBE_CLASS(LMGuideManager, (Engine::Component), (), (),
                       (tip, m_GuideDrag, m_GuideArea, targetTouch, targetMirrorTouch, m_HandClick))
};
