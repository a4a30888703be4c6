#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// The models of what the game brings along.
void BindConfigs(Engine::Context& context);

}  // namespace Quarvel
