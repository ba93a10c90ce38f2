#pragma once

#include <optional>

#include "engine/Engine.h"
#include "engine/Ref.h"

// A whole number between buttons that step it up and down within its range, for the finger.
// Tells its parent of each step that changed the value, with a GUI event of the type EGET_ELEMENT_NOTICE and
// itself as caller.
class NumberEditBox : public irr::gui::IGUIElement {
 public:
  NumberEditBox(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIElement* parent, int id,
                const irr::core::recti& rectangle, int minimum, int maximum, int largeStep, int smallStep,
                int value, int buttonWidth);

  int getValue() const { return value; }
  // These two take any value, also beyond the range, and tell nobody.
  void setValue(int newValue);
  // The last digits that stand behind a point: with two of them, the value 2992 is shown as 29.92.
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
  // By how much a click on the element changes the value; nothing for an element that isn't one of the
  // buttons.
  std::optional<int> getChange(const irr::gui::IGUIElement* button) const;
  void step(int change);

  int minimum, maximum, largeStep, smallStep, value;
  int decimals = 0;
  engine::Ref<irr::gui::IGUIStaticText> text;
  ButtonRef largeDecrement, decrement, increment, largeIncrement;
};

// Adds one to the tree of elements, to which it belongs then. Without a parent it lies on the screen itself.
NumberEditBox* addNumberEditBox(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIElement* parent,
                                const irr::core::recti& rectangle, int buttonWidth, int minimum, int maximum,
                                int largeStep, int smallStep, int value, int id);
