#pragma once

#include "engine/Engine.h"

class ICommonAppContext;

// A dialog, as the loop that runs it sees it.
class IModalForm {
 public:
  virtual ~IModalForm() = default;

  // The element that holds the dialog. It stays in memory with its children while the loop runs, also when it
  // is removed from the screen.
  virtual irr::gui::IGUIElement* getWindow() = 0;
  // False ends the loop. Not called any more once the window has been removed.
  virtual bool isVisible() const = 0;
  // The engine's GUI has already handled the event. A GUI event's caller may have been deleted since: compare
  // the pointer, never follow it. Another modal loop may be run from here.
  virtual void processEvent(const irr::SEvent& event) = 0;
  // True when nothing behind the dialog is seen, so that the panels needn't be drawn.
  virtual bool coversPanels() const { return false; }
  // Called once a frame, before the frame is drawn.
  virtual void update() {}
  // Draws what lies over the engine's GUI.
  virtual void render() {}
};

// Runs a dialog until it is closed, in place of the frame loop. Every dialog of the program waits in this
// loop.
//
//   if (ModalLoop(context).run(form) == ModalLoop::CLOSED) ...the pilot has answered...
//
// The flight display goes on behind the dialog (see IModalHost). While the application starts it has no
// flight display yet: then only the dialog is updated and drawn.
class ModalLoop {
 public:
  enum End {
    CLOSED,          // the dialog isn't visible any more
    WINDOW_GONE,     // the dialog's window has been removed
    SCREEN_RESIZED,  // the screen has another size, which the dialog's window doesn't fit
    DEVICE_STOPPED,  // the program is closing
  };
  enum ResizeLock {
    // A new screen size ends the loop, and is applied after the last loop has ended: the dialog's caller
    // isn't rebuilt meanwhile.
    HOLD_RESIZE_LOCK,
    // For callers that aren't rebuilt when the screen's size changes. The new size has been applied when the
    // loop ends, so that the dialog can be built anew and run again.
    ALLOW_RESIZE,
  };

  explicit ModalLoop(ICommonAppContext* context, ResizeLock resizeLock = HOLD_RESIZE_LOCK);
  ModalLoop(const ModalLoop&) = delete;
  ModalLoop& operator=(const ModalLoop&) = delete;

  // Events that come after the dialog's end are dropped: they were meant for it, not for what lies below it.
  // The form must outlive the run.
  End run(IModalForm& form);

 private:
  void handleEvents(IModalForm& form, const irr::gui::IGUIElement& window);
  bool isOnScreen(const irr::gui::IGUIElement& window) const;
  bool updateFlight();
  void drawFrame(IModalForm& form);

  ICommonAppContext* context;
  irr::IrrlichtDevice* device;
  ResizeLock resizeLock;
};
