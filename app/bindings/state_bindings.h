#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// The models of what the game keeps of its player, and what tells of their changes.
void BindState(Engine::Context& context);

}  // namespace Quarvel
