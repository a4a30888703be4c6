#pragma once

#include <fmt/format.h>

#include <map>
#include <string>

#include "framework/data/state_model.h"
#include "framework/economy/values/lumo_numerical_data.h"

namespace RezeZedi {

/// A record of numbers by their names. Who derives from it names its row.
template <class T>
struct LumoNumericalStateData : Quarvel::IStateData {
  std::map<std::string, T> dataDic;

  std::string ToLogString() const override { return fmt::format("{}: data cout [{}]", GetStateName(), dataDic.size()); }

  BOOST_DESCRIBE_CLASS(LumoNumericalStateData, (Quarvel::IStateData), (dataDic), (), ())
};

/// Changes and saves the numbers of such a record. A name that is new stands for a number without bounds, which takes
/// nothing until `Init`.
template <class Record, class T>
class LumoNumericalStateModel : public Quarvel::StateModel<Record> {
 public:
  T& GetData(const std::string& name) { return this->data->dataDic[name]; }
  int GetValue(const std::string& name) { return GetData(name).Value; }
  bool IsInfinity(const std::string& name) { return GetData(name).IsInfinity(); }
  bool IsSufficient(const std::string& name, int amount) { return GetData(name).IsSufficient(amount); }

  using Quarvel::StateModel<Record>::Init;
  /// Saved with the next change.
  void Init(const std::string& name, int amount, int min, int max) { GetData(name).Init(amount, min, max); }
  void SetInfinity(const std::string& name, bool infinity) {
    GetData(name).SetIsInfinity(infinity);
    this->Save();
  }
  void Increase(const std::string& name, int amount) {
    GetData(name).Increase(amount);
    this->Save();
  }
  void Decrease(const std::string& name, int amount) {
    GetData(name).Decrease(amount);
    this->Save();
  }
};

}  // namespace RezeZedi
