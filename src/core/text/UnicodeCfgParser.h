#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"

// Cuts a text into records of a fixed number of tokens: "," ends a token, ";" a token and its record. A
// backslash takes the next character as it is, or means a line feed before "n". Line ends and the blanks that
// a token begins with don't count. What the last "," or ";" doesn't close is dropped.
class UnicodeCfgParser {
 public:
  using Record = std::vector<std::wstring>;

  explicit UnicodeCfgParser(unsigned tokensPerRecord) : tokensPerRecord(tokensPerRecord) {}

  // Replaces the result. Tokens that a record lacks are empty, and surplus ones are dropped.
  void parse(const std::wstring& text);
  // False, and the result unchanged, when the file can't be opened.
  bool parseFromUTF8File(irr::io::IFileSystem* files, const std::string& path);
  const std::vector<Record>& getResult() const { return records; }

 private:
  void storeToken(Record& record, unsigned index, std::wstring token) const;

  unsigned tokensPerRecord;
  std::vector<Record> records;
};
