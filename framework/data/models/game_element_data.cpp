/*
 * Does the arithmetic on amounts and the lookups in lists of them. Changes to a single amount pass
 * through CanChange first, and sums go through SumOf, so they stop at the limits of int instead of
 * wrapping. The list functions work on shared elements: Find hands out the list's own pointer, and
 * a change through it is a change in the list. Lists must hold no null pointers, as the elements
 * are read without a check.
 */
#include "framework/data/models/game_element_data.h"

#include <algorithm>
#include <cstdint>
#include <limits>

#include "engine/base/log.h"

namespace Quarvel {

using Engine::Log;
using Engine::NameOf;

namespace {

// Gate for += and -=: a refused amount is logged and the caller leaves its value alone. Only the
// types are compared, so matching the keys is up to whoever adds.
bool CanChange(const GameElementData& element, const GameElementData& amount) {
  if (element.type != amount.type) Log::Error("Tried to modify GameElementData of different types.");
  else if (amount.value < 0) Log::Error("Value cannot be negative");
  else return true;
  return false;
}

}  // namespace

// Adds in 64 bits, where two ints can't overflow, and clamps afterwards: 2147483640 and 10 give
// 2147483647.
int SumOf(int amount, int more) {
  using Limits = std::numeric_limits<int>;
  return static_cast<int>(std::clamp<int64_t>(int64_t{amount} + more, Limits::min(), Limits::max()));
}

std::shared_ptr<GameElementData> GameElementData::Create(GameElementType type, const std::string& key, int value) {
  auto element = std::make_shared<GameElementData>();
  element->type = type;
  element->key = key;
  element->value = value;
  return element;
}

std::string GameElementData::ToString() const {
  return fmt::format("[GameElementData: Type={}, Key={}, Value = {}]", NameOf(type), key, value);
}

GameElementData& GameElementData::operator+=(const GameElementData& other) {
  if (CanChange(*this, other)) value = SumOf(value, other.value);
  return *this;
}

GameElementData& GameElementData::operator-=(const GameElementData& other) {
  if (!CanChange(*this, other)) return *this;
  // Taking exactly what is there is fine and leaves 0; taking 7 from 5 is logged and leaves 5.
  if (value < other.value) Log::Error("Not enough {} of type {}", key, NameOf(type));
  else value -= other.value;
  return *this;
}

std::shared_ptr<GameElementData> GameElementListExtensions::Find(const GameElementList& list,
                                                                 const GameElementData& wanted) {
  const auto found = std::ranges::find_if(list, [&](const auto& element) { return *element == wanted; });
  return found == list.end() ? nullptr : *found;
}

std::shared_ptr<GameElementData> GameElementListExtensions::Find(const GameElementList& list, const std::string& key) {
  const int index = GetIndex(list, key);
  return index < 0 ? nullptr : list[index];
}

void GameElementListExtensions::Increase(GameElementList& list, const GameElementData& amount) {
  if (const auto element = Find(list, amount)) {
    element->value = SumOf(element->value, amount.value);
    Log::Info("<color=yellow>GameElementListExtensions</color> {}", amount.value);
  } else {
    // A copy, so that later changes in the list don't reach the caller's amount.
    list.push_back(std::make_shared<GameElementData>(amount));
    Log::Info("<color=yellow>GameElementListExtensions - first</color> {}", amount.value);
  }
}

void GameElementListExtensions::Set(GameElementList& list, const GameElementData& amount) {
  if (const auto element = Find(list, amount)) element->value = amount.value;
  else list.push_back(std::make_shared<GameElementData>(amount));
}

// The position counts from 0, so callers must test for a negative result before they use it as an
// index.
int GameElementListExtensions::GetIndex(const GameElementList& list, const std::string& key) {
  const auto found = std::ranges::find(list, key, &GameElementData::key);
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

}  // namespace Quarvel
