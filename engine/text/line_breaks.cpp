#include "engine/text/line_breaks.h"

#include <string_view>

namespace Engine {

namespace {

constexpr std::u32string_view neverFirst =
    U"、。，．・：；？！）」』】〉》〕々ー…‥"
    U"ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.:;?!)]}%”’";
constexpr std::u32string_view neverLast = U"（「『【〈《〔([{“‘¥￥$";

bool IsWide(char32_t code) {
  return (code >= 0x2e80 && code <= 0x30ff) || (code >= 0x31f0 && code <= 0x9fff) ||
         (code >= 0xf900 && code <= 0xfaff) || (code >= 0xff00 && code <= 0xffef) || code >= 0x20000;
}

bool Contains(std::u32string_view set, char32_t code) { return set.find(code) != set.npos; }

}  // namespace

bool MayBreakBetween(char32_t left, char32_t right) {
  if (right == ' ') return false;
  if (left == ' ') return true;
  if (left == '-') return right > '9';
  return (IsWide(left) || IsWide(right)) && !Contains(neverFirst, right) && !Contains(neverLast, left);
}

}  // namespace Engine
