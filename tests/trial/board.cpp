/*
 * Brings the pinned stickers back from the preferences at the start and writes them again after a
 * change. A sticker's object name doubles as the key of its picture: Show sets it, Keep stores it,
 * and OnStart loads the picture by it. The list is filled through the same Show, so stickers
 * pulled from it can be kept too.
 */
#include "tests/trial/board.h"

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/content/resources.h"
#include "engine/files/preferences.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/image.h"
#include "engine/world/world.h"

namespace Trial {
namespace {

constexpr const char* key = "trialBoard";

void Show(Object& object, std::shared_ptr<Sprite> picture) {
  // "Stickers/heart.png" becomes "heart". Without a slash, rfind gives npos, and adding 1 wraps to
  // 0, so the whole name stays.
  object.name = picture->name.substr(picture->name.rfind('/') + 1);
  object.name = object.name.substr(0, object.name.find('.'));
  object.Get<Image>()->sprite = std::move(picture);
}

}  // namespace

LUMO_CLASS(Board);
LUMO_CLASS(StickerList);

void Board::OnStart() {
  std::vector<PinnedPicture> kept;
  if (auto read = FromJson(Preferences::Get(key, std::string("[]")), kept); !read)
    Log::Error("the board can't be read: {}", read.error);
  for (auto& one : kept) {
    auto picture = Resources::Load<Sprite>("Stickers/" + one.picture);
    // A picture that no longer loads is skipped, and the next Keep drops it from the preferences,
    // since that writes just the stickers present.
    if (!picture) continue;
    auto& object = GetWorld().Instantiate(*sticker, &GetObject());
    Show(object, picture);
    object.SetLocalPosition({one.x, one.y, 0});
    object.Get<Sticker>()->PutOn(GetObject());
    hint->SetActive(false);
  }
}

bool Board::Holds(const glm::vec3& place) const {
  return Rect::Of(GetObject())->Contains(glm::vec2(GetObject().ToLocal(place)));
}

void Board::Pin(Sticker& sticker) {
  sticker.PutOn(GetObject());
  if (auto* sound = Get<SoundSource>()) sound->Play();
  Keep();
}

void Board::Keep() {
  std::vector<PinnedPicture> pinned;
  for (auto* one : GetObject().GetAllInChildren<Sticker>()) {
    const auto& object = one->GetObject();
    if (one->IsOnBoard()) pinned.push_back({object.name, object.LocalPosition().x, object.LocalPosition().y});
  }
  Preferences::Set(key, ToJson(pinned));
  hint->SetActive(pinned.empty());
}

void StickerList::OnStart() {
  for (auto& picture : Resources::LoadAll<Sprite>(folder))
    Show(GetWorld().Instantiate(*cell, &GetObject()).GetInChildren<Sticker>()->GetObject(), picture);
}

}  // namespace Trial
