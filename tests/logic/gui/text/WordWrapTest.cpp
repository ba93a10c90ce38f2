/*
 * Checks how text is broken to a width, how an element's text is wrapped within its margin and how
 * many dashes underline a title. The expected lines follow from the widths in TinyFont: 10 for a
 * small letter or a blank, 5 for a dash.
 */
#include <gtest/gtest.h>

#include "gui/text/WordWrap.h"
#include "support/Devices.h"
#include "support/TinyFont.h"

namespace {

class WordWrapTest : public testing::Test {
 protected:
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TinyFont tiny{device.get()};  // small letters are 10 wide
};

TEST_F(WordWrapTest, BreaksLinesThatAreTooWide) {
  const struct {
    const wchar_t *text, *wrapped;
  } cases[] = {
      {L"", L""},
      {L"abcde", L"abcde"},
      {L"abc def ghi", L"abc\ndef\nghi"},
      {L"ab cd ef gh", L"ab cd\nef gh"},
      {L"abcde fg", L"abcde\nfg"},  // the blank itself is too wide
      {L"abc  def", L"abc \ndef"},  // the first of two blanks stays
      {L"a bcdefghi", L"a\nbcde-\nfghi"},
      {L"abcdefghijk", L"abcd-\nefgh-\nijk"},
      {L"ab c\ndefghi", L"ab c\ndefg-\nhi"},  // no blank of the line before counts
      {L"abc\tdef", L"abc\ndef"},
      {L"ab\n\ncd\n\n", L"ab\n\ncd\n\n"},
  };
  // Five letters fill the 50 exactly. A longer word is cut after four, because its dash has to fit
  // as well: 40 + 5.
  for (const auto& expected : cases)
    EXPECT_EQ(makeWordWrappedText(expected.text, 50, &tiny.get(), true, false), expected.wrapped);

  // Without dashes the word is still cut after four letters.
  EXPECT_EQ(makeWordWrappedText(L"abcdefgh", 50, &tiny.get(), false, false), L"abcd\nefgh");
  // The last argument removes the line breaks at the end of the text but keeps those within it.
  EXPECT_EQ(makeWordWrappedText(L"ab\n\ncd\n\n", 50, &tiny.get(), true, true), L"ab\n\ncd");
  EXPECT_EQ(makeWordWrappedText(L"\n\n", 50, &tiny.get(), true, true), L"");
  EXPECT_EQ(makeWordWrappedText(L"abcdef", 5, &tiny.get(), true, false), L"abcdef")
      << "too narrow for anything";
}

TEST_F(WordWrapTest, WrapsAnElementWithinItsMargin) {
  irr::gui::IGUIElement* element =
      device->getGUIEnvironment()->addStaticText(L"abc def ghi", irr::core::recti(100, 0, 180, 50));
  // The margin is taken off both sides: 80 - 2 * 4 = 72 holds the 70 of "abc def". With 0.1 below
  // only 64 are left, so that line breaks too.
  breakGUIElementText(element, &tiny.get(), 0.05f, true, true);  // 72 pixels are left of 80
  EXPECT_STREQ(element->getText(), L"abc def\nghi");
  breakGUIElementText(element, &tiny.get(), 0.1f, true, true);
  EXPECT_STREQ(element->getText(), L"abc\ndef\nghi");
}

TEST_F(WordWrapTest, UnderlinesWithDashes) {
  EXPECT_EQ(calculateUnderlineDashes(&tiny.get(), L""), L"-");
  // 12 / 5 is rounded up to 3, so the line is not shorter than the text.
  EXPECT_EQ(calculateUnderlineDashes(&tiny.get(), L"A"), L"---");  // 12 wide, 5 each
}

}  // namespace
