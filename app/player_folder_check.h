#pragma once

#include <string>

#include "engine/world/component.h"
#include "framework/kernel/i_application_pre_init.h"

namespace Quarvel {

/// Tells the player, before the kernel starts, that what she makes can't be kept. A second game on the same folder ends
/// there.
class PlayerFolderCheck : public Engine::Component, public IApplicationPreInit {
 public:
  void Init() override;

 private:
  void Tell(const std::string& key, bool goesOn);

  BOOST_DESCRIBE_CLASS(PlayerFolderCheck, (Engine::Component, IApplicationPreInit), (), (), ())
};

}  // namespace Quarvel
