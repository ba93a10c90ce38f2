/*
 * Converts numbers with from_chars and to_chars, which ignore the locale, decodes and encodes
 * UTF-8 by hand, and cuts up texts and paths. The functions share no state. The wide number
 * functions go through the narrow ones: a typed text is encoded as UTF-8, its commas become
 * points, and the narrow parser reads it. The templates are defined here, so other sources can
 * only link to the types instantiated below each of them.
 */
#include "core/text/Strings.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <type_traits>

static constexpr char separators[] = "/\\";
static constexpr wchar_t replacementCharacter = L'?';

static bool isDigit(char c) { return c >= '0' && c <= '9'; }
static bool isAllDigits(const std::string& text) { return std::all_of(text.begin(), text.end(), isDigit); }
// The bool serves as the start index: 1 skips the minus, 0 keeps the whole text. Only one minus
// goes, so "--5" still fails the digit tests.
static std::string withoutMinus(const std::string& text) { return text.substr(text.starts_with('-')); }

// ---- numbers ----

template <class T>
T convertStringTo(const std::string& text) {
  // from_chars doesn't skip white space itself.
  const size_t first = text.find_first_not_of(" \t\n\v\f\r");
  if (first == std::string::npos) return 0;
  const char* begin = text.c_str() + first;
  // Also the index of the first character behind a sign. For a lone "-" that is the terminating
  // zero of c_str, which is neither a digit nor a point, so the result is 0.
  const bool hasSign = *begin == '+' || *begin == '-';
  // from_chars knows no plus, but takes "inf" and "nan", which are no numbers here.
  if (!isDigit(begin[hasSign]) && begin[hasSign] != '.') return 0;
  if (*begin == '+') ++begin;

  // Stays 0 when from_chars finds no number, as in ".". An int stops at the point, so "62.5" gives
  // 62.
  T value = 0;
  if (std::from_chars(begin, text.c_str() + text.size(), value).ec != std::errc::result_out_of_range)
    return value;
  using Limits = std::numeric_limits<T>;
  // from_chars gives no value when the number is out of range, so strtod reads it again and the
  // clamp limits it: as an int, 3000000000 becomes 2147483647.
  return static_cast<T>(std::clamp<double>(std::strtod(begin, nullptr), Limits::lowest(), Limits::max()));
}
template double convertStringTo(const std::string&);
template int convertStringTo(const std::string&);

// Leaves out each point that has exactly three digits behind it.
static std::string joinThousands(const std::string& number) {
  std::string joined;
  for (std::size_t i = 0; i < number.size(); ++i) {
    // The end of the digits behind position i; min turns npos into the size. In "3.000" the point
    // is at 1 and the end at 5, a distance of 4, so the point goes. In "62.5" the distance is 2,
    // and it stays.
    const std::size_t end = std::min(number.find_first_not_of("0123456789", i + 1), number.size());
    if (number[i] != '.' || end - i != 4) joined += number[i];
  }
  return joined;
}

template <class T>
T convertWStringTo(const std::wstring& text) {
  const std::string number = replaceString(convertWStringToUtf8String(text), ",", ".");
  // "3,000" is 3000 as an int but 3 as a double, where the point is kept.
  return convertStringTo<T>(std::is_integral_v<T> ? joinThousands(number) : number);
}
template double convertWStringTo(const std::wstring&);
template int convertWStringTo(const std::wstring&);

template <class T>
std::string convertToString(T value) {
  // Enough for both branches: six digits with sign and exponent take up to 13 characters, as in
  // -1.23457e-308, and an int takes up to 11.
  char text[32];
  std::to_chars_result result;
  if constexpr (std::is_floating_point_v<T>)
    result = std::to_chars(text, std::end(text), value, std::chars_format::general, 6);
  else
    result = std::to_chars(text, std::end(text), value);
  // to_chars writes no terminating zero, so the end pointer must bound the text.
  return {text, result.ptr};
}
template std::string convertToString(double);
template std::string convertToString(int);
template std::string convertToString(unsigned);

template <class T>
std::wstring convertToWString(T value) {
  // The digits are ASCII, so widening byte by byte is enough.
  if constexpr (std::is_floating_point_v<T>)
    return convertStringToWString(convertToString<double>(value));
  else
    return convertStringToWString(convertToString(value));
}
template std::wstring convertToWString(int);
template std::wstring convertToWString(double);
template std::wstring convertToWString(float);

std::string roundToString(double value, int decimals) {
  constexpr int signAndPoint = 2;
  const int wanted = std::max(decimals, 0);
  // Room for the longest case: the 309 digits of the largest double, a sign, a point and the
  // decimals. So to_chars doesn't run out of space.
  std::string text(std::numeric_limits<double>::max_exponent10 + 1 + signAndPoint + wanted, '\0');
  const auto result =
      std::to_chars(text.data(), text.data() + text.size(), value, std::chars_format::fixed, wanted);
  text.resize(result.ptr - text.data());
  return text;
}

std::string LatLongToString(double degrees) {
  // trunc cuts towards 0, so the minutes have the sign of the degrees. 47.25 gives 47 and 0.25 *
  // 60 = 15.
  const double wholeDegrees = std::trunc(degrees);
  return roundToString(wholeDegrees, 0) + "  " + convertToString((degrees - wholeDegrees) * 60) + "'";
}

bool isADouble(const std::string& text) {
  // One minus and one point are taken out, and the rest must be digits. So "-.5" and a lone "-"
  // pass, while "+5", "1e3" and "1.2.3" don't.
  std::string digits = withoutMinus(text);
  const size_t point = digits.find('.');
  if (point != std::string::npos) digits.erase(point, 1);
  return isAllDigits(digits);
}

bool isAnInteger(const std::string& text) { return isAllDigits(withoutMinus(text)); }
bool isPositiveInteger(const std::string& text) { return isAllDigits(text); }

// ---- narrow and wide texts ----

std::wstring convertStringToWString(const std::string& text) {
  std::wstring wide;
  wide.reserve(text.size());
  // Through unsigned char, a byte above 0x7F widens to 0x80 to 0xFF and not to a negative value.
  for (const unsigned char byte : text) wide += byte;
  return wide;
}

std::string convertWStringToString(const std::wstring& text) {
  std::string narrow;
  narrow.reserve(text.size());
  for (const wchar_t character : text) narrow += static_cast<char>(character);
  return narrow;
}

// Surrogates are halves of UTF-16 pairs and no characters by themselves. The decoder and the
// encoder both replace what fails here.
static bool isCharacter(char32_t code) {
  const bool isSurrogate = code >= 0xD800 && code <= 0xDFFF;
  return code <= 0x10FFFF && !isSurrogate && code != 0xFFFE && code != 0xFFFF;
}

// One character, and the number of bytes that encode it. A lead byte that lacks some of its continuation
// bytes counts as a sequence of one byte.
struct Utf8Sequence {
  size_t length;
  wchar_t character;
};
static Utf8Sequence decodeSequence(const std::string& text, size_t position) {
  // The smallest code of each length: a lower one must be encoded in fewer bytes. No character needs 5 or 6
  // bytes.
  constexpr char32_t smallestCode[] = {0, 0, 0x80, 0x800, 0x10000, 0x200000, 0x4000000};
  const unsigned char lead = text[position];
  // The leading one bits give the length: 0xC3 is 11000011, so 2. None means ASCII, and one means
  // a continuation byte without its lead. 0xFE and 0xFF have more than 6, and the limit keeps
  // length a valid index of smallestCode.
  const size_t length = std::min(std::countl_one(lead), 6);
  if (length == 0) return {1, static_cast<wchar_t>(lead)};
  if (length == 1) return {1, replacementCharacter};

  // The mask drops the length bits. For 0xC3 0xA9 it is 0x1F and leaves 3; the loop then adds six
  // bits: 3 << 6 | 0x29 is 0xE9.
  char32_t code = lead & (0x7F >> length);
  for (size_t i = 1; i < length; ++i) {
    // Past the end a 0 stands in, which fails the continuation test. The length 1 then lets
    // decoding go on at the very next byte, so that a character behind a broken sequence isn't
    // swallowed.
    const unsigned char byte = position + i < text.size() ? text[position + i] : 0;
    if ((byte & 0xC0) != 0x80) return {1, replacementCharacter};
    code = code << 6 | (byte & 0x3F);
  }
  // A complete sequence with a bad code is skipped as a whole: 0xC0 0x80 encodes 0 in two bytes,
  // which is below 0x80, and gives a single "?".
  const bool isValid = code >= smallestCode[length] && isCharacter(code);
  return {length, isValid ? static_cast<wchar_t>(code) : replacementCharacter};
}

std::wstring convertUtf8ToWString(const std::string& text) {
  std::wstring wide;
  wide.reserve(text.size());
  // A zero byte ends the text. The loop comes to an end because a sequence is at least one byte
  // long.
  for (size_t position = 0; position < text.size() && text[position];) {
    const Utf8Sequence sequence = decodeSequence(text, position);
    wide += sequence.character;
    position += sequence.length;
  }
  return wide;
}

// The lead byte holds the length and the highest bits, and each continuation six more: 0x20AC
// becomes 0xE2 0x82 0xAC. The caller passes no code above 0x10FFFF, so four bytes are enough.
static void appendUtf8(std::string& text, char32_t code) {
  const auto continuation = [&](int shift) { text += static_cast<char>(0x80 | (code >> shift & 0x3F)); };
  if (code < 0x80) {
    text += static_cast<char>(code);
  } else if (code < 0x800) {
    text += static_cast<char>(0xC0 | code >> 6);
    continuation(0);
  } else if (code < 0x10000) {
    text += static_cast<char>(0xE0 | code >> 12);
    continuation(6);
    continuation(0);
  } else {
    text += static_cast<char>(0xF0 | code >> 18);
    continuation(12);
    continuation(6);
    continuation(0);
  }
}

std::string convertWStringToUtf8String(const std::wstring& text) {
  std::string utf8;
  utf8.reserve(text.size());
  for (const wchar_t character : text) {
    // Ends at a zero character, as convertUtf8ToWString does at a zero byte.
    if (!character) break;
    const auto code = static_cast<char32_t>(character);
    appendUtf8(utf8, isCharacter(code) ? code : replacementCharacter);
  }
  return utf8;
}

// ---- text helpers ----

std::string stripSpaces(const std::string& text) {
  const size_t first = text.find_first_not_of(' ');
  // With npos as its start, substr would throw.
  if (first == std::string::npos) return {};
  return text.substr(first, text.find_last_not_of(' ') - first + 1);
}

// Only a to z change, so the bytes of other UTF-8 characters stay as they are.
std::string convertStringToUpper(const std::string& text) {
  std::string upper = text;
  for (char& c : upper)
    if (c >= 'a' && c <= 'z') c -= 'a' - 'A';
  return upper;
}

bool isStringPrefixEqual(const std::string& text, const std::string& prefix) {
  return text.starts_with(prefix);
}
bool isStringSuffixEqual(const std::string& text, const std::string& suffix) {
  return text.ends_with(suffix);
}

std::string replaceString(const std::string& text, const std::string& search,
                          const std::string& replacement) {
  // An empty search text would be found at the same place again and again, and the loop would not
  // end.
  if (search.empty()) return text;
  std::string result;
  size_t begin = 0;
  // The search goes on behind each match in the original text, so a replacement that contains the
  // search text isn't replaced again.
  for (size_t found; (found = text.find(search, begin)) != std::string::npos; begin = found + search.size())
    result.append(text, begin, found - begin).append(replacement);
  return result.append(text, begin);
}

std::vector<std::string> parseSeparatedString(const std::string& text, char separator) {
  std::vector<std::string> pieces;
  size_t begin = 0;
  for (size_t found; (found = text.find(separator, begin)) != std::string::npos; begin = found + 1)
    pieces.push_back(text.substr(begin, found - begin));
  // "a,,b," cut at commas gives "a", an empty piece and "b"; begin is then at the end. An empty
  // text gives no pieces.
  if (begin < text.size()) pieces.push_back(text.substr(begin));
  return pieces;
}

// ---- file names ----

// The part after the separator at `position`; a separator at the very end stands for itself.
static std::string partAfter(const std::string& text, size_t position) {
  return text.substr(position + 1 == text.size() ? position : position + 1);
}

std::string withoutFolder(const std::string& path) {
  const size_t separator = path.find_last_of(separators);
  return separator == std::string::npos ? path : partAfter(path, separator);
}

std::string withoutFileName(const std::string& path) {
  return path.substr(0, path.find_last_of(separators) + 1);  // npos + 1 is 0
}

std::string getFolderPath(const std::string& path) {
  const std::string folder = withoutFileName(path);
  return folder.empty() ? "./" : folder;
}

// Without a point, rfind gives npos, and substr then keeps the whole path.
std::string stripExtension(const std::string& path) { return path.substr(0, path.rfind('.')); }

std::string getFileExtension(const std::string& path) {
  const size_t dot = path.rfind('.');
  return dot == std::string::npos ? "" : partAfter(path, dot);
}

std::string appendMissingSeparator(const std::string& path) {
  return path.ends_with('/') ? path : path + '/';
}

std::string cleanPath(const std::string& path) {
  std::string clean = path;
  const auto bothSlashes = [](char a, char b) { return a == '/' && b == '/'; };
  // unique keeps the first slash of a run and moves the rest of the text forward, and erase cuts
  // off what is left over: "a///b" becomes "a/b".
  clean.erase(std::unique(clean.begin(), clean.end(), bothSlashes), clean.end());
  return clean;
}
