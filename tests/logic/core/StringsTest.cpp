/*
 * Compares the text helpers with tables of inputs and results: reading and writing numbers,
 * checking what is typed, converting between UTF-8 and wide text, cutting, replacing and taking
 * paths apart. Narrow text is read as data from files and wide text as what a pilot types, so the
 * same characters may give different numbers. Input that can't be read gives a zero or a question
 * mark instead of an exception.
 */
#include <gtest/gtest.h>

#include <climits>

#include "core/text/Strings.h"

namespace {

TEST(Strings, ReadsTheNumberThatATextBeginsWith) {
  struct Case {
    const char* text;
    double asDouble;
    int asInt;
  };
  // An integer is read up to the first character that is no digit, so "1.5e3m" gives 1 and
  // "-1e999" gives -1, while a double takes the exponent and is held within its finite range. An
  // exponent without digits is left out.
  const Case cases[] = {{"42", 42, 42},
                        {" \t42xyz", 42, 42},
                        {"-12.7", -12.7, -12},
                        {"+.5", 0.5, 0},
                        {"1.5e3m", 1500, 1},
                        {"7.5E", 7.5, 7},  // a longitude with its letter
                        {"0x1F", 0, 0},
                        {"", 0, 0},
                        {" ", 0, 0},
                        {"abc", 0, 0},
                        {"nan", 0, 0},
                        {"-inf", 0, 0},
                        {"+-5", 0, 0},
                        {"99999999999", 99999999999, INT_MAX},
                        {"-99999999999", -99999999999, INT_MIN},
                        {"-1e999", -std::numeric_limits<double>::max(), -1},
                        {"1e-999", 0, 1}};
  for (const Case& c : cases) {
    EXPECT_EQ(convertStringTo<double>(c.text), c.asDouble) << c.text;
    EXPECT_EQ(convertStringTo<int>(c.text), c.asInt) << c.text;
    EXPECT_EQ(convertWStringTo<double>(convertStringToWString(c.text)), c.asDouble) << c.text;
  }
  EXPECT_EQ(convertWStringTo<int>(L"5\u0135"), 5);   // a letter whose low byte is a digit
  EXPECT_EQ(convertStringTo<double>("1,5"), 1);      // a list in a file
  EXPECT_EQ(convertWStringTo<double>(L"1,5"), 1.5);  // what the pilot types
}

TEST(Strings, PartedThousandsAreOneWholeNumber) {
  // A separator parts thousands when exactly three digits follow it: "1.2345" has four and "62,50"
  // two, so both are cut there. "1,000.25" has one separator of each kind.
  const std::pair<const wchar_t*, int> cases[] = {
      {L"3,000", 3000}, {L"3.000", 3000}, {L"12,500", 12500}, {L"-1,200", -1200},  {L"1,250,000", 1250000},
      {L"62.5", 62},    {L"62,50", 62},   {L"1.2345", 1},     {L"1,000.25", 1000}, {L"3,000 ft", 3000}};
  for (const auto& [text, number] : cases) EXPECT_EQ(convertWStringTo<int>(text), number) << number;
  // Read as a double, the same form has a decimal comma.
  EXPECT_EQ(convertWStringTo<double>(L"3,125"), 3.125);
  EXPECT_EQ(convertStringTo<int>("3.000"), 3);  // in a file
}

TEST(Strings, WritesNumbers) {
  // Six significant digits are written, so 1234567 loses its last one and gets an exponent.
  const std::pair<double, const char*> cases[] = {
      {0.1, "0.1"}, {100, "100"}, {-0.5, "-0.5"}, {1234567, "1.23457e+06"}, {0.00001, "1e-05"}};
  for (const auto& [value, text] : cases) {
    EXPECT_EQ(convertToString(value), text);
    EXPECT_EQ(convertToWString(value), convertStringToWString(text));
  }
  EXPECT_EQ(convertToString(INT_MIN), "-2147483648");
  EXPECT_EQ(convertToString(UINT_MAX), "4294967295");
  EXPECT_EQ(convertToWString(0.1f), L"0.1");
  EXPECT_EQ(roundToString(2.345678, 2), "2.35");
  EXPECT_EQ(roundToString(2.345678, 0), "2");
  // The sign, 301 digits before the point, the point and 9 digits after it make 312 characters,
  // which a short fixed buffer would not hold.
  EXPECT_EQ(roundToString(-1e300, 9).size(), 1 + 301 + 1 + 9u);
  EXPECT_EQ(LatLongToString(47.5), "47  30'");
}

TEST(Strings, TellsWhatAnEditBoxMayHold) {
  struct Case {
    const char* text;
    bool isDouble, isInteger, isPositive;
  };
  // A beginning that can still grow into a number passes, such as "-" or ".". An exponent is
  // refused here, although convertStringTo reads one.
  const Case cases[] = {
      {"", true, true, true},       {"12", true, true, true},      {"-12", true, true, false},
      {"-", true, true, false},     {"1.5", true, false, false},   {"-.5", true, false, false},
      {".", true, false, false},    {"1..5", false, false, false}, {"+1", false, false, false},
      {"1e5", false, false, false}, {" 1", false, false, false},   {"1-", false, false, false}};
  for (const Case& c : cases) {
    EXPECT_EQ(isADouble(c.text), c.isDouble) << c.text;
    EXPECT_EQ(isAnInteger(c.text), c.isInteger) << c.text;
    EXPECT_EQ(isPositiveInteger(c.text), c.isPositive) << c.text;
  }
}

TEST(Strings, Utf8SurvivesTheWayThroughWideText) {
  std::wstring all;
  // Code 0 is left out, as it would end the text. The loop needs a wchar_t of more than 16 bits to
  // reach its end.
  for (wchar_t code = 1; code <= 0x10FFFF; ++code) {
    const bool isSurrogate = code >= 0xD800 && code <= 0xDFFF;
    if (!isSurrogate && code != 0xFFFE && code != 0xFFFF) all += code;
  }
  // EXPECT_EQ would print both texts, over a million characters each, if they differed.
  EXPECT_TRUE(convertUtf8ToWString(convertWStringToUtf8String(all)) == all);
  EXPECT_EQ(convertWStringToUtf8String(L"ä€\U0001F6E9"), "\xC3\xA4\xE2\x82\xAC\xF0\x9F\x9B\xA9");
  // The length 3 brings the zero and the b into the input; the conversion itself then stops at the
  // zero.
  EXPECT_EQ(convertWStringToUtf8String(std::wstring(L"a\0b", 3)), "a");
  EXPECT_EQ(convertWStringToUtf8String(L"\xFFFF\x110000"), "??");
}

TEST(Strings, BrokenUtf8BecomesQuestionMarks) {
  // A complete sequence with a forbidden value becomes one mark together with its continuation
  // bytes, while the one cut short at the end gives a mark for each byte. The z shows that reading
  // goes on in the right place. "\xC3" and "a" are written apart, since the escape would take the
  // a as a further hex digit.
  const std::pair<std::string, const wchar_t*> cases[] = {{"\x80", L"?"},      // a continuation byte alone
                                                          {"\xC1\x81", L"?"},  // "A" in two bytes
                                                          {"\xC3"
                                                           "a",
                                                           L"?a"},  // a lead byte without its continuation
                                                          {"\xE2\x82", L"??"},  // cut at the end of the text
                                                          {"\xED\xA0\x80", L"?"},  // half of a surrogate pair
                                                          {"\xF4\x90\x80\x80", L"?"},  // beyond the last code
                                                          {"\xF8\x80\x80\x80\x80z", L"?z"},
                                                          {"\xFF\x80\x80\x80\x80\x80z", L"?z"}};
  for (const auto& [bytes, text] : cases) EXPECT_EQ(convertUtf8ToWString(bytes), text);
}

TEST(Strings, CutsAndReplaces) {
  using Pieces = std::vector<std::string>;
  // An empty piece is kept at the start and in the middle, but not after the last separator.
  EXPECT_EQ(parseSeparatedString(",a,,b,", ','), (Pieces{"", "a", "", "b"}));
  EXPECT_EQ(parseSeparatedString("", ','), Pieces{});
  EXPECT_EQ(replaceString("aaa", "aa", "b"), "ba");
  // The search goes on behind the inserted text; otherwise the new points would be replaced again
  // without end.
  EXPECT_EQ(replaceString("a.b", ".", ".."), "a..b");
  EXPECT_EQ(replaceString("abc", "", "x"), "abc");
  EXPECT_EQ(stripSpaces("  a b\t "), "a b\t");
  EXPECT_EQ(stripSpaces("   "), "");
  // The brace follows z in ASCII and so checks the upper bound. Bytes beyond ASCII stay as they
  // are, which keeps UTF-8 whole.
  EXPECT_EQ(convertStringToUpper("az \xC3\xA4{"), "AZ \xC3\xA4{");
}

TEST(Strings, TakesPathsApart) {
  struct Case {
    const char *path, *name, *folder, *folderOrHere, *withoutExtension, *extension;
  };
  // The extension begins behind the last point of the whole path, even if that point is in a
  // folder's name, as in "a.b/name". Both kinds of slash end a folder.
  const Case cases[] = {{"a/b.c/d.txt", "d.txt", "a/b.c/", "a/b.c/", "a/b.c/d", "txt"},
                        {"a\\b", "b", "a\\", "a\\", "a\\b", ""},
                        {"name.", "name.", "", "./", "name", "."},
                        {"a.b/name", "name", "a.b/", "a.b/", "a", "b/name"},
                        {"a/", "/", "a/", "a/", "a/", ""},
                        {"", "", "", "./", "", ""}};
  for (const Case& c : cases) {
    EXPECT_EQ(withoutFolder(c.path), c.name) << c.path;
    EXPECT_EQ(withoutFileName(c.path), c.folder) << c.path;
    EXPECT_EQ(getFolderPath(c.path), c.folderOrHere) << c.path;
    EXPECT_EQ(stripExtension(c.path), c.withoutExtension) << c.path;
    EXPECT_EQ(getFileExtension(c.path), c.extension) << c.path;
  }
  // Here the backslash doesn't count as a separator, and a slash is added behind it.
  EXPECT_EQ(appendMissingSeparator("a\\"), "a\\/");
  EXPECT_EQ(appendMissingSeparator("a/"), "a/");
  EXPECT_EQ(cleanPath("//a///b/../c//"), "/a/b/../c/");
}

}  // namespace
