#include "engine/text/line_breaks.h"

#include <unicode/ubrk.h>

#include <algorithm>
#include <memory>
#include <string>

namespace Engine {

namespace {

constexpr std::u32string_view neverFirst =
    U"、。，．・：；？！）」』】〉》〕々ー…‥～"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;?!)]}%”’»—–";
constexpr std::u32string_view neverLast = U"（「『【〈《〔([{“‘«¿¡¥￥$";
constexpr std::u32string_view phraseEnds = U"、。，；：？！….;:?!—";

bool Contains(std::u32string_view set, char32_t code) { return set.find(code) != set.npos; }

bool IsHiragana(char32_t code) { return code >= 0x3041 && code <= 0x309f; }
bool IsKatakana(char32_t code) { return code >= 0x30a0 && code <= 0x30ff; }
bool IsHan(char32_t code) {
  return (code >= 0x3400 && code <= 0x9fff) || (code >= 0xf900 && code <= 0xfaff) || code >= 0x20000 || code == U'々';
}
bool IsKorean(char32_t code) { return code >= 0xac00 && code <= 0xd7a3; }
bool IsWide(char32_t code) {
  return IsHiragana(code) || IsKatakana(code) || IsHan(code) || (code >= 0x2e80 && code <= 0x303f) ||
         (code >= 0xff00 && code <= 0xffef);
}

struct Particle {
  std::u32string_view word;
  /// Before one of these it is part of another word.
  std::u32string_view notBefore;
};
constexpr Particle particles[] = {
    {U"は", U""},
    {U"が", U"らりるれろっ"},
    {U"の", U"でにはがもみ"},
    {U"に", U"はもて"},
    {U"へ", U"のも"},
    {U"と", U"かはもっいのさしすれ"},
    {U"で", U"すしきはもの"},
    {U"も", U"うちっ"},
    {U"や", U"すしさせ"},
    {U"には", U""},
    {U"では", U""},
    {U"とは", U""},
    {U"から", U"はものでだ"},
    {U"まで", U"はにもの"},
    {U"なんて", U""},
};

/// Japanese has no blanks: a word begins where the script changes after an ending, and after a particle.
LineBreak JapaneseBreak(std::u32string_view text, size_t i) {
  const char32_t left = text[i - 1], right = text[i], next = i + 1 < text.size() ? text[i + 1] : 0;
  const auto isPolite = [](char32_t code) { return code == U'お' || code == U'ご'; };
  if (IsHiragana(right)) {
    if (left == U'を' || (IsHiragana(left) && isPolite(right) && IsHan(next))) return LineBreak::BetweenWords;
    size_t begin = i;
    while (begin > 0 && IsHiragana(text[begin - 1])) --begin;
    if (begin == 0 || text[begin - 1] == ' ' || Contains(phraseEnds, text[begin - 1])) return LineBreak::InWord;
    for (auto& particle : particles)
      if (particle.word == text.substr(begin, i - begin) && !Contains(particle.notBefore, right))
        return LineBreak::BetweenWords;
    return LineBreak::InWord;
  }
  if (!IsHiragana(left)) return Contains(neverLast, right) ? LineBreak::BetweenWords : LineBreak::InWord;
  if (isPolite(left) || left == U'っ' || (left == U'に' && right == U'入')) return LineBreak::InWord;
  // 食べ始める and 引き出し are one word.
  constexpr std::u32string_view joining = U"いきしちみりぎじびえけせてねべめれげ";
  const bool joins = IsHan(right) && i > 1 && IsHan(text[i - 2]) && Contains(joining, left);
  return joins ? LineBreak::Doubtful : LineBreak::BetweenWords;
}

/// Whether a piece of Chinese that the dictionary takes for a word belongs to the one before it: small words that end
/// a phrase, what follows a number or a single letter (T恤), and a garment that the dictionary lacks.
bool ContinuesChineseWord(std::u32string_view text, size_t i) {
  const auto isLatin = [&](size_t at) { return text[at] < 0x80 && text[at] > '9'; };
  const char32_t left = text[i - 1];
  return Contains(U"的了着著过過得吗嗎吧呢啦啊哦喔囉呀们們", text[i]) || (left >= '0' && left <= '9') ||
         (isLatin(i - 1) && (i == 1 || !isLatin(i - 2))) || text.substr(i - 1, 3) == U"连衣裙";
}

/// The words of Chinese stand in a dictionary. One of a single character may be half of one that isn't there.
std::vector<LineBreak> ChineseBreaks(std::u32string_view text) {
  std::u16string units;
  std::vector<size_t> letterAt;
  for (size_t i = 0; i < text.size(); ++i) {
    const char32_t code = text[i];
    if (code >= 0x10000) units += static_cast<char16_t>(0xd7c0 + (code >> 10));
    units += static_cast<char16_t>(code >= 0x10000 ? 0xdc00 + (code & 0x3ff) : code);
    letterAt.resize(units.size(), i);
  }
  std::vector<LineBreak> breaks(text.size(), LineBreak::InWord);
  UErrorCode error = U_ZERO_ERROR;
  const std::unique_ptr<UBreakIterator, decltype(&ubrk_close)> words(
      ubrk_open(UBRK_WORD, "zh", units.data(), static_cast<int32_t>(units.size()), &error), ubrk_close);
  if (U_FAILURE(error)) return breaks;

  size_t last = 0;
  bool wasShort = false;
  for (auto at = ubrk_first(words.get()); at != UBRK_DONE; at = ubrk_next(words.get())) {
    const size_t i = static_cast<size_t>(at) < units.size() ? letterAt[at] : text.size();
    if (i == 0 || (i < text.size() && ContinuesChineseWord(text, i))) continue;
    const bool isShort = i - last == 1;
    if (last > 0) breaks[last] = isShort || wasShort ? LineBreak::Doubtful : LineBreak::BetweenWords;
    wasShort = isShort;
    last = i;
  }
  return breaks;
}

/// After a blank, but rather not behind a single letter, or before one of Korean's small words that need the one before
/// them. After a hyphen where there is a whole word on both sides.
LineBreak SpacedBreak(std::u32string_view text, size_t i) {
  const auto isLetter = [&](size_t at) { return at < text.size() && text[at] > '9'; };
  if (text[i - 1] == ' ') {
    const bool isSmall = Contains(U"봐수지것거줄때적뿐채척듯", text[i]) && i + 1 < text.size() && text[i + 1] == ' ';
    const bool wasLetter = !IsKorean(text[i]) && (i == 2 || (i > 2 && text[i - 3] == ' '));
    return isSmall || wasLetter ? LineBreak::Doubtful : LineBreak::BetweenWords;
  }
  const bool splits = text[i - 1] == '-' && i > 3 && isLetter(i - 2) && isLetter(i - 3) && isLetter(i - 4) &&
                      isLetter(i) && isLetter(i + 1);
  return splits ? LineBreak::Doubtful : LineBreak::InWord;
}

}  // namespace

std::vector<LineBreak> FindLineBreaks(std::u32string_view text) {
  const bool isJapanese =
      std::any_of(text.begin(), text.end(), [](char32_t code) { return IsHiragana(code) || IsKatakana(code); });
  std::vector<LineBreak> chinese;
  if (!isJapanese && std::any_of(text.begin(), text.end(), IsHan)) chinese = ChineseBreaks(text);

  std::vector<LineBreak> breaks(text.size(), LineBreak::Forbidden);
  for (size_t i = 1; i < text.size(); ++i) {
    const char32_t left = text[i - 1], right = text[i];
    const char32_t before = left == ' ' && i > 1 ? text[i - 2] : left;
    if (right == ' ' || Contains(neverFirst, right) || Contains(neverLast, left)) continue;
    // Only « has a blank behind it: “ closes in German, as $ ends a price.
    if (before == U'«') continue;
    // In Chinese 、 stands between the parts of a list.
    if (before == ',' ? left == ' ' : left == U'、' && !isJapanese) breaks[i] = LineBreak::AfterComma;
    else if (Contains(phraseEnds, before) && (left == ' ' || IsWide(left))) breaks[i] = LineBreak::AfterPhrase;
    else if (left == ' ' || !(IsWide(left) || IsWide(right))) breaks[i] = SpacedBreak(text, i);
    else breaks[i] = isJapanese ? JapaneseBreak(text, i) : chinese.empty() ? LineBreak::InWord : chinese[i];
  }
  return breaks;
}

}  // namespace Engine
