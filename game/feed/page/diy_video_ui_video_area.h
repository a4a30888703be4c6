#pragma once

#include "engine/touch/pointer_event.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/raw_image.h"
#include "framework/views/game_view.h"
#include "game/feed/films/diy_video_record_data.h"

namespace Game::DIY::Video {

/// A film's cover with its title picture. Without one an empty reel is seen.
class DIYVideoUIVideoArea : public Quarvel::GameView, public Engine::ClickHandler, public Engine::PressHandler {
 public:
  void Init(std::shared_ptr<DIYVideoData> film);
  const std::shared_ptr<DIYVideoData>& VideoData() const { return film; }
  /// What an empty reel might show one day.
  void ShowIdea(const std::string& garment);

  /// Nothing of the cover is squeezed: its middle is seen. A page that has just opened, or a list, gives it its size later.
  void OnLateUpdate() override;
  void OnPointerDown(Engine::PointerEvent&) override;
  void OnPointerUp(Engine::PointerEvent&) override;
  void OnPointerClick(Engine::PointerEvent&) override;
  HandlerList<DIYVideoUIVideoArea&> Tapped;

  // Grows out of the page until it fills the screen, and goes back to where it was.
  Routine EnterFullScreenMode(Engine::Object& screen);
  Routine ExitFullScreenMode();

 private:
  Engine::TweenHandle Stretch(const glm::vec3& place, const glm::vec2& size);

  bool _useSmallCover = true;
  /// Under a finger.
  float pressScale = 1.1f;
  Ref<Engine::RawImage> _coverImage;
  Ref<Engine::Image> _titleImage;
  Ref<Engine::Object> m_EmptyObj;

  std::shared_ptr<DIYVideoData> film;
  /// What it left in the page.
  struct {
    Ref<Engine::Object> parent;
    glm::vec2 anchorMin{0}, anchorMax{0}, at{0}, sizeDelta{0}, size{0};
    glm::vec3 place{0};
  } home;

  Inject<DIYVideoConfigData> config;
  Inject<DIYVideoRecordData> films;

  BOOST_DESCRIBE_CLASS(DIYVideoUIVideoArea, (Quarvel::GameView, Engine::ClickHandler, Engine::PressHandler), (), (),
                       (_useSmallCover, pressScale, _coverImage, _titleImage, m_EmptyObj))
};

}  // namespace Game::DIY::Video
