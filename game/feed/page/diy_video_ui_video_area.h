#pragma once

#include "engine/touch/pointer_event.h"
#include "engine/ui/image.h"
#include "engine/ui/raw_image.h"
#include "game/feed/films/diy_video_record_data.h"

namespace Game::DIY::Video {

/// A film's cover with its title picture. Without a film an empty reel is seen.
class DIYVideoUIVideoArea : public Quarvel::GameView, public Engine::ClickHandler {
 public:
  void Init(std::shared_ptr<DIYVideoData> film);
  const std::shared_ptr<DIYVideoData>& VideoData() const { return film; }

  void OnPointerClick(Engine::PointerEvent&) override {
    if (film) Tapped.Raise(*this);
  }
  HandlerList<DIYVideoUIVideoArea&> Tapped;

 private:
  bool _useSmallCover = true;
  Ref<Engine::RawImage> _coverImage;
  Ref<Engine::Image> _titleImage;
  Ref<Engine::Object> m_EmptyObj;

  std::shared_ptr<DIYVideoData> film;

  Inject<DIYVideoConfigData> config;

  BOOST_DESCRIBE_CLASS(DIYVideoUIVideoArea, (Quarvel::GameView, Engine::ClickHandler), (), (),
                       (_useSmallCover, _coverImage, _titleImage, m_EmptyObj))
};

}  // namespace Game::DIY::Video
