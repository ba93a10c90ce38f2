/*
 * Reads a text in one pass, character by character, and hands each closed token to storeToken. A
 * record moves to the result at its ";", and an empty one takes its place. A file is decoded from
 * UTF-8 first and then takes the same path.
 */
#include "core/text/UnicodeCfgParser.h"

#include <iostream>
#include <utility>

#include "core/files/ReadAsset.h"
#include "core/text/Strings.h"

void UnicodeCfgParser::parse(const std::wstring& text) {
  records.clear();
  Record record(tokensPerRecord);
  std::wstring token;
  unsigned index = 0;
  bool isEscaped = false, hasBegun = false;
  const auto keep = [&](wchar_t character) {
    token += character;
    hasBegun = true;
  };

  for (const wchar_t c : text) {
    // The exchange clears the flag, so that a backslash acts on one character only.
    if (std::exchange(isEscaped, false)) {
      keep(c == L'n' ? L'\n' : c);
    } else if (c == L',' || c == L';') {
      storeToken(record, index++, std::exchange(token, {}));
      hasBegun = false;
      if (c == L',') continue;
      records.push_back(std::exchange(record, Record(tokensPerRecord)));
      index = 0;
    } else if (c == L'\\') {
      isEscaped = true;
    } else if (c != L'\n' && c != L'\r' && (hasBegun || (c != L' ' && c != L'\t'))) {
      keep(c);
    }
  }
  // A last record without ";" still counts if a "," has closed a token of it: "a,b" gives a record
  // with "a", and "b" is dropped.
  if (index > 0) records.push_back(record);
}

void UnicodeCfgParser::storeToken(Record& record, unsigned index, std::wstring token) const {
  if (index < tokensPerRecord) {
    record[index] = std::move(token);
    return;
  }
  std::string line;
  for (const std::wstring& kept : record) line += (line.empty() ? "" : ",") + convertWStringToString(kept);
  std::cerr << "Parser Error: Too many tokens in line: " + line + "\n";
}

bool UnicodeCfgParser::parseFromUTF8File(irr::io::IFileSystem* files, const std::string& path) {
  const auto content = readAsset(files, path);
  if (content) parse(convertUtf8ToWString(*content));
  return content.has_value();
}
