/*
 * Runs a modal dialog in which panels are added, removed, set up and moved between pages.
 * `arrangePages` opens the configuration and hands it to the dialog, whose `PageEditor` owns it
 * from then on; the window with the lists and buttons is a child of that editor. `processEvent`
 * leads button clicks to the action stored with each button, and keeps the list's selection and
 * the editor's mark alike. Actions that change the number, order or pages of the panels end with
 * `showPage`, which refills what depends on them. Only `accept` saves the configuration.
 */
#include "panels/setup/PanelSetup.h"

#include <algorithm>
#include <utility>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EarlyTaps.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/skin/Skin.h"
#include "gui/windows/FingerScrolling.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/PlainWindow.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "panels/setup/PageEditor.h"
#include "panels/setup/PanelSetupLayout.h"

namespace {

const char* const configPath = "data/config.ini";

// The dialog works on a configuration of its own until the pilot accepts it.
class PanelSetup : private IModalForm {
 public:
  PanelSetup(IPanelContext& context, IniFile config);
  bool run();

 private:
  using Action = void (PanelSetup::*)();

  irr::gui::IGUIElement* getWindow() override { return editor.get(); }
  bool isVisible() const override { return isOpen; }
  bool coversPanels() const override { return true; }
  void processEvent(const irr::SEvent& event) override;
  void update() override;

  void addElements();
  void addPushAsideSign();
  void addTitle(PanelSetupLayout::Column column, const wchar_t* text);
  irr::gui::IGUIListBox* addList(PanelSetupLayout::Column column, int rowBelow);
  void addButton(const irr::core::recti& place, const wchar_t* caption, Action action,
                 const char* style = "");

  void showPage(int page, int marked = -1);
  bool letPilotSetUp(IPanelFactory& kind, int panel);

  void cancel() { isOpen = false; }
  void showHelp() { context.showManual("PanelSetup.hti"); }
  void accept();
  void showPreviousPage();
  void showNextPage();
  void addPanel();
  void removePanel();
  void editPanel();
  void moveToTop();
  void moveToNextPage();
  void moveToPreviousPage();

  // The members are initialised in this order, and it matters: the window needs the layout and the
  // editor, and `panels` refers into the editor.
  IPanelContext& context;
  irr::gui::IGUIEnvironment* gui;
  const PanelFactories& kinds;
  const PanelSetupLayout layout;
  OwnedElement<PageEditor> editor;
  StoredPanels& panels;  // owned by the editor
  irr::gui::IGUIWindow* window;
  // Their rows stand in the order of `kinds` and of the editor's shown panels, so a row is also an
  // index there.
  irr::gui::IGUIListBox *kindList, *panelList;
  irr::gui::IGUIStaticText* pageLabel;
  std::vector<std::pair<irr::gui::IGUIButton*, Action>> buttons;
  bool isOpen = true;
  bool isAccepted = false;
};

// The width that a list needs to show the name of each kind of panel, with a scroll bar.
int measureWidestRow(IPanelContext& context) {
  const irr::gui::IGUISkin* skin = context.getIrrlichtDevice()->getGUIEnvironment()->getSkin();
  int widest = 0;
  for (const auto& kind : context.getPanelManager().getPanelFactories())
    widest = std::max(
        widest, int(skin->getFont()->getDimension(convertUtf8ToWString(kind->getName()).c_str()).Width));
  // The margins on both sides of the text and the scroll bar take room from the row too.
  return widest + 2 * skin->getSize(irr::gui::EGDS_TEXT_DISTANCE_X) +
         skin->getSize(irr::gui::EGDS_SCROLLBAR_SIZE);
}

PanelSetup::PanelSetup(IPanelContext& context, IniFile config)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      kinds(context.getPanelManager().getPanelFactories()),
      layout(context, measureWidestRow(context)),
      editor(gui,
             engine::adopt(new PageEditor(context, {std::move(config), context.getPanelManager().getArea()}))
                 .get()),
      panels(editor->getPanels()),
      window(addPlainWindow(gui, layout.getWindow(), false, editor.get())) {
  window->setDraggable(true);  // so that the pilot can see the panels behind it
  addElements();
  showPage(0);
  gui->setFocus(window);
}

// `cancel` and `accept` both clear `isOpen`, so `isAccepted` must tell them apart; it is set only
// after the pages were saved.
bool PanelSetup::run() { return ModalLoop(&context).run(*this) == ModalLoop::CLOSED && isAccepted; }

// ---- elements ----

void PanelSetup::addElements() {
  using Layout = PanelSetupLayout;
  // These three share the row below the Add button. Row 2 must stay the lowest of this column,
  // because the layout counts on it in portrait.
  constexpr Layout::Column previous{0, 0.1}, page{0.1, 0.2}, next{0.2, 0.3};
  addTitle(Layout::kinds, L"available Panels:");
  kindList = addList(Layout::kinds, 3);
  for (const auto& kind : kinds) kindList->addItem(convertUtf8ToWString(kind->getName()).c_str());
  addButton(layout.placeButton(Layout::kinds, 3), L"Add", &PanelSetup::addPanel);
  addButton(layout.placeButton(previous, 2), L"<", &PanelSetup::showPreviousPage);
  pageLabel = gui->addStaticText(L"", layout.placeButton(page, 2), false, false, window);
  pageLabel->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  addButton(layout.placeButton(next, 2), L">", &PanelSetup::showNextPage);

  constexpr Layout::Column left{0.3, 0.45}, right{0.45, 0.6};
  addTitle(Layout::panels, L"current Panels:");
  addPushAsideSign();
  panelList = addList(Layout::panels, 4);
  addButton(layout.placeButton(left, 4), L"PageDown", &PanelSetup::moveToPreviousPage);
  addButton(layout.placeButton(right, 4), L"PageUp", &PanelSetup::moveToNextPage);
  addButton(layout.placeButton(Layout::panels, 3), L"Move to Top", &PanelSetup::moveToTop);
  addButton(layout.placeButton(Layout::panels, 2), L"Remove", &PanelSetup::removePanel, "redNormal");
  addButton(layout.placeButton(Layout::panels, 1), L"Edit", &PanelSetup::editPanel);

  addButton(layout.placeClosingButton(0), L"Cancel", &PanelSetup::cancel, "redNormal");
  addButton(layout.placeClosingButton(1), L"Help", &PanelSetup::showHelp);
  addButton(layout.placeClosingButton(2), L"Ok", &PanelSetup::accept, "greenNormal");
}

void PanelSetup::addPushAsideSign() {
  irr::gui::IGUIImage* sign = gui->addImage(layout.getPushAsideSign(), window);
  sign->setImage(getPictureTexture(context, "media/pushAside.png"));
  sign->setUseAlphaChannel(true);
  sign->setScaleImage(true);
}

void PanelSetup::addTitle(PanelSetupLayout::Column column, const wchar_t* text) {
  gui->addStaticText(text, layout.placeTitle(column), false, false, window);
}

irr::gui::IGUIListBox* PanelSetup::addList(PanelSetupLayout::Column column, int rowBelow) {
  irr::gui::IGUIListBox* list = gui->addListBox(layout.placeList(column, rowBelow), window, -1, true);
  // As high as a button, so that a finger can hit a single row.
  list->setItemHeight(context.getRecommendedButtonHeight());
  addFingerScrolling(gui, list);
  return list;
}

void PanelSetup::addButton(const irr::core::recti& place, const wchar_t* caption, Action action,
                           const char* style) {
  // The pair lets `processEvent` find the action by the button that sent the click.
  buttons.emplace_back(gui->addButton(place, window, context.getSkin().getButtonStyle(style), caption),
                       action);
}

// ---- what is shown ----

void PanelSetup::showPage(int page, int marked) {
  editor->showPage(page);
  // Must follow the editor's `showPage`, which clears the mark.
  editor->mark(marked);
  pageLabel->setText((L"Page:" + convertToWString(page)).c_str());
  panelList->clear();
  // Filled in the editor's order, on which the mapping between rows and panels rests. With -1 no
  // panel matches and no row is selected.
  for (const int panel : editor->getShownPanels()) {
    const int row = int(panelList->addItem(panels.getKindName(panel).c_str()));
    if (panel == marked) panelList->setSelected(row);
  }
}

// Lets the window be dragged only to the right: its buttons must not leave the screen at another edge.
void PanelSetup::update() {
  const irr::core::vector2di place = window->getRelativePosition().UpperLeftCorner;
  // Takes back what lies beyond the left edge and any shift up or down: from (-20, 15) the window
  // goes to (0, 0), from (30, 15) to (30, 0).
  window->move({std::max(0, -place.X), -place.Y});
}

void PanelSetup::processEvent(const irr::SEvent& event) {
  if (isBackKey(event)) cancel();
  if (event.EventType != irr::EET_GUI_EVENT) return;

  const irr::SEvent::SGUIEvent& notice = event.GUIEvent;
  if (notice.EventType == irr::gui::EGET_BUTTON_CLICKED) {
    const auto clicked =
        std::ranges::find(buttons, notice.Caller, [](const auto& entry) { return entry.first; });
    if (clicked != buttons.end()) (this->*clicked->second)();
  } else if (notice.Caller == panelList && notice.EventType == irr::gui::EGET_LISTBOX_CHANGED) {
    const int row = panelList->getSelected();
    // Marking from here sends no notice back, as the editor tells only of its own touches; so the
    // two selections can't chase each other.
    editor->mark(row < 0 ? -1 : editor->getShownPanels()[row]);
  } else if (notice.Caller == editor.get() && notice.EventType == engine::EGET_ELEMENT_NOTICE) {
    const auto& shown = editor->getShownPanels();
    // The editor marks only panels that it shows, so the search hits and its index is the row.
    panelList->setSelected(int(std::ranges::find(shown, editor->getMarked()) - shown.begin()));
  }
}

// ---- actions ----

void PanelSetup::accept() {
  // Saved first, because the reload is to find the new pages. If saving fails, the dialog stays
  // open and keeps the pilot's work.
  if (panels.getConfig().save(context.getPath(configPath))) {
    context.getPanelManager().requestReload();
    isAccepted = true;
    isOpen = false;
    return;
  }
  new MessageBox(context.getIrrlichtDevice(), L"The pages can't be saved.");
}

void PanelSetup::showPreviousPage() {
  // Wraps around: with three pages, page 0 leads to 3 - 1 = 2, and page 2 to 1.
  showPage((editor->getPage() > 0 ? editor->getPage() : panels.countPages()) - 1);
}

void PanelSetup::showNextPage() { showPage((editor->getPage() + 1) % panels.countPages()); }

// Hides the dialog while the kind asks for its settings.
bool PanelSetup::letPilotSetUp(IPanelFactory& kind, int panel) {
  // The window is the editor's child, so it disappears with it.
  editor->setVisible(false);
  // The kind gets the dialog's own configuration, so cancelling the dialog also drops these
  // settings.
  const bool isAnswered = kind.setup(&panels.getConfig(), StoredPanels::getSection(panel));
  editor->setVisible(true);
  EarlyTaps::tell(gui);  // also where the kind has no settings: a double tap adds one panel
  return isAnswered;
}

void PanelSetup::addPanel() {
  const int index = kindList->getSelected();
  if (index < 0) return;
  IPanelFactory& kind = *kinds[index];
  // The settings are written before the panel exists, to the section of the number after the last
  // panel; `add` must give the panel this same number. Without an answer from the pilot no panel
  // is added.
  const int panel = panels.getCount();
  panels.getConfig().removeSection(StoredPanels::getSection(panel));  // keys of a removed panel
  if (letPilotSetUp(kind, panel)) showPage(0, panels.add(kind.getName(), index));
}

void PanelSetup::removePanel() {
  if (editor->getMarked() < 0) return;
  panels.remove(editor->getMarked());
  // The page may have vanished with its last panel. If page 2 was the last of three, 2 % 2 = 0
  // shows the first page; if three remain, 2 % 3 stays at 2.
  showPage(editor->getPage() % panels.countPages());
}

void PanelSetup::editPanel() {
  const int panel = editor->getMarked();
  if (panel < 0) return;
  // A panel of an unknown kind stays as it is. No `showPage` is needed afterwards, as the editor
  // loads the setup anew at each drawing.
  if (IPanelFactory* kind = findPanelFactory(kinds, panels.getFactoryIndex(panel)))
    letPilotSetUp(*kind, panel);
}

void PanelSetup::moveToTop() {
  // The move may give the panel another number, so the returned one is marked.
  if (editor->getMarked() >= 0) showPage(editor->getPage(), panels.moveToTop(editor->getMarked()));
}

void PanelSetup::moveToNextPage() {
  const int panel = editor->getMarked();
  if (panel < 0) return;
  panels.moveToNextPage(panel);
  // Follows the panel to its new page and marks it there again, so that it can be moved on at
  // once.
  showPage(panels.getPage(panel), panel);
}

void PanelSetup::moveToPreviousPage() {
  const int panel = editor->getMarked();
  if (panel < 0) return;
  panels.moveToPreviousPage(panel);
  showPage(panels.getPage(panel), panel);
}

}  // namespace

bool arrangePages(IPanelContext& context) {
  std::optional<IniFile> config = IniFile::openToChange(context.getPath(configPath));
  // Without a readable configuration no dialog opens, and the pilot sees a message instead.
  if (config) return PanelSetup(context, std::move(*config)).run();
  constexpr int milliseconds = 10000;
  context.getMessages().setMessage(&context.getPanelManager(), L"The stored pages can't be read.",
                                   IMessages::MC_RED, milliseconds);
  return false;
}
