/*
 * Keeps painted faces and hair as picture files, with a JSON record for each role that names them.
 * Of a face only the pixels that differ from the clean pictures are stored: each picture's changed
 * rectangle is cut out and all are stacked in one sheet, to be laid over the clean ones again on
 * reading. Both ways must go through the parts in the same order. A new picture gets a new name,
 * and the record is written only after it, so the old look stays until then.
 */
#include "game/roles/look/painted_looks.h"

#include <algorithm>
#include <limits>

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/classes/enum_names.h"
#include "engine/files/files.h"

namespace Game {

using Engine::Texture;
using Pixels = std::vector<glm::u8vec4>;

namespace {

std::string KeyOf(GameRoleID who) {
  return std::string(GameRoleStateModel::ofThisPhone) + "painted_" + Engine::NameOf(who);
}

/// Never the name of another picture, on whichever phone.
std::string NewName(GameRoleID who) {
  return fmt::format("{}_{:02x}.png", Engine::NameOf(who), fmt::join(Engine::Random::SystemBytes(8), ""));
}

/// What differs from the clean picture; all else is clear.
Pixels PaintOn(const Texture& picture, const Texture& clean) {
  auto pixels = picture.Pixels();
  const auto bare = clean.Pixels();
  for (size_t at = 0; at < pixels.size(); ++at) {
    auto& pixel = pixels[at];
    // Two clear pixels count as equal whatever colour hides in them. Alpha 0 tells FaceOf to keep
    // the clean pixel, which is why a changed one gets at least 1.
    const bool isBare = pixel == bare[at] || (!pixel.a && !bare[at].a);
    // A lash that was taken away leaves a trace that nobody sees.
    pixel = isBare ? glm::u8vec4(0) : glm::u8vec4(glm::u8vec3(pixel), std::max<uint8_t>(pixel.a, 1));
  }
  return pixels;
}

/// The smallest one around all that isn't clear.
PaintedLooks::Part PartOf(const Pixels& pixels, int width) {
  glm::ivec2 low(std::numeric_limits<int>::max()), high(0);
  for (int at = 0; at < static_cast<int>(pixels.size()); ++at) {
    if (!pixels[static_cast<size_t>(at)].a) continue;
    const glm::ivec2 place(at % width, at / width);
    low = glm::min(low, place);
    high = glm::max(high, place + 1);
  }
  // `high` lies one past the last pixel, so 0 means that none was found. Pixels (3, 5) and (6, 5)
  // give x 3, y 5, width 4, height 1.
  return high.x ? PaintedLooks::Part{low.x, low.y, high.x - low.x, high.y - low.y} : PaintedLooks::Part{};
}

/// Files may be damaged, and another edition of the game may have other pictures.
bool Fit(const std::vector<PaintedLooks::Part>& parts, const Texture& sheet, const PaintedLooks::Face& clean) {
  int rows = 0;
  const auto fits = [&](const PaintedLooks::Part& part, auto& picture) {
    rows += part.height;
    // Subtracting from the picture's size keeps a huge x or y of a damaged record from overflowing
    // a sum.
    return part.x >= 0 && part.y >= 0 && part.width >= 0 && part.height >= 0 && part.width <= sheet.Width() &&
           rows <= sheet.Height() && part.x <= picture->Width() - part.width &&
           part.y <= picture->Height() - part.height;
  };
  return std::ranges::equal(parts, clean, fits);
}

/// As those that are painted on: with mipmaps, and without a name.
std::shared_ptr<Texture> Picture(int width, int height, std::span<const glm::u8vec4> pixels) {
  auto picture = std::make_shared<Texture>(width, height, Engine::PixelFormat::Rgba32, true);
  picture->SetPixels(pixels);
  return picture;
}

}  // namespace

PaintedLooks::Record PaintedLooks::Of(GameRoleID who) const {
  Record record;
  if (const auto text = roles->RoleData(KeyOf(who)); !text.empty()) Engine::FromJson(text, record);
  return record;
}

void PaintedLooks::Save(GameRoleID who, const Record& record) {
  // Read before the update replaces it. The old files go only once the new record is stored, and a
  // name that both records share is kept.
  const auto before = Of(who);
  if (!roles->UpdateRoleData(KeyOf(who), Engine::ToJson(record))) return;
  for (auto& [old, now] : {std::pair(before.face, record.face), {before.hair, record.hair}})
    if (!old.empty() && old != now) folder.Delete(old);
}

std::shared_ptr<Texture> PaintedLooks::Load(const std::string& file) const {
  const auto path = folder.PathOf(file);
  if (path && Engine::Files::Exists(*path)) return folder.LoadPicture(file);
  Engine::Log::Warning("What was painted on her is gone: \"{}\"", file);
  return nullptr;
}

void PaintedLooks::SaveFace(GameRoleID who, const Face& face, const Face& clean) {
  auto record = Of(who);
  record.parts.clear();
  std::vector<Pixels> paint;
  glm::ivec2 size(0);
  for (size_t i = 0; i < clean.size(); ++i) {
    // A picture that is missing or still the clean one itself gives no pixels, and so an empty
    // part; the parts must stay in step with `clean`.
    paint.push_back(face[i] && face[i] != clean[i] ? PaintOn(*face[i], *clean[i]) : Pixels());
    const auto& part = record.parts.emplace_back(PartOf(paint.back(), clean[i]->Width()));
    // Parts of 40 x 10 and 25 x 30 make a sheet of 40 x 40.
    size = {std::max(size.x, part.width), size.y + part.height};
  }
  if (!size.y && record.face.empty()) return;
  // With the paint all gone the name is emptied, and Save then deletes the old file.
  record.face = size.y ? NewName(who) : "";
  if (!size.y) return Save(who, record);

  Texture sheet(size.x, size.y);
  for (int i = 0, row = 0; i < static_cast<int>(paint.size()); ++i) {
    const auto& part = record.parts[i];
    for (int y = part.y; y < part.y + part.height; ++y)
      sheet.SetBlock(0, row++, part.width, 1, std::span(paint[i]).subspan(y * clean[i]->Width() + part.x, part.width));
  }
  if (folder.SavePicture(record.face, sheet)) Save(who, record);
}

PaintedLooks::Face PaintedLooks::FaceOf(GameRoleID who, const Face& clean) const {
  const auto record = Of(who);
  const auto sheet = record.face.empty() ? nullptr : Load(record.face);
  if (!sheet) return clean;
  // Must come before the copying below, which indexes by these numbers unchecked.
  if (!Fit(record.parts, *sheet, clean)) {
    Engine::Log::Warning("\"{}\" doesn't fit her face", record.face);
    return clean;
  }
  auto face = clean;
  const auto paint = sheet->Pixels();
  auto from = paint.begin();
  for (size_t i = 0; i < clean.size(); ++i) {
    const auto& part = record.parts[i];
    // Keeps the clean picture itself, which SaveFace knows by its pointer.
    if (!part.height) continue;
    const int width = clean[i]->Width();
    auto pixels = clean[i]->Pixels();
    // One step down the sheet for each row: after 10 rows of a sheet 40 wide the next part starts
    // at pixel 400.
    for (int y = part.y; y < part.y + part.height; ++y, from += sheet->Width())
      for (int x = 0; x < part.width; ++x)
        if (from[x].a) pixels[y * width + part.x + x] = from[x];
    face[i] = Picture(width, clean[i]->Height(), pixels);
  }
  return face;
}

void PaintedLooks::SaveHair(GameRoleID who, const std::string& picture, const std::string& haircut, int dye) {
  auto record = Of(who);
  record.hair = NewName(who);
  record.haircut = haircut;
  record.dye = dye;
  if (Engine::Files::Copy(picture, *folder.PathOf(record.hair))) Save(who, record);
}

std::shared_ptr<Texture> PaintedLooks::HairOf(GameRoleID who, const std::string& haircut, int dye) const {
  const auto record = Of(who);
  // Another haircut or dye only hides the picture; it isn't deleted here, and fits again when both
  // are back.
  if (record.hair.empty() || record.haircut != haircut || record.dye != dye) return nullptr;
  const auto saved = Load(record.hair);
  return saved ? Picture(saved->Width(), saved->Height(), saved->Pixels()) : nullptr;
}

}  // namespace Game
