#pragma once

namespace Engine {
class Context;
}

namespace Quarvel {

/// What adverts and analytics need.
void BindPublishing(Engine::Context& context);

}  // namespace Quarvel
