/*
 * Feeds XML to the parser one character at a time and writes its calls into a single text, which
 * is compared with the expected one. Notes reads the current tag from the parser during the call,
 * so it records the tag as it stands at that moment.
 */
#include <gtest/gtest.h>

#include "core/xml/XMLParser.h"
#include "support/TempFolder.h"

namespace {

// Records the parser's calls as "+name[attributes]{text so far}" and "-name{text}".
class Notes : public IParsingCallback {
 public:
  void OnOpenTag(XMLParser* parser) override { note('+', *parser->getCurrentTag()); }
  void OnCloseTag(XMLParser* parser) override { note('-', *parser->getCurrentTag()); }
  void OnFinishFile(XMLParser*) override { text += '.'; }

  std::string text;

 private:
  void note(char sign, const XMLTag& tag) {
    text += sign + tag.name;
    if (sign == '+')
      for (const auto& [name, value] : tag.attributes) text += "[" + name + "=" + value + "]";
    if (!tag.text.empty()) text += "{" + tag.text + "}";
  }
};

std::string notesOn(const std::string& xml) {
  Notes notes;
  XMLParser parser(&notes);
  for (const char c : xml) parser.parse(c);
  return notes.text;
}

TEST(XMLParser, ReportsElements) {
  // Text outside the root, comments, CDATA and line ends in text are dropped, while entities stay
  // as written. Of two attributes with the same name the last one counts. CDATA ends at its full
  // end mark, so a "]]" before another character doesn't end it.
  const struct {
    const char *xml, *notes;
  } cases[] = {
      {"<a>one\n<b>two</b>\r\nthree</a>", "+a+b-b{two}-a{onethree}"},
      {"<a x=\"1\" y = \"2 > 1\n\" x=\"3\"/>", "+a[x=3][y=2 > 1\n]-a"},
      {"<a/><b /><c d=\"\" />", "+a-a+b-b+c[d=]-c"},
      {"<a\r\n\tx=\"1\"\r\n>t</ a >", "+a[x=1]-a{t}"},
      {"lost<?xml version=\"1.0\"?><!-- <b> - --><a>&amp;<!--->kept</a>", "+a-a{&amp;kept}"},
      {"<a>1<![CDATA[a]b]]c>d]]>2</a>", "+a-a{12}"},
      {"<!DOCTYPE x><a></a>", "+a-a"},
      {"</a><b></b>", "+b-b"},
  };
  for (const auto& c : cases) EXPECT_EQ(notesOn(c.xml), c.notes) << c.xml;
}

TEST(XMLParser, WarnsOfAWrongClosingTagAndGoesOn) {
  testing::internal::CaptureStdout();
  // The wrong tag still closes b, so that </a> meets its own element again.
  EXPECT_EQ(notesOn("<a>\n<b></c></a>"), "+a+b-b-a");
  EXPECT_EQ(testing::internal::GetCapturedStdout(),
            "WARNING: Closing tag </c> closes <b> line: 2\n  See inheritance: b->a\n");
}

struct LineEndsToo : IIntermediateCharacterFilter {
  bool useIntermediateChar(char) override { return true; }
};

TEST(XMLParser, ReadsAFileThroughAFilter) {
  const TempFolder folder;
  writeFile(folder / "a.xml", "<a>1\n2\n</a>\n");
  Notes notes;
  XMLParser parser(&notes);
  parser.setIntermediateCharacterFilter(std::make_unique<LineEndsToo>());
  // Null doesn't bring the dropping of line ends back, as the text below shows.
  parser.setIntermediateCharacterFilter(nullptr);
  parseFile(parser, folder / "a.xml");
  parseFile(parser, folder / "missing.xml");
  // The second point comes from the missing file, for which OnFinishFile is called too.
  EXPECT_EQ(notes.text, "+a-a{1\n2\n}..");
  EXPECT_EQ(parser.getCurrentLine(), 3);
}

}  // namespace
