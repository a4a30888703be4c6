/*
 * Moves its object up by the banner's height when banners show, and back when they hide. The
 * position at the start is kept once and each adjustment counts from it, so repeated signals don't
 * add up.
 */
#include "framework/publishing/adverts/adjust_to_banners_height_view.h"

#include "engine/ui/canvas.h"
#include "engine/ui/rect.h"

LUMO_CLASS(AdjustToBannersHeightView);

void AdjustToBannersHeightView::OnStart() {
  GameView::OnStart();
  // Must come before the first Adjust, which does nothing while this is unset.
  originalY = Get<Engine::Rect>()->AnchoredPosition().y;
  Adjust();
}

void AdjustToBannersHeightView::AddListeners() {
  GameView::AddListeners();
  bannerAdsShownSignal->AddListener(this, &AdjustToBannersHeightView::Adjust);
  bannerAdsHiddenSignal->AddListener(this, &AdjustToBannersHeightView::Adjust);
}

void AdjustToBannersHeightView::RemoveListeners() {
  bannerAdsShownSignal->RemoveListener(this, &AdjustToBannersHeightView::Adjust);
  bannerAdsHiddenSignal->RemoveListener(this, &AdjustToBannersHeightView::Adjust);
  GameView::RemoveListeners();
}

void AdjustToBannersHeightView::Adjust() {
  // A banner may come before its first frame.
  if (!originalY) return;
  auto& canvas = *Engine::Canvas::Of(GetObject());
  // In a new scene it has no size yet.
  canvas.Update();
  const float screen = canvas.Get<Engine::Rect>()->Height();
  const float banner = bannerAds->IsShowing() ? bannerAds->GetAdHeightInPercentage() * screen : 0;
  auto& rect = *Get<Engine::Rect>();
  // With originalY 20, a canvas 1000 high and a banner of 0.1, y becomes 120; without a banner it
  // is 20 again.
  rect.SetAnchoredPosition({rect.AnchoredPosition().x, *originalY + banner});
}
