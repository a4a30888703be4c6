/*
 * Writes a vote result and the current statistics flags into a label.
 */
#include "game/debug/gld_vote_result_displayer.h"

#include "engine/classes/enum_names.h"
#include "game/social/gld_state_model.h"

namespace Game::GLD {

LUMO_CLASS(GLDVoteResultDisplayer);

void GLDVoteResultDisplayer::Show(const GLDVoteResultData& result) {
  // The flags are not part of the result; they are read when the signal arrives.
  const auto flags = static_cast<int64_t>(gldControl->StatisticsUnit().FlagTypes());
  label->words = fmt::format("place [{}], likes [{}]\nflags: {}", Engine::NameOf(result.Place), result.Likes,
                             Engine::NamesFromFlags(Engine::EnumNames<GLDStatisticsFlagType>(), flags));
}

}  // namespace Game::GLD
