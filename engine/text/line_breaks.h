#pragma once

#include <string_view>
#include <vector>

namespace Engine {

/// How well a new line may begin, from worst to best. `Doubtful` tears what belongs together: "make-/up", "a/dress".
enum class LineBreak { Forbidden, InWord, Doubtful, BetweenWords, AfterComma, AfterPhrase };

/// For each letter how well a line may begin with it, by the rules of the language that the letters are in.
std::vector<LineBreak> FindLineBreaks(std::u32string_view text);

}  // namespace Engine
