/*
 * Checks phrases with placeholders and the choice of a language that outlasts a run of the
 * program. The free getPhrase() takes the text of the living LanguageManager, else that of the
 * English table, and at last gives back the key itself. The fixture lays out a folder with a
 * language list and one translation, and start() stands for a start of the program on it.
 */
#include <gtest/gtest.h>

#include "core/language/LanguageManager.h"
#include "support/Devices.h"
#include "support/TempFolder.h"

namespace {

TEST(LanguagePhrases, PutValuesIntoTheirPlaces) {
  const PhraseTable phrases{{L"TWO", L"from %s to %s!"},
                            {L"FIRST", L"%s already exists."},
                            {L"SIGNS", L"50 %% of %x, 5%"},
                            {L"OLD", L"old"},
                            {L"OLD", L"new"}};
  EXPECT_EQ(phrases.getPhrase(L"TWO", {L"A", L"B"}), L"from A to B!");
  // A missing value leaves its place empty, and the first value too many is appended while the
  // next is dropped. Without values the phrase ends at its first %s.
  EXPECT_EQ(phrases.getPhrase(L"TWO", {L"A"}), L"from A to !");
  EXPECT_EQ(phrases.getPhrase(L"TWO", {L"A", L"B", L"C", L"D"}), L"from A to B!C");
  EXPECT_EQ(phrases.getPhrase(L"TWO"), L"from ");
  EXPECT_EQ(phrases.getPhrase(L"FIRST"), L"");
  EXPECT_EQ(phrases.getPhrase(L"SIGNS"), L"50 % of x, 5%");
  EXPECT_EQ(phrases.getPhrase(L"OLD"), L"new");
}

class Languages : public testing::Test {
 protected:
  Languages() {
    std::filesystem::create_directory(folder / "xx");
    // The literal is split because the "a" would otherwise be read as part of the hexadecimal
    // escape before it.
    writeFile(folder / "languages.cfg",
              "en,English;xx,Fran\xC3\xA7"
              "ais;");
    writeFile(folder / "xx/phrases.bla", "Aircraft::NAME,Avion:;");
  }
  LanguageManager start() {
    return {device->getFileSystem(), folder.path().string(), folder / "language.ini", 0};
  }

  const TempFolder folder;
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  const PhraseTable english{{L"Aircraft::NAME", L"Aircraft name:"}, {L"OK", L"OK"}};
};

TEST_F(Languages, AChosenLanguageIsKept) {
  EXPECT_EQ(getPhrase(L"Aircraft::NAME", english), L"Aircraft name:");  // no manager yet
  {
    LanguageManager languages = start();
    EXPECT_EQ(getPhrase(L"Aircraft::NAME", english), L"Aircraft name:");
    // Language 0 is in use already and the list ends at 1, so neither call stores anything.
    EXPECT_FALSE(languages.changeLanguage(0));
    EXPECT_FALSE(languages.changeLanguage(2));
    EXPECT_FALSE(std::filesystem::exists(folder / "language.ini"));
    EXPECT_TRUE(languages.changeLanguage(1));
    EXPECT_EQ(getPhrase(L"Aircraft::NAME", english), L"Avion:");
  }
  // The first manager went at the end of its block, so this one knows the choice from language.ini
  // alone.
  const LanguageManager languages = start();
  EXPECT_EQ(languages.getLanguageName(languages.getCurrentLanguageIndex()), L"Fran\u00E7ais");
  EXPECT_EQ(getPhrase(L"Aircraft::NAME", english), L"Avion:");
  EXPECT_EQ(getPhrase(L"OK", english), L"OK");
  EXPECT_EQ(getPhrase(L"Aircraft::VNE", english), L"Aircraft::VNE");
}

TEST_F(Languages, AStoredLanguageThatIsGoneGivesTheDefaultOne) {
  for (const char* index : {"2", "-1", "x"}) {
    writeFile(folder / "language.ini", std::string("langIndex = ") + index);
    EXPECT_EQ(start().getCurrentLanguageIndex(), 0u) << index;
  }
  std::filesystem::remove(folder / "languages.cfg");
  const LanguageManager languages = start();
  EXPECT_EQ(getPhrase(L"OK", english), L"OK");
}

}  // namespace
