/*
 * Shows a whole number between two pairs of buttons and lets clicks change it. A click reaches
 * OnEvent as a GUI event, getChange turns its caller into a signed amount, and step adds that,
 * keeps the result in the range and tells the parent. The number in value is what counts, and the
 * static text only shows it: setValue writes both, while setText takes the text as given and reads
 * value from it.
 */
#include "gui/windows/NumberEditBox.h"

#include <cmath>
#include <cstdint>
#include <string>

#include "core/text/Strings.h"
#include "gui/ElementInUse.h"
#include "gui/TellParent.h"

using irr::core::recti;
using irr::gui::IGUIElement;

NumberEditBox::NumberEditBox(irr::gui::IGUIEnvironment* environment, IGUIElement* parent, int id,
                             const recti& rectangle, int minimum, int maximum, int largeStep, int smallStep,
                             int value, int buttonWidth)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, environment, parent, id, rectangle),
      minimum(minimum),
      maximum(maximum),
      largeStep(largeStep),
      smallStep(smallStep),
      value(value) {
  const int width = rectangle.getWidth(), height = rectangle.getHeight();
  text = engine::Ref<irr::gui::IGUIStaticText>::share(environment->addStaticText(
      std::to_wstring(value).c_str(), recti(2 * buttonWidth, 0, width - 2 * buttonWidth, height), false, true,
      this));
  text->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  placePart(text.get());
  // The text fills what the buttons leave: with a width of 300 and buttons of 40 they start at 0,
  // 40, 220 and 260, and the text runs from 80 to 220.
  largeDecrement = addButton(0, buttonWidth, L"--");
  decrement = addButton(buttonWidth, buttonWidth, L"-");
  increment = addButton(width - 2 * buttonWidth, buttonWidth, L"+");
  largeIncrement = addButton(width - buttonWidth, buttonWidth, L"++");
}

NumberEditBox::ButtonRef NumberEditBox::addButton(int left, int width, const wchar_t* caption) {
  const recti place(left, 0, left + width, getRelativePosition().getHeight());
  auto button = ButtonRef::share(Environment->addButton(place, this, -1, caption));
  placePart(button.get());
  return button;
}

// All parts keep their distance from the box's right edge when its size changes.
void NumberEditBox::placePart(IGUIElement* part) {
  part->setSubElement(true);
  part->setTabStop(false);
  // Left and right edge are both tied to the right side, so a wider box shifts the parts and
  // doesn't stretch them.
  part->setAlignment(irr::gui::EGUIA_LOWERRIGHT, irr::gui::EGUIA_LOWERRIGHT, irr::gui::EGUIA_UPPERLEFT,
                     irr::gui::EGUIA_UPPERLEFT);
}

void NumberEditBox::setValue(int newValue) {
  value = newValue;
  // std::pow gives a double, which keeps the fraction: 5 with one decimal is 0.5, where whole
  // numbers would give 0.
  const std::string digits = roundToString(value / std::pow(10, decimals), decimals);
  text->setText(convertStringToWString(digits).c_str());
}

void NumberEditBox::setDecimals(int count) {
  decimals = count;
  // The value stays the same and is only written anew, which also replaces a text from setText.
  setValue(value);
}

void NumberEditBox::setText(const wchar_t* newText) {
  text->setText(newText);
  value = convertWStringTo<int>(newText);
}

const wchar_t* NumberEditBox::getText() const { return text->getText(); }

bool NumberEditBox::OnEvent(const irr::SEvent& event) {
  const ElementInUse inUse(Environment, this);
  // The parent sees the click first, and if it takes it, the value doesn't change. A click that
  // does change the value is still reported as not taken.
  if (IGUIElement::OnEvent(event)) return true;
  if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED)
    if (const std::optional<int> change = getChange(event.GUIEvent.Caller)) step(*change);
  return false;
}

std::optional<int> NumberEditBox::getChange(const IGUIElement* button) const {
  if (button == largeDecrement.get()) return -largeStep;
  if (button == decrement.get()) return -smallStep;
  if (button == increment.get()) return smallStep;
  if (button == largeIncrement.get()) return largeStep;
  return std::nullopt;
}

void NumberEditBox::step(int change) {
  // The sum could overflow an int near its end: 2147483640 + 10 doesn't fit. The limits then bring
  // it back into the range, also when setValue had left it: with 0 to 100, a value of 150 and a
  // step of -10 give 100.
  std::int64_t wanted = std::int64_t(value) + change;
  if (wanted < minimum)
    wanted = minimum;
  else if (wanted > maximum)
    wanted = maximum;
  // At the end of the range a further click changes nothing, so the parent hears nothing.
  const bool isNew = wanted != value;
  setValue(int(wanted));
  // Sent last, so that a receiver that asks getValue gets the new number.
  if (isNew) tellParent(this, engine::EGET_ELEMENT_NOTICE);
}

NumberEditBox* addNumberEditBox(irr::gui::IGUIEnvironment* environment, IGUIElement* parent,
                                const recti& rectangle, int buttonWidth, int minimum, int maximum,
                                int largeStep, int smallStep, int value, int id) {
  if (!parent) parent = environment->getRootGUIElement();
  // The parent holds its own reference from the constructor on, so the box outlives this local
  // one.
  const auto box = engine::Ref<NumberEditBox>::adopt(new NumberEditBox(
      environment, parent, id, rectangle, minimum, maximum, largeStep, smallStep, value, buttonWidth));
  return box.get();
}
