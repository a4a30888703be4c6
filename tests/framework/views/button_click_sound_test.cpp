/*
 * Clicks three kinds of button and counts the sound sources that play, which must grow by one each
 * time.
 */
#include "engine/content/resources.h"
#include "engine/sound/sound_source.h"
#include "engine/touch/event_trigger.h"
#include "engine/ui/controls/button.h"
#include "tests/framework/views/views_fixture.h"

namespace {

using ButtonClickSoundTest = ViewsFixture;

TEST_F(ButtonClickSoundTest, WhatIsClickedIsHeard) {
  auto& bells = world.Instantiate(*Engine::Resources::Load<Engine::Object>("Bells"));
  const auto heard = [this] {
    int count = 0;
    // A playing source adds 1. The sources are sought anew on each call, so those that a click
    // adds are counted too.
    for (auto* source : world.FindAll<Engine::SoundSource>()) count += source->IsPlaying();
    return count;
  };
  EXPECT_EQ(heard(), 0);
  bells.Find("Usual")->Get<Engine::Button>()->Click();
  EXPECT_EQ(heard(), 1);
  Engine::PointerEvent event;
  bells.Find("Own")->Get<Engine::EventTrigger>()->OnPointerClick(event);
  EXPECT_EQ(heard(), 2);

  // Also when the button goes with what it closes.
  bells.Find("Closes")->Get<Engine::Button>()->Click();
  Step();
  EXPECT_EQ(bells.Find("Closes"), nullptr);
  // The button is gone after the step, so its sound has to come from a source that isn't destroyed
  // with it.
  EXPECT_EQ(heard(), 3);
}

}  // namespace
