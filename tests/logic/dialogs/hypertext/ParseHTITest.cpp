/*
 * Gives HTI texts to a document and compares its printed tree and its HTML with the expected ones.
 * One document serves all cases of a test, so setting a text must replace the former page
 * completely, even if the new one is empty. The tree is caught from the standard output, because
 * print() writes there. For the HTML only the part inside the body is compared, and the frame
 * around it is checked once at the end.
 */
#include <gtest/gtest.h>

#include "dialogs/hypertext/Document.h"
#include "dialogs/hypertext/ParseHTI.h"
#include "support/Devices.h"

using hypertext::quoteForHTI;

namespace {

class ParseHTITest : public testing::Test {
 protected:
  // The elements of the page, one a line; empty for an empty page.
  std::string read(const std::string& text) {
    document.setHTI(text);
    // Capturing starts after the parsing, so only what print() writes is compared. GoogleTest
    // allows one capture at a time, so it has to be ended before the next call.
    testing::internal::CaptureStdout();
    document.print();
    return testing::internal::GetCapturedStdout();
  }
  std::string toHTML(const std::string& text) {
    document.setHTI(text);
    const std::string html = document.toHTML("Title");
    // The content starts behind the line break that ends the body's opening line. On an empty page
    // the closing tag follows at once, and the result is empty.
    const size_t begin = html.find("<body"), first = html.find('\n', begin) + 1;
    return html.substr(first, html.find("</body>") - first);
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  // Stays below the device, which it gets in its constructor.
  hypertext::Document document{device.get(), "folder"};
};

TEST_F(ParseHTITest, ReadsPages) {
  // Outside quotes spaces are dropped, and a # hides a line only at its beginning; there it does
  // so even within a quoted text. Only the first element of a page counts. In rows and columns the
  // elements after the first begin with two backslashes; with one, or with any part left
  // unfinished, the whole page is empty, not just the broken element.
  const struct {
    const char *text, *tree;
  } pages[] = {
      {R"(\T"a  b"\n)", "TEXT: a  b\n"},
      {R"(\T"say \"hi\" now, \\o/"\n)", "TEXT: say \"hi\" now, \\o/\n"},
      {"\\T\"two\nlines\"\\n", "TEXT: two\nlines\n"},
      {"# a comment\n \\T a # b\n\\n", "TEXT: a#b\n"},
      {"\\T\"one\n# never seen\ntwo\"\\n", "TEXT: one\ntwo\n"},
      {R"(\R \H\T"Title"\n\n \\S1\0\0\0\0\\T"Body"\n\n \\L"b.hti"\\T"Next"\n\n \n)",
       "Divide: Row?:1\n-HEAD:\n--TEXT: Title\n-Style: \n--TEXT: Body\n-Link: b.hti\n--TEXT: Next\n"},
      {R"(\C\T"a"\n\\F"b.png"\0.25\0.1\n\n)",
       "Divide: Row?:0\n-TEXT: a\n-Figure: folder/b.png hspace:0.250000 vspace:0.100000\n"},
      {R"(\T"a"\n\T"b"\n)", "TEXT: a\n"},
      // No complete element.
      {"", ""},
      {"# only this\n \t\r\n", ""},
      {R"(x\T"a"\n)", ""},
      {R"(\X"a"\n)", ""},
      {R"(\T"a")", ""},
      {R"(\T"a"\)", ""},
      {R"(\R\T"a"\n\T"b"\n\n)", ""},
      {R"(\S1\0\0)", ""},
      {R"(\L"b.hti")", ""},
  };
  for (const auto& page : pages) EXPECT_EQ(read(page.text), page.tree) << page.text;
}

// Names, weather reports and the like must not change the page that they stand on.
TEST_F(ParseHTITest, ShowsTextsFromOutsideAsTheyAre) {
  // Some of these would end the text early and add a link, or lose a line that starts with #, if
  // they were not quoted. The second element shows that the page goes on normally behind the text.
  for (const std::string text :
       {"", "plain", "a\\", "\\", "\"", "\"quoted\"", "C:\\new\\\"", "# first\n# second",
        "\\n\\L\"x.hti\"\\\\T", "\"\\n\\\\L\"x.hti\"\\\\T\"tap me\"\\n\\n", "\\\"", "Zürich  \t25°"})
    EXPECT_EQ(read("\\R\\T" + quoteForHTI(text) + "\\n\\\\T\"after\"\\n\\n"),
              "Divide: Row?:1\n-TEXT: " + text + "\n-TEXT: after\n");
}

TEST_F(ParseHTITest, WritesWebPages) {
  const std::string table =
      "<table border=\"0\" align=\"center\" hspace=\"0\" vspace=\"0\" "
      "style=\"table-layout: fixed; width: 100%;\">\n";
  // The numbers of a style are its size, red, green, blue and whether it is centred. The size is
  // written doubled and with its sign, so 1 becomes +2 and -1 becomes -2, while 0 writes none. Of
  // a colour's part only the low eight bits remain: 300 is 256 + 44 and becomes 2c. A figure's
  // margin of 0.1 is written as 10% and leaves 90% for the picture.
  const struct {
    const char* text;
    std::string html;
  } pages[] = {
      {"\\T\"a < b & \\\"c\\\" >\nd\"\\n", "a &lt; b &amp; &quot;c&quot; &gt;<br>d"},
      {R"(\T""\n)", "<br>"},
      {R"(\H\T"a"\n\n)", "<div align=\"center\"><u><h1>\na</h1></u></div>\n"},
      {R"(\S1\255\0\5\1\\T"a"\n\n)",
       "<div align=\"center\">\n<font color=\"#ff0005\" size=\"+2\">\na</font>\n</div>\n"},
      {R"(\S0\300\10\0\0\\T"a"\n\n)", "<font color=\"#2c0a00\">\na</font>\n"},
      {R"(\S-1\0\0\0\0\\T"a"\n\n)", "<font color=\"#000000\" size=\"-2\">\na</font>\n"},
      {R"(\F"a.png"\0.1\0.25\n)",
       "<div align=\"center\"> <img src=\"a.png\" hspace=\"10%\" vspace=\"25%\" width=\"90%\" "
       "height=\"75%\"></div>"},
      {R"(\L"Map2D.hti"\\T"a"\n\n)",
       "<div align=\"center\"><a href=\"Map2D.html\" class=\"Button\">a</a></div>"},
      {R"(\R\T"a"\n\\T"b"\n\n)", table + "<tr><td>\na</td></tr>\n<tr><td>\nb</td></tr>\n</table>\n"},
      {R"(\C\T"a"\n\\T"b"\n\n)", table + "<tr>\n<td>\na</td>\n<td>\nb</td>\n</tr>\n</table>\n"},
      {"", ""},
  };
  for (const auto& page : pages) EXPECT_EQ(toHTML(page.text), page.html) << page.text;

  // The document still holds the last case's empty page, so only the frame around the body is
  // written. The empty case must therefore stay the last one.
  EXPECT_EQ(document.toHTML("My page"),
            "<!DOCTYPE HTML PUBLIC \"-//W3C//DTD HTML 4.01 Transitional//EN\" "
            "\"http://www.w3.org/TR/html4/loose.dtd\">\n<html>\n<head>\n"
            "<meta http-equiv=\"Content-Type\" content=\"text/html; charset=UTF-8\">\n"
            "<link rel=\"stylesheet\" type=\"text/css\" href=\"css/style.css\">\n<title>My page</title>\n"
            "</head>\n<body style=\"margin-top:1%;margin-left:10%;margin-right:10%;\">\n</body>\n</html>");
}

}  // namespace
