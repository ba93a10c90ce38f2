#pragma once

#include <vector>

#include "engine/Ref.h"
#include "gui/elements/base/IAggregatableGUIElement.h"
#include "gui/elements/containers/ElementList.h"
#include "gui/elements/containers/LineLayout.h"
#include "gui/elements/scrolling/IScrollable.h"
#include "gui/elements/scrolling/KineticScroll.h"

// A row or column of elements, which can hold rows and columns in turn. A scrollable one may be longer than
// its place, and follows finger, wheel and scroll bar. While it's active it can show other elements. Its
// parent is told of each element that is switched on or off: EGET_LISTBOX_CHANGED, with the container as
// caller and the element as element. What changes here is laid out once, before the next frame shows it.
class AggregateGUIElement : public IAggregatableGUIElement, public IScrollable {
 public:
  using Elements = std::vector<engine::Ref<IAggregatableGUIElement>>;

  // Spaces are shares of the length: without `scrollable` only their ratio counts, and the elements fill the
  // place. The id chooses the skin extension that draws pane and highlight.
  AggregateGUIElement(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace, irr::f32 aspectRatio,
                      irr::f32 recommendedActiveSpace, irr::f32 activeAspectRatio, bool maintainAspectRatio,
                      bool alongX, bool scrollable, const Elements& subElements,
                      const Elements& activatedSubElements, bool activatable, irr::s32 id,
                      void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
                      const irr::core::recti& rectangle = {});

  void addSubElement(const engine::Ref<IAggregatableGUIElement>& element);
  // setActive shows and hides it; until then it's visible.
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
  // Also when an element is taken out in the engine's own way.
  void removeChild(irr::gui::IGUIElement* child) override;

  // Without it, an element that a tap switches on switches the others off.
  void setMultiSelectable(bool value) { multiSelectable = value; }
  bool getMultiSelectable() const { return multiSelectable; }
  // The index of the first active element, which `element` then points at; -1 when none is active.
  int getSingleSelected(IAggregatableGUIElement** element = nullptr) const;

  using IAggregatableGUIElement::setActive;
  // Also shows the elements of that state, where it has any of its own.
  void setActive(bool active);
  void setActivationLock(bool locked) override;

  // 0 at the start, 1 at the end. It can be set before the content has its final length.
  void setScrollPosition(irr::f32 position, bool updateBar);
  irr::f32 getScrollPosition() const { return scroll.getPosition(); }
  // Scrolls by as little as brings the element, which may lie deep inside, between two heights of the screen.
  // For columns.
  void scrollIntoView(const irr::gui::IGUIElement* element, int top, int bottom);
  void OnScrollBarChanged(ScrollBar* bar) override;
  irr::f32 getScrollStepSize() const override;

  void updateAbsolutePosition() override;

 protected:
  bool handleEvent(const irr::SEvent& event) override;
  void drawBackground() override;
  // Coasts on, and lays out what has changed. Once before each frame.
  void prepareFrame();
  // The clock that scrolling goes by, in seconds.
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
