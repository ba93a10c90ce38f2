/*
 * Keeps each phrase as one string in which a null character marks a place for a value.
 * `insertPhrase` translates the marks once, when a phrase comes in, so that both forms of
 * `getPhrase` only have to look for that character: one cuts the text there, the other puts the
 * values in.
 */
#include "core/language/PhraseTable.h"

#include "core/text/UnicodeCfgParser.h"

// Marks the place of a value in a stored text. No phrase contains this character itself.
static constexpr wchar_t place = L'\0';

PhraseTable::PhraseTable(std::initializer_list<std::pair<std::wstring, std::wstring>> phrases) {
  for (const auto& [key, text] : phrases) insertPhrase(key, text);
}

PhraseTable::PhraseTable(irr::io::IFileSystem* files, const std::string& path) {
  UnicodeCfgParser parser(2);
  parser.parseFromUTF8File(files, path);
  phrases.reserve(parser.getResult().size());
  for (const auto& record : parser.getResult()) insertPhrase(record[0], record[1]);
}

void PhraseTable::insertPhrase(const std::wstring& key, const std::wstring& text) {
  std::wstring stored;
  stored.reserve(text.size());
  for (size_t i = 0; i < text.size(); ++i) {
    const bool isMark = text[i] == L'%' && i + 1 < text.size();
    // Skipping the sign here keeps "%%s" from being a place: the pair gives "%", and the "s" is
    // then read as a plain letter.
    if (isMark) ++i;
    stored += isMark && text[i] == L's' ? place : text[i];
  }
  phrases[key] = std::move(stored);
}

const std::wstring* PhraseTable::find(const std::wstring& key, const PhraseTable* fallback) const {
  const auto found = phrases.find(key);
  if (found != phrases.end()) return &found->second;
  // The fallback is asked without a fallback of its own, so the search can't go on from table to
  // table.
  return fallback ? fallback->find(key, nullptr) : nullptr;
}

std::wstring PhraseTable::getPhrase(const std::wstring& key, const PhraseTable* fallback) const {
  const std::wstring* stored = find(key, fallback);
  // Without a place `find` gives `npos`, and `substr` then returns the whole text.
  return stored ? stored->substr(0, stored->find(place)) : key;
}

std::wstring PhraseTable::getPhrase(const std::wstring& key, const std::vector<std::wstring>& values,
                                    const PhraseTable* fallback) const {
  const std::wstring* stored = find(key, fallback);
  if (!stored) return key;
  std::wstring text;
  // Shared by all calls of `insertValue`, so each value is used once and in order. With one place
  // and three values, the second follows the text and the third is dropped.
  auto value = values.begin();
  const auto insertValue = [&] {
    if (value != values.end()) text += *value++;
  };
  for (const wchar_t character : *stored) {
    if (character == place)
      insertValue();
    else
      text += character;
  }
  insertValue();  // a value without a place follows the text
  return text;
}
