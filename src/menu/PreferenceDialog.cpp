/*
 * Runs a modal window in which the pilot picks a flying profile and a chart style and accepts the
 * terms, then applies and saves the result. run builds the window and hands control to ModalLoop;
 * processEvent copies the choices into `chosen` and hides the window when the pilot is done.
 * `chosen` outlives the window, so a rebuild after a change of the screen's size shows the same
 * choices. Only a press of OK with the terms accepted yields a value.
 */
#include "menu/PreferenceDialog.h"

#include <algorithm>

#include "core/IMessages.h"
#include "dialogs/markup/AMLBox.h"
#include "gui/EventChecks.h"
#include "gui/FindGUIElement.h"
#include "gui/skin/Skin.h"
#include "gui/skin/StandardExtensions.h"
#include "gui/windows/PlainWindow.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"

using irr::core::recti;

// Gives the places of the window's rows from the top down, each as high as a button.
class PreferenceDialog::Rows {
 public:
  // On a 1000 by 600 screen with buttons 60 high, the gap is 12 and the window 960 by 588, placed
  // at (20, 6). A narrower screen limits the width. The initialisers use earlier members, so the
  // order of declaration matters.
  explicit Rows(const ScreenParameters& screen)
      : height(screen.recommendedButtonHeight),
        gap(height / 5),
        size(std::min(screen.screenWidth, widthInRows * height), count * (height + gap) + gap),
        corner((screen.screenWidth - size.Width) / 2, (screen.screenHeight - size.Height) / 2) {}

  recti getWindowPlace() const { return {corner, size}; }
  // Each call moves on by one row, so the order of the calls in build is the order on the screen.
  // With a gap of 12 and a height of 60, the first rows start at 12 and 84.
  recti next() {
    const int top = gap + taken++ * (height + gap);
    return {2 * gap, top, size.Width - 2 * gap, top + height};
  }

 private:
  // `count` has to equal the number of calls of next in build, or the window's height won't fit
  // its rows.
  static constexpr int count = 8, widthInRows = 16;
  int height, gap, taken = 0;
  irr::core::dimension2di size;
  irr::core::vector2di corner;
};

// The part of a row from column `first` to column `last`, both included, when it is divided into `count`
// equal columns.
static recti getColumns(const recti& row, int first, int last, int count) {
  // Neighbours share an edge because both compute it alike. For a row from 24 to 936 in five
  // columns, columns 0 to 3 reach from 24 to 753, and column 4 from there to 936.
  const auto getEdge = [&](int column) { return row.UpperLeftCorner.X + row.getWidth() * column / count; };
  return {getEdge(first), row.UpperLeftCorner.Y, getEdge(last + 1), row.LowerRightCorner.Y};
}

PreferenceDialog::PreferenceDialog(ICommonAppContext& context, const Preferences& proposed, Occasion occasion)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      occasion(occasion),
      chosen(proposed) {}

std::optional<Preferences> PreferenceDialog::run() {
  const auto lock = occasion == START ? ModalLoop::ALLOW_RESIZE : ModalLoop::HOLD_RESIZE_LOCK;
  ModalLoop::End end;
  do {
    build();
    end = ModalLoop(&context, lock).run(*this);
  } while (end == ModalLoop::SCREEN_RESIZED && occasion == START);
  return isConfirmed ? std::optional(chosen) : std::nullopt;
}

void PreferenceDialog::build() {
  Rows rows(context.getScreen());
  // The old elements go first. With emplace alone, the new window would be created while the old
  // one still existed.
  terms.reset();
  window.reset();
  window.emplace(gui, addPlainWindow(gui, rows.getWindowPlace(), true));

  irr::gui::IGUIStaticText* notice =
      gui->addStaticText(menuPhrase(L"NOT_CERTIFIED").c_str(), rows.next(), false, false, getWindow());
  notice->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  constexpr irr::u32 caution = 0xFFFFB000;
  notice->setOverrideColor(caution);

  addHeading(L"KIND_OF_FLYING", rows.next());
  // The order of these phrases must match IPanel::FlyingProfile, and that of the chart styles
  // below Style2D, because processEvent turns a button's index straight into the enum's value.
  profiles = addChoices({L"CUSTOM", L"GLIDER", L"VFR", L"IFR", L"IFR_HIGH"}, rows.next());
  addHeading(L"CHART_STYLE", rows.next());
  styles = addChoices({L"DARK", L"LIGHT", L"LIGHT_TILES"}, rows.next());
  remember = addCheckBox(L"REMEMBER", rows.next(), chosen.isRemembered);

  const recti termsRow = rows.next(), lastRow = rows.next();
  accept = addCheckBox(L"ACCEPT", getColumns(termsRow, 0, 3, 5), chosen.isEULAAccepted);
  read = addButton(L"READ", getColumns(termsRow, 4, 4, 5), "stdNormal");
  // Stays null at the start, which is also how processEvent knows that the back key must not close
  // the dialog.
  if (occasion == MENU) cancel = addButton(L"CANCEL", getColumns(lastRow, 0, 0, 3), "redNormal");
  ok = addButton(L"OK", getColumns(lastRow, 2, 2, 3), "greenNormal");
  showChoices();
  gui->setFocus(getWindow());
}

void PreferenceDialog::addHeading(const wchar_t* phrase, const recti& place) {
  // Aligned to the row's lower edge, so the heading stands close to its choices.
  gui->addStaticText(menuPhrase(phrase).c_str(), place, false, false, getWindow())
      ->setTextAlignment(irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_LOWERRIGHT);
}

irr::gui::IGUIButton* PreferenceDialog::addButton(const wchar_t* phrase, const recti& place,
                                                  const char* style) {
  return gui->addButton(place, getWindow(), context.getSkin().getButtonStyle(style),
                        menuPhrase(phrase).c_str());
}

PreferenceDialog::Buttons PreferenceDialog::addChoices(const std::vector<const wchar_t*>& phrases,
                                                       const recti& row) {
  Buttons buttons;
  const int count = int(phrases.size());
  for (int i = 0; i < count; ++i)
    buttons.push_back(addButton(phrases[i], getColumns(row, i, i, count), "stdNormal"));
  return buttons;
}

irr::gui::IGUICheckBox* PreferenceDialog::addCheckBox(const wchar_t* phrase, const recti& place,
                                                      bool isChecked) {
  return gui->addCheckBox(isChecked, place, getWindow(), -1, menuPhrase(phrase).c_str());
}

void PreferenceDialog::showChoices() {
  const auto mark = [this](const Buttons& buttons, int selected) {
    // A button's ID is the index of its style in the skin, so a new ID changes its look.
    for (int i = 0; i < std::ssize(buttons); ++i)
      buttons[i]->setID(context.getSkin().getButtonStyle(i == selected ? "blueNormal" : "stdNormal"));
  };
  mark(profiles, chosen.profile);
  mark(styles, int(chosen.style));
  ok->setEnabled(chosen.isEULAAccepted);
}

void PreferenceDialog::showTerms() {
  auto* box = new AMLBox(&context, {noPane, noPane, darkScrollBar, -1}, nullptr, "", 1, 1, L"OK", -1, true);
  terms.emplace(gui, box);
  box->gotoFile(context.getPath("media/eula.aml"));
}

void PreferenceDialog::processEvent(const irr::SEvent& event) {
  if (isBackKey(event)) {
    // `terms` may still hold a box that has closed itself, so only one that is still in the GUI
    // takes the back key. Otherwise the key cancels the dialog.
    if (terms && isInTree(terms->get(), gui))
      terms.reset();
    else if (cancel)
      getWindow()->setVisible(false);
  }
  if (event.EventType != irr::EET_GUI_EVENT) return;
  for (int i = 0; i < std::ssize(profiles); ++i)
    if (isClickOn(profiles[i], event)) chosen.profile = IPanel::FlyingProfile(i);
  for (int i = 0; i < std::ssize(styles); ++i)
    if (isClickOn(styles[i], event)) chosen.style = Style2D(i);
  // Read at each GUI event, whichever element sent it, so that `chosen` is up to date before OK is
  // tested below.
  chosen.isRemembered = remember->isChecked();
  chosen.isEULAAccepted = accept->isChecked();
  showChoices();

  if (isClickOn(read, event)) showTerms();
  isConfirmed = isClickOn(ok, event) && chosen.isEULAAccepted;
  if (isConfirmed || isClickOn(cancel, event)) getWindow()->setVisible(false);
}

static void askAndApply(IPlanningContext& context, PreferenceDialog::Occasion occasion) {
  const std::optional<Preferences> chosen =
      PreferenceDialog(context, Preferences::load(context), occasion).run();
  if (!chosen) return;
  chosen->apply(context);
  // A message instead of a box, since at the start the next question follows at once.
  constexpr int milliseconds = 30000;
  // Its address identifies the message's owner and stays valid after this function has returned.
  static char owner;
  // The choice has been applied by now, so if saving fails it is still in effect for this run.
  if (!chosen->save(context))
    context.getMessages().setMessage(&owner, menuPhrase(L"CHOICE_NOT_SAVED"), IMessages::MC_YELLOW,
                                     milliseconds);
}

void startPreferenceDialog(IPlanningContext& context) {
  if (Preferences::load(context).mustBeAsked()) askAndApply(context, PreferenceDialog::START);
}

void changePreferences(IPlanningContext& context) { askAndApply(context, PreferenceDialog::MENU); }
