/*
 * Asks for several permissions in one request and expects a single result that answers for each
 * name by itself.
 */
#include "framework/publishing/device/permissions.h"

#include "engine/device/phone.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

class PermissionsTest : public WorldFixture {
 protected:
  void TearDown() override { Engine::Phone::Get().ForgetAnswers(); }
};

TEST_F(PermissionsTest, AnswersOnceForAllThatWasAskedFor) {
  Engine::Phone::Get().SetAnswer("album", Engine::Phone::Answer::No);
  std::vector<PermissionRequestResult> results;
  // "camera" is asked for twice and still there is one result. The wrapper ends with this
  // statement, so the step below runs without it.
  OrvoAndroidPermissionsWrapper()
      .RequestPermissions({"camera", "album", "camera"})
      .Then(nullptr, [&](const PermissionRequestResult& result) { results.push_back(result); });
  Step();
  ASSERT_EQ(results.size(), 1u);
  EXPECT_TRUE(results[0].IsGranted("camera"));
  EXPECT_FALSE(results[0].IsGranted("album"));
}

}  // namespace Quarvel
