/*
 * Sends what the null social network is asked for to the debug log, under the class's own name.
 */
#include "framework/net/social/i_social_network_service.h"

#include "engine/classes/class_info.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(ISocialNetworkService);
LUMO_CLASS(NullSocialNetworkProvider);

void NullSocialNetworkProvider::Debug(const char* text) { CoreLogger::LogDebug("NullSocialNetworkProvider", text); }

}  // namespace Quarvel
