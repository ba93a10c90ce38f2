#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "core/language/PhraseTable.h"
#include "support/Devices.h"
#include "support/Paths.h"

namespace {

namespace fs = std::filesystem;

std::set<std::string> readQuotedTexts(const fs::path& source) {
  std::set<std::string> texts;
  std::ifstream file(source);
  for (std::string line; std::getline(file, line);) {
    std::istringstream code(line.substr(0, line.find("//")));
    for (std::string before, text; std::getline(code, before, '"') && std::getline(code, text, '"');)
      texts.insert(text);
  }
  return texts;
}

// Whether the text is a complete file name, not a part from which the code builds one.
bool isWholeName(const std::string& text, const char* ending) {
  return text.ends_with(ending) && std::isalpha(static_cast<unsigned char>(text.front()));
}

// A missing picture only leaves a gap on the screen, and a missing page is noticed only when somebody needs
// help.
TEST(NamedFiles, EveryPictureAndHelpPageOfTheCodeIsThere) {
  for (const auto& source : fs::recursive_directory_iterator(sourceFolder() + "src")) {
    if (!source.is_regular_file()) continue;
    for (const std::string& text : readQuotedTexts(source)) {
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
      const bool isKey = colons != text.npos && std::isalpha(static_cast<unsigned char>(text.front())) &&
                         colons + 2 < text.size() &&
                         text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ_", colons + 2) == text.npos;
      const std::wstring key(text.begin(), text.end());
      EXPECT_FALSE(isKey && german.getPhrase(key) == key) << source << ": " << text;
    }
  }
}

}  // namespace
