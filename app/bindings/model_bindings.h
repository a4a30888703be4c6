#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// The models of what the game brings along and of what it keeps of its player, and what tells of their changes.
void BindModels(Engine::Context& context);

}  // namespace Quarvel
