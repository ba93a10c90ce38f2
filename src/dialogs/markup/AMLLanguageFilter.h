#pragma once

#include <string>
#include <vector>

class XMLTag;

// Chooses which of a markup page's texts are shown, when they are written in several languages. Such texts
// stand in groups. A group may also have a text for all other languages, which is shown when the wanted one
// isn't in the group.
class AMLLanguageFilter {
 public:
  explicit AMLLanguageFilter(std::string language) : language(std::move(language)) {}

  // Both must be called with every tag. True when the page must skip the tag: because it belongs to another
  // language, or only marks a language or a group.
  bool takeOpenTag(const XMLTag& tag);
  bool takeCloseTag(const XMLTag& tag);

 private:
  std::string language;
  std::vector<bool> found{
      false};  // whether the language was in each open group; the page itself is the first
  const XMLTag* skipped = nullptr;  // the tag of another language that is being skipped; null when none is
};
