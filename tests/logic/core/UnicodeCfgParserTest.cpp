/*
 * Parses texts in which a comma ends a token and a semicolon a record, and a backslash escapes the
 * next character. A parser is given the number of tokens in a record: it fills shorter records up
 * with empty tokens and drops those beyond the number.
 */
#include <gtest/gtest.h>

#include "core/text/UnicodeCfgParser.h"
#include "support/Devices.h"
#include "support/TempFolder.h"

namespace {

using Records = std::vector<UnicodeCfgParser::Record>;

TEST(UnicodeCfgParser, CutsTextsIntoRecords) {
  struct Case {
    const wchar_t* text;
    Records expected;
  };
  // Blanks before a token and line ends are dropped unless they are escaped. A token that the text
  // ends without a separator is lost: "a;b,c,d" keeps b and c, and "abc" gives no record.
  const Case cases[] = {
      {L"a,b;", {{L"a", L"b", L""}}},
      {L"  a\n b \r\n,\n\t\\ c;\nd;\n", {{L"a b ", L" c", L""}, {L"d", L"", L""}}},
      {L"1\\n2,\\t\\,\\;\\\\;", {{L"1\n2", L"t,;\\", L""}}},
      {L"a;b,c,d", {{L"a", L"", L""}, {L"b", L"c", L""}}},
      {L"a;b", {{L"a", L"", L""}}},
      {L";", {{L"", L"", L""}}},
      {L"abc", {}},
      {L"", {}},
  };
  UnicodeCfgParser parser(3);
  for (const Case& c : cases) {
    parser.parse(c.text);
    EXPECT_EQ(parser.getResult(), c.expected) << testing::PrintToString(c.text);
  }
}

TEST(UnicodeCfgParser, TellsOfTokensTooMany) {
  UnicodeCfgParser parser(2);
  testing::internal::CaptureStderr();
  parser.parse(L"a,b,c;d;");
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Parser Error: Too many tokens in line: a,b\n");
  EXPECT_EQ(parser.getResult(), (Records{{L"a", L"b"}, {L"d", L""}}));
}

TEST(UnicodeCfgParser, AMissingFileKeepsTheResult) {
  const TempFolder folder;
  const auto device = createNullDevice();
  writeFile(folder / "a.cfg", "Höhe,\xF0\x9F\x9B\xA9;");
  UnicodeCfgParser parser(2);
  EXPECT_TRUE(parser.parseFromUTF8File(device->getFileSystem(), folder / "a.cfg"));
  EXPECT_FALSE(parser.parseFromUTF8File(device->getFileSystem(), folder / "b.cfg"));
  EXPECT_EQ(parser.getResult(), (Records{{L"H\u00F6he", L"\U0001F6E9"}}));
}

}  // namespace
