#pragma once

#include <boost/describe/class.hpp>

#include <memory>
#include <string>
#include <vector>

#include "engine/classes/class_info.h"

namespace Quarvel {

// What a record says of itself, so that the game database can keep it. All are made without arguments.

/// A record that has one row of its own in the table `state`.
class IStateData {
 public:
  virtual ~IStateData() = default;
  virtual std::string GetStateName() const = 0;
  virtual std::string ToLogString() const = 0;

  BOOST_DESCRIBE_CLASS(IStateData, (), (), (), ())
};

/// A row of a config table, as the game's makers or the server wrote it.
class IConfigData {
 public:
  virtual ~IConfigData() = default;
  virtual std::string GetTableName() const = 0;
  virtual std::string GetId() const = 0;
  virtual std::string ToLogString() const = 0;
  /// The server sends and takes it packed as one text.
  virtual bool IsBlob() const { return false; }

  BOOST_DESCRIBE_CLASS(IConfigData, (), (), (), ())
};

/// One of many rows of a shared-state table.
class ISharedData {
 public:
  virtual ~ISharedData() = default;
  virtual std::string GetTableName() const = 0;
  virtual std::string GetId() const = 0;
  virtual std::string ToLogString() const = 0;

  BOOST_DESCRIBE_CLASS(ISharedData, (), (), (), ())
};

/// A copy that shares nothing: records inside are copied too.
template <class T>
std::shared_ptr<T> Clone(const T& record) {
  auto copy = std::make_shared<T>(record);
  Engine::CopyFields(Engine::ClassOf<T>(), &record, copy.get());
  return copy;
}
template <class T>
std::vector<std::shared_ptr<T>> CloneAll(const std::vector<std::shared_ptr<T>>& records) {
  std::vector<std::shared_ptr<T>> copies;
  for (const auto& record : records) copies.push_back(Clone(*record));
  return copies;
}

}  // namespace Quarvel
