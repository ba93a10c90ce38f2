/*
 * Reads ini text into sorted maps of sections and keys, and writes them out again. Incoming text
 * is freed of another editor's marks, cut up byte by byte by an IniParser, and each finished entry
 * is unescaped and stored through `set`; `toString` goes the other way and adds the escapes.
 * Comments are dropped while reading, so a file that is read and saved again loses them.
 */
#include "core/ini/IniFile.h"

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <string_view>

#include "core/files/Files.h"
#include "core/files/ReplaceFile.h"
#include "core/ini/IniIterator.h"
#include "core/ini/IniParser.h"
#include "core/ini/SectionNumbers.h"
#include "core/text/Strings.h"

IniFile::IniFile(const std::string& path) { setFromString(readWholeFile(path).value_or("")); }

std::optional<IniFile> IniFile::openToChange(const std::string& path) {
  std::error_code failure;
  // `exists` also returns false when it fails, so only an absence without an error counts as a new
  // file. In doubt the file is read, and a failure there gives nothing.
  const bool isNew = !std::filesystem::exists(path, failure) && !failure;
  const std::optional<std::string> text = isNew ? "" : readWholeFile(path);
  if (!text) return std::nullopt;
  IniFile file;
  file.setFromString(*text);
  return file;
}

// Whether every line ends with "\r\n", as another system's editor writes it. If a single line doesn't, the
// text was written by `toString`, and a carriage return at a line's end belongs to the value.
static bool hasForeignLineEnds(const std::string& text) {
  // The search stops at the first line feed without a carriage return before it. "a = 1\r\nb =
  // 2\n" stops at the second one, so the first value stays "1\r".
  std::size_t end = text.find('\n');
  if (end == text.npos) return false;
  while (end != text.npos && end > 0 && text[end - 1] == '\r') end = text.find('\n', end + 1);
  return end == text.npos;
}

static std::string undoForeignEditor(std::string text) {
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  // The mark must go before parsing: it would become the start of the first key, or keep a "["
  // behind it from being seen as a header.
  if (text.starts_with(byteOrderMark)) text.erase(0, byteOrderMark.size());
  return hasForeignLineEnds(text) ? replaceString(text, "\r\n", "\n") : text;
}

void IniFile::setFromString(const std::string& text) {
  IniParser parser;
  const auto step = [&](char byte) {
    // The texts are unescaped only after they have been cut out, so that an escaped "]" or "="
    // can't end a name or key too early.
    if (!parser.doStep(byte)) return;
    set(unescapeIniStrings(parser.getSection()), unescapeIniStrings(parser.getKey()),
        unescapeIniStrings(parser.getValue()));
  };
  std::ranges::for_each(undoForeignEditor(text), step);
  step('\n');
}

std::string IniFile::toString() const {
  std::string text;
  for (const auto& [name, entries] : sections) {
    // The empty name sorts before all others, so its keys are written ahead of the first header,
    // where the parser finds them with no section set.
    if (!name.empty()) text += '[' + escapeIniStrings(name) + "]\n";
    for (const auto& [key, value] : entries)
      text += escapeIniStrings(key) + " = " + escapeIniStrings(value) + '\n';
    text += '\n';
  }
  return text;
}

void IniFile::print() const { std::cout << toString(); }

bool IniFile::save(const std::string& path) const { return replaceFile(path, toString()); }

std::string& IniFile::get(const std::string& section, const std::string& key) {
  return sections[section][key];
}

const std::string& IniFile::get(const std::string& section, const std::string& key) const {
  // Static because the caller gets a reference to it when the key is missing.
  static const std::string empty;
  return get(section, key, empty);
}

const std::string& IniFile::get(const std::string& section, const std::string& key,
                                const std::string& defaultValue) const {
  const auto entries = sections.find(section);
  if (entries == sections.end()) return defaultValue;
  const auto entry = entries->second.find(key);
  return entry == entries->second.end() ? defaultValue : entry->second;
}

int IniFile::countSections(const std::string& countKey, const std::string& name) const {
  // The numbers ascend, so the last one is the highest: with only P0 and P5 below the limit the
  // result is 6. Gaps count as well.
  const std::vector<int> numbers = getSectionNumbers(*this, countKey, name);
  return numbers.empty() ? 0 : numbers.back() + 1;
}

bool IniFile::isAvailable(const std::string& section, const std::string& key) const {
  const auto entries = sections.find(section);
  return entries != sections.end() && entries->second.contains(key);
}

bool IniFile::isSectionAvailable(const std::string& section) const { return sections.contains(section); }

void IniFile::set(const std::string& section, const std::string& key, const std::string& value) {
  sections[section][key] = value;
}

void IniFile::removeValue(const std::string& section, const std::string& key) {
  sections[section].erase(key);
}

void IniFile::removeSection(const std::string& section) { sections.erase(section); }

void IniFile::moveSection(const std::string& from, const std::string& to) {
  // Without this the section would be erased right after being moved onto itself.
  if (from == to) return;
  // A missing `from` is created empty here, which empties `to`, and is erased again below.
  sections[to] = std::move(sections[from]);
  sections.erase(from);
}

void IniFile::copySection(const IniFile& source, const std::string& from, const std::string& to) {
  const auto found = source.sections.find(from);
  sections[to] = found == source.sections.end() ? Section() : found->second;
}

std::unique_ptr<IniIterator> IniFile::createNewIterator() const {
  return std::make_unique<IniIterator>(sections);
}

// ---- escapes ----

// Each of these characters is written as a backslash and its code.
struct IniEscape {
  char character, code;
};
static constexpr IniEscape escapes[] = {{'\n', 'n'},  {'\t', 't'}, {' ', ' '}, {'#', '#'}, {';', ';'},
                                        {'\\', '\\'}, {'[', '0'},  {']', '1'}, {'=', '2'}};

std::string escapeIniStrings(const std::string& text) {
  std::string escaped;
  escaped.reserve(text.size());
  for (const char c : text) {
    const auto escape = std::ranges::find(escapes, c, &IniEscape::character);
    if (escape == std::end(escapes))
      escaped += c;
    else
      (escaped += '\\') += escape->code;
  }
  return escaped;
}

std::string unescapeIniStrings(const std::string& text) {
  std::string plain;
  plain.reserve(text.size());
  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] != '\\') {
      plain += text[i];
      continue;
    }
    // A backslash at the very end gets the code 0, which the table doesn't hold, so the text is
    // returned as it is.
    const char code = ++i < text.size() ? text[i] : '\0';
    const auto escape = std::ranges::find(escapes, code, &IniEscape::code);
    // One unknown code leaves the whole text unchanged, including escapes that were already
    // decoded: "C:\data" stays the same because of "\d".
    if (escape == std::end(escapes)) return text;  // written by hand, such as a path with backslashes
    plain += escape->character;
  }
  return plain;
}
