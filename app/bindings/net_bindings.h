#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// What the game server, friends, teams and matches need.
void BindNet(Engine::Context& context);

}  // namespace Quarvel
