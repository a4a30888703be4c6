#pragma once

#include <functional>
#include <unordered_map>

namespace Quarvel {

/// Answers a key that it doesn't have with a fixed value, and doesn't keep it.
template <class T, class U>
class DefaultingDictionary : public std::unordered_map<T, U> {
 public:
  explicit DefaultingDictionary(U otherwise = U()) : Default(std::move(otherwise)) {}

  const U& operator[](const T& key) const {
    const auto found = this->find(key);
    return found == this->end() ? Default : found->second;
  }
  void Set(const T& key, U value) { this->insert_or_assign(key, std::move(value)); }
  /// False when the key is there already; its value stays.
  bool AddIfMissing(const T& key, U value) { return this->try_emplace(key, std::move(value)).second; }

  U Default;
};

/// Answers a key that it doesn't have with what its mapper makes of it, and doesn't keep it.
template <class T, class U>
class DictionaryMapper : public std::unordered_map<T, U> {
 public:
  using Mapper = std::function<U(const T&)>;
  explicit DictionaryMapper(Mapper mapper = [](const T&) { return U(); }) : mapper(std::move(mapper)) {}

  U operator[](const T& key) const {
    const auto found = this->find(key);
    return found == this->end() ? mapper(key) : found->second;
  }
  void Set(const T& key, U value) { this->insert_or_assign(key, std::move(value)); }

 private:
  Mapper mapper;
};

}  // namespace Quarvel
