/*
 * Keeps each phrase cut into pieces at its places for values, so that building a text only means
 * joining pieces and values in turn. Phrases from a list or from a file both go through
 * `insertPhrase`, and both forms of `getPhrase` look them up with `find`.
 */
#include "core/language/ConstantLanguagePhrases.h"

#include "core/text/UnicodeCfgParser.h"

ConstantLanguagePhrases::ConstantLanguagePhrases(
    std::initializer_list<std::pair<std::wstring, std::wstring>> phrases) {
  for (const auto& [key, text] : phrases) insertPhrase(key, text);
}

ConstantLanguagePhrases::ConstantLanguagePhrases(irr::io::IFileSystem* files, const std::string& path) {
  UnicodeCfgParser parser(2);
  parser.parseFromUTF8File(files, path);
  for (const auto& record : parser.getResult()) insertPhrase(record[0], record[1]);
}

void ConstantLanguagePhrases::insertPhrase(const std::wstring& key, const std::wstring& text) {
  // "Speed %s kt" becomes "Speed " and " kt". Even an empty text has one piece, which `front` in
  // `getPhrase` relies on.
  Pieces pieces(1);
  for (size_t i = 0; i < text.size(); ++i) {
    const bool isMark = text[i] == L'%' && i + 1 < text.size();
    // The character behind the sign is taken instead of it, so "%%" gives "%". A "%" at the very
    // end has none behind it and is kept.
    if (isMark) ++i;
    if (isMark && text[i] == L's')
      pieces.emplace_back();
    else
      pieces.back() += text[i];
  }
  phrases[key] = std::move(pieces);
}

const ConstantLanguagePhrases::Pieces* ConstantLanguagePhrases::find(
    const std::wstring& key, const ConstantLanguagePhrases* fallback) const {
  const auto found = phrases.find(key);
  if (found != phrases.end()) return &found->second;
  // Null as the next fallback ends the search after two tables.
  return fallback ? fallback->find(key, nullptr) : nullptr;
}

std::wstring ConstantLanguagePhrases::getPhrase(const std::wstring& key,
                                                const ConstantLanguagePhrases* fallback) const {
  const Pieces* pieces = find(key, fallback);
  return pieces ? pieces->front() : key;
}

std::wstring ConstantLanguagePhrases::getPhrase(const std::wstring& key,
                                                const std::vector<std::wstring>& values,
                                                const ConstantLanguagePhrases* fallback) const {
  const Pieces* pieces = find(key, fallback);
  if (!pieces) return key;
  std::wstring text;
  for (size_t i = 0; i < pieces->size(); ++i) {
    text += (*pieces)[i];
    // The last piece can be followed by a value too, so one value more than there are places lands
    // behind the text; further ones are dropped.
    if (i < values.size()) text += values[i];
  }
  return text;
}
