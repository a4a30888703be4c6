#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/inject/binder.h"

namespace Engine {

/// What stands behind one row, however many types lead to it.
struct Binding {
  Context& home;
  const MadeClass* made = nullptr;
  std::shared_ptr<void> instance{};
  size_t valueSize = 0;
  bool isValue = false, single = false;
  bool isFilled = false, isBeingMade = false;
  /// For a class that was given by name.
  std::string signature{};
  TypeKey key{""};
  MadeClass described{};
};

/// Who is asked for, under which name, and what then stands behind it.
class BindingTable {
 public:
  struct Row {
    std::string name;
    std::shared_ptr<Binding> binding;
    /// From the instance to the type that is asked for; none when they are the same.
    std::function<void*(void*)> cast;
  };

  Row* Find(const TypeKey& type, std::string_view name);
  /// False when there is such a row already.
  bool Add(const TypeKey& type, Row row);
  /// The same for a type that is known by its name only.
  bool Add(const std::string& type, Row row);
  void Remove(const TypeKey& type, std::string_view name);
  void RemoveIf(const std::function<bool(const Binding&)>& isMeant);

 private:
  std::unordered_map<const TypeKey*, std::vector<Row>> rows;
  /// Bound by name, and not asked for yet.
  std::unordered_map<std::string, Row> described;
};

}  // namespace Engine
