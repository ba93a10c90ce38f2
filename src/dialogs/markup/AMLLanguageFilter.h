#pragma once

#include <string>
#include <vector>

class XMLTag;

// Chooses what a markup page shows of its texts in several languages. Such texts stand in groups; what a
// group has for any other language is shown when none of its languages is the wanted one.
class AMLLanguageFilter {
 public:
  explicit AMLLanguageFilter(std::string language) : language(std::move(language)) {}

  // Both are told of every tag. True when the page doesn't show it, and when it only concerns the choice.
  bool takeOpenTag(const XMLTag& tag);
  bool takeCloseTag(const XMLTag& tag);

 private:
  std::string language;
  std::vector<bool> found{
      false};  // whether the language was in each open group; the page itself is the first
  const XMLTag* skipped = nullptr;  // all up to its end is for others
};
