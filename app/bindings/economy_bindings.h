#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// What shop, rewards and energy need.
void BindEconomy(Engine::Context& context);

}  // namespace Quarvel
