/*
 * Lets likes, dislikes and views climb towards their totals. Every frame DIYVideoUIStatusArea adds
 * the time to the film's ViewTime, turns it into a share of the totals and hands each
 * DIYVideoUIStatusValue its part, which glows for a moment when its number changes. A negative
 * ViewTime means that the climb is over and the totals are shown in full.
 */
#include "game/feed/page/diy_video_ui_status_area.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/world/world.h"
#include "game/social/gld_like_unit.h"
#include "shell/audio/lumo_audio.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoUIStatusValue);
LUMO_CLASS(DIYVideoUIStatusArea);

void DIYVideoUIStatusValue::SetValue(float value, bool grows) {
  const int number = static_cast<int>(std::lround(value));
  // The same number again doesn't renew the glow, so it fades once the number has stood still for
  // _growEffectDuration.
  if (std::exchange(shown, number) == number) return;
  _text->words = Engine::Format("{0:N0}", number);
  glowsFor = grows ? _growEffectDuration : 0;
  _text->colour = grows ? _textGrowColor : _textNormalColor;
  if (_iconImage) _iconImage->sprite = grows ? _iconGrowSprite : _iconNormalSprite;
}

void DIYVideoUIStatusValue::OnUpdate() {
  if (glowsFor <= 0) return;
  glowsFor -= static_cast<float>(GetWorld().clock.Delta());
  if (glowsFor > 0) return;
  _text->colour = _textNormalColor;
  if (_iconImage) _iconImage->sprite = _iconNormalSprite;
}

float DIYVideoUIStatusArea::ViewProgress(float viewTime, float decayFactor) {
  // Rises only with a negative factor: at -0.1, 10 seconds give 1 - e^-1, about 0.63, and 30
  // seconds about 0.95.
  return viewTime < 0 ? 1 : 1 - std::exp(viewTime * decayFactor);
}

void DIYVideoUIStatusArea::Init(std::shared_ptr<DIYVideoData> video) {
  film = std::move(video);
  StopGrowEffect();
  ShowValues(false);
}

void DIYVideoUIStatusArea::ShowValues(bool grows) {
  const float progress = film ? ViewProgress(film->ViewTime, GLDControl->LikeUnit().VideoGainDecayFactor()) : 0;
  const auto show = [&](DIYVideoUIStatusValue& value, int all) {
    value.SetValue(static_cast<float>(all) * progress, grows);
    // Rounded as in SetValue, so the end is reached when the full number is seen: a share of 0.996
    // makes 100 out of 100.
    return static_cast<int>(std::lround(static_cast<float>(all) * progress)) >= all;
  };
  show(*_likeValue, film ? film->LikeCount : 0);
  show(*_dislikeValue, film ? film->DislikeCount : 0);
  // Once everybody has seen it nothing changes any more.
  if (show(*_viewValue, film ? film->ViewCount : 0) && film && grows) film->ViewTime = -1;
}

void DIYVideoUIStatusArea::OnUpdate() {
  if (!film || film->ViewTime < 0 || !(film->IsPosted || film->IsStatusShowed)) return;
  film->ViewTime += static_cast<float>(GetWorld().clock.Delta());
  ShowValues(true);
}

void DIYVideoUIStatusArea::RefreshStatus() {
  _likesGrowEffect->SetActive(true);
  RezeZedi::LumoAudio::PlayOnTarget(GetObject(), LumoAudioID::Contest_Score_Raising, true);
}

void DIYVideoUIStatusArea::StopGrowEffect() {
  _likesGrowEffect->SetActive(false);
  RezeZedi::LumoAudio::StopOnTarget(GetObject());
}

}  // namespace Game::DIY::Video
