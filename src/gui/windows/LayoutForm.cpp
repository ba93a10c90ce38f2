/*
 * Builds a window's elements from a layout and keeps them by name until the form is destroyed. The
 * constructor works in two passes: it first creates an engine element and its wrapper for each
 * entry, and then lets the wrappers find each other through OnFinish. Afterwards the events given
 * to Update go to all wrappers, which pick out what concerns them. Special rectangles are only
 * remembered as places and get no element.
 */
#include "gui/windows/LayoutForm.h"

#include <iterator>

#include "core/ini/IniFile.h"
#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"
#include "gui/ElementInUse.h"
#include "gui/ScreenParameters.h"
#include "gui/input/EditType.h"
#include "gui/windows/ComboBoxList.h"
#include "gui/windows/ExtendedCheckBox.h"
#include "gui/windows/ExtendedEditBox.h"
#include "gui/windows/FingerScrolling.h"
#include "gui/windows/LayoutEntry.h"

using irr::core::recti;
using irr::gui::IGUIElement;

namespace {

// A name that isn't in the table, such as an empty one, means ordinary text.
EditType readEditType(const std::string& name) {
  static const std::map<std::string, EditType> types{
      {"INT_EDIT", INT_EDIT},
      {"DOUBLE_EDIT", DOUBLE_EDIT},
      {"NO_EDIT", NO_EDIT},
      {"MULTILINE_STRING_EDIT", MULTILINE_STRING_EDIT},
      {"DESTINATION_EDIT", DESTINATION_EDIT},
      {"TERMINAL_EDIT", TERMINAL_EDIT},
  };
  const auto found = types.find(name);
  return found == types.end() ? STRING_EDIT : found->second;
}

}  // namespace

LayoutForm::LayoutForm(irr::gui::IGUIEnvironment* environment, IniFile* layout, const recti& area,
                       IGUIElement* parent, bool keepAspect)
    : environment(environment), parent(parent) {
  // The sections are numbered from 0: a count of 3 reads E0, E1 and E2.
  const int count = convertStringTo<int>(layout->get("", "EleCount"));
  const double ratio = convertStringTo<double>(layout->get("", "Ratio"));
  for (int i = 0; i < count; ++i) {
    // The entry lives for one round only, so the wrappers copy what they need later.
    const LayoutEntry entry(*layout, "E" + std::to_string(i));
    const recti place = keepAspect ? entry.getPlace(area, ratio) : entry.getPlace(area);
    // A later rectangle with the same name replaces the earlier one, whereas elements with the
    // same name are all kept.
    if (entry.type == "SpecialRectangle") specialRectangles[entry.id] = place;
    if (auto element = createElement(entry, place)) elements.emplace(entry.id, std::move(element));
  }
  // This needs a loop of its own, because a check box may refer to elements that stand further
  // down in the layout.
  for (const auto& [id, element] : elements) element->OnFinish(elements);
}

LayoutForm::~LayoutForm() {
  for (const auto& [id, element] : elements) {
    const ElementInUse inUse(environment, element->getElement());
    // This takes the element from its parent, but the wrapper's reference keeps it alive until the
    // map is destroyed after this body.
    element->getElement()->remove();
  }
}

// Check boxes and edit boxes need wrappers that know how to set their defaults. All other types
// share the plain wrapper, whose handlers do nothing.
std::unique_ptr<ExtendedGUIElement> LayoutForm::createElement(const LayoutEntry& entry, const recti& place) {
  if (entry.type == "CheckBox") return createCheckBox(entry, place);
  if (entry.type == "EditBox") return createEditBox(entry, place);
  IGUIElement* element = addPlainElement(entry, place);
  if (!element) return nullptr;
  return std::make_unique<ExtendedGUIElement>(element, entry.visibilityDomain, entry.defaultValue);
}

// The engine's parent element owns what is added here, so the pointer must not be dropped by the
// caller.
IGUIElement* LayoutForm::addPlainElement(const LayoutEntry& entry, const recti& place) {
  const std::string& type = entry.type;
  if (type == "Button")
    return environment->addButton(place, parent, -1, convertStringToWString(entry.text).c_str());
  if (type == "Text") return addText(entry, place);
  if (type == "ListBox") return addList(place);
  if (type == "ComboBox") return addComboBox(place);
  if (type == "VerticalScrollBar") return environment->addScrollBar(false, place, parent);
  if (type == "HorizontalScrollBar") return environment->addScrollBar(true, place, parent);
  return nullptr;
}

IGUIElement* LayoutForm::addText(const LayoutEntry& entry, const recti& place) {
  const std::wstring text = convertStringToWString(entry.text);
  // The two flags mean no border, and word wrap.
  irr::gui::IGUIStaticText* element = environment->addStaticText(text.c_str(), place, false, true, parent);
  element->setTextAlignment(entry.horizontal, entry.vertical);
  return element;
}

irr::gui::IGUIElement* LayoutForm::addList(const irr::core::recti& place) {
  irr::gui::IGUIListBox* list = environment->addListBox(place, parent, -1, true);
  // Must come after the list is made, since it looks for the scroll bar among the list's children.
  addFingerScrolling(environment, list);
  return list;
}

IGUIElement* LayoutForm::addComboBox(const recti& place) {
  irr::gui::IGUIComboBox* comboBox = environment->addComboBox(place, parent);
  // The row height is taken from the screen's size at this moment; a later change of size doesn't
  // reach the box.
  const ScreenParameters screen =
      calculateScreenDependentParams(environment->getVideoDriver()->getScreenSize());
  setItemHeight(environment, comboBox, screen.recommendedButtonHeight);
  return comboBox;
}

std::unique_ptr<ExtendedGUIElement> LayoutForm::createCheckBox(const LayoutEntry& entry, const recti& place) {
  irr::gui::IGUICheckBox* checkBox =
      environment->addCheckBox(false, place, parent, -1, convertStringToWString(entry.text).c_str());
  // The values must stand in the order of the fields. "Hides" fills shownDomain: the group is
  // visible while the box is checked and hidden otherwise.
  ExtendedCheckBox::Behaviour behaviour{convertStringTo<int>(entry.get("Hides")),
                                        convertStringTo<int>(entry.get("Switches")),
                                        parseSeparatedString(entry.get("ExclusiveCounterParts"), ',')};
  auto element = std::make_unique<ExtendedCheckBox>(checkBox, entry.visibilityDomain, entry.defaultValue,
                                                    std::move(behaviour));
  // The box was made unchecked. It must have its default state before OnFinish, which reads it to
  // set up the dependents.
  element->setDefaults();
  return element;
}

std::unique_ptr<ExtendedGUIElement> LayoutForm::createEditBox(const LayoutEntry& entry, const recti& place) {
  // The edit type is stored as the engine element's id, where it can be read again from the
  // element alone.
  irr::gui::IGUIEditBox* editBox =
      environment->addEditBox(L"", place, true, parent, readEditType(entry.get("EditType")));
  auto element = std::make_unique<ExtendedEditBox>(editBox, entry.visibilityDomain, entry.defaultValue);
  element->setDefaults();
  editBox->setTextAlignment(entry.horizontal, entry.vertical);
  return element;
}

// Each element gets the event, whoever caused it, and must compare the caller itself.
void LayoutForm::Update(const irr::SEvent::SGUIEvent& event) {
  for (const auto& [id, element] : elements) element->OnEvent(event);
}

IGUIElement* LayoutForm::getElement(const std::string& id) const {
  const auto [first, last] = elements.equal_range(id);
  // Equal names stay in the order of insertion, so the one before the end of the range is the last
  // in the layout.
  return first == last ? nullptr : std::prev(last)->second->getElement();
}

recti LayoutForm::getSpecialRectangle(const std::string& id) const {
  const auto found = specialRectangles.find(id);
  return found == specialRectangles.end() ? recti() : found->second;
}

// Plain elements ignore this call and keep their state.
void LayoutForm::setDefaults() {
  for (const auto& [id, element] : elements) element->setDefaults();
}

void LayoutForm::setVisible(bool visible) {
  for (const auto& [id, element] : elements) element->getElement()->setVisible(visible);
}

// Without a language manager the layout's own texts stay. Labels for names that the form lacks are
// skipped, and of several elements with one name only the last gets the label.
void LayoutForm::applyLabels(const std::string& layoutName) {
  if (!globalLanguageManager) return;
  for (const auto& [name, text] : globalLanguageManager->getLabels(layoutName))
    if (irr::gui::IGUIElement* element = getElement(name)) element->setText(text.c_str());
}
