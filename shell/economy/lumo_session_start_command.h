#pragma once

#include "framework/publishing/adverts/advert_commands.h"

/// Greets the player with an advert only once play has begun, not on the cover.
class LumoSessionStartCommand : public Quarvel::ShowSessionStartCommand {
 public:
  void Execute() override;
};
