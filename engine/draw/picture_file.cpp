/*
 * Turns PNG, JPEG and SVG bytes into textures, and textures back into PNG or JPEG bytes. Reading
 * scans the raw bytes for size, passes and orientation first, so that an oversized picture is
 * refused before SDL_image spends memory or time on it. Decoded rows are flipped on the way, since
 * a surface starts at its top row and a texture at its bottom one; writing flips them back and
 * gathers the output in a string. Loading from the content tells SVG from the rest by its bytes.
 */
#include "engine/draw/picture_file.h"

#include <SDL_image.h>

#include <algorithm>
#include <charconv>
#include <cstring>

#include "engine/base/log.h"
#include "engine/content/resources.h"
#include "engine/draw/sprite_table.h"

namespace Engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// The stream only points at the bytes, so they have to outlive it. SDL gives null for an empty
// block.
SDL_RWops* From(std::string_view bytes) { return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())); }

/// A few bytes may claim more than any memory holds.
bool IsTooLarge(const glm::vec2& size, int mostPixels, const std::string& name) {
  // A side counts as at least 1, so 0 x 100000000 is still turned away by its other side. In float
  // the product can't wrap round: 65536 x 65536 stays about 4.3 billion, where 32 bits would give
  // 0.
  if (std::max(size.x, 1.0f) * std::max(size.y, 1.0f) <= static_cast<float>(mostPixels)) return false;
  Log::Error("Picture \"{}\" is too large: {:.0f} x {:.0f}", name, size.x, size.y);
  return true;
}

// Joins the bytes with the highest first: 01 02 gives 258. A start past the end gives 0, and a
// number that is cut off is made of the bytes that are left.
uint32_t Number(std::string_view bytes, size_t at, size_t count) {
  uint32_t number = 0;
  for (const char byte : bytes.substr(std::min(at, bytes.size()), count))
    number = number << 8 | static_cast<unsigned char>(byte);
  return number;
}

/// How the camera was held, from 1, upright, to 8: one of the facts that it lists beside the pixels of a JPEG.
int HeldAs(std::string_view list) {
  // The length is given because the text ends in two zero bytes, which would be lost without it.
  constexpr std::string_view start("Exif\0\0", 6);
  constexpr uint32_t held = 0x0112;
  constexpr size_t factSize = 12;
  if (!list.starts_with(start)) return 1;
  list.remove_prefix(start.size());
  // After "II" numbers have their lowest byte first, so they are turned round before they are
  // joined: 06 00 becomes 6. Places count from the end of the start mark, which is why it was
  // taken off.
  const auto read = [&list, isReversed = list.starts_with("II")](size_t at, size_t count) {
    std::string bytes(list.substr(std::min(at, list.size()), count));
    if (isReversed) std::ranges::reverse(bytes);
    return Number(bytes, 0, count);
  };
  // The number at 4 says where the table lies; two bytes there count its facts, which follow. With
  // 8 and a count of 3, the facts run from 10 to 10 + 3 * 12 = 46, or to the end of the list if
  // that comes sooner.
  const size_t facts = read(4, 4) + size_t(2), end = std::min(facts + read(facts - 2, 2) * factSize, list.size());
  for (size_t at = facts; at < end; at += factSize)
    if (read(at, 2) == held) return static_cast<int>(read(at + 8, 2));
  return 1;
}

/// What a PNG or JPEG says of itself.
struct Claim {
  glm::vec2 size{0};
  int heldAs = 1;
  /// How often a JPEG goes over all of its pixels. One more time takes a few bytes.
  int passes = 0;
};

Claim ClaimOf(std::string_view bytes) {
  // Both sides have a fixed place: 8 bytes of signature, then the length and name of the first
  // part, 4 bytes each, come before them.
  if (bytes.starts_with("\x89PNG")) return {{Number(bytes, 16, 4), Number(bytes, 20, 4)}};
  Claim claim;
  if (!bytes.starts_with("\xFF\xD8")) return claim;
  // The step past the FF comes before any `continue`, so the search always moves on. If a second
  // FF follows, the next search starts on that one and reads the byte after it as the mark.
  for (size_t at = 2; (at = bytes.find('\xFF', at)) != std::string_view::npos;) {
    const uint32_t mark = Number(bytes, ++at, 1);
    if (mark == 0xD9) break;
    // These stand among the pixels, or fill the room between two parts.
    if (mark <= 0x01 || (mark >= 0xD0 && mark <= 0xD8) || mark == 0xFF) continue;
    // Of the marks that begin a picture three mean something else.
    if (mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC)
      claim.size = {Number(bytes, at + 6, 2), Number(bytes, at + 4, 2)};
    claim.passes += mark == 0xDA;
    // The length counts its own two bytes but not the mark: with the mark at 3 and a length of 16
    // the next part begins at 20. After a DA only its head is skipped, and the search then runs
    // through the pixels.
    const uint32_t length = Number(bytes, at + 1, 2);
    // Lists of another kind give 1, so the search goes on until one says something else.
    if (mark == 0xE1 && claim.heldAs == 1) claim.heldAs = HeldAs(bytes.substr(std::min(at + 3, bytes.size()), length));
    at += 1 + length;
  }
  return claim;
}

/// Do a PNG's parts lead to its end mark? The library would wait for the rest for ever.
bool IsWholePng(std::string_view bytes) {
  // Each has its length, its name, so many bytes and a sum.
  constexpr size_t signature = 8, frame = 12;
  for (size_t at = signature; at + frame <= bytes.size();) {
    const auto name = bytes.substr(at + 4, 4);
    // Twelve bytes surround the content: a part at 8 with 13 bytes of content leads to 8 + 12 + 13
    // = 33. The name is taken before this step, and the end mark counts only if its own part fits
    // too.
    at += frame + Number(bytes, at, 4);
    if (name == "IEND") return at <= bytes.size();
  }
  return false;
}

// Takes over the surface and frees it on every way out. Null is welcome: it becomes the log line,
// with the reason that SDL gave, so callers needn't check what they loaded.
std::shared_ptr<Texture> ToTexture(SDL_Surface* loaded, const std::string& name, bool mipmaps) {
  Surface surface(loaded, SDL_FreeSurface);
  // In this format the bytes lie as in a `u8vec4`, so whole rows can be handed on. The new surface
  // is made before the old one is freed; if that fails, the null is caught below.
  if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
    surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!surface) {
    Log::Error("Picture \"{}\" can't be read: {}", name, SDL_GetError());
    return nullptr;
  }
  auto texture = std::make_shared<Texture>(surface->w, surface->h, PixelFormat::Rgba32, mipmaps);
  texture->name = name;
  for (int row = 0; row < surface->h; ++row) {
    // Rows may be padded, so the step from one to the next is the pitch in bytes, not the width.
    const auto* pixels = static_cast<const char*>(surface->pixels) + static_cast<size_t>(row) * surface->pitch;
    texture->SetBlock(0, surface->h - 1 - row, surface->w, 1,
                      {reinterpret_cast<const glm::u8vec4*>(pixels), static_cast<size_t>(surface->w)});
  }
  return texture;
}

/// The pixels of a photo lie as the camera was held.
std::shared_ptr<Texture> Upright(const Texture& photo, int heldAs, bool mipmaps) {
  // With 6, a photo of 4 x 3 becomes 3 x 4: sides are swapped and rows count from below, so the
  // new top right corner, right 2 and down 0, reads x 0, y 2, the photo's top left.
  const bool isOnItsSide = heldAs >= 5;
  const bool isFromRight = heldAs == 2 || heldAs == 3 || heldAs == 7 || heldAs == 8;
  const bool isFromBelow = heldAs == 3 || heldAs == 4 || heldAs == 6 || heldAs == 7;
  glm::ivec2 size(photo.Width(), photo.Height());
  const auto pixels = photo.Pixels();
  // Holds its own copy of the size, because the one outside is swapped below while the photo is
  // still looked up by its old width.
  const auto pixelAt = [&, size](int right, int down) {
    if (isOnItsSide) std::swap(right, down);
    const int x = isFromRight ? size.x - 1 - right : right, y = isFromBelow ? down : size.y - 1 - down;
    return pixels[static_cast<size_t>(y) * size.x + x];
  };
  if (isOnItsSide) std::swap(size.x, size.y);
  auto upright = std::make_shared<Texture>(size.x, size.y, photo.Format(), mipmaps);
  upright->name = photo.name;
  std::vector<glm::u8vec4> row(size.x);
  for (int down = 0; down < size.y; ++down) {
    for (int right = 0; right < size.x; ++right) row[right] = pixelAt(right, down);
    upright->SetBlock(0, size.y - 1 - down, size.x, 1, row);
  }
  return upright;
}

std::optional<glm::vec2> ViewBoxSize(std::string_view svg) {
  constexpr std::string_view mark = "viewBox=\"";
  const auto found = svg.find(mark);
  if (found == std::string_view::npos) return {};
  const char* at = svg.data() + found + mark.size();
  const char* end = svg.data() + svg.size();
  float box[4];
  for (float& number : box) {
    while (at != end && (*at == ' ' || *at == ',')) ++at;
    // Needs no closing zero, which a view may lack, but doesn't skip spaces by itself. From "0 0
    // 24,16" the last two numbers give 24 x 16.
    const auto read = std::from_chars(at, end, number);
    if (read.ec != std::errc()) return {};
    at = read.ptr;
  }
  // Written this way round it also turns away NaN, which can be read as a number.
  if (!(box[2] > 0 && box[3] > 0)) return {};
  return glm::vec2(box[2], box[3]);
}

/// Collects what SDL writes.
std::string Written(const Texture& picture, bool opaque, const std::function<int(SDL_Surface*, SDL_RWops*)>& write) {
  const auto pixels = picture.Pixels();
  const Surface surface(
      SDL_CreateRGBSurfaceWithFormat(0, picture.Width(), picture.Height(), 32, SDL_PIXELFORMAT_RGBA32),
      SDL_FreeSurface);
  std::string bytes;
  if (!surface) return bytes;
  for (int row = 0; row < surface->h; ++row) {
    auto* to =
        reinterpret_cast<glm::u8vec4*>(static_cast<char*>(surface->pixels) + static_cast<size_t>(row) * surface->pitch);
    std::copy_n(&pixels[static_cast<size_t>(surface->h - 1 - row) * surface->w], surface->w, to);
    // JPEG has no transparency. Only the copy in the surface is made solid.
    if (opaque)
      for (int i = 0; i < surface->w; ++i) to[i].a = 255;
  }
  SDL_RWops* out = SDL_AllocRW();
  if (!out) return bytes;
  // The stream writes through this pointer, so it has to be closed before the string goes.
  out->hidden.unknown.data1 = &bytes;
  out->size = [](SDL_RWops* self) {
    return static_cast<Sint64>(static_cast<std::string*>(self->hidden.unknown.data1)->size());
  };
  out->seek = [](SDL_RWops* self, Sint64 offset, int whence) {
    // Answers only where it stands, which is the end, as writing just appends; a real move fails.
    return whence != RW_SEEK_SET && offset == 0 ? self->size(self) : Sint64(-1);
  };
  out->read = [](SDL_RWops*, void*, size_t, size_t) { return size_t(0); };
  out->write = [](SDL_RWops* self, const void* from, size_t size, size_t count) {
    static_cast<std::string*>(self->hidden.unknown.data1)->append(static_cast<const char*>(from), size * count);
    return count;
  };
  out->close = [](SDL_RWops* self) {
    SDL_FreeRW(self);
    return 0;
  };
  if (write(surface.get(), out) != 0) {
    Log::Error("Picture \"{}\" can't be written: {}", picture.name, SDL_GetError());
    // Half a file is worth nothing, so an empty string tells the caller of the failure.
    bytes.clear();
  }
  SDL_RWclose(out);
  return bytes;
}

}  // namespace

std::shared_ptr<Texture> PictureFile::Read(std::string_view bytes, const std::string& name, int mostPixels,
                                           bool mipmaps) {
  // A camera's goes over them some ten times.
  constexpr int mostPasses = 100;
  const auto claim = ClaimOf(bytes);
  if (IsTooLarge(claim.size, mostPixels, name)) return nullptr;
  if (claim.passes > mostPasses) {
    Log::Error("Picture \"{}\" goes {} times over its pixels", name, claim.passes);
    return nullptr;
  }
  if (bytes.starts_with("\x89PNG") && !IsWholePng(bytes)) {
    Log::Error("Picture \"{}\" can't be read: it is cut short", name);
    return nullptr;
  }
  SDL_RWops* from = From(bytes);
  // SDL_image knows more kinds than these two, so others are stopped here. A null stream passes on
  // to the loader, whose failure `ToTexture` logs.
  if (from && !IMG_isPNG(from) && !IMG_isJPG(from)) {
    SDL_RWclose(from);
    Log::Error("Picture \"{}\" is neither PNG nor JPEG", name);
    return nullptr;
  }
  // The 1 lets the loader close the stream, even when it fails.
  auto picture = ToTexture(IMG_Load_RW(from, 1), name, mipmaps);
  const bool isTurned = claim.heldAs > 1 && claim.heldAs <= 8;
  return picture && isTurned ? Upright(*picture, claim.heldAs, mipmaps) : picture;
}

std::string PictureFile::WritePng(const Texture& picture) {
  // The 0 leaves the stream open, since `Written` closes it itself.
  return Written(picture, false, [](SDL_Surface* surface, SDL_RWops* out) { return IMG_SavePNG_RW(surface, out, 0); });
}

std::string PictureFile::WriteJpeg(const Texture& picture, int quality) {
  return Written(picture, true, [quality](SDL_Surface* surface, SDL_RWops* out) {
    return IMG_SaveJPG_RW(surface, out, 0, std::clamp(quality, 1, 100));
  });
}

bool PictureFile::IsSvg(std::string_view bytes) { return bytes.substr(0, 4096).find("<svg") != std::string_view::npos; }

std::optional<glm::vec2> PictureFile::SvgSize(std::string_view text, const std::string& name) {
  const auto size = ViewBoxSize(text);
  if (!size) Log::Error("Picture \"{}\" does not say how large it is", name);
  return size;
}

std::shared_ptr<Texture> PictureFile::DrawSvg(std::string_view text, int width, int height, const std::string& name) {
  SDL_RWops* from = From(text);
  SDL_Surface* drawn = IMG_LoadSizedSVG_RW(from, std::max(width, 1), std::max(height, 1));
  // Unlike the loader in `Read`, the SVG one leaves the stream to its caller.
  if (from) SDL_RWclose(from);
  return ToTexture(drawn, name, false);
}

std::shared_ptr<Texture> LoadTexture(const std::string& file) {
  const auto source = ReadPicture(file);
  if (!source) return nullptr;
  if (!PictureFile::IsSvg(source->bytes)) return PictureFile::Read(source->bytes, file);
  const auto size = PictureFile::SvgSize(source->bytes, file);
  if (!size) return nullptr;
  // Rounded up, so 23.5 x 16 is drawn in 24 x 16 pixels.
  return PictureFile::DrawSvg(source->bytes, static_cast<int>(std::ceil(size->x)), static_cast<int>(std::ceil(size->y)),
                              file);
}

namespace {

// Exists for its side effect: the loader is registered while the program's globals are set up.
const bool loadsTextures = Resources::AddLoader<Texture>("art/", {".png", ".jpg", ".svg"}, LoadTexture);

}  // namespace

}  // namespace Engine
