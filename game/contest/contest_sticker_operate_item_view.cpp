/*
 * Puts one sticker picture on the sheet of a photo and turns poses given in screen terms into
 * places and scales on that sheet, and back again. The constructor makes a hidden child of the
 * sheet. MoveTo brings it into sight while its centre lies on the photo, and Look reads the pose
 * back. CreateStickerSaveInfo describes it in the sheet's own units, which don't depend on the
 * screen.
 */
#include "game/contest/contest_sticker_operate_item_view.h"

#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/resources/resource_manager.h"

namespace Game {

namespace {
/// Of the photo's units.
constexpr float firstSize = 100, smallestSize = 30, largestSize = 141.4f;
}  // namespace

ContestStickerOperateItemView::ContestStickerOperateItemView(int id, const std::string& fileName, ContestPhoto& photo)
    : DIYStepElement(id, fileName), photo(photo) {
  picture = RezeZedi::ResourceManagement::ResourceManager::Need<Engine::Sprite>("Stickers/" + fileName);
  auto& object = photo.GetWorld().Create(fileName, &photo.Stickers());
  object.layer = photo.Stickers().layer;
  image = object.Add<Engine::Image>();
  image->catchesTouches = false;
  image->sprite = picture;
  image->GetRect().SetSize(picture->size);
  object.SetActive(false);
  risesOnTap = staysInside = true;
  // Limits the width of the sticker, so a picture 200 wide on a sheet scaled by 0.5 may go from 30
  // * 0.5 / 200 = 0.075 to about 0.35.
  scaleRange = glm::vec2(smallestSize, largestSize) * UnitScale() / picture->size.x;
}

float ContestStickerOperateItemView::UnitScale() const { return photo->Stickers().LocalScale().x; }

// Measures on screen how long one upward unit of the sheet is, so the canvas and all scaling above
// the sheet are already in the result.
float ContestStickerOperateItemView::PixelsPerUnit() const {
  const auto* canvas = Engine::Canvas::Of(photo->GetObject());
  const auto& sheet = photo->Stickers().WorldMatrix();
  return canvas->WorldToScreen(sheet * glm::vec4(0, 1, 0, 1)).y -
         canvas->WorldToScreen(sheet * glm::vec4(0, 0, 0, 1)).y;
}

float ContestStickerOperateItemView::FirstScale() const { return firstSize * UnitScale() / picture->size.x; }

bool ContestStickerOperateItemView::MoveTo(const DIY::DIYElementPose& pose) {
  auto& object = image->GetObject();
  auto place = photo->Stickers().ToLocal(Engine::Canvas::Of(photo->GetObject())->ScreenToWorld(pose.place));
  place.z = 0;
  const glm::vec3 edge(ContestData::photoSize / 2.0f, 0);
  // Only its cross takes away what was put down: it may hang over the edge, but a finger always finds it.
  if (isPlaced) place = glm::clamp(place, -edge, edge);
  // Only the centre counts here. A sticker that isn't placed yet is hidden while its centre is
  // outside, and the result tells the caller so; a placed one was clamped just before and passes.
  const bool isOnPhoto = glm::all(glm::lessThanEqual(glm::abs(place), edge));
  object.SetActive(isOnPhoto);
  object.SetLocalPosition(place);
  // Makes it the last child of the sheet, so the sticker moved last comes after the others.
  object.SetSiblingIndex(photo->Stickers().ChildCount());
  ScaleAndRotate(pose);
  return isOnPhoto;
}

void ContestStickerOperateItemView::ScaleAndRotate(const DIY::DIYElementPose& pose) {
  // The pose's scale is in screen pixels and the object's in sheet units, hence the division. Look
  // multiplies by the same factor, and the two must stay inverse or a sticker would change size
  // when it is picked up again.
  image->GetObject().SetLocalScale(glm::vec3(pose.scale / PixelsPerUnit()));
  image->GetObject().SetLocalAngles({0, 0, pose.angle});
}

DIY::DIYElementPose ContestStickerOperateItemView::Look() {
  auto& object = image->GetObject();
  return {Engine::Canvas::Of(object)->WorldToScreen(object.Position()), object.LocalScale().x * PixelsPerUnit(),
          object.LocalAngles().z};
}

bool ContestStickerOperateItemView::IsAt(const glm::vec2& screen) const {
  const auto& object = image->GetObject();
  return object.IsActive() &&
         image->GetRect().Contains(object.ToLocal(Engine::Canvas::Of(object)->ScreenToWorld(screen)));
}

void ContestStickerOperateItemView::Remove() { image->GetWorld().Destroy(image->GetObject()); }

ContestStickerSaveInfo ContestStickerOperateItemView::CreateStickerSaveInfo() const {
  const auto& object = image->GetObject();
  return {ItemId, object.LocalPosition(), picture->size * object.LocalScale().x, object.LocalAngles()};
}

}  // namespace Game
