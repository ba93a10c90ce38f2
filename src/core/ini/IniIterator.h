#pragma once

#include "core/ini/IniFile.h"

// Walks the sections and keys of an IniFile, which must live on and keep the current entry meanwhile.
// Starts at the first key of the first section.
class IniIterator {
 public:
  explicit IniIterator(const IniFile::Sections& sections);

  bool isSectionAvail() const;
  // False behind the last key of the current section.
  bool isValueAvail() const;
  // Goes on to the next section's first key; stays behind the last section.
  void gotoNextSection();
  // Only while a value is available, as the getters below.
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
