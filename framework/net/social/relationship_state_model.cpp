#include "framework/net/social/relationship_state_model.h"

namespace Quarvel {

bool RelationshipStateModel::ValidateAfterSync() {
  relationshipsUpdateSignal->Dispatch();
  return true;
}

}  // namespace Quarvel
