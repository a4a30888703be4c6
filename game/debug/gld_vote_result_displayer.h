/*
 * Declares a view that hears of each generated vote result through a signal and writes it into its
 * label.
 */
#pragma once

#include "engine/ui/text.h"
#include "game/social/gld_control.h"
#include "game/social/gld_vote_unit.h"

namespace Game::GLD {

/// Tells how a contest will end, as soon as that is decided.
class GLDVoteResultDisplayer : public Quarvel::GameView {
 protected:
  void AddListeners() override { VoteResultGeneratedSignal->AddListener(this, &GLDVoteResultDisplayer::Show); }
  // Has to name the same object and method as AddListeners, or the signal would keep calling a
  // view that no longer listens.
  void RemoveListeners() override { VoteResultGeneratedSignal->RemoveListener(this, &GLDVoteResultDisplayer::Show); }

 private:
  void Show(const GLDVoteResultData& result);

  Ref<Engine::Text> label;
  Inject<GLDVoteResultGeneratedSignal> VoteResultGeneratedSignal;
  Inject<GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(GLDVoteResultDisplayer, (Quarvel::GameView), (), (), (label))
};

}  // namespace Game::GLD
