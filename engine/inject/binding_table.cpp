/*
 * Finds rows by the address of a type's key and then by name, so a key has to outlive its rows.
 * Rows bound by a type's name alone wait in `described` until `Find` first meets that type and
 * moves them over.
 */
#include "engine/inject/binding_table.h"

#include <algorithm>

namespace Engine {

BindingTable::Row* BindingTable::Find(const TypeKey& type, std::string_view name) {
  // The entry stays even when nothing is found. It marks the type as known, so `described` is
  // searched only once for it. The returned pointer leads into a vector and may not outlast the
  // next change of the table.
  auto [found, isNew] = rows.try_emplace(&type);
  if (isNew && !described.empty())
    if (auto node = described.extract(type.Name())) found->second.push_back(std::move(node.mapped()));
  for (auto& row : found->second)
    if (row.name == name) return &row;
  return nullptr;
}

bool BindingTable::Add(const TypeKey& type, Row row) {
  if (Find(type, row.name)) return false;
  rows[&type].push_back(std::move(row));
  return true;
}

bool BindingTable::Add(const std::string& type, Row row) {
  // A known type no longer looks into `described`, so its row has to go straight to `rows`.
  auto known = std::find_if(rows.begin(), rows.end(), [&](auto& one) { return one.first->Name() == type; });
  if (known != rows.end()) return Add(*known->first, std::move(row));
  return described.try_emplace(type, std::move(row)).second;
}

void BindingTable::Remove(const TypeKey& type, std::string_view name) {
  // Kept until the table is in order again: its end may come back here.
  std::shared_ptr<Binding> dropped;
  if (auto* row = Find(type, name)) {
    dropped = row->binding;
    std::erase_if(rows[&type], [&](const Row& one) { return one.name == name; });
  }
}

void BindingTable::RemoveIf(const std::function<bool(const Binding&)>& isMeant) {
  for (auto& [type, some] : rows) std::erase_if(some, [&](const Row& row) { return isMeant(*row.binding); });
  std::erase_if(described, [&](const auto& one) { return isMeant(*one.second.binding); });
}

}  // namespace Engine
