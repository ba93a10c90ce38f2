/*
 * Compares names and phrases that stand in the source code and in the form layouts with the files
 * that must supply them: pictures, help pages and German texts. The code is searched as plain
 * text, line by line for quoted strings or joined into one string for whole phrase definitions. A
 * missing entry thus fails here, although the program itself would run on without it.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "core/ini/IniFile.h"
#include "core/language/PhraseTable.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/TempFolder.h"

namespace {

namespace fs = std::filesystem;

std::set<std::string> readQuotedTexts(const fs::path& source) {
  std::set<std::string> texts;
  std::ifstream file(source);
  for (std::string line; std::getline(file, line);) {
    // The line is cut at its comment first, so that quotes in comments don't count.
    std::istringstream code(line.substr(0, line.find("//")));
    // Each turn skips to an opening quote and then reads to the closing one: f("a", "b") yields a
    // and b.
    for (std::string before, text; std::getline(code, before, '"') && std::getline(code, text, '"');)
      texts.insert(text);
  }
  return texts;
}

// Whether the text is a complete file name, not a part from which the code builds one.
bool isWholeName(const std::string& text, const char* ending) {
  // The ending is tested first, so that front() isn't called on an empty text. A bare ".hti" is
  // refused for its leading dot.
  return text.ends_with(ending) && std::isalpha(static_cast<unsigned char>(text.front()));
}

// A missing picture only leaves a gap on the screen, and a missing page is noticed only when somebody needs
// help.
TEST(NamedFiles, EveryPictureAndHelpPageOfTheCodeIsThere) {
  for (const auto& source : fs::recursive_directory_iterator(sourceFolder() + "src")) {
    if (!source.is_regular_file()) continue;
    for (const std::string& text : readQuotedTexts(source)) {
      // A folder such as "media/icons/", to which code adds a name, has no extension and is passed
      // over.
      const bool isPicture = text.starts_with("media/") && fs::path(text).has_extension();
      if (!isPicture && !isWholeName(text, ".hti")) continue;
      EXPECT_TRUE(fs::exists(buildFolder() + (isPicture ? "" : "media/doc/") + text))
          << source << ": " << text;
    }
  }
}

// A phrase without a German text silently appears in English.
TEST(NamedFiles, EveryPhraseOfTheCodeHasGerman) {
  const auto device = createNullDevice();
  const PhraseTable german(device->getFileSystem(), sourceFolder() + "media/GUI/lang/de/phrases.bla");
  for (const auto& source : fs::recursive_directory_iterator(sourceFolder() + "src")) {
    if (!source.is_regular_file()) continue;
    for (const std::string& text : readQuotedTexts(source)) {
      const size_t colons = text.find("::");
      // "Menu::OPEN_FILE" counts as a key, but "Menu::open" doesn't, because of its small letters,
      // nor does "Menu::" with nothing behind it.
      const bool isKey = colons != text.npos && std::isalpha(static_cast<unsigned char>(text.front())) &&
                         colons + 2 < text.size() &&
                         text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ_", colons + 2) == text.npos;
      const std::wstring key(text.begin(), text.end());
      // A phrase that comes back equal to its key counts as missing.
      EXPECT_FALSE(isKey && german.getPhrase(key) == key) << source << ": " << text;
    }
  }
}

// A value without a place would stand behind the end of the sentence.
TEST(NamedFiles, AGermanPhraseHasAPlaceForEachValueOfTheEnglishOne) {
  std::string code;
  for (const auto& source : fs::recursive_directory_iterator(sourceFolder() + "src"))
    if (source.is_regular_file()) code += readFile(source.path());
  // Definitions may be broken over lines or spaced differently. Without white space, one search
  // pattern finds them all.
  std::erase_if(code, [](unsigned char character) { return std::isspace(character); });

  const auto countPlaces = [](const std::string& text) {
    int places = 0;
    for (std::size_t at = 0; (at = text.find("%s", at)) != text.npos; ++at) ++places;
    return places;
  };
  std::ifstream german(sourceFolder() + "media/GUI/lang/de/phrases.bla");
  for (std::string line; std::getline(german, line);) {
    if (line.empty()) continue;
    // The key is what stands before the line's first comma, and it must open a definition in the
    // code.
    const std::size_t english = code.find("{L\"" + line.substr(0, line.find(',')) + "\",L\"");
    ASSERT_NE(english, code.npos) << "there is no such phrase: " << line;
    // The English side ends at the first closing quote with a brace, so values of the next phrase
    // aren't counted.
    EXPECT_EQ(countPlaces(line), countPlaces(code.substr(english, code.find("\"}", english) - english)))
        << line;
  }
}

TEST(NamedFiles, EveryCaptionOfATranslatedFormHasGerman) {
  // These captions are the same in both languages and need no label.
  const std::set<std::string> international = {"Ok", "GPS/GNSS", "Radial", "-", "+", "100%"};
  const auto device = createNullDevice();
  for (const auto& file : fs::directory_iterator(sourceFolder() + "media/GUI")) {
    // The portrait layout shares the labels of the plain one: "Map_portrait" looks for
    // "Map.labels".
    const std::string form = file.path().stem(), name = form.substr(0, form.find("_portrait"));
    const std::string labels = sourceFolder() + "media/GUI/lang/de/" + name + ".labels";
    // A form without a label file isn't translated, so its captions are not checked.
    if (!fs::exists(labels)) continue;
    const PhraseTable german(device->getFileSystem(), labels);
    const IniFile layout(file.path());
    for (int i = 0; i < layout.countSections("EleCount", "E"); ++i) {
      const std::string element = "E" + std::to_string(i), caption = layout.get(element, "Text", "");
      const std::string id = layout.get(element, "Id", "");
      const std::wstring key(id.begin(), id.end());
      EXPECT_TRUE(caption.empty() || international.contains(caption) || german.getPhrase(key) != key)
          << form << ": " << caption;
    }
  }
}

}  // namespace
