/*
 * Shows a film as a cover to tap, and lets it grow over the screen and return. Without a film, or
 * when its cover has no texture, the empty object is seen instead. EnterFullScreenMode notes the
 * layout in home before it changes the parent, and ExitFullScreenMode relies on that, so the two
 * go in this order.
 */
#include "game/feed/page/diy_video_ui_video_area.h"

#include "engine/tween/tweens.h"
#include "shell/load/lumo_sprite.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoUIVideoArea);

using Engine::Ease;

void DIYVideoUIVideoArea::Init(std::shared_ptr<DIYVideoData> video) {
  film = std::move(video);
  const auto file = !film ? "" : _useSmallCover ? film->SmallCoverAssetPath : film->CoverAssetPath;
  _coverImage->texture = films->LoadCoverTexture(file);
  _coverImage->GetObject().SetActive(_coverImage->texture != nullptr);
  m_EmptyObj->SetActive(!_coverImage->texture);
  const auto* title = film ? config->GetTitleData(film->TitleId) : nullptr;
  _titleImage->GetObject().SetActive(title != nullptr);
  if (title) RezeZedi::LumoSprite::SetSprite(*_titleImage, title->SpriteAssetPath);
}

// Expects Init with null before it: the picture goes into m_EmptyObj, which is active only without
// a cover.
void DIYVideoUIVideoArea::ShowIdea(const std::string& garment) {
  RezeZedi::LumoSprite::SetSprite(*m_EmptyObj->Get<Engine::Image>(), garment);
  // Nothing that invites a tap.
  RezeZedi::LumoSprite::SetSprite(*Get<Engine::Image>(), "film-place");
  Get<Engine::Image>()->colour = glm::vec4(1);
}

void DIYVideoUIVideoArea::OnLateUpdate() {
  const auto& cover = _coverImage->texture;
  if (!cover) return;
  const auto size = _coverImage->GetRect().Size();
  // Cuts whatever is too much. In a square area a cover of 200 by 100 has wanted 1 and has 2, so
  // share is (0.5, 1) and uv begins at (0.25, 0): the middle half of its width.
  const float wanted = size.x / size.y, has = static_cast<float>(cover->Width()) / static_cast<float>(cover->Height());
  const glm::vec2 share(std::min(1.0f, wanted / has), std::min(1.0f, has / wanted));
  _coverImage->uv = {(1.0f - share) / 2.0f, share};
}

void DIYVideoUIVideoArea::OnPointerDown(Engine::PointerEvent&) {
  if (film) GetObject().SetLocalScale({pressScale, pressScale, 1});
}

void DIYVideoUIVideoArea::OnPointerUp(Engine::PointerEvent&) { GetObject().SetLocalScale(glm::vec3(1)); }

void DIYVideoUIVideoArea::OnPointerClick(Engine::PointerEvent&) {
  // A second tap during the bounce would raise Tapped twice, as it is raised only when the bounce
  // ends.
  if (!film || Tweens::HasRunning(GetObject())) return;
  Tweens::Scale(GetObject(), 0.9f, 0.1).PingPong(2).OnEnd([this] { Tapped.Raise(*this); });
}

Engine::TweenHandle DIYVideoUIVideoArea::Stretch(const glm::vec3& place, const glm::vec2& size) {
  constexpr double _fullScreenTweenTime = 0.25;
  auto& rect = *Engine::Rect::Of(GetObject());
  // Where it starts is copied when the tween is made, because each step changes the very rect it
  // was read from.
  const auto step = [this, &rect, fromPlace = GetObject().Position(), fromSize = rect.Size(), place, size](float part) {
    rect.SetSize(glm::mix(fromSize, size, part));
    GetObject().SetPosition(glm::mix(fromPlace, place, part));
  };
  return Tweens::Value(*this, 0, 1, _fullScreenTweenTime, step).Ease(Ease::InOutQuad);
}

Routine DIYVideoUIVideoArea::EnterFullScreenMode(Engine::Object& screen) {
  const auto& rect = *Engine::Rect::Of(GetObject());
  home = {*GetObject().Parent(), rect.AnchorMin(), rect.AnchorMax(),      rect.AnchoredPosition(),
          rect.SizeDelta(),      rect.Size(),      GetObject().Position()};
  // Keeping the world place lets the stretch begin where the cover lay in the page.
  GetObject().SetParent(&screen, Engine::Keep::World);
  co_yield Stretch(screen.Position(), Engine::Rect::Of(screen)->Size());
}

Routine DIYVideoUIVideoArea::ExitFullScreenMode() {
  // It stays a child of the screen until it has shrunk to its old place, and only then joins the
  // page again.
  co_yield Stretch(home.place, home.size);
  GetObject().SetParent(home.parent.Get(), Engine::Keep::World);
  // The window may have another shape by now.
  auto& rect = *Engine::Rect::Of(GetObject());
  rect.SetAnchors(home.anchorMin, home.anchorMax);
  rect.SetSizeDelta(home.sizeDelta);
  rect.SetAnchoredPosition(home.at);
}

}  // namespace Game::DIY::Video
