#pragma once

#include <fmt/format.h>
#include <boost/describe.hpp>

#include <string>

namespace Quarvel {

/// Where a server of the makers' own listens.
struct ServerAddress {
  std::string ip;
  int port = 0;

  std::string ToString() const { return fmt::format("{}:{}", ip, port); }

  BOOST_DESCRIBE_CLASS(ServerAddress, (), (ip, port), (), ())
};

}  // namespace Quarvel
