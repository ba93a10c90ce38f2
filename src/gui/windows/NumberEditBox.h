#pragma once

#include <optional>

#include "engine/Engine.h"
#include "engine/Ref.h"

// A whole number between buttons that raise and lower it within its range. When a button has changed the
// value, the parent gets a GUI event of the type EGET_ELEMENT_NOTICE, with this element as caller.
class NumberEditBox : public irr::gui::IGUIElement {
 public:
  NumberEditBox(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIElement* parent, int id,
                const irr::core::recti& rectangle, int minimum, int maximum, int largeStep, int smallStep,
                int value, int buttonWidth);

  int getValue() const { return value; }
  // setValue and setText take any value, also beyond the range, and send no event.
  void setValue(int newValue);
  // How many of the last digits are shown behind a point: with two, the value 2992 is shown as 29.92.
  void setDecimals(int count);
  // Shows the text as it is; the value is the whole number that it begins with, or 0.
  void setText(const wchar_t* text) override;
  const wchar_t* getText() const override;

  irr::gui::IGUIStaticText* getStaticText() const { return text.get(); }
  irr::gui::IGUIButton* getLargeDecrementButton() const { return largeDecrement.get(); }
  irr::gui::IGUIButton* getDecrementButton() const { return decrement.get(); }
  irr::gui::IGUIButton* getIncrementButton() const { return increment.get(); }
  irr::gui::IGUIButton* getLargeIncrementButton() const { return largeIncrement.get(); }

  bool OnEvent(const irr::SEvent& event) override;

 private:
  using ButtonRef = engine::Ref<irr::gui::IGUIButton>;

  void placePart(irr::gui::IGUIElement* part);
  ButtonRef addButton(int left, int width, const wchar_t* caption);
  // How much a click on the element changes the value; nothing when the element isn't one of the buttons.
  std::optional<int> getChange(const irr::gui::IGUIElement* button) const;
  void step(int change);

  int minimum, maximum, largeStep, smallStep, value;
  int decimals = 0;
  engine::Ref<irr::gui::IGUIStaticText> text;
  ButtonRef largeDecrement, decrement, increment, largeIncrement;
};

// Makes a NumberEditBox that belongs to the tree of elements. Without a parent it lies on the screen itself.
NumberEditBox* addNumberEditBox(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIElement* parent,
                                const irr::core::recti& rectangle, int buttonWidth, int minimum, int maximum,
                                int largeStep, int smallStep, int value, int id);
