#pragma once

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

#include "engine/inject/signal.h"
#include "framework/publishing/adverts/application_location.h"

namespace Quarvel {

/// Opens one advert location, like a dialog. Each showing wants a new one.
class IPopupHandle {
 public:
  virtual ~IPopupHandle() = default;
  using ResultCallback = std::function<void(const Publishing::LocationResult&)>;

  virtual std::string Name() const = 0;
  virtual bool IsReady() const = 0;
  /// Waits so many seconds for a location that isn't ready; 0 or less means not at all. The callback is told once
  /// whether the advert was shown.
  virtual void Open(ResultCallback onResult, float timeout) = 0;

  ApplicationLocation Location;
  /// It is over, or could not be opened.
  Signal<Publishing::LocationResult> Closed;

  BOOST_DESCRIBE_CLASS(IPopupHandle, (), (), (), ())
};

}  // namespace Quarvel
