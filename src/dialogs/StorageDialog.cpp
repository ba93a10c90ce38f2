/*
 * Shows a form with a combo box for each kind of data and waits until the pilot accepts. run()
 * builds the window and hands this object to a modal loop, which passes events to processEvent().
 * `chosen` holds an index into `places` for each kind and outlives the widgets, so that a rebuild
 * after a change of the screen's size brings the same selection back. accept() hides the window,
 * and run() then turns the indices into paths.
 */
#include "dialogs/StorageDialog.h"

#include <algorithm>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "gui/windows/ComboBoxList.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/RatioWindow.h"

using irr::core::recti;

// For each kind, the beginning of its elements' names in the layout.
static const std::string elementNames[STORAGE_KIND_COUNT] = {"image", "terrain", "chart", "log"};

StorageDialog::StorageDialog(ICommonAppContext* context, std::vector<StoragePlace> places)
    : context(context), places(std::move(places)) {}

std::optional<StorageDialog::Answer> StorageDialog::run() {
  ModalLoop::End end;
  do {
    build();
    end = ModalLoop(context, ModalLoop::ALLOW_RESIZE).run(*this);
  } while (end == ModalLoop::SCREEN_RESIZED);
  if (end != ModalLoop::CLOSED) return std::nullopt;

  Answer answer;
  // With `chosen` {1, 0, 0, 0} the first kind gets the path of places[1] and the others that of
  // places[0]. accept() hides the window only when there are places, so that index 0 exists.
  std::ranges::transform(chosen, answer.begin(), [this](int place) { return places[place].path; });
  return answer;
}

void StorageDialog::build() {
  // The layout was made inside the window, so it goes before it. On the first call both are still
  // empty.
  layout.reset();
  window.reset();
  irr::IrrlichtDevice* device = context->getIrrlichtDevice();
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  IniFile description;
  readIniWithAssetSupport(device->getFileSystem(), context->getPath("media/GUI/location.gui"), &description);

  window.emplace(gui, addWindowForRatio(gui, &description, getScreenArea(*context), false, nullptr, -1));
  const recti content({0, 0}, window->get()->getRelativePosition().getSize());
  layout.emplace(gui, &description, content, window->get(), true);
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind) fillBox(kind);
  layout->getElement("okButton")->setID(context->getSkin().getButtonStyle("greenNormal"));
  gui->setFocus(window->get());
}

void StorageDialog::fillBox(int kind) {
  irr::gui::IGUIEnvironment* gui = context->getIrrlichtDevice()->getGUIEnvironment();
  boxes[kind] = static_cast<irr::gui::IGUIComboBox*>(layout->getElement(elementNames[kind] + "Box"));
  for (const StoragePlace& place : places) boxes[kind]->addItem(convertUtf8ToWString(place.name).c_str());
  setItemHeight(gui, boxes[kind], context->getRecommendedButtonHeight());
  boxes[kind]->setSelected(chosen[kind]);
  showSpace(kind);
}

void StorageDialog::showSpace(int kind) {
  // Without places, index 0 in `chosen` points at nothing, so the text stays as the layout made
  // it.
  if (places.empty()) return;
  const StoragePlace& place = places[chosen[kind]];
  const std::string space =
      getHumanReadableSpace(place.free) + " free of " + getHumanReadableSpace(place.total);
  layout->getElement(elementNames[kind] + "FreeText")->setText(convertStringToWString(space).c_str());
}

void StorageDialog::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_GUI_EVENT) return;
  const irr::SEvent::SGUIEvent& notice = event.GUIEvent;
  layout->Update(notice);
  if (isClickOn(layout->getElement("okButton"), event)) accept();
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind)
    if (notice.EventType == irr::gui::EGET_COMBO_BOX_CHANGED && notice.Caller == boxes[kind]) {
      chosen[kind] = boxes[kind]->getSelected();
      showSpace(kind);
    }
}

void StorageDialog::accept() {
  if (!places.empty()) {
    window->get()->setVisible(false);
    return;
  }
  // The window stays visible here, so the pilot is still asked.
  new MessageBox(context->getIrrlichtDevice(), L"Please select a location.");
}
