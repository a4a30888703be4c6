#include "engine/device/phone_card_view.h"

#include "engine/content/resources.h"
#include "engine/device/phone_toast.h"
#include "engine/draw/camera.h"
#include "engine/touch/event_system.h"
#include "engine/tween/tweens.h"
#include "engine/ui/controls/button.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

/// Far from what other cameras look at, each card at a place of its own.
constexpr glm::vec3 apart{0, 5000, 0};

}  // namespace

LUMO_CLASS(PhoneCardView);

void PhoneCardView::Connect() {
  Phone::Get().toastView = PhoneToast::Show;
  Phone::Get().cardView = [](const PhoneCard& card, std::function<void(int)> then) {
    auto& world = World::Get();
    const auto original = Resources::Load<Object>("phone/card");
    const auto below = static_cast<float>(world.FindAll<PhoneCardView>().size());
    auto* view = original
                     ? world.Instantiate(*original, apart * (below + 1), glm::quat(1, 0, 0, 0)).Get<PhoneCardView>()
                     : nullptr;
    if (!view) return then(0);
    world.scenes.KeepAlive(view->GetObject());
    view->camera->Get<Camera>()->depth += below;
    view->Show(card, std::move(then));
  };
}

void PhoneCardView::Disconnect() {
  Phone::Get().cardView = nullptr;
  Phone::Get().toastView = nullptr;
}

void PhoneCardView::Show(const PhoneCard& card, std::function<void(int)> then) {
  pressed = std::move(then);
  EventSystem::LetThrough(GetObject());
  const bool isAdvert = card.subject == "advert";
  advert->SetActive(isAdvert);
  sheet->SetActive(!isAdvert);
  if (isAdvert) {
    close->Get<Button>()->click.AddListener(this, [this] { Press(0); });
  } else {
    title->words = card.title;
    text->words = card.text;
    for (int i = static_cast<int>(card.buttons.size()); i-- > 0;) AddButton(card, i);
  }
  auto& shown = isAdvert ? *advert : *sheet;
  Tweens::Scale(shown, 1, 0.22).From(0.85f).Ease(Ease::OutBack).Unscaled();
}

void PhoneCardView::AddButton(const PhoneCard& card, int number) {
  auto& original = number == 0 ? *mainButton : *otherButton;
  auto& button = GetWorld().Instantiate(original, original.Parent());
  button.name = card.buttons[static_cast<size_t>(number)];
  button.GetInChildren<Text>(true)->words = button.name;
  button.SetActive(true);
  button.Get<Button>()->click.AddListener(this, [this, number] { Press(number); });
}

void PhoneCardView::Press(int number) {
  if (!pressed) return;
  GetWorld().Destroy(GetObject());
  std::exchange(pressed, nullptr)(number);
}

void PhoneCardView::OnUpdate() {
  if (EventSystem::Current()) return;
  // The game has none just now, or has switched it off.
  auto& own = GetObject().GetOrAdd<EventSystem>();
  own.SetEnabled(false);
  own.SetEnabled(true);
}

}  // namespace Engine
