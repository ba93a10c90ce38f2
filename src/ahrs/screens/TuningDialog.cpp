/*
 * Fills a form with tuning values from one section of the settings and writes them back when the
 * pilot accepts. The keys of the usual tuning drive both directions, and each key doubles as the
 * name of its field. Until accept() runs, the section is left untouched.
 */
#include "ahrs/screens/TuningDialog.h"

#include "ahrs/IMUSettings.h"
#include "core/text/Strings.h"
#include "gui/ICommonAppContext.h"
#include "gui/input/EditType.h"

using namespace irr::gui;

TuningDialog::TuningDialog(ICommonAppContext& context, IniFile& config, std::string givenSection)
    : LayoutDialog(context, "tuning", FILLING_THE_SCREEN), config(config), section(std::move(givenSection)) {
  // The modes must be in the list before show() selects one, because it limits the index to the
  // items there are.
  for (const std::string& mode : IMUSettings::listModes())
    get<IGUIComboBox>("lmodeSelected")->addItem(convertStringToWString(mode).c_str());
  for (const auto& [key, usual] : IMUSettings::getUsualTuning())
    show(*get(key), config.get(section, key, usual));

  onClick("cancel", "redNormal", [this] { close(); });
  onClick("help", [&context] { context.showManual("Accuracy.hti"); });
  onClick("ok", "greenNormal", [this] { accept(); });
  setBackButton("cancel");
}

bool TuningDialog::edit() {
  run();
  return isAccepted;
}

void TuningDialog::show(IGUIElement& field, const std::string& value) {
  if (auto* list = dynamic_cast<IGUIComboBox*>(&field)) {
    // With four modes, a stored 9 selects index 3 and a -1 selects index 0.
    list->setSelected(std::clamp(convertStringTo<int>(value), 0, int(list->getItemCount()) - 1));
  } else if (auto* box = dynamic_cast<IGUICheckBox*>(&field)) {
    box->setChecked(convertStringTo<int>(value) != 0);
    // Setting the box from code raises no event, so the form is told as if the pilot had tapped
    // it.
    getForm().Update({box, nullptr, EGET_CHECKBOX_CHANGED});
  } else {
    field.setText(convertStringToWString(value).c_str());
  }
}

static std::string readField(const IGUIElement& field) {
  // The index is what gets stored, so the order of listModes() gives the number its meaning.
  if (const auto* list = dynamic_cast<const IGUIComboBox*>(&field))
    return std::to_string(list->getSelected());
  if (const auto* box = dynamic_cast<const IGUICheckBox*>(&field)) return box->isChecked() ? "1" : "0";
  return field.getID() == INT_EDIT ? std::to_string(convertWStringTo<int>(field.getText()))
                                   : convertToString(convertWStringTo<double>(field.getText()));
}

void TuningDialog::accept() {
  for (const auto& [key, usual] : IMUSettings::getUsualTuning())
    config.set(section, key, readField(*get(key)));
  // Set before the dialog closes, since edit() returns it as soon as run() ends.
  isAccepted = true;
  close();
}
