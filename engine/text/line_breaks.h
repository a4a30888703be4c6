#pragma once

namespace Engine {

/// Whether a line may end between two neighbours: after a blank or a hyphen, and between Chinese or Japanese
/// characters except where one of them may not begin or end a line.
bool MayBreakBetween(char32_t left, char32_t right);

}  // namespace Engine
