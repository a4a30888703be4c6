#pragma once

#include <boost/describe/enum.hpp>

#include "engine/inject/signal.h"

namespace Game {

/// What Lumo says during a contest.
enum class AsideType {
  None = -1,
  Contest_SelectPhoto = 0,
  Contest_VoteForOther = 1,
  Contest_ResultAre = 2,
  Contest_VIPVoteEnd = 3,
  Contest_Ready = 4,
  Map_VIP_Result = 5
};
BOOST_DESCRIBE_ENUM(AsideType, None, Contest_SelectPhoto, Contest_VoteForOther, Contest_ResultAre, Contest_VIPVoteEnd,
                    Contest_Ready, Map_VIP_Result)

/// Passed over while she is saying something.
struct AsideShowSignal : Signal<AsideType> {};
/// True if she has nothing more to say.
struct AsideHideSignal : Signal<bool> {};

}  // namespace Game
