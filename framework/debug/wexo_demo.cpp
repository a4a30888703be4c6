#include "framework/debug/wexo_demo.h"

namespace Quarvel {

LUMO_CLASS(WexoDemo);

}  // namespace Quarvel
