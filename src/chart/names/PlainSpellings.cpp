#include "chart/names/PlainSpellings.h"

#include <algorithm>
#include <map>

#include "core/text/Strings.h"

namespace {

constexpr wchar_t firstAccented = L'\u00C0';
// The plain letter of each character from the first accented one on, in rows of sixteen. A blank stands for
// what has no such letter.
constexpr std::wstring_view plainLetters =
    L"AAAAAA CEEEEIIII"
    L"DNOOOOO OUUUUY  "
    L"AAAAAA CEEEEIIII"
    L"DNOOOOO OUUUUY Y"
    L"AAAAAACCCCCCCCDD"
    L"DDEEEEEEEEEEGGGG"
    L"GGGGHHHHIIIIIIII"
    L"II  JJKKKLLLLLLL"
    L"LLLNNNNNNNNNOOOO"
    L"OO  RRRRRRSSSSSS"
    L"SSTTTTTTUUUUUUUU"
    L"UUUUWWYYYZZZZZZS";
static_assert(plainLetters.size() == 12 * 16);

// Those that become two letters, and the Romanian ones, which stand far behind the others.
const std::map<wchar_t, std::wstring> otherLetters{
    {L'Æ', L"AE"}, {L'æ', L"AE"}, {L'Œ', L"OE"}, {L'œ', L"OE"}, {L'Ĳ', L"IJ"}, {L'ĳ', L"IJ"}, {L'Þ', L"TH"},
    {L'þ', L"TH"}, {L'ß', L"SS"}, {L'Ș', L"S"},  {L'ș', L"S"},  {L'Ț', L"T"},  {L'ț', L"T"},
};

// Some files hold an accent as a character of its own, behind its letter.
bool isLoneAccent(wchar_t character) { return character >= L'\u0300' && character <= L'\u036F'; }
bool isUmlaut(wchar_t character) {
  return std::wstring_view(L"ÄÖÜäöü\u0308").find(character) != std::wstring_view::npos;
}

std::wstring toPlainLetters(wchar_t character) {
  if (isLoneAccent(character)) return {};
  if (const auto other = otherLetters.find(character); other != otherLetters.end()) return other->second;
  const std::size_t place = std::size_t(character) - firstAccented;
  const bool isAccented = place < plainLetters.size() && plainLetters[place] != L' ';
  return {isAccented ? plainLetters[place] : character};
}

}  // namespace

std::vector<std::string> listPlainSpellings(const std::string& name) {
  if (std::ranges::all_of(name, [](char byte) { return static_cast<unsigned char>(byte) < 0x80; }))
    return {name};
  std::wstring plain, withE;
  for (const wchar_t character : convertUtf8ToWString(name)) {
    const std::wstring letters = toPlainLetters(character);
    plain += letters;
    withE += letters;
    if (isUmlaut(character)) withE += L'E';
  }
  std::vector<std::string> spellings{convertWStringToUtf8String(plain)};
  if (withE != plain) spellings.push_back(convertWStringToUtf8String(withE));
  return spellings;
}
