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

/// What a list holds, by key; of those with the same key the last one counts.
template <class List, class KeyOf, class ValueOf>
auto ToDefaultingDictionary(const List& list, KeyOf keyOf, ValueOf valueOf) {
  using Item = typename List::value_type;
  DefaultingDictionary<std::decay_t<std::invoke_result_t<KeyOf, const Item&>>,
                       std::decay_t<std::invoke_result_t<ValueOf, const Item&>>>
      dictionary;
  for (const auto& item : list) dictionary.Set(std::invoke(keyOf, item), std::invoke(valueOf, item));
  return dictionary;
}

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

 protected:
  Mapper mapper;
};

/// The same, but it keeps the answer.
template <class T, class U>
class CachedMapper : public DictionaryMapper<T, U> {
 public:
  using DictionaryMapper<T, U>::DictionaryMapper;

  U& operator[](const T& key) {
    const auto found = this->find(key);
    return found == this->end() ? this->emplace(key, this->mapper(key)).first->second : found->second;
  }
};

}  // namespace Quarvel
