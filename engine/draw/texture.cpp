/*
 * Keeps a picture in two places, as bytes in memory and as a texture on the GPU, and moves it
 * between them when needed. Writers fill the bytes through KeepPixels and mark rows with Touch;
 * Upload later sends the marked rows and clears the mark. Readers use the bytes if there are any
 * and otherwise ReadBack, which uploads first and then reads through a framebuffer. Colours are
 * multiplied by alpha on the way out in Send and divided again in ReadBack. After Release nothing
 * is stored or sent any more.
 */
#include "engine/draw/texture.h"

#include <GLES3/gl3.h>
#include <glm/gtc/packing.hpp>

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/screen.h"

namespace Engine {

namespace {

// The GPU's inner format, then the format and type in which pixels are handed over. The bytes are
// those of a pixel in our memory; for Half that is 8, although it is handed over as floats.
struct Layout {
  GLenum stored, given, type;
  int bytes;
};

// The format is the index, so the rows must stand in the order of PixelFormat.
const Layout& LayoutOf(PixelFormat format) {
  static constexpr Layout layouts[] = {
      {GL_R8, GL_RED, GL_UNSIGNED_BYTE, 1},      // Alpha8
      {GL_RGB8, GL_RGB, GL_UNSIGNED_BYTE, 3},    // Rgb24
      {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE, 4},  // Rgba32
      {GL_RGBA16F, GL_RGBA, GL_FLOAT, 8},        // Half
      {GL_RGBA32F, GL_RGBA, GL_FLOAT, 16},       // Float
  };
  return layouts[static_cast<int>(format)];
}

// The half makes the cast round instead of cut: 0.5 becomes 128.
uint8_t Byte(float value) { return static_cast<uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); }

// The product of two bytes seen as 0 to 1, rounded: 200 at alpha 128 gives 100.
uint8_t Times(int a, int b) { return static_cast<uint8_t>((a * b + 127) / 255); }

glm::vec4 Load(PixelFormat format, const uint8_t* at) {
  switch (format) {
    case PixelFormat::Alpha8: return {1, 1, 1, at[0] / 255.0f};
    case PixelFormat::Rgb24: return glm::vec4(at[0], at[1], at[2], 255) / 255.0f;
    case PixelFormat::Rgba32: return glm::vec4(at[0], at[1], at[2], at[3]) / 255.0f;
    case PixelFormat::Half: return glm::unpackHalf4x16(*reinterpret_cast<const uint64_t*>(at));
    case PixelFormat::Float: return *reinterpret_cast<const glm::vec4*>(at);
  }
  return {};
}

// The reverse of Load. Alpha8 keeps only the alpha, and Rgb24 drops it.
void Store(PixelFormat format, uint8_t* at, const glm::vec4& colour) {
  switch (format) {
    case PixelFormat::Alpha8: at[0] = Byte(colour.a); break;
    case PixelFormat::Rgb24:
    case PixelFormat::Rgba32:
      for (int i = 0; i < LayoutOf(format).bytes; ++i) at[i] = Byte(colour[i]);
      break;
    case PixelFormat::Half: *reinterpret_cast<uint64_t*>(at) = glm::packHalf4x16(colour); break;
    case PixelFormat::Float: *reinterpret_cast<glm::vec4*>(at) = colour; break;
  }
}

}  // namespace

Texture::Texture(int width, int height, PixelFormat format, bool mipmaps)
    : width(std::max(width, 1)), height(std::max(height, 1)), format(format), mipmaps(mipmaps) {}

Texture::~Texture() { Texture::Release(); }

// Afterwards the bytes hold the whole picture and may be changed in part. They come from the GPU
// if it has the picture; otherwise they begin as zeros, with all rows marked as unsent.
void Texture::KeepPixels() const {
  if (!bytes.empty()) return;
  if (handle) {
    bytes = ReadBack(0, 0, width, height);
  } else {
    bytes.resize(static_cast<size_t>(width) * height * LayoutOf(format).bytes);
    changedTo = height;
  }
}

glm::vec4 Texture::Pixel(int x, int y) const {
  if (gone || (bytes.empty() && !handle)) return {};
  x = std::clamp(x, 0, width - 1);
  y = std::clamp(y, 0, height - 1);
  // Each such call is a trip to the GPU for a single pixel.
  if (bytes.empty()) return Load(format, ReadBack(x, y, 1, 1).data());
  return Load(format, bytes.data() + (static_cast<size_t>(y) * width + x) * LayoutOf(format).bytes);
}

void Texture::SetPixel(int x, int y, const glm::vec4& colour) {
  if (gone || x < 0 || y < 0 || x >= width || y >= height) return;
  KeepPixels();
  Store(format, bytes.data() + (static_cast<size_t>(y) * width + x) * LayoutOf(format).bytes, colour);
  Touch(y, 1);
}

std::vector<glm::u8vec4> Texture::Pixels() const {
  std::vector<glm::u8vec4> colours(static_cast<size_t>(width) * height);
  if (gone || (bytes.empty() && !handle)) return colours;
  // What is fetched here is not kept, so reading alone doesn't bring the bytes back into memory.
  const auto read = bytes.empty() ? ReadBack(0, 0, width, height) : std::vector<uint8_t>();
  const uint8_t* at = bytes.empty() ? read.data() : bytes.data();
  if (format == PixelFormat::Rgba32) {
    std::copy_n(reinterpret_cast<const glm::u8vec4*>(at), colours.size(), colours.begin());
    return colours;
  }
  if (format == PixelFormat::Rgb24) {
    for (auto& colour : colours) {
      colour = {at[0], at[1], at[2], 255};
      at += 3;
    }
    return colours;
  }
  for (auto& colour : colours) {
    const auto one = Load(format, at);
    colour = {Byte(one.r), Byte(one.g), Byte(one.b), Byte(one.a)};
    at += LayoutOf(format).bytes;
  }
  return colours;
}

void Texture::SetPixels(std::span<const glm::u8vec4> colours) {
  if (colours.size() != static_cast<size_t>(width) * height) {
    Log::Error("Picture \"{}\" has {} x {} pixels, but was given {}", name, width, height, colours.size());
    return;
  }
  if (!gone) bytes.resize(colours.size() * LayoutOf(format).bytes);  // No need to fetch what is replaced.
  SetBlock(0, 0, width, height, colours);
}

void Texture::SetBlock(int x, int y, int blockWidth, int blockHeight, std::span<const glm::u8vec4> colours) {
  // Too few colours for the rectangle, and nothing is written at all.
  if (gone || blockWidth <= 0 || colours.size() < static_cast<size_t>(blockWidth) * blockHeight) return;
  KeepPixels();
  const int left = std::max(x, 0), right = std::min(x + blockWidth, width);
  const int low = std::max(y, 0), high = std::min(y + blockHeight, height);
  if (left >= right || low >= high) return;
  for (int row = low; row < high; ++row) {
    // Skips the part of the block that lies outside. A block 5 wide at x = -2 begins with its
    // third colour and writes columns 0 to 2.
    const auto* from = &colours[static_cast<size_t>(row - y) * blockWidth + (left - x)];
    const size_t to = static_cast<size_t>(row) * width + left;
    if (format == PixelFormat::Rgba32)
      std::copy_n(from, right - left, reinterpret_cast<glm::u8vec4*>(bytes.data()) + to);
    else if (format == PixelFormat::Rgb24)
      for (int i = 0; i < right - left; ++i) std::copy_n(&from[i].r, 3, bytes.data() + (to + i) * 3);
    else
      for (int i = 0; i < right - left; ++i)
        Store(format, bytes.data() + (to + i) * LayoutOf(format).bytes, glm::vec4(from[i]) / 255.0f);
  }
  Touch(low, high - low);
}

glm::vec4 Texture::Sample(float u, float v) const {
  // Pixel centres lie at halves. With a width of 4, u = 0.5 gives x = 1.5, an even mix of pixels 1
  // and 2. Beyond the edge Pixel answers with the nearest one, even if the texture repeats.
  const float x = u * width - 0.5f, y = v * height - 0.5f;
  const int left = static_cast<int>(std::floor(x)), low = static_cast<int>(std::floor(y));
  return glm::mix(glm::mix(Pixel(left, low), Pixel(left + 1, low), x - left),
                  glm::mix(Pixel(left, low + 1), Pixel(left + 1, low + 1), x - left), y - low);
}

std::shared_ptr<Texture> Texture::Scaled(int newWidth, int newHeight) const {
  auto copy = std::make_shared<Texture>(newWidth, newHeight, format);
  if (gone) return copy;
  // One look at the GPU instead of four for each pixel.
  const bool wasThere = !bytes.empty();
  KeepPixels();
  for (int y = 0; y < copy->height; ++y)
    for (int x = 0; x < copy->width; ++x) copy->SetPixel(x, y, Sample(float(x) / copy->width, float(y) / copy->height));
  // Gives the memory back if the picture was on the GPU only, as it was before the call.
  if (!wasThere && handle) bytes = {};
  return copy;
}

// Keeps a single range of rows. Touching row 2 and then row 10 marks rows 2 to 10, with those
// between sent along.
void Texture::Touch(int firstRow, int rows) {
  version = NextEdition();
  // An empty range is replaced, not widened: Upload leaves it at 0, and row 0 would otherwise
  // always be drawn in.
  const bool none = changedFrom >= changedTo;
  changedFrom = none ? firstRow : std::min(changedFrom, firstRow);
  changedTo = none ? firstRow + rows : std::max(changedTo, firstRow + rows);
}

void Texture::Reserve() const {
  if (handle) return;
  // Counts halvings down to one pixel: 256 x 64 has 9 levels.
  int levels = 1;
  if (mipmaps)
    while ((std::max(width, height) >> levels) > 0) ++levels;
  glGenTextures(1, &handle);
  glBindTexture(GL_TEXTURE_2D, handle);
  // This storage is fixed: size, format and levels can't change for as long as the handle lives.
  glTexStorage2D(GL_TEXTURE_2D, levels, LayoutOf(format).stored, width, height);
  if (format == PixelFormat::Alpha8)  // A mask is white where it covers.
    for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
      glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
}

// Where drawing isn't possible yet, nothing is lost: the marked rows wait for a later call.
void Texture::Upload() const {
  if (gone || !Screen::CanDraw()) return;
  const bool fresh = !handle;
  if (fresh) {
    // Must come before Reserve: once there is a handle, KeepPixels would fetch from the GPU a
    // picture that was never sent.
    KeepPixels();
    changedFrom = 0;
    changedTo = height;
  }
  Reserve();
  // Both switches in one number from 0 to 3. As shownAs begins at -1, the first call always sets
  // them.
  const int wanted = (repeats ? 1 : 0) + (smooth ? 2 : 0);
  if (changedFrom >= changedTo && wanted == shownAs) return;

  glBindTexture(GL_TEXTURE_2D, handle);
  if (wanted != shownAs) {
    const GLint edge = repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE, near = smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmaps && smooth ? GL_LINEAR_MIPMAP_LINEAR : near);
    shownAs = wanted;
  }
  if (changedFrom < changedTo && !bytes.empty()) {
    Send(changedFrom, changedTo - changedFrom);
    // The smaller levels are made from the full one, so this has to follow Send.
    if (mipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    ++DrawStatistics::Now().uploads;
  }
  changedFrom = changedTo = 0;
}

// Expects the texture to be bound already, and the bytes to be there.
void Texture::Send(int firstRow, int rows) const {
  // A few rows at a time: a large block of memory takes longer than the pixels in it.
  const int most = std::max((1 << 16) / width, 1), end = firstRow + rows;
  const auto& layout = LayoutOf(format);
  std::vector<glm::u8vec4> small;
  std::vector<glm::vec4> large;
  // Our rows have no gaps. With the usual alignment of 4, an Rgb24 row of 5 pixels, 15 bytes long,
  // would be read as 16.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  for (int row = firstRow; row < end; row += most) {
    const int high = std::min(most, end - row);
    const size_t first = static_cast<size_t>(row) * width, count = static_cast<size_t>(high) * width;
    const void* pixels = bytes.data() + first * layout.bytes;
    if (format == PixelFormat::Rgba32) {
      small.resize(count);
      const auto* from = reinterpret_cast<const glm::u8vec4*>(bytes.data()) + first;
      for (size_t i = 0; i < count; ++i) {
        const auto c = from[i];
        // Multiplied in a copy, since the bytes must keep the plain colours. Opaque pixels need no
        // arithmetic.
        small[i] = c.a == 255 ? c : glm::u8vec4(Times(c.r, c.a), Times(c.g, c.a), Times(c.b, c.a), c.a);
      }
      pixels = small.data();
    } else if (layout.type == GL_FLOAT) {
      large.resize(count);
      for (size_t i = 0; i < count; ++i) {
        const auto c = Load(format, bytes.data() + (first + i) * layout.bytes);
        large[i] = glm::vec4(glm::vec3(c) * c.a, c.a);
      }
      pixels = large.data();
    }
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, row, width, high, layout.given, layout.type, pixels);
  }
}

std::vector<uint8_t> Texture::ReadBack(int x, int y, int blockWidth, int blockHeight) const {
  // Brings the GPU up to date before it is read. It doesn't lead back here, since Upload calls
  // KeepPixels only while there is no handle.
  Upload();
  GLint before;
  GLuint frame;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  glGenFramebuffers(1, &frame);
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
  const size_t count = static_cast<size_t>(blockWidth) * blockHeight;
  const auto& layout = LayoutOf(format);
  std::vector<uint8_t> read(count * layout.bytes);
  if (layout.type == GL_FLOAT) {
    std::vector<glm::vec4> colours(count);
    glReadPixels(x, y, blockWidth, blockHeight, GL_RGBA, GL_FLOAT, colours.data());
    for (size_t i = 0; i < count; ++i) {
      auto& c = colours[i];
      // Undoes the multiplication. At alpha 0 there is nothing to divide by, so the colour of a
      // clear pixel doesn't survive the trip.
      if (c.a > 0) c = glm::vec4(glm::vec3(c) / c.a, c.a);
      Store(format, read.data() + i * layout.bytes, c);
    }
  } else if (format == PixelFormat::Rgba32) {
    glReadPixels(x, y, blockWidth, blockHeight, GL_RGBA, GL_UNSIGNED_BYTE, read.data());
    for (auto& c : std::span(reinterpret_cast<glm::u8vec4*>(read.data()), count))
      if (c.a > 0 && c.a < 255)
        for (int k = 0; k < 3; ++k) c[k] = static_cast<uint8_t>(std::min((c[k] * 255 + c.a / 2) / c.a, 255));
  } else {
    std::vector<glm::u8vec4> colours(count);
    glReadPixels(x, y, blockWidth, blockHeight, GL_RGBA, GL_UNSIGNED_BYTE, colours.data());
    // Read as four channels and cut to the first one or three; a mask's value lies in red.
    for (size_t i = 0; i < count; ++i) std::copy_n(&colours[i][0], layout.bytes, read.data() + i * layout.bytes);
  }
  // Whoever was drawing into another framebuffer finds it bound again.
  glBindFramebuffer(GL_FRAMEBUFFER, before);
  glDeleteFramebuffers(1, &frame);
  return read;
}

void Texture::ForgetPixels() {
  Upload();
  // If there is still no texture on the GPU, the bytes are the only copy and stay.
  if (handle) bytes = {};
}

void Texture::Release() {
  // The new version tells those who compare versions that the picture has changed. The gone flag
  // keeps Upload from making another texture.
  version = NextEdition();
  gone = true;
  bytes = {};
  if (handle) glDeleteTextures(1, &handle);
  handle = 0;
}

// Sends what is waiting first, so the caller can bind the result and draw at once.
unsigned Texture::Handle() const {
  Upload();
  return handle;
}

}  // namespace Engine
