#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

class IniIterator;

// Settings and data descriptions: sections of keys with values, kept and written in byte order.
// The section with the empty name holds the keys before the first section header.
// Texts are bytes, UTF-8 by convention. One thread at a time.
class IniFile {
 public:
  using Section = std::map<std::string, std::string>;
  using Sections = std::map<std::string, Section>;

  IniFile() = default;
  // A file that can't be opened reads as empty.
  explicit IniFile(const std::string& path);
  // Use this to change a file and save it again. Gives nothing when the file exists but can't be read, since
  // saving would lose its content.
  static std::optional<IniFile> openToChange(const std::string& path);

  // Adds the text's entries; a key that exists gets the new value.
  void setFromString(const std::string& text);
  std::string toString() const;
  void print() const;
  // Replaces the file in one step, so that a power cut leaves the old or the new one whole. True only when
  // the whole file reached the disk.
  bool save(const std::string& path) const;

  // Inserts a missing key with an empty value, so that the next save shows that it can be set.
  std::string& get(const std::string& section, const std::string& key);
  const std::string& get(const std::string& section, const std::string& key) const;
  // The result may be a reference to `defaultValue`, which must live as long as it is used.
  const std::string& get(const std::string& section, const std::string& key,
                         const std::string& defaultValue) const;

  // The number of sections that are called `name` and a number, such as "P0", "P1", ... as the value of
  // `countKey` tells it. A value beyond the last such section in the file is lowered to that: a broken one
  // would keep loops busy for hours.
  int countSections(const std::string& countKey, const std::string& name) const;

  bool isAvailable(const std::string& section, const std::string& key) const;
  bool isSectionAvailable(const std::string& section) const;
  void set(const std::string& section, const std::string& key, const std::string& value);
  void removeValue(const std::string& section, const std::string& key);
  void removeSection(const std::string& section);
  // The old content of section `to` is dropped. When there is no section `from`, it is left empty.
  void moveSection(const std::string& from, const std::string& to);
  // The same with a section of another file, which stays unchanged.
  void copySection(const IniFile& source, const std::string& from, const std::string& to);

  std::unique_ptr<IniIterator> createNewIterator() const;

 private:
  Sections sections;
};

std::string escapeIniStrings(const std::string& text);
std::string unescapeIniStrings(const std::string& text);
