#pragma once

#include "engine/files/content_files.h"
#include "game/orders/diy_request_config_data.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Game::GLD {

/// A player's simulated life, with the device's clock in the test's hand.
class SocialFixture : public Quarvel::ModelFixture {
 protected:
  SocialFixture() {
    static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
    EXPECT_TRUE(mounted);
    Engine::Context::FillComponentsOf(world);
    context.BindShared<GLDTimerTargetReachedSignal, GLDVoteResultGeneratedSignal, DIY::DIYConfigData,
                       DIY::Request::DIYRequestConfigData>();
    Start();
  }

  /// The game starts on what was saved.
  void Start() {
    if (life) world.Destroy(life->GetObject());
    context.Unbind<GLDStateModel>();
    context.Unbind<GLDControl>();
    context.Bind<GLDStateModel>().ToSingleton();
    life = &world.Create("life").Add<GLDControl>();
    context.Bind<GLDControl>().ToValue(life);
    life->Startup();
  }
  /// Puts the game aside, and looks again so much later.
  void Leave(double hours) {
    life->OnPause(true);
    Pass(hours);
  }
  void Pass(double hours) { world.clock.SetNow(world.clock.Now() + std::chrono::seconds(std::llround(hours * 3600))); }

  GLDStateData& Saved() { return context.Get<GLDStateModel>()->Data(); }

  GLDControl* life = nullptr;
};

}  // namespace Game::GLD
