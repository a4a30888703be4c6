/*
 * Checks when kept notes fall due, by moving the world's clock forward and asking for what is to
 * be shown. Notes are replaced and forgotten by their id, and the phone's answers can refuse all
 * of them or one kind. They are stored in the preferences, so the tests begin and end by
 * forgetting them all.
 */
#include "engine/device/phone_notes.h"

#include <gmock/gmock.h>

#include "engine/device/phone.h"
#include "engine/files/preferences.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

using PhoneNotesTest = WorldFixture;

TEST_F(PhoneNotesTest, EachIsShownOnceWhenItsTimeHasComeUnlessSheRefuses) {
  const auto begin = DateTime::UtcNow();
  std::vector<std::string> tapped;
  // Moves the clock on by so many hours, counted in whole minutes, and gives the texts that are
  // due. The step lets the callbacks for tapped notes run.
  const auto shown = [&](double hours) {
    world.clock.SetNow(world.clock.Now() + std::chrono::minutes(static_cast<int>(hours * 60)));
    std::vector<std::string> texts;
    for (auto& note : PhoneNotes::Show([&](auto& one) { tapped.push_back(one.text); })) texts.push_back(note.text);
    Step();
    return texts;
  };
  const auto keep = [&](int id, const char* text, double hours) {
    PhoneNotes::Keep({id, "Lumo", text, begin + TimeSpan::Hours(hours)});
  };
  PhoneNotes::ForgetAll();
  keep(1, "too early", 1);
  // The same id again, so this replaces the note above.
  keep(1, "the box", 2);
  keep(2, "the cat", 2);
  keep(3, "the moon", 4);
  keep(4, "the rain", 6);
  PhoneNotes::Keep({5, "Lumo", "the shop", begin + TimeSpan::Hours(6), 0, "adverts"});
  PhoneNotes::Forget(2);
  EXPECT_THAT(shown(1.5), testing::IsEmpty());
  EXPECT_THAT(shown(1), testing::ElementsAre("the box"));
  EXPECT_THAT(shown(0), testing::IsEmpty());
  Phone::Get().SetAnswer("notes", Phone::Answer::No);
  // It is now 4.5 hours after the beginning and the moon was due at 4. A refused note is used up:
  // it does not come later, when the answers have been forgotten.
  EXPECT_THAT(shown(2), testing::IsEmpty());
  Phone::Get().ForgetAnswers();
  Phone::Get().SetAnswer("notes adverts", Phone::Answer::No);
  EXPECT_THAT(shown(2), testing::ElementsAre("the rain"));
  Phone::Get().ForgetAnswers();
  EXPECT_THAT(tapped, testing::ElementsAre("the box", "the rain"));
  // A note without a time is due at once. The second entry's id is no number, so it costs a log
  // line and does not harm its neighbour.
  Preferences::Set("phone/notes", std::string(R"([{"id": 1, "text": "the sun"}, {"id": "damaged"}])"));
  EXPECT_THAT(shown(0), testing::ElementsAre("the sun"));
  EXPECT_EQ(TakeLog().size(), 1u);

  // Due after 1 hour and then every 2 hours. After 6 hours three times have passed (1, 3 and 5)
  // and it is shown once; the next is 7, so nothing comes at 6.5 and it is back at 7.5.
  PhoneNotes::Keep({5, "Lumo", "the tide", DateTime::UtcNow() + TimeSpan::Hours(1), 2 * 3600});
  EXPECT_THAT(shown(6), testing::ElementsAre("the tide"));
  EXPECT_THAT(shown(0.5), testing::IsEmpty());
  EXPECT_THAT(shown(1), testing::ElementsAre("the tide"));
  PhoneNotes::ForgetAll();
}

}  // namespace Engine
