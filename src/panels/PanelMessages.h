#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "core/IMessages.h"
#include "engine/Engine.h"
#include "panels/manager/MessageBanner.h"

class ICommonAppContext;

// The messages to the pilot. All current messages share one box in the colour of the most important one. It
// stands near the bottom of the panels, or where it hides less. A tap on it removes them all. Messages that
// their owners repeat in every frame then stay away for a few seconds, unless they become more urgent, so
// that the pilot can reach what the box covered.
class PanelMessages : public IMessages {
 public:
  explicit PanelMessages(ICommonAppContext* context) : banner(context) {}

  void setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) override;
  using IMessages::setMessage;
  void removeMessage(void* owner) override;
  // The texts of all current messages, each on lines of its own.
  std::wstring getText() const;

  // While it is off, new messages are dropped.
  void setAcceptMessagesEnabled(bool enabled) { isAccepting = enabled; }
  bool isAcceptMessagesEnabled() const { return isAccepting; }

  // A place that the box should leave free. It must be reported in each frame in which it is drawn.
  void keepInSight(const irr::core::recti& place, PlacesInSight::Worth worth) { inSight.add(place, worth); }
  void forgetPlaces() { inSight.clear(); }

  // While it is off, messages come and go unseen.
  void setShown(bool shown);
  // Must also be called after a change of the font.
  void OnScreenChanged() { isChanged = true; }
  // Draws the box within that area of the screen. Called once a frame, after the engine's GUI elements are
  // drawn.
  void render(const irr::core::recti& area);
  // False when the box took the event.
  bool processEvent(const irr::SEvent& event);

 private:
  struct Message {
    std::wstring text;
    MESSAGECOLOR level;
    std::uint64_t start;
    int milliseconds;
    bool isExpired(std::uint64_t now) const;
  };
  MESSAGECOLOR getHighestLevel() const;
  void dismissAll();
  bool isPutAway(void* owner, MESSAGECOLOR level) const;

  std::map<void*, Message> messages;
  std::map<void*, Message> putAway;  // the messages repeated in each frame, since the last tap
  PlacesInSight inSight;
  MessageBanner banner;
  bool isChanged = false;
  bool isAccepting = true;
  bool isShown = true;
};
