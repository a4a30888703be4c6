/*
 * Checks that missing and untranslated texts are reported, row by row and then language by
 * language.
 */
#include "shell/localization/text_check.h"

#include <gmock/gmock.h>

using RezeZedi::Localization::CheckTexts;
using testing::ElementsAre;

TEST(TextCheckTest, NamesWhatIsEmptyOrWasLeftInEnglish) {
  // The short row lacks two columns, and both count as empty. \"Menu\" is the same in French and
  // isn't reported.
  EXPECT_THAT(
      CheckTexts("KEY,language_en,language_fr,language_de\n"
                 "txt_empty,Thread,,Faden\n"
                 "txt_forgotten,Tap to start,Tap to start,Tippen und los!\n"
                 "txt_same_word,Menu,Menu,Menü\n"
                 "txt_short_row,Needle\n"),
      ElementsAre("text \"txt_empty\" is empty in language_fr",
                  "text \"txt_forgotten\" is still English in language_fr",
                  "text \"txt_short_row\" is empty in language_fr", "text \"txt_short_row\" is empty in language_de"));
  EXPECT_THAT(CheckTexts(""), ElementsAre("there are no texts"));
}
