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

SDL_RWops* From(std::string_view bytes) { return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())); }

/// A few bytes may claim more than any memory holds.
bool IsTooLarge(const glm::vec2& size, int mostPixels, const std::string& name) {
  if (std::max(size.x, 1.0f) * std::max(size.y, 1.0f) <= static_cast<float>(mostPixels)) return false;
  Log::Error("Picture \"{}\" is too large: {:.0f} x {:.0f}", name, size.x, size.y);
  return true;
}

uint32_t Number(std::string_view bytes, size_t at, size_t count) {
  uint32_t number = 0;
  for (const char byte : bytes.substr(std::min(at, bytes.size()), count))
    number = number << 8 | static_cast<unsigned char>(byte);
  return number;
}

/// What a PNG or JPEG says of itself.
struct Claim {
  glm::vec2 size{0};
  /// How often a JPEG goes over all of its pixels. One more time takes a few bytes.
  int passes = 0;
};

Claim ClaimOf(std::string_view bytes) {
  if (bytes.starts_with("\x89PNG")) return {{Number(bytes, 16, 4), Number(bytes, 20, 4)}};
  Claim claim;
  if (!bytes.starts_with("\xFF\xD8")) return claim;
  for (size_t at = 2; (at = bytes.find('\xFF', at)) != std::string_view::npos;) {
    const uint32_t mark = Number(bytes, ++at, 1);
    if (mark == 0xD9) break;
    // These stand among the pixels, or fill the room between two parts.
    if (mark <= 0x01 || (mark >= 0xD0 && mark <= 0xD8) || mark == 0xFF) continue;
    // Of the marks that begin a picture three mean something else.
    if (mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC)
      claim.size = {Number(bytes, at + 6, 2), Number(bytes, at + 4, 2)};
    claim.passes += mark == 0xDA;
    at += 1 + Number(bytes, at + 1, 2);
  }
  return claim;
}

/// Do a PNG's parts lead to its end mark? The library would wait for the rest for ever.
bool IsWholePng(std::string_view bytes) {
  // Each has its length, its name, so many bytes and a sum.
  constexpr size_t signature = 8, frame = 12;
  for (size_t at = signature; at + frame <= bytes.size();) {
    const auto name = bytes.substr(at + 4, 4);
    at += frame + Number(bytes, at, 4);
    if (name == "IEND") return at <= bytes.size();
  }
  return false;
}

std::shared_ptr<Texture> ToTexture(SDL_Surface* loaded, const std::string& name, bool mipmaps) {
  Surface surface(loaded, SDL_FreeSurface);
  if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
    surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!surface) {
    Log::Error("Picture \"{}\" can't be read: {}", name, SDL_GetError());
    return nullptr;
  }
  auto texture = std::make_shared<Texture>(surface->w, surface->h, PixelFormat::Rgba32, mipmaps);
  texture->name = name;
  for (int row = 0; row < surface->h; ++row) {
    const auto* pixels = static_cast<const char*>(surface->pixels) + static_cast<size_t>(row) * surface->pitch;
    texture->SetBlock(0, surface->h - 1 - row, surface->w, 1,
                      {reinterpret_cast<const glm::u8vec4*>(pixels), static_cast<size_t>(surface->w)});
  }
  return texture;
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
    const auto read = std::from_chars(at, end, number);
    if (read.ec != std::errc()) return {};
    at = read.ptr;
  }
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
    if (opaque)
      for (int i = 0; i < surface->w; ++i) to[i].a = 255;
  }
  SDL_RWops* out = SDL_AllocRW();
  if (!out) return bytes;
  out->hidden.unknown.data1 = &bytes;
  out->size = [](SDL_RWops* self) {
    return static_cast<Sint64>(static_cast<std::string*>(self->hidden.unknown.data1)->size());
  };
  out->seek = [](SDL_RWops* self, Sint64 offset, int whence) {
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
  if (from && !IMG_isPNG(from) && !IMG_isJPG(from)) {
    SDL_RWclose(from);
    Log::Error("Picture \"{}\" is neither PNG nor JPEG", name);
    return nullptr;
  }
  return ToTexture(IMG_Load_RW(from, 1), name, mipmaps);
}

std::string PictureFile::WritePng(const Texture& picture) {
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
  if (from) SDL_RWclose(from);
  return ToTexture(drawn, name, false);
}

std::shared_ptr<Texture> LoadTexture(const std::string& file) {
  const auto source = ReadPicture(file);
  if (!source) return nullptr;
  if (!PictureFile::IsSvg(source->bytes)) return PictureFile::Read(source->bytes, file);
  const auto size = PictureFile::SvgSize(source->bytes, file);
  if (!size) return nullptr;
  return PictureFile::DrawSvg(source->bytes, static_cast<int>(std::ceil(size->x)), static_cast<int>(std::ceil(size->y)),
                              file);
}

namespace {

const bool loadsTextures = Resources::AddLoader<Texture>("art/", {".png", ".jpg", ".svg"}, LoadTexture);

}  // namespace

}  // namespace Engine
