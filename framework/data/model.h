#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/inject/inject.h"

namespace Quarvel {

class IGameDB;

/// What all models have in common: the database, and the name under which they log.
class Model : public Engine::Thing {
 public:
  /// "CurrencyStateModel"
  std::string ClassName() const;

 protected:
  static bool Contains(const std::vector<std::string>& names, const std::string& name);
  static void Report(const std::string& text);
  static void ReportTexts(std::string head, const std::vector<std::string>& texts, size_t most);
  template <class T>
  static std::shared_ptr<T> Find(const std::vector<std::shared_ptr<T>>& records, const std::string& id) {
    for (const auto& record : records)
      if (record->GetId() == id) return record;
    return nullptr;
  }

  Inject<IGameDB> gameDB;
};

}  // namespace Quarvel
