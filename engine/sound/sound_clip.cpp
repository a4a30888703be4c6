/*
 * Makes a `SoundClip` from the bytes of an Ogg Vorbis file without unpacking them. Only its length
 * is worked out, from two numbers in the file, and a length of 0 doubles as the sign for damage:
 * `Read` then logs it and gives none.
 */
#include "engine/sound/sound_clip.h"

#include "engine/base/log.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"

namespace Engine {

namespace {

uint64_t Number(std::string_view bytes, size_t at, size_t count) {
  uint64_t number = 0;
  // Lowest byte first: 0x44, 0xac, 0, 0 gives 44,100. What would reach beyond the end reads as 0.
  for (size_t i = count; i-- > 0 && at + count <= bytes.size();)
    number = number << 8 | static_cast<unsigned char>(bytes[at + i]);
  return number;
}

/// The last page says how many samples lie before its end, the first how many make a second; 0 when it is no such file.
Nanoseconds LengthOf(std::string_view ogg) {
  const auto head = ogg.substr(0, 512).find("\x01vorbis");
  const auto lastPage = ogg.rfind("OggS");
  if (!ogg.starts_with("OggS") || head == ogg.npos) return Nanoseconds(0);
  const uint64_t perSecond = Number(ogg, head + 12, 4), samples = Number(ogg, lastPage + 6, 8);
  constexpr uint64_t longest = 24 * 3600;
  // The limit of a day also keeps the product below within 64 bits at usual rates. 88,200 samples
  // at 44,100 make 2 seconds.
  if (perSecond == 0 || samples / perSecond > longest) return Nanoseconds(0);
  return Nanoseconds(samples * 1'000'000'000 / perSecond);
}

const bool loads = Resources::AddLoader<SoundClip>(
    "", {".ogg"}, [](const std::string& file) { return SoundClip::Read(file, ContentFiles::Read(file).value_or("")); });

}  // namespace

std::shared_ptr<SoundClip> SoundClip::Read(std::string name, std::string bytes) {
  auto clip = std::make_shared<SoundClip>();
  clip->name = std::move(name);
  clip->bytes = std::move(bytes);
  clip->length = LengthOf(clip->bytes);
  if (clip->length > Nanoseconds(0)) return clip;
  Log::Error("Sound \"{}\" is damaged or no Ogg Vorbis file", clip->name);
  return nullptr;
}

}  // namespace Engine
