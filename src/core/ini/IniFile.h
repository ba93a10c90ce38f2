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
  // For who changes the file and saves it again: nothing when it exists but can't be read, as its content
  // would be lost.
  static std::optional<IniFile> openToChange(const std::string& path);

  // Adds the text's entries; a key that exists gets the new value.
  void setFromString(const std::string& text);
  std::string toString() const;
  void print() const;
  // Replaces the file in one step, so that a power cut leaves the old or the new one whole.
  // True only when all of it reached the disk.
  bool save(const std::string& path) const;

  // Inserts a missing key with an empty value, so that the next save shows that it can be set.
  std::string& get(const std::string& section, const std::string& key);
  const std::string& get(const std::string& section, const std::string& key) const;
  // The default comes back itself, by reference: it must outlive the use of the result.
  const std::string& get(const std::string& section, const std::string& key,
                         const std::string& defaultValue) const;

  // How many sections of that name, "P0" and on, there are by the number under the key. What it counts behind
  // the last one left in the file is none: a broken number would keep its readers busy for hours.
  int countSections(const std::string& countKey, const std::string& name) const;

  bool isAvailable(const std::string& section, const std::string& key) const;
  bool isSectionAvailable(const std::string& section) const;
  void set(const std::string& section, const std::string& key, const std::string& value);
  void removeValue(const std::string& section, const std::string& key);
  void removeSection(const std::string& section);
  // The target's old content is dropped; a missing source leaves it empty.
  void moveSection(const std::string& from, const std::string& to);
  // The same with a section of another file, which keeps it.
  void copySection(const IniFile& source, const std::string& from, const std::string& to);

  std::unique_ptr<IniIterator> createNewIterator() const;

 private:
  Sections sections;
};

std::string escapeIniStrings(const std::string& text);
std::string unescapeIniStrings(const std::string& text);
