#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/social/gld_control.h"

namespace Game::DIY::Video {

/// A number that glows while it climbs.
class DIYVideoUIStatusValue : public Engine::Component {
 public:
  void OnUpdate() override;
  void SetValue(float value, bool grows);

 private:
  Ref<Engine::Text> _text;
  Ref<Engine::Image> _iconImage;
  std::shared_ptr<Engine::Sprite> _iconNormalSprite, _iconGrowSprite;
  glm::vec4 _textNormalColor{0.263f, 0.149f, 0.247f, 1}, _textGrowColor{0.165f, 0.522f, 0.525f, 1};
  float _growEffectDuration = 0.5f;

  int shown = -1;
  float glowsFor = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoUIStatusValue, (Engine::Component), (), (),
                       (_text, _iconImage, _iconNormalSprite, _iconGrowSprite, _textNormalColor, _textGrowColor,
                        _growEffectDuration))
};

/// How a film is liked. The numbers climb for as long as its page is open, quickly at first.
class DIYVideoUIStatusArea : public Quarvel::GameView {
 public:
  void OnUpdate() override;
  void Init(std::shared_ptr<DIYVideoData> film);
  /// They have just begun to climb.
  void RefreshStatus();
  void StopGrowEffect();

  /// From 0 to 1.
  static float ViewProgress(float viewTime, float decayFactor);

 private:
  void ShowValues(bool grows);

  Ref<DIYVideoUIStatusValue> _likeValue, _dislikeValue, _viewValue;
  Ref<Engine::Object> _likesGrowEffect;

  std::shared_ptr<DIYVideoData> film;

  Inject<GLD::GLDControl> GLDControl;

  BOOST_DESCRIBE_CLASS(DIYVideoUIStatusArea, (Quarvel::GameView), (), (),
                       (_likeValue, _dislikeValue, _viewValue, _likesGrowEffect))
};

}  // namespace Game::DIY::Video
