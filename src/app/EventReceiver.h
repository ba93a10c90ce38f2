#pragma once

#include <bitset>
#include <deque>
#include <optional>
#include <vector>

#include "app/JoystickStates.h"
#include "engine/Engine.h"
#include "gui/EarlyTaps.h"
#include "gui/ICommonAppContext.h"

// The engine's event sink. Events wait in a queue until the frame loop or a modal loop takes them; those that
// OnEvent doesn't consume go on to the engine's GUI as well.
class EventReceiver : public IMultiEventReceiver {
 public:
  // When the queue is full, a new event empties it first: events that have waited so long are out of date.
  EventReceiver(irr::IrrlichtDevice* device, int capacity);

  bool OnEvent(const irr::SEvent& event) override;
  void addSubEventReceiver(irr::IEventReceiver* receiver) override;
  void removeSubEventReceiver(irr::IEventReceiver* receiver) override;

  bool isEventAvailable() const override { return !queue.empty(); }
  irr::SEvent popEvent() override;
  // The next event, which stays in the queue.
  const irr::SEvent& getEvent() const { return queue.front(); }
  std::deque<irr::SEvent>& getEventQueue() { return queue; }

  bool isKeyDown(irr::EKEY_CODE key) const { return keysDown[key]; }
  const JoystickStates& getJoysticks() const { return joysticks; }

  // The button that the next release of the back key clicks. It may be deleted before that.
  void setBackButton(irr::gui::IGUIButton* button) { backButton = button; }
  irr::gui::IGUIButton* getBackButton() const { return backButton; }

  void setNoMouseEventBox(const irr::core::recti* box) override;
  // To be called after each frame.
  void OnFrameShown() { earlyTaps.OnFrameShown(); }

  // True once after each release of the Insert key: the present frame is to be saved as a picture.
  bool takeScreenshotRequest();
  // True once after the system has warned of low memory.
  bool takeMemoryWarning();

 private:
  bool handleKey(const irr::SEvent& event);
  bool repairTypedCharacter(const irr::SEvent& event);
  bool isUnsafePaste(const irr::SEvent::SKeyInput& key) const;
  bool goBack();
  void click(irr::gui::IGUIButton* button);
  bool isTakenBySubReceiver(const irr::SEvent& event);
  void enqueue(const irr::SEvent& event);
  bool isInNoMouseEventBox(const irr::SEvent& event) const;

  irr::IrrlichtDevice* device;
  size_t capacity;
  std::deque<irr::SEvent> queue;
  JoystickStates joysticks;
  std::bitset<256> keysDown;
  std::optional<irr::core::recti> noMouseEventBox;
  std::vector<irr::IEventReceiver*> subReceivers;
  EarlyTaps earlyTaps;
  irr::gui::IGUIButton* backButton = nullptr;
  bool screenshotRequested = false;
  bool isMemoryShort = false;
};
