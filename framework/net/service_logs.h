/*
 * Names the loggers under which the services write, so a line in the log can be traced to its
 * service by name, colour and style. As inline constants they are one object each for the whole
 * program, however many files include them.
 */
#pragma once

#include "framework/log/tagged_log.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

// The names under which the services speak in the log.
inline const TaggedLog connectionLog(Bold(Colored("ConnectionHandler", Colors::green)));
inline const TaggedLog eventStateLog("EventStateModel");
inline const TaggedLog eventSystemLog(Colored("EventSystemService", Colors::blue));
inline const TaggedLog modelSyncLog(Bold(Colored("ModelSync", Colors::teal)));
// Same name and colour as modelSyncLog; only the italics tell a failure apart.
inline const TaggedLog modelSyncFailureLog(Italics(Bold(Colored("ModelSync", Colors::teal))));
inline const TaggedLog networkCheckLog("NetworkCheck");
inline const TaggedLog regionalLog("RegionalService");
inline const TaggedLog remoteImageLog("RemoteImageService");
inline const TaggedLog serverTimeLog("ServerTime");
inline const TaggedLog socialSyncLog("SocialSync");
inline const TaggedLog teamSyncLog(Bold(Colored("TeamSyncService", Colors::teal)));

}  // namespace Quarvel
