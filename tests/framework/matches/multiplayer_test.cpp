/*
 * Covers two parts of playing together: the messages as raw bytes, and the button that asks for an
 * opponent. The button passes a click on as a signal once the network check has had its "pong", so
 * the test clicks before and after the steps in which the check can run.
 */
#include "engine/net/http_request.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/matches/multiplayer_views.h"
#include "framework/matches/realtime_messages.h"
#include "framework/net/network_check.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

TEST(RealtimeMessagesTest, TravelAsBytes) {
  ReadyDto ready;
  ready.level = 3;
  // The length is given because the text holds zero bytes, at which a plain literal would end. The
  // lowest byte comes first.
  EXPECT_EQ(ready.Serialize(), std::string("\x03\0\0\0", 4));
  EXPECT_EQ(PingDto().Serialize(), "");
  SyncRealtimeDto sync;
  for (const int32_t seed : {-2, 0x12345678}) {
    SyncRealtimeDto sent;
    sent.randomSeed = seed;
    EXPECT_TRUE(sync.Desserialize(sent.Serialize()));
    EXPECT_EQ(sync.randomSeed, seed);
  }
  // Three bytes are too few for a seed of four; the message is refused and keeps its former seed.
  EXPECT_FALSE(sync.Desserialize("cut"));
  EXPECT_EQ(sync.randomSeed, 0x12345678);
}

class MultiplayerTest : public ModelFixture {};

TEST_F(MultiplayerTest, NobodyIsLookedForWithoutTheInternet) {
  Engine::Context::FillComponentsOf(world);
  context.Bind<IGeneralDialogService>().To<NullGeneralDialogService>().ToSingleton();
  context.BindShared<GeneralParameterConfigModel, NetworkConnectionChangedSignal, RoutineRunner, NetworkCheck,
                     RequestMultiplayerMatchSignal>();
  Engine::HttpRequest::SetServer([](const auto&) { return Engine::HttpAnswer{"", {}, "pong"}; });
  int wishes = 0;
  context.Get<RequestMultiplayerMatchSignal>()->AddListener(nullptr, [&] { ++wishes; });
  auto& button = world.Create("Button").Add<MultiplayerButtonView>();
  button.OnClick();
  EXPECT_EQ(wishes, 0);
  Step(3);
  button.OnClick();
  EXPECT_EQ(wishes, 1);
  Engine::HttpRequest::SetServer(nullptr);
}

}  // namespace Quarvel
