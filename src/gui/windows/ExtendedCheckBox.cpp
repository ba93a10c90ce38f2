/*
 * OnFinish turns the names and group numbers of the behaviour into pointers, once all elements of
 * the layout exist. From then on OnEvent uses only these pointers. They don't own anything: the
 * layout's map keeps the elements alive.
 */
#include "gui/windows/ExtendedCheckBox.h"

#include <utility>

#include "core/text/Strings.h"

ExtendedCheckBox::ExtendedCheckBox(irr::gui::IGUICheckBox* checkBox, int visibilityDomain,
                                   std::string defaultValue, Behaviour behaviour)
    : ExtendedGUIElement(checkBox, visibilityDomain, std::move(defaultValue)),
      checkBox(checkBox),
      behaviour(std::move(behaviour)) {}

void ExtendedCheckBox::setDefaults() { checkBox->setChecked(convertStringTo<int>(getDefaultValue()) != 0); }

void ExtendedCheckBox::OnFinish(const LayoutElements& all) {
  findCounterparts(all);
  const bool checked = checkBox->isChecked();
  // If two boxes name each other and both are checked by default, the first in the map wins: it
  // unchecks the other before that one's own OnFinish.
  for (ExtendedCheckBox* counterpart : counterparts)
    if (checked) counterpart->checkBox->setChecked(false);
  for (const auto& [name, element] : all) {
    if (element->getVisibilityDomain() == behaviour.shownDomain) shown.push_back(element->getElement());
    if (element->getVisibilityDomain() == behaviour.enabledDomain) enabled.push_back(element->getElement());
  }
  updateDependents(checked);
}

void ExtendedCheckBox::findCounterparts(const LayoutElements& all) {
  for (const std::string& name : behaviour.counterparts) {
    const auto [first, last] = all.equal_range(name);
    // A name may stand for several elements; those that aren't check boxes are passed over.
    for (auto found = first; found != last; ++found)
      if (auto* counterpart = dynamic_cast<ExtendedCheckBox*>(found->second.get()))
        counterparts.push_back(counterpart);
  }
}

void ExtendedCheckBox::OnEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.Caller != checkBox || event.EventType != irr::gui::EGET_CHECKBOX_CHANGED) return;
  // A click on a checked box has just unchecked it. With counterparts it is checked again, so that
  // one of them stays chosen, as with radio buttons.
  if (!counterparts.empty()) checkBox->setChecked(true);
  updateDependents(checkBox->isChecked());
  for (ExtendedCheckBox* counterpart : counterparts) counterpart->uncheck();
}

// The engine sends no event for setChecked, so the dependents must be updated here.
void ExtendedCheckBox::uncheck() {
  checkBox->setChecked(false);
  updateDependents(false);
}

void ExtendedCheckBox::updateDependents(bool checked) {
  for (irr::gui::IGUIElement* element : shown) element->setVisible(checked);
  for (irr::gui::IGUIElement* element : enabled) element->setEnabled(checked);
}
