#pragma once

#include <boost/describe/class.hpp>

#include <string>

namespace Quarvel {

/// The error that an answer of the game's server may hold.
struct ServerErrorData {
  /// Codes that the game acts upon.
  static constexpr int ClientUpdateRequired = 17, ExpiredToken = 401, ServerError = 500;

  /// For whoever has to update the game: where the new one is.
  std::string message;
  std::string type;
  int code = 0;
  std::string title, when;

  /// Out of the whole answer; empty when it has none.
  static ServerErrorData Of(const std::string& answer);
  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(ServerErrorData, (), (message, type, code, title, when), (), ())
};

}  // namespace Quarvel
