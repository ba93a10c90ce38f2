#pragma once

#include <vector>

#include "engine/Ref.h"
#include "gui/elements/base/IAggregatableGUIElement.h"
#include "gui/elements/containers/ElementList.h"
#include "gui/elements/containers/LineLayout.h"
#include "gui/elements/scrolling/IScrollable.h"
#include "gui/elements/scrolling/KineticScroll.h"

// A row or column of elements, which can be rows and columns themselves. A scrollable one may be longer than
// its place, and is moved by finger, mouse wheel and scroll bar. In its active state it can show other
// elements. When one of its elements is switched on or off, it sends its parent the GUI event
// EGET_LISTBOX_CHANGED, with the container as caller and the element as element. Changes are laid out
// together, before the next frame.
class AggregateGUIElement : public IAggregatableGUIElement, public IScrollable {
 public:
  using Elements = std::vector<engine::Ref<IAggregatableGUIElement>>;

  // The elements' spaces are shares of the container's length. Without `scrollable` only the ratio of these
  // spaces counts, and the elements fill the container. The id chooses the skin extension that draws pane and
  // highlight.
  AggregateGUIElement(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace, irr::f32 aspectRatio,
                      irr::f32 recommendedActiveSpace, irr::f32 activeAspectRatio, bool maintainAspectRatio,
                      bool alongX, bool scrollable, const Elements& subElements,
                      const Elements& activatedSubElements, bool activatable, irr::s32 id,
                      void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
                      const irr::core::recti& rectangle = {});

  void addSubElement(const engine::Ref<IAggregatableGUIElement>& element);
  // Adds an element for the active state. setActive shows and hides it; until the first call it is visible.
  void addActivatedSubElement(const engine::Ref<IAggregatableGUIElement>& element);
  void removeSubElement(unsigned index);
  void removeActivatedSubElement(unsigned index);
  void clear();
  unsigned getSubElementCount() const { return subElements.size(); }
  unsigned getActivatedSubElementCount() const { return activatedSubElements.size(); }
  IAggregatableGUIElement* getSubElement(unsigned index) const { return subElements[index]; }
  IAggregatableGUIElement* getActivatedSubElement(unsigned index) const {
    return activatedSubElements[index];
  }
  // Keeps the lists right when the engine removes an element.
  void removeChild(irr::gui::IGUIElement* child) override;

  // Unless this is set, an element that a tap switches on switches the others off.
  void setMultiSelectable(bool value) { multiSelectable = value; }
  bool getMultiSelectable() const { return multiSelectable; }
  // The index of the first active element, which `element` then points at; -1 when none is active.
  int getSingleSelected(IAggregatableGUIElement** element = nullptr) const;

  using IAggregatableGUIElement::setActive;
  // Also shows the elements for that state, if there are any.
  void setActive(bool active);
  void setActivationLock(bool locked) override;

  // 0 is the start, 1 the end. The position can be set before the content has its final length.
  void setScrollPosition(irr::f32 position, bool updateBar);
  irr::f32 getScrollPosition() const { return scroll.getPosition(); }
  // Scrolls a column just so far that the element, which may lie deep inside, is between two heights on the
  // screen.
  void scrollIntoView(const irr::gui::IGUIElement* element, int top, int bottom);
  void OnScrollBarChanged(ScrollBar* bar) override;
  irr::f32 getScrollStepSize() const override;

  void updateAbsolutePosition() override;

 protected:
  bool handleEvent(const irr::SEvent& event) override;
  void drawBackground() override;
  // Call it before each frame: lets the content coast on, and lays out what has changed.
  void prepareFrame();
  // The clock for scrolling, in seconds.
  virtual double getTime() const;

 private:
  bool handleMouse(const irr::SEvent& event);
  void onElementNotice(irr::gui::IGUIElement* element);
  bool canScroll() const { return scrollable && scroll.getExtent() > 0; }
  void scrollByWheel(irr::f32 notches);
  void onScrolled();
  int getViewLength() const;

  ElementList subElements, activatedSubElements;
  LineLayout line;
  KineticScroll scroll;
  bool scrollable;
  bool multiSelectable = false;
  bool layoutDirty = true;
};
