/*
 * Shows the phone's cards, each a copy of one template, and hands back the number of what was
 * pressed. Connect gives the Phone a cardView that makes the copy and calls Show, which fills in a
 * note, an advert, or a sheet with pictures and buttons. A card on the screen answers through
 * Press, which empties pressed, fades the card and then destroys it. Current searches live for the
 * newest card that still waits. Show only queues the pictures; OnUpdate reads them later.
 */
#include "engine/device/phone_card_view.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "engine/base/format.h"
#include "engine/content/resources.h"
#include "engine/device/phone_award.h"
#include "engine/device/phone_banner.h"
#include "engine/device/phone_toast.h"
#include "engine/draw/camera.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/touch/event_system.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/star_row.h"
#include "engine/ui/layout.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

/// Far from what other cameras look at, each card at a place of its own.
constexpr glm::vec3 apart{0, 5000, 0};

// In the order of being enabled, the newest at the back.
std::vector<PhoneCardView*> live;

}  // namespace

LUMO_CLASS(PhoneCardView);

void PhoneCardView::Connect() {
  Phone::Get().toastView = PhoneToast::Show;
  Phone::Get().bannerView = PhoneBanner::Show;
  Phone::Get().cardView = [](const PhoneCard& card, std::function<void(int)> then) {
    auto& world = World::Get();
    const auto original = Resources::Load<Object>("phone/card");
    // Over the highest, whichever below it has gone meanwhile.
    float below = 0;
    for (const auto* one : world.FindAll<PhoneCardView>())
      below = std::max(below, std::round(one->GetObject().Position().y / apart.y));
    // With cards at heights 5000 and 10000, below is 2: the new one stands at 15000, and its
    // camera's depth rises by 2, which has it drawn after theirs.
    auto* view = original
                     ? world.Instantiate(*original, apart * (below + 1), glm::quat(1, 0, 0, 0)).Get<PhoneCardView>()
                     : nullptr;
    // Without a template the caller still gets an answer, 0, and does not wait for ever.
    if (!view) return then(0);
    world.scenes.KeepAlive(view->GetObject());
    view->camera->Get<Camera>()->depth += below;
    view->Show(card, std::move(then));
  };
}

void PhoneCardView::Disconnect() {
  Phone::Get().cardView = nullptr;
  Phone::Get().toastView = nullptr;
  Phone::Get().bannerView = nullptr;
}

PhoneCardView* PhoneCardView::Current() {
  // A card whose pressed is empty has been answered and is only fading out; a note asks for
  // nothing.
  const auto newest = std::ranges::find_if(live.rbegin(), live.rend(),
                                           [](auto* one) { return one->pressed && !one->note->IsActive(); });
  return newest == live.rend() ? nullptr : *newest;
}

bool PhoneCardView::PressBack() {
  auto* card = Current();
  if (card) card->Press(card->lastButton);
  return card;
}

void PhoneCardView::OnEnable() { live.push_back(this); }
void PhoneCardView::OnDisable() { std::erase(live, this); }

void PhoneCardView::Show(const PhoneCard& card, std::function<void(int)> then) {
  pressed = std::move(then);
  EventSystem::LetThrough(GetObject());
  if (card.subject == "note") return ShowNote(card);
  const bool isAdvert = card.subject == "advert";
  advert->SetActive(isAdvert);
  sheet->SetActive(!isAdvert);
  if (isAdvert) {
    // lastButton stays 0 for an advert, so the back key gives the same answer as this button.
    close->Get<Button>()->click.AddListener(this, [this] { Press(0); });
  } else {
    title->words = card.title;
    title->GetObject().Parent()->SetActive(!card.title.empty());
    text->words = card.text;
    text->GetObject().SetActive(!card.text.empty());
    ShowSubject(card);
    // This must come before AddPicture, as it changes the size of the template that the pictures
    // are copied from.
    if (!card.pictures.empty() && card.pictures.size() <= 2) ShowPicturesLarge();
    int number = 0;
    for (const auto& file : card.pictures) AddPicture(file, number++);
    // A few of them stand in the middle.
    auto& window = *pictures->Get<Rect>();
    const float needed = picture->GetInParents<Row>()->PreferredSize().x;
    window.SetSize({std::min(window.Size().x, needed), window.Size().y});
    // Pictures are numbered first and buttons go on from there: 2 pictures and 3 buttons make 0 to
    // 1 and 2 to 4, with lastButton 4. The buttons are made from the last to the first, so that
    // the first ends up at the right.
    lastButton = number + static_cast<int>(card.buttons.size()) - 1;
    number = lastButton;
    for (const auto& label : card.buttons | std::views::reverse) AddButton(label, number--);
  }
  auto& shown = isAdvert ? *advert : *sheet;
  Tweens::Scale(shown, 1, 0.22).From(0.85f).Ease(Ease::OutBack).Unscaled();
}

void PhoneCardView::ShowSubject(const PhoneCard& card) {
  constexpr float margin = 48;
  auto* part = sheet->Find(card.subject);
  if (!part) return;
  part->SetActive(true);
  auto& room = *sheet->Get<Rect>();
  // This only widens: a part of 500 takes a sheet of at least 500 + 2 * 48 = 596.
  room.SetSize({std::max(room.Width(), Rect::Of(*part)->Width() + 2 * margin), room.Height()});
  figure->words = Format("{0:N0}", card.figure);
  const auto starsOf = [&](const Object& what) {
    const auto found = card.stars.find(what.name);
    return found == card.stars.end() ? 0 : found->second;
  };
  for (auto* award : part->GetAllInChildren<PhoneAward>()) award->Reach(starsOf(award->GetObject()));
  if (auto* given = part->Find("Given")) given->Get<StarRow>()->Light(starsOf(*given));
}

void PhoneCardView::AddButton(const std::string& label, int number) {
  // A button has number 0 only when the card has no pictures, so beside pictures each button is a
  // copy of otherButton.
  auto& original = number == 0 ? *mainButton : *otherButton;
  auto& button = GetWorld().Instantiate(original, original.Parent());
  button.name = label;
  button.GetInChildren<Text>(true)->words = label;
  button.SetActive(true);
  button.Get<Button>()->click.AddListener(this, [this, number] { Press(number); });
}

void PhoneCardView::ShowPicturesLarge() {
  constexpr float side = 280;
  picture->Get<Rect>()->SetSize(glm::vec2(side));
  // The row, its window, and the part of the sheet that holds them.
  for (auto* around = picture->Parent(); around != sheet.Get(); around = around->Parent())
    around->Get<Rect>()->SetHeight(side);
}

void PhoneCardView::AddPicture(const std::string& file, int number) {
  auto& button = GetWorld().Instantiate(*picture, picture->Parent());
  button.name = file.substr(file.rfind('/') + 1);
  button.SetActive(true);
  button.Get<Button>()->click.AddListener(this, [this, number] { Press(number); });
  unread.emplace_back(button.GetInChildren<RawImage>(true), file);
}

void PhoneCardView::ReadNextPicture() {
  if (unread.empty()) return;
  const auto [image, file] = unread.front();
  unread.erase(unread.begin());
  const auto bytes = Files::Read(file);
  // A file that can't be read or decoded takes its button away; the others keep the numbers that
  // they were made with.
  const auto whole = bytes ? PictureFile::Read(*bytes, file) : nullptr;
  // It is no picture.
  if (!whole) return GetWorld().Destroy(*image->GetObject().Parent());
  // The middle fills the square, and is as sharp as a large screen shows it.
  const float side = image->GetRect().Height() * 1.4f;
  // For 1600 x 900 and a side of 392, part is (0.5625, 1), small is 697 x 392, and uv starts at
  // 0.21875 across. A picture whose shorter edge is below side is not enlarged.
  const glm::vec2 size(whole->Width(), whole->Height()), part = std::min(size.x, size.y) / size;
  const glm::ivec2 small = glm::round(size * std::min(1.0f, side / std::min(size.x, size.y)));
  image->texture = whole->Scaled(small.x, small.y);
  image->uv = {(1.0f - part) / 2.0f, part};
}

void PhoneCardView::ShowNote(const PhoneCard& card) {
  constexpr double come = 0.3, reading = 6;
  shade->SetActive(false);
  sheet->SetActive(false);
  advert->SetActive(false);
  note->SetActive(true);
  noteTitle->words = card.title;
  noteText->words = card.text;
  note->Get<Button>()->click.AddListener(this, [this] { Press(0); });
  auto& group = *note->Get<CanvasGroup>();
  Tweens::Alpha(group, 1, come).From(0.0f).Unscaled();
  // A note that fades out untouched is destroyed without calling pressed, so its caller hears only
  // of a tap.
  Tweens::Alpha(group, 0, come).Delay(reading).Unscaled().OnEnd([this] { GetWorld().Destroy(GetObject()); });
}

void PhoneCardView::Press(int number) {
  if (!pressed) return;
  // It keeps the touch that it was closed with from what lies below.
  auto& all = *shade->Parent();
  Tweens::Scale(*sheet, 0.85f, 0.14).Ease(Ease::InQuad).Unscaled();
  Tweens::Alpha(*all.Get<CanvasGroup>(), 0, 0.14).Ease(Ease::InQuad).Unscaled().OnEnd([this] {
    GetWorld().Destroy(GetObject());
  });
  // The caller hears at once, while the card still fades. Emptying pressed first makes a second
  // touch do nothing, and lets Current pass on to an older card even during this call.
  std::exchange(pressed, nullptr)(number);
}

void PhoneCardView::OnUpdate() {
  ReadNextPicture();
  // The game has none just now, or has switched it off.
  if (!EventSystem::Current()) GetObject().Add<EventSystem>();
}

}  // namespace Engine
