#pragma once

#include <boost/describe.hpp>

#include <memory>
#include <string>
#include <vector>

#include "engine/classes/enum_names.h"

namespace Quarvel {

enum class GameElementType { Currency, Item, State };
BOOST_DESCRIBE_ENUM(GameElementType, Currency, Item, State)

/// So many of something that the player has or needs: a cost, a reward, a restriction, a counter.
struct GameElementData {
  GameElementType type = GameElementType::Currency;
  std::string key;
  int value = 0;

  /// A currency is called after a value of an enum.
  template <class E>
  static std::shared_ptr<GameElementData> CreateCurrency(E currency, int value) {
    return Create(GameElementType::Currency, Engine::NameOf(currency), value);
  }
  static std::shared_ptr<GameElementData> CreateItem(const std::string& key, int value) {
    return Create(GameElementType::Item, key, value);
  }
  static std::shared_ptr<GameElementData> CreateState(const std::string& key, int value) {
    return Create(GameElementType::State, key, value);
  }
  static std::shared_ptr<GameElementData> Create(GameElementType type, const std::string& key, int value);

  std::string ToString() const;

  /// The same thing, however many of it.
  friend bool operator==(const GameElementData& a, const GameElementData& b) {
    return a.type == b.type && a.key == b.key;
  }
  // What can't be added or taken away is logged and changes nothing.
  GameElementData& operator+=(const GameElementData& other);
  GameElementData& operator-=(const GameElementData& other);

  BOOST_DESCRIBE_CLASS(GameElementData, (), (type, key, value), (), ())
};

/// Of two amounts; stops at the largest number that there is.
int SumOf(int amount, int more);

using GameElementList = std::vector<std::shared_ptr<GameElementData>>;

class GameElementListExtensions {
 public:
  // Change the element of that type and key, or put a copy of the amount into the list.
  static void Increase(GameElementList& list, const GameElementData& amount);
  static void Set(GameElementList& list, const GameElementData& amount);
  /// The first of that type and key; none when there is none.
  static std::shared_ptr<GameElementData> Find(const GameElementList& list, const GameElementData& wanted);
  // The first of that key, whatever its type; none or -1 when there is none.
  static std::shared_ptr<GameElementData> Find(const GameElementList& list, const std::string& key);
  static int GetIndex(const GameElementList& list, const std::string& key);
};

}  // namespace Quarvel
