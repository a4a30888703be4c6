/*
 * Reads the error out of a server's JSON answer into a struct, and logs what it read.
 */
#include "framework/net/server_error_data.h"

#include <fmt/format.h>

#include "engine/base/log.h"
#include "engine/classes/json.h"

namespace Quarvel {

namespace {

struct Answer {
  // The member's name is the key under which the answer holds the error, so renaming it changes
  // what is read.
  ServerErrorData error;
  BOOST_DESCRIBE_CLASS(Answer, (), (error), (), ())
};

}  // namespace

ServerErrorData ServerErrorData::Of(const std::string& answer) {
  Answer read;
  if (const auto result = Engine::FromJson(answer, read); !result)
    Engine::Log::Warning("The server's error can't be read: {}", result.error);
  else Engine::Log::Info("Handling server error message: {}", read.error.ToString());
  return read.error;
}

std::string ServerErrorData::ToString() const {
  return fmt::format("ServerErrorData: message={} type={} code={} title={} when={}", message, type, code, title, when);
}

}  // namespace Quarvel
