/*
 * Shows AML pages in an element of fixed size and looks at the texts, places and textures that
 * come of them. The tests set code directly or load files from a temporary folder, tap elements by
 * their text, and draw a frame wherever the layout or a removal has to take effect. They cover the
 * choice of language, error messages, sizes, zoom, the history of pages, actions that change the
 * page during its own click, and the ownership of pictures.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <vector>

#include "dialogs/markup/AMLGUIElement.h"
#include "dialogs/markup/IAMLActionCallback.h"
#include "gui/EngineHelpers.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/TempFolder.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;
using Texts = std::vector<std::wstring>;

// Records the addresses, so a test can check that a web link was passed on and no browser is
// needed.
struct AppWithBrowser : TestApp {
  void gotoURL(const std::string& url) override { urls.push_back(url); }
  std::vector<std::string> urls;
};

class AMLGUIElementTest : public testing::Test {
 protected:
  static constexpr AMLGUIElement::Ids ids{4, 4, 10, -1};

  // The caller's reference is not the only one: the root element holds the page as its child.
  // Letting go of the result alone leaves the page on the screen, so a test that wants it gone
  // must call remove() too. This is also why texts are read from the page and not from the root.
  engine::Ref<AMLGUIElement> create(const AMLGUIElement::NavButtons* buttons = nullptr,
                                    const std::string& language = "") {
    // One pixel more than the parts of a page get.
    return engine::adopt(new AMLGUIElement(&app, 1, 1, false, ids, folder / "", language, buttons,
                                           env->getRootGUIElement(), irr::core::recti(0, 0, 401, 301)));
  }

  // Taps the first element with that text.
  void tapOn(const std::wstring& text) {
    // A page that was just set gets its places in this frame; without it the tap could miss.
    env->drawAll();
    for (IGUIElement* element : findAll<IGUIElement>(env->getRootGUIElement())) {
      if (element->getText() != text) continue;
      tap(app.device.get(), element);
      // The tap may have replaced the page, so the other pointers in the list must not be used any
      // more.
      break;
    }
    // Lets the tap's effects settle before the caller looks at the page.
    env->drawAll();
  }

  TempFolder folder;
  AppWithBrowser app;
  irr::gui::IGUIEnvironment* env = app.device->getGUIEnvironment();
};

TEST_F(AMLGUIElementTest, ShowsOneLanguage) {
  const std::string greeting =
      R"(<translation><lang label="en"><text>Hello</text></lang><lang label="de"><text>Hallo</text></lang>
         <defaultLang><text>*</text></defaultLang></translation><text>!</text>)";
  // For "de" the outer choice leads to the inner one, which chooses again. For "fr" the outer
  // default is taken, so nothing of the greeting appears, not even its exclamation mark, which
  // stands outside the inner choice.
  const std::string nested = "<translation><lang label=\"de\"><aggregate>" + greeting +
                             "</aggregate></lang><defaultLang><text>?</text></defaultLang></translation>";
  const struct {
    std::string code, language;
    Texts texts;
  } cases[] = {
      {greeting, "de", {L"Hallo", L"!"}}, {greeting, "fr", {L"*", L"!"}}, {greeting, "", {L"*", L"!"}},
      {nested, "de", {L"Hallo", L"!"}},   {nested, "fr", {L"?"}},
  };
  for (const auto& c : cases) {
    const auto page = create(nullptr, c.language);
    EXPECT_TRUE(page->setCode(c.code));
    EXPECT_EQ(getTexts(page.get()), c.texts) << c.language;
  }
}

TEST_F(AMLGUIElementTest, TellsWhatIsWrong) {
  const struct {
    const char *code, *message;
  } cases[] = {
      {"<text>a</text>\n\n<table/>", "Unknown opening tag: table\nIn line: 3"},
      {"<img src=\"none.png\"/>", "Image could not be loaded, please check the src attribute.\nIn line: 1"},
      {"<aggregate><aggregate\n space=\"child\">", "Previous aggregation has same alignment as current"},
  };
  const auto page = create();
  const auto isTold = [&](std::string message) {
    // Where the lines are broken depends on the font.
    Texts texts = getTexts(page.get());
    // The message must replace the page. If the text that was read before the mistake were still
    // shown, there would be two.
    if (texts.size() != 1) return false;
    std::ranges::replace(texts[0], L'\n', L' ');
    std::ranges::replace(message, '\n', ' ');
    // Widens the message letter by letter, which is right only for ASCII.
    return texts[0].starts_with(std::wstring(message.begin(), message.end()));
  };
  for (const auto& c : cases) {
    EXPECT_FALSE(page->setCode(c.code));
    EXPECT_TRUE(isTold(c.message)) << c.code;
  }
  EXPECT_FALSE(page->gotoFile("none.aml"));
  EXPECT_TRUE(isTold("File could not be opened: none.aml"));
  // A page with unclosed tags, or with closing tags that have no beginning, is shown as far as possible.
  EXPECT_TRUE(page->setCode("</aggregate><aggregate align=\"horizontal\" space=\"child\"><text>a</text>"));
  EXPECT_EQ(getTexts(page.get()), Texts{L"a"});
}

TEST_F(AMLGUIElementTest, ContainersFitTheirContent) {
  FlexibleFont& font = app.gui.getFont();
  // A copy from before the page is built, to find out below whether the text of double scale has
  // changed the font that the whole app shares.
  const irr::core::vector2df fontScale = font.getDefaultScale();
  // The measure for all sizes below, taken at the usual scale.
  const irr::core::dimension2di usual(font.getDimension(L"Heading"));
  const auto page = create();

  ASSERT_TRUE(page->setCode(R"(<aggregate>
      <aggregate align="horizontal" space="child">
        <aggregate space="child"><text>Heading</text></aggregate>
        <aggregate align="horizontal" space="0.2"><text scale="2">Heading</text></aggregate>
      </aggregate>
      <text>below</text>
    </aggregate>)"));
  env->drawAll();
  // The texts come in the order of the page: the usual heading, the doubled one and the text
  // below.
  const auto texts = findAll<BeautifulGUIText>(page.get());
  // The container shrinks to its heading, give or take 4 pixels, instead of taking an equal share
  // of the row.
  EXPECT_NEAR(texts[0]->getParent()->getAbsolutePosition().getWidth(), usual.Width, 4);
  // The doubled heading makes the row twice as high as usual, and the last text starts right under
  // it.
  EXPECT_NEAR(texts[2]->getAbsolutePosition().UpperLeftCorner.Y, 2 * usual.Height, 4);
  EXPECT_EQ(font.getDefaultScale(), fontScale);
}

TEST_F(AMLGUIElementTest, KeepsThePlaceInANewSize) {
  const auto page = create(&AMLGUIElement::defaultNavButtons);
  std::string text;
  // Long enough to fill many lines, so that the height follows the width and there is something to
  // scroll.
  for (int i = 0; i < 100; ++i) text += "Cleared to land. ";
  ASSERT_TRUE(page->setCode("<aggregate align=\"horizontal\"><aggregate space=\"0.9\" scrollId=\"a\"><text>" +
                            text + "</text></aggregate><scrollbar scrollId=\"a\"/></aggregate>"));
  env->drawAll();
  // Draws first, so the height belongs to the latest zoom and size.
  const auto textHeight = [&] {
    env->drawAll();
    return findAll<BeautifulGUIText>(page.get()).at(0)->getAbsolutePosition().getHeight();
  };
  // Looks the bar up anew each time, so no pointer is kept over a change that may rebuild the
  // page.
  const auto scroll = [&] { return findAll<ScrollBar>(page.get()).at(0); };
  const int usual = textHeight();
  scroll()->setPos(0.5f, true);

  // Two steps up and one down leave a single step of a tenth. Lines are then 1.1 times as high,
  // and about 1.1 times as many are needed, hence the 1.21 below.
  tapOn(L"+");
  tapOn(L"+");
  tapOn(L"-");
  // A tenth larger, and with more lines in the same width.
  EXPECT_NEAR(textHeight(), 1.21 * usual, 0.1 * usual);
  EXPECT_NEAR(scroll()->getPos(), 0.5, 0.01);
  tapOn(L"1");
  // Exactly the old height, with no rounding left over from the steps before.
  EXPECT_EQ(textHeight(), usual);

  // About twice the width needs about half the lines. The scroll position is a share of the whole,
  // so it stays at one half.
  page->setRelativePosition(irr::core::recti(0, 0, 801, 301));
  EXPECT_NEAR(textHeight(), usual / 2, 0.1 * usual);
  EXPECT_NEAR(scroll()->getPos(), 0.5, 0.01);
}

TEST_F(AMLGUIElementTest, LinksLeadToPagesAndBack) {
  std::filesystem::create_directory(folder / "more");
  writeFile(folder / "start.aml", R"(<link href="more/next.aml"><text>next</text></link>)");
  // The link is relative to the page it stands on, so it leads to last.aml in the folder "more"
  // and not beside the start page.
  writeFile(folder / "more/next.aml", R"(<link href="last.aml"><text>last</text></link>)");
  writeFile(
      folder / "more/last.aml",
      R"(<link href="https://example.org/"><text>web</text></link><link href="none.aml"><text>none</text></link>)");
  const auto page = create(&AMLGUIElement::defaultNavButtons);
  ASSERT_TRUE(page->gotoFile(folder / "start.aml"));

  const Texts start{L"next"}, next{L"last"}, last{L"web", L"none"};
  // The web link leaves the page as it is and makes no entry in the history. Going back from the
  // first page or forward from the last one changes nothing. The last two steps follow a link
  // after going back: the page reached is then the end of the history, so forward stays there.
  const struct {
    const wchar_t* tapped;
    Texts shown;
  } steps[] = {{L"next", next}, {L"last", last}, {L"web", last}, {L"<", next}, {L"<", start},   {L"<", start},
               {L">", next},    {L">", last},    {L">", last},   {L"<", next}, {L"last", last}, {L">", last}};
  for (const auto& step : steps) {
    tapOn(step.tapped);
    EXPECT_EQ(getTexts(page.get()), step.shown) << "after " << step.tapped;
  }
  EXPECT_EQ(app.urls, std::vector<std::string>{"https://example.org/"});
  tapOn(L"none");
  tapOn(L"<");
  EXPECT_EQ(getTexts(page.get()), last) << "a missing page is left like any other";
}

TEST_F(AMLGUIElementTest, AnActionMayReplaceOrRemoveThePage) {
  struct Action : IAMLActionCallback {
    void OnAction(const std::string& action) override { onAction(action); }
    // Can be exchanged between the taps, so that one callback object serves both parts of the
    // test.
    std::function<void(const std::string&)> onAction;
  } callback;
  std::string told;
  writeFile(folder / "next.aml", "<text>next</text>");
  const std::string code = R"(<link action="new" href="next.aml"><text>go</text></link>)";

  auto page = create();
  page->setActionCallback(&callback);
  // Called before the link is followed: the page set here is shown only in between, and the linked
  // one replaces it.
  callback.onAction = [&](const std::string& action) {
    told += action;
    page->setCode("<text>between</text>");
  };
  page->setCode(code);
  tapOn(L"go");
  EXPECT_EQ(told, "new");
  EXPECT_EQ(getTexts(page.get()), Texts{L"next"});

  // Gives up the tree's reference and the test's own while the page is still handling the tap. The
  // page must not touch its members afterwards unless something keeps it alive.
  callback.onAction = [&](const std::string&) {
    page->remove();
    page = {};
  };
  page->setCode(code);
  tapOn(L"go");
  EXPECT_FALSE(page);
}

TEST_F(AMLGUIElementTest, TakesOnlyItsOwnPicturesAway) {
  for (const char* picture : {"tick.png", "bin.png"})
    std::filesystem::copy_file(app.getPath(std::string("media/") + picture), folder / picture);
  writeFile(folder / "two.aml", R"(<img src="tick.png"/><img src="bin.png"/><img src="tick.png"/>)");
  writeFile(folder / "one.aml", R"(<img src="bin.png"/>)");
  irr::video::IVideoDriver* driver = app.device->getVideoDriver();
  // The program has loaded the same file before the page does. This texture must outlive the page,
  // so it is counted below and compared at the end.
  const irr::video::ITexture* programs = getPictureTexture(driver, folder / "tick.png");
  const irr::u32 count = driver->getTextureCount();

  auto page = create();
  // Changing between the pages, and back to the first, must leave no textures behind from the
  // pages in between.
  for (const char* file : {"two.aml", "one.aml", "two.aml"}) EXPECT_TRUE(page->gotoFile(folder / file));
  page->changeZoom(2);
  // One texture for each of the two files, although tick.png is on the page twice and the zoom has
  // built the page again.
  EXPECT_EQ(driver->getTextureCount(), count + 2);
  page->remove();
  page = {};
  // Removed elements may be kept until the next frame, and their textures with them, so the count
  // is taken after it.
  env->drawAll();
  EXPECT_EQ(driver->getTextureCount(), count);
  EXPECT_EQ(driver->findTexture((folder / "tick.png").c_str()), programs);
}

}  // namespace
