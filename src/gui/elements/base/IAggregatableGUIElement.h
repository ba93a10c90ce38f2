#pragma once

#include "engine/Engine.h"
#include "gui/elements/base/IAggregatableSkinExtension.h"

// An element that a row or column can hold: it says how much of the length it wants and which shape it keeps,
// and a tap can switch it on and off. It tells its parent with a GUI event of the type EGET_ELEMENT_NOTICE,
// itself as caller.
class IAggregatableGUIElement : public irr::gui::IGUIElement {
 public:
  // Spaces are shares of the container's length, aspect ratios width by height; each for the normal and the
  // active state. The id chooses the skin extension that draws the highlight. `data` is the creator's own.
  IAggregatableGUIElement(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                          irr::f32 aspectRatio, irr::f32 recommendedActiveSpace, irr::f32 activeAspectRatio,
                          bool maintainAspectRatio, bool activatable, irr::s32 id, void* data = nullptr,
                          irr::gui::IGUIElement* parent = nullptr, const irr::core::recti& rectangle = {});

  virtual irr::f32 getAspectRatio() const;
  virtual bool mustMaintainAspectRatio() const;
  virtual irr::f32 getRecommendedSpace() const;
  virtual void setRecommendedSpace(irr::f32 space);
  virtual void setRecommendedActiveSpace(irr::f32 space);
  // The extent along and across a container of that length.
  virtual irr::f32 getThisSpace(irr::f32 length) const;
  virtual irr::f32 getOtherSpaceForAspectRatio(bool alongX, irr::f32 length, irr::f32 defaultExtent) const;

  virtual bool isActive() const;
  // While locked, a tap doesn't switch: a scrolling container locks its elements as long as the finger drags.
  virtual void setActivationLock(bool locked);
  bool isActivationLocked() const { return activationLock; }
  virtual void setActive(bool active, bool notify);
  virtual void* getData() const;
  virtual void setData(void* data);

  // Whoever is told of an event may remove this element: it lives on until the event has been handled to the
  // end. So a kind of element handles its events in handleEvent.
  bool OnEvent(const irr::SEvent& event) final;
  void updateAbsolutePosition() override;
  // What it draws itself, then the highlight, then its children.
  void draw() override;
  void OnPostRender(irr::u32 time) override;

 protected:
  // Passes every event on to the parent, and returns its answer.
  virtual bool handleEvent(const irr::SEvent& event);
  // Only called while some of it is in view.
  virtual void drawBackground() {}

  // Finds its own place on the screen. False when it has stayed out of view: its children needn't follow
  // then.
  bool updateOwnPosition();
  // What the skin draws for this element's id; null when that is nothing, or something of another kind.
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
  bool outOfView = false;  // and its children know it
  void* data;
};
