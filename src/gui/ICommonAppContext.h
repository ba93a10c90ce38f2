#pragma once

#include <string>

#include "engine/Engine.h"
#include "gui/IFrameService.h"

class Drawer2D;
class FlexibleFont;
class IModalHost;
class Skin;

// An event sink that others can put themselves in front of. Events wait in it until a loop takes them.
class IMultiEventReceiver : public irr::IEventReceiver {
 public:
  // popEvent takes the oldest event, and may only be called while there is one. A GUI event's caller may have
  // been deleted since: compare the pointer, never follow it.
  virtual bool isEventAvailable() const = 0;
  virtual irr::SEvent popEvent() = 0;
  // Mouse events in the box, edges included, are still queued, but the engine's GUI doesn't get them. Null
  // takes the box away.
  virtual void setNoMouseEventBox(const irr::core::recti* box) = 0;

  // Sub-receivers see each event in the order of their registration; the first that returns true absorbs it.
  virtual void addSubEventReceiver(irr::IEventReceiver* receiver) = 0;
  virtual void removeSubEventReceiver(irr::IEventReceiver* receiver) = 0;
};

// What a part of the GUI needs from the application. Higher rooms derive interfaces of their own from this
// one, and add what they need.
class ICommonAppContext : public IFrameService {
 public:
  virtual IMultiEventReceiver* getEventReceiver() = 0;
  // Null while there is no flight display yet that could go on behind a dialog.
  virtual IModalHost* getModalHost() { return nullptr; }
  virtual Drawer2D* getDrawer() = 0;
  virtual irr::IrrlichtDevice* getIrrlichtDevice() = 0;
  virtual FlexibleFont* getFlexibleFont() = 0;
  virtual Skin& getSkin() = 0;
  // A size that a gloved finger hits, for the current screen.
  virtual int getRecommendedButtonWidth() = 0;
  virtual int getRecommendedButtonHeight() = 0;
  // The absolute path for one that is relative to the program's home, or that begins with a storage folder's
  // name.
  virtual std::string getPath(const std::string& relativePath) = 0;
  virtual void setSoftInputVisibility(bool visible) = 0;
  // Opens that page of the help manual, and waits until the pilot has closed it. The flight display goes on
  // meanwhile.
  virtual void showManual(const std::string& /*page*/) {}
  // Opens a web page outside the program and returns at once.
  virtual void gotoURL(const std::string& url) = 0;
};
