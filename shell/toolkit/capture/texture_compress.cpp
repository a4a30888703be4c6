/*
 * Makes photos smaller in two separate ways: one scales the pixels to suit the screen's height,
 * the other lowers the JPEG quality until the encoded bytes fit.
 */
#include "shell/toolkit/capture/texture_compress.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/screen.h"

namespace RezeZedi {

using Engine::Log;
using Engine::PictureFile;
using Engine::Texture;

std::shared_ptr<Texture> TextureCompress::Size(const Texture& photo) {
  const int height = Engine::Screen::Size().y;
  // A screen 800 high wants 400; from 1024 up it is 512.
  const int wanted = height < 1026 ? height / 2 : 512;
  const int shorter = std::min(photo.Width(), photo.Height());
  if (shorter < wanted) return nullptr;
  // Multiplies in 64 bits before dividing, which keeps the proportions: with 500 wanted, 3000 x
  // 2000 becomes 750 x 500.
  const auto scaled = [&](int length) { return static_cast<int>(int64_t{length} * wanted / shorter); };
  return photo.Scaled(scaled(photo.Width()), scaled(photo.Height()));
}

std::shared_ptr<Texture> TextureCompress::File(const Texture& photo, int limit) {
  int quality = 100;
  auto bytes = PictureFile::WriteJpeg(photo, quality);
  Log::Info("图原始读取的字节数 {}", bytes.size() / 1000);
  // Whole KiB are compared, so a limit of 100 accepts 102399 bytes but not 102400. Quality falls
  // 100, 95 and so on to 5, then 1, where the loop ends whatever the size.
  while (static_cast<int>(bytes.size() / 1024) >= limit && quality > 1) {
    quality = std::max(quality - 5, 1);
    bytes = PictureFile::WriteJpeg(photo, quality);
    Log::Info("当前大小：{}", bytes.size() / 1000);
  }
  Log::Info("压缩成功，当前大小：{}", bytes.size() / 1000);
  return PictureFile::Read(bytes, photo.name);
}

}  // namespace RezeZedi
