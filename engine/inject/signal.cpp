/*
 * Writes the error line for a signal given unfitting values, with its class name demangled.
 */
#include "engine/inject/signal.h"

#include <boost/core/demangle.hpp>

#include "engine/base/log.h"

namespace Engine {

void SignalBase::ReportValues(const std::type_info& signal) {
  Log::Error("{} was given other values than it carries", boost::core::demangle(signal.name()));
}

}  // namespace Engine
