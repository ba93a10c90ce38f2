#pragma once

#include <initializer_list>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/Engine.h"

// Texts by their keys, which are made like "Aircraft::CHECKLIST_NAME". "%s" in a text is a place for a value,
// "%%" a single "%".
class PhraseTable {
 public:
  PhraseTable() = default;
  PhraseTable(std::initializer_list<std::pair<std::wstring, std::wstring>> phrases);
  // The file holds records of a key and its text (see UnicodeCfgParser). One that can't be opened gives an
  // empty table.
  PhraseTable(irr::io::IFileSystem* files, const std::string& path);

  // Replaces what the key held before.
  void insertPhrase(const std::wstring& key, const std::wstring& text);

  // The text up to its first place for a value. A key that is missing here is looked up in the fallback, and
  // one that is missing there too is its own text.
  std::wstring getPhrase(const std::wstring& key, const PhraseTable* fallback = nullptr) const;
  // The whole text with the values in their places. A place without a value stays empty; a value without a
  // place follows the text.
  std::wstring getPhrase(const std::wstring& key, const std::vector<std::wstring>& values,
                         const PhraseTable* fallback = nullptr) const;

 private:
  const std::wstring* find(const std::wstring& key, const PhraseTable* fallback) const;

  std::unordered_map<std::wstring, std::wstring> phrases;
};
