#pragma once

#include "core/ini/IniFile.h"

// Goes through the sections and keys of an IniFile, which must outlive the iterator and keep its current
// entry. Starts at the first key of the first section.
class IniIterator {
 public:
  explicit IniIterator(const IniFile::Sections& sections);

  bool hasSection() const;
  // False behind the last key of the current section.
  bool hasValue() const;
  // Goes on to the next section's first key. Behind the last section it stays where it is.
  void gotoNextSection();
  // This and the getters below may only be called while a value is available.
  void gotoNextValue();

  const std::string& getCurrentSection() const { return section->first; }
  const std::string& getCurrentKey() const { return entry->first; }
  const std::string& getCurrentValue() const { return entry->second; }

 private:
  void gotoFirstValue();

  const IniFile::Sections* sections;
  IniFile::Sections::const_iterator section;
  IniFile::Section::const_iterator entry;
};
