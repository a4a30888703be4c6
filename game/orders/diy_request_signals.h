#pragma once

#include "engine/inject/signal.h"
#include "game/orders/diy_request_data.h"

/// How workshop, map and orders talk to each other.
namespace Game::DIY::Request {

// To the reminder in the workshop: what of an order is being done.
struct DIYRequestShowReminderSignal : Signal<DIYStepType> {};
struct DIYRequestHideReminderSignal : Signal<> {};
/// The item, by its own id or by that of its kind.
struct DIYRequestUseContentStepSignal : Signal<DIYStepType, std::string> {};
struct DIYRequestUnUseContentStepSignal : Signal<DIYStepType, std::string> {};
/// Back to what the step began with.
struct DIYRequestResetContentStepUsageSignal : Signal<DIYStepType> {};
/// What is used now is what the step begins with.
struct DIYRequestHoldContentStepUsageSignal : Signal<DIYStepType> {};
struct DIYRequestResetContentUsageSignal : Signal<> {};
struct DIYRequestCommitContentUsageSignal : Signal<> {};
/// The player has tapped what is asked for.
struct DIYRequestContentStepClickSignal : Signal<DIYRequestContentStepData> {};

// Between the map and the orders.
struct DIYRequestSystemStartupSignal : Signal<> {};
struct DIYRequestSystemProcessFinishSignal : Signal<> {};
/// Orders have come or gone.
struct DIYRequestContentAmountChangedSignal : Signal<> {};
/// An order's card opens; and it goes.
struct DIYRequestContentShowSignal : Signal<DIYRequestContentData> {};
struct DIYRequestContentShowHideSignal : Signal<DIYRequestContentData> {};

}  // namespace Game::DIY::Request
