#pragma once

#include <string>
#include <vector>

#include "framework/config/data_element.h"

namespace Quarvel {

/// The framework's settings: JSON documents of the content, each found by its id and kept for the whole run. There may
/// be up to four variants of a document; key by key, the most specific one counts.
class Configuration {
 public:
  /// "gameConfig" for an empty id; the null element when there is no such document.
  static Data::DataElement Get(const std::string& id);
  /// Where the framework looks for what it needs, the most specific folder first.
  static std::vector<std::string> Folders();
  /// Does this machine have framework files of its own? Then the game is being made on it.
  static bool IsDevelopment();
};

/// Gives texts of the "connection" document.
class ConfigurationService {
 public:
  void Init();
  /// "N/A" for what is missing.
  std::string GetConfigParam(const std::string& key) const;
  std::string GetServerUrl() const { return GetConfigParam("server"); }

 private:
  Data::DataElement connection;
};

}  // namespace Quarvel
