/*
 * Checks the manual's real pages for headings, links and pictures, and then the dialog that shows
 * them. The first test writes each page as HTML and searches that text, so it needs the media in
 * the build folder. The second can act only from within a frame, because show() doesn't return
 * before the dialog is closed.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "dialogs/hypertext/Document.h"
#include "dialogs/hypertext/Manual.h"
#include "support/Finger.h"
#include "support/Paths.h"
#include "support/TestApp.h"

namespace {

const std::string pages = buildFolder() + "media/doc/";

// All texts between `begin` and `end`.
std::vector<std::string> findAll(const std::string& text, const std::string& begin, const std::string& end) {
  std::vector<std::string> found;
  // The search goes on from the start of the text just found. In "[a][b]" with "[" and "]" it
  // takes a from place 1 and b from place 4. Without an end the rest of the text is taken.
  for (size_t place = 0; (place = text.find(begin, place)) != text.npos;) {
    place += begin.size();
    found.push_back(text.substr(place, text.find(end, place) - place));
  }
  return found;
}

// Finds mistakes in the manual's pages before a pilot does in flight.
TEST(ManualPages, AreCompleteAndTheirLinksLeadToPages) {
  TestApp app;
  for (const auto& file : std::filesystem::directory_iterator(pages)) {
    const std::string page = file.path().filename();
    if (!page.ends_with(".hti")) continue;
    hypertext::Document document(app.device.get(), pages);
    document.gotoFile(page);
    const std::string html = document.toHTML("");
    EXPECT_NE(html.find("<h1>"), html.npos) << page << " is no complete element";
    // The written links end in .html while the files end in .hti, so the ending is cut off here
    // and replaced below.
    for (const std::string& link : findAll(html, "<a href=\"", ".html\""))
      EXPECT_TRUE(std::filesystem::exists(pages + link + ".hti")) << page << ": " << link;
    for (const std::string& picture : findAll(html, "<img src=\"", "\""))
      EXPECT_TRUE(std::filesystem::exists(pages + picture)) << page << ": " << picture;
  }
}

TEST(Manual, ClosesAloneByItsButtonAndByTheBackKey) {
  TestApp app;
  irr::gui::IGUIWindow* form = app.gui.getEnvironment().addWindow({0, 0, 800, 480}, true);
  const auto showAnd = [&](const std::function<void()>& close) {
    int frames = 0;
    app.onFrame = [&] {
      // Two frames pass first, so the dialog is closed while it is running. The count of exactly 3
      // afterwards shows that no further frame was needed.
      if (++frames == 3) close();
    };
    Manual(&app).show("index.hti");
    EXPECT_EQ(frames, 3);
    EXPECT_TRUE(form->isVisible());
  };
  showAnd([&] { pressKey(app.device.get(), irr::KEY_BROWSER_BACK); });
  // The button is hit by its place, in the middle near the lower edge of the 480 pixels. A change
  // to the dialog's layout may need a new place here.
  showAnd([&] { tap(app.device.get(), 400, 455); });
}

}  // namespace
