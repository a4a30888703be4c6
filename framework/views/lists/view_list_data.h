#pragma once

namespace Quarvel {

/// An item that shows a piece of data.
template <class T>
class IGenericListData {
 public:
  virtual ~IGenericListData() = default;
  virtual void SetData(const T& data) = 0;
};

/// An item that can be found by an id.
template <class T>
class IIdentifiable {
 public:
  virtual ~IIdentifiable() = default;
  virtual T GetId() const = 0;
  virtual bool Identify(const T& id) const = 0;
};

}  // namespace Quarvel
