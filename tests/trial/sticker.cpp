/*
 * Carries a sticker from the list or board to where it is dropped. The first movement decides
 * between pulling it and scrolling the list, and later drag events follow that choice. While
 * pulled, it is tried on the cloth at each move, and at the end it is printed, pinned or taken
 * off, in that order of preference.
 */
#include "tests/trial/sticker.h"

#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "engine/world/world.h"
#include "tests/trial/board.h"
#include "tests/trial/painted_cloth.h"

namespace Trial {
namespace {

constexpr double secondsToComeOff = 0.6;

}  // namespace

LUMO_CLASS(Sticker);

void Sticker::OnPointerDown(PointerEvent&) {
  if (isOnBoard) hold = StartRoutine(ComeOffWhenHeld());
}

void Sticker::OnPointerUp(PointerEvent&) { hold.Stop(); }

Routine Sticker::ComeOffWhenHeld() {
  co_yield Seconds(secondsToComeOff);
  TakeOff();
}

void Sticker::OnDragPossible(PointerEvent& event) {
  // Looked up before the pull, which moves the sticker out of its parents. Without a list around
  // it, a drag in any direction pulls.
  list = GetInParents<ScrollView>();
  if (list) list->OnDragPossible(event);
}

void Sticker::OnBeginDrag(PointerEvent& event) {
  hold.Stop();
  const glm::vec2 way = event.position - event.pressPosition;
  // A move of (30, -10) pulls, (10, 30) scrolls, and an exact diagonal scrolls as well.
  isPulled = !list || std::abs(way.x) > std::abs(way.y);
  if (isPulled) PullOut();
  else list->OnBeginDrag(event);
}

void Sticker::PullOut() {
  auto& object = GetObject();
  auto* sheet = Canvas::Of(object);
  // The copy stays behind in the list, so it is made while the parent is still the old one. It
  // takes the same name, by which the board finds the picture again.
  if (!isOnBoard) GetWorld().Instantiate(object, object.Parent()).name = object.name;
  object.SetParent(&sheet->GetObject());
  object.SetSiblingIndex(sheet->GetObject().ChildCount());
  Tweens::Scale(object, 1.2f, 0.1).Ease(Ease::OutBack);
}

void Sticker::OnDrag(PointerEvent& event) {
  if (isPulled) {
    GetObject().SetPosition(Canvas::Of(GetObject())->ScreenToWorld(event.position));
    LayOnCloth();
  } else if (list) {
    list->OnDrag(event);
  }
}

void Sticker::OnEndDrag(PointerEvent& event) {
  if (!isPulled) {
    if (list) list->OnEndDrag(event);
    return;
  }
  isPulled = false;
  auto* board = GetWorld().FindFirst<Board>();
  if (isPrinted) {
    GetWorld().FindFirst<PaintedCloth>()->Print(print);
    GetWorld().Destroy(GetObject());
  } else if (board && board->Holds(GetObject().Position())) {
    board->Pin(*this);
  } else {
    TakeOff();
  }
}

void Sticker::LayOnCloth() {
  auto* cloth = GetWorld().FindFirst<PaintedCloth>();
  if (!cloth) return;
  auto& image = *Get<Image>();
  // Made once and then moved by Lay, so one drag leaves one print.
  if (!print) {
    print = std::make_shared<DrawingPicture>();
    print->sprite = image.sprite;
    print->tiles = tiles;
  }
  const auto& canvas = *Canvas::Of(GetObject());
  const float half = Rect::Of(GetObject())->Height() / 2;
  const auto top = canvas.WorldToScreen(GetObject().ToWorld({0, half, 0}));
  const auto low = canvas.WorldToScreen(GetObject().ToWorld({0, -half, 0}));
  // Top and bottom are measured on the screen, so the enlarging by the pull counts: with ends at
  // 500 and 380 the print is centred at 440 and 120 high.
  isPrinted = cloth->Lay(print, (top + low) / 2.0f, glm::distance(top, low));
  image.colour.a = isPrinted ? 0 : 1;
}

void Sticker::PutOn(Object& sheet) {
  isOnBoard = true;
  GetObject().SetParent(&sheet);
  Tweens::Scale(GetObject(), 1, 0.25).Ease(Ease::OutBack);
}

void Sticker::TakeOff() {
  // Cleared before Keep, because the object lives on for 0.15 seconds and would be written as
  // pinned. The shrinking takes 0.14, just less than that.
  isOnBoard = false;
  GetWorld().Destroy(GetObject(), 0.15);
  Tweens::Scale(GetObject(), 0, 0.14).Ease(Ease::InBack);
  if (auto* board = GetWorld().FindFirst<Board>()) board->Keep();
}

}  // namespace Trial
