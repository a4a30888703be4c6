#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// The models of what the game brings along.
void BindConfigsModels(Engine::Context& context);

}  // namespace Quarvel
