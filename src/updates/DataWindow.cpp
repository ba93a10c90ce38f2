/*
 * Puts up a full-screen modal form and hands back the one thing the pilot asked for; acting on
 * that wish is left to the caller. `build` makes the elements and stores in `offers` each button
 * that ends the window, together with the wish it stands for. `processEvent` compares clicks with
 * those buttons and fills `chosen`, which makes `isVisible` false. `run` repeats the build
 * whenever the loop ends because of a new screen size.
 */
#include "updates/DataWindow.h"

#include "chart/IChart.h"
#include "core/files/Files.h"
#include "core/text/Strings.h"
#include "dialogs/editor/FormRows.h"
#include "dialogs/markup/AMLBox.h"
#include "dialogs/markup/AMLManualPage.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/FindGUIElement.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"
#include "panels/IPanelContext.h"
#include "updates/UpdatePhrases.h"
#include "updates/packages/PackageInstaller.h"

using irr::core::recti;

static constexpr int margin = 10;
// Shares of a row's width.
static constexpr float textShare = 0.7f, gapShare = 0.03f, buttonShare = 1 - textShare - gapShare;

static void addText(FormRows& rows, const std::wstring& text, bool isCentred = false) {
  rows.add({rows.makeText(text, 1, isCentred)}, nullptr);
}

DataWindow::DataWindow(IPanelContext& context)
    : context(context), gui(context.getIrrlichtDevice()->getGUIEnvironment()) {}

DataWindow::Wish DataWindow::run() {
  // The form is laid out for one screen size, so a resize throws it away and builds it anew before
  // the loop goes on.
  do build();
  while (ModalLoop(&context, ModalLoop::ALLOW_RESIZE).run(*this) == ModalLoop::SCREEN_RESIZED);
  return chosen.value_or(Wish());
}

void DataWindow::build() {
  worldMap.reset();
  window.reset();
  // `offers` holds raw pointers to buttons of the window that has just gone, so it must be emptied
  // before new ones are added.
  offers.clear();
  const recti screen = getScreenArea(context);
  window.emplace(gui, addPlainWindow(gui, screen, true));

  // Keeps the rows clear of the bottom buttons. With a height of 600 and buttons of 50, the rows
  // end at 530 and the buttons reach from 540 to 590.
  const int listBottom = screen.getHeight() - context.getRecommendedButtonHeight() - 2 * margin;
  FormRows rows(&context, recti(margin, 0, screen.getWidth() - margin, listBottom));
  addText(rows, updatePhrase(L"TITLE"), true);
  addPackages(rows);
  addVendor(rows);
  addPlace(rows, L"CHART_PLACE", "ChartData/");
  addPlace(rows, L"TERRAIN_PLACE", "Terrain/");
  addPlace(rows, L"IMAGES_PLACE", "Images/");
  rows.showIn(getWindow());

  where = addBottomButton(0, L"WHERE");
  help = addBottomButton(1, L"HELP");
  // Close is an offer like the others because it ends the window; the other two bottom buttons
  // leave it open and are handled by themselves.
  offers.push_back({addBottomButton(2, L"CLOSE"), {Wish::CLOSE}});
  gui->setFocus(getWindow());
}

void DataWindow::addPackages(FormRows& rows) {
  const std::vector<Package> packages = listPackages(context.getPath("media/packages/"));
  const auto resolve = [this](const std::string& name) { return context.getPath(name); };
  if (packages.empty()) addText(rows, updatePhrase(L"NO_PACKAGES"));
  for (const Package& package : packages) {
    const std::wstring text = convertUtf8ToWString(package.name + ": " + package.description);
    // This looks for the files themselves, so a package that has lost some of them is offered for
    // installing again.
    if (PackageInstaller(package, resolve).isInstalled())
      rows.add({rows.makeText(text, textShare, false), rows.makeSpace(gapShare),
                rows.makeText(updatePhrase(L"INSTALLED"), buttonShare, true)},
               nullptr);
    else
      addOffer(rows, text, updatePhrase(L"INSTALL"), "greenNormal", {Wish::INSTALL, package});
  }
}

void DataWindow::addVendor(FormRows& rows) {
  const IChart* chart = context.getChart();
  // Without a chart, or with a single vendor, there is nothing to choose and the row is left out.
  if (chart && chart->getVendorCount() > 1)
    addOffer(rows, updatePhrase(L"VENDOR", {chart->getCurrentVendorName()}), updatePhrase(L"CHANGE"),
             "stdNormal", {Wish::CHANGE_VENDOR});
}

void DataWindow::addPlace(FormRows& rows, const wchar_t* phrase, const std::string& folder) {
  const std::string path = context.getPath(folder);
  const std::wstring warning = isInAbsentPlace(path) ? L"\n" + updatePhrase(L"PLACE_ABSENT") : L"";
  addText(rows, updatePhrase(phrase, {path}) + warning);
}

void DataWindow::addOffer(FormRows& rows, const std::wstring& text, const std::wstring& caption,
                          const char* style, Wish wish) {
  const Adapter cell =
      addAggregatableButton(gui, caption.c_str(), buttonShare, context.getSkin().getButtonStyle(style));
  // The row shows the cell, but the clicks to watch for are those on the button inside it, so that
  // child is what gets stored.
  irr::gui::IGUIElement* button = getFirstGUIElementChild(cell.get());
  rows.add({rows.makeText(text, textShare, false), rows.makeSpace(gapShare), cell}, button);
  offers.push_back({button, std::move(wish)});
}

irr::gui::IGUIButton* DataWindow::addBottomButton(int column, const wchar_t* phrase) {
  constexpr int columns = 3;
  const recti screen = getScreenArea(context);
  // A width of 1010 gives a pitch of 333, so the buttons span 10 to 333, 343 to 666 and 676 to
  // 999: one margin before each of them.
  const int pitch = (screen.getWidth() - margin) / columns, bottom = screen.getHeight() - margin;
  const recti place(margin + column * pitch, bottom - context.getRecommendedButtonHeight(),
                    (column + 1) * pitch, bottom);
  return gui->addButton(place, getWindow(), -1, updatePhrase(phrase).c_str());
}

void DataWindow::processEvent(const irr::SEvent& event) {
  if (isClickOn(where, event)) worldMap.emplace(gui, gotoAMLManualPage(context, "worldmap.aml"));
  if (isClickOn(help, event)) context.showManual("UpdateManager.hti");
  if (isBackKey(event)) {
    // The back key first closes the map, if that is still shown, and only otherwise the window.
    // `worldMap` may be set although the map has closed by itself, hence the look into the element
    // tree.
    if (worldMap && isInTree(worldMap->get(), gui))
      worldMap.reset();
    else
      chosen = Wish();
  }
  for (const Offer& offer : offers)
    if (isClickOn(offer.button, event)) chosen = offer.wish;
}
