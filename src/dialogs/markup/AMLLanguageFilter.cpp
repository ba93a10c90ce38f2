/*
 * Follows the open groups with a stack of flags, and leaves out a whole subtree by remembering the
 * tag that began it.
 */
#include "dialogs/markup/AMLLanguageFilter.h"

#include "core/xml/XMLTag.h"

bool AMLLanguageFilter::takeOpenTag(const XMLTag& tag) {
  if (skipped) return true;
  if (tag.name == "translation") {
    found.push_back(false);
  } else if (tag.name == "lang") {
    if (tag.getAttribute("label") == language)
      found.back() = true;
    else
      skipped = &tag;
  } else if (tag.name == "defaultLang") {
    // Only languages met earlier in the group count, so the default text has to come last.
    if (found.back()) skipped = &tag;
  } else {
    return false;
  }
  return true;
}

bool AMLLanguageFilter::takeCloseTag(const XMLTag& tag) {
  if (skipped) {
    // Compared by address, so a nested tag with the same name doesn't end the skipping.
    if (skipped == &tag) skipped = nullptr;
    return true;
  }
  if (tag.name == "translation") found.pop_back();
  return tag.name == "translation" || tag.name == "lang" || tag.name == "defaultLang";
}
