/*
 * Stateless conversions between bytes and text: percent codes, Base64 and a SHA-256 digest in
 * hexadecimal. Input is measured by its length, so zero bytes are ordinary data.
 */
#include "engine/net/encoding.h"

#include <openssl/evp.h>

#include <array>
#include <charconv>
#include <cstdint>

namespace Engine {

namespace {
constexpr std::string_view base64Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view unreserved = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
}  // namespace

std::string PercentEncode(std::string_view text) {
  constexpr std::string_view digits = "0123456789ABCDEF";
  std::string encoded;
  for (const char letter : text) {
    // A plain char may be negative, and the shift would then give a wrong index. Byte 0xC3 becomes
    // %C3.
    const auto byte = static_cast<unsigned char>(letter);
    if (unreserved.find(letter) != unreserved.npos) encoded += letter;
    else encoded += {'%', digits[byte >> 4], digits[byte & 15]};
  }
  return encoded;
}

std::string PercentDecode(std::string_view text) {
  std::string decoded;
  for (size_t i = 0; i < text.size(); ++i) {
    uint8_t byte = 0;
    const char* code = text.data() + i + 1;
    // Both digits must exist and be used up, so "%4" at the end and "%4G" stay as they are. A plus
    // sign is not turned into a space.
    if (text[i] == '%' && i + 2 < text.size() && std::from_chars(code, code + 2, byte, 16).ptr == code + 2) {
      decoded += static_cast<char>(byte);
      i += 2;
    } else {
      decoded += text[i];
    }
  }
  return decoded;
}

std::string Base64Encode(std::string_view bytes) {
  std::string text;
  for (size_t i = 0; i < bytes.size(); i += 3) {
    uint32_t group = 0;
    // Three bytes make 24 bits, read as four letters of 6 bits; missing bytes count as zero. "M"
    // fills two letters and gives "TQ==".
    for (size_t k = i; k < i + 3; ++k)
      group = group << 8 | (k < bytes.size() ? static_cast<unsigned char>(bytes[k]) : 0);
    for (size_t k = 0; k < 4; ++k) text += i + k <= bytes.size() ? base64Letters[group >> (18 - 6 * k) & 63] : '=';
  }
  return text;
}

std::optional<std::string> Base64Decode(std::string_view text) {
  std::string bytes;
  uint32_t bits = 0;
  int held = 0;
  for (const char letter : text.substr(0, text.find('='))) {
    if (letter == '\n' || letter == '\r') continue;
    const auto value = base64Letters.find(letter);
    if (value == base64Letters.npos) return {};
    // Letters add 6 bits and a byte leaves as soon as 8 are held. "TQ" gives 12 bits: one byte,
    // with 4 left over and dropped.
    bits = bits << 6 | static_cast<uint32_t>(value);
    held += 6;
    if (held < 8) continue;
    held -= 8;
    bytes += static_cast<char>(bits >> held & 255);
  }
  return bytes;
}

std::string Sha256(std::string_view bytes) {
  std::array<unsigned char, 32> digest{};
  EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
  return fmt::format("{:02x}", fmt::join(digest, ""));
}

}  // namespace Engine
