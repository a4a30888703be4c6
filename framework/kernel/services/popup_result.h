#pragma once

#include <boost/describe/enum.hpp>

#include <any>

namespace Quarvel::Publishing {

enum class PopupEndResult { Unknown, Fail, ContentConsumed, Close, NoContent };
BOOST_DESCRIBE_ENUM(PopupEndResult, Unknown, Fail, ContentConsumed, Close, NoContent)

/// How a pop-up of the publisher's has ended, with what it brought.
struct PopupResult {
  PopupEndResult result = PopupEndResult::Unknown;
  std::any payload{};
};

}  // namespace Quarvel::Publishing
