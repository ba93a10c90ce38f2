#pragma once

#include "engine/Engine.h"
#include "gui/elements/base/IAggregatableSkinExtension.h"

// An element that a row or column can hold: it says how much of the length it wants and which shape it keeps.
// A tap can switch it on and off: it then sends its parent a GUI event of the type EGET_ELEMENT_NOTICE, with
// itself as caller.
class IAggregatableGUIElement : public irr::gui::IGUIElement {
 public:
  // A space is a share of the container's length, an aspect ratio the width divided by the height. Both are
  // given for the normal and for the active state, in which the element is switched on. The id chooses the
  // skin extension that draws the highlight. `data` is for the creator's own use.
  IAggregatableGUIElement(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                          irr::f32 aspectRatio, irr::f32 recommendedActiveSpace, irr::f32 activeAspectRatio,
                          bool maintainAspectRatio, bool activatable, irr::s32 id, void* data = nullptr,
                          irr::gui::IGUIElement* parent = nullptr, const irr::core::recti& rectangle = {});

  virtual irr::f32 getAspectRatio() const;
  virtual bool mustMaintainAspectRatio() const;
  virtual irr::f32 getRecommendedSpace() const;
  virtual void setRecommendedSpace(irr::f32 space);
  virtual void setRecommendedActiveSpace(irr::f32 space);
  // The element's size, in pixels, along and across a container of that length.
  virtual irr::f32 getExtentAlong(irr::f32 length) const;
  virtual irr::f32 getExtentAcross(bool alongX, irr::f32 length, irr::f32 defaultExtent) const;

  virtual bool isActive() const;
  // While the lock is on, a tap doesn't switch the element. A scrolling container locks its elements while a
  // finger drags them.
  virtual void setActivationLock(bool locked);
  bool isActivationLocked() const { return activationLock; }
  virtual void setActive(bool active, bool notify);
  virtual void* getData() const;
  virtual void setData(void* data);

  // Keeps the element in memory until the event has been handled, since handling it may remove the element.
  // Derived classes therefore override handleEvent.
  bool OnEvent(const irr::SEvent& event) final;
  void updateAbsolutePosition() override;
  // Draws the background, then the highlight, then the children.
  void draw() override;
  void OnPostRender(irr::u32 time) override;

 protected:
  // Switches the element at a tap, passes every event on to the parent, and returns the parent's answer.
  virtual bool handleEvent(const irr::SEvent& event);
  // Only called while a part of the element is in view.
  virtual void drawBackground() {}

  // Updates the element's place on the screen, but not its children's. False when the element was out of view
  // and still is: then the children needn't be updated.
  bool updateOwnPosition();
  // The skin extension for this element's id; null when there is none, or one of another type.
  template <class Extension = IAggregatableSkinExtension>
  Extension* getSkinExtension() const {
    return dynamic_cast<Extension*>(findSkinExtension());
  }

 private:
  bool isInView() const;
  ISkinExtension* findSkinExtension() const;
  void drawHighlight();

  irr::f32 recommendedSpace, aspectRatio, recommendedActiveSpace, activeAspectRatio;
  bool maintainAspectRatio, activatable;
  bool active = false, activationLock = false, pressed = false;
  bool outOfView = false;  // and the children have been updated since
  void* data;
};
