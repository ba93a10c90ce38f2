#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "core/IMessages.h"
#include "engine/Engine.h"
#include "panels/manager/MessageBanner.h"

class ICommonAppContext;

// The messages to the pilot: all that stand at a time share one box near the bottom of the panels, or where
// it hides less, in the colour of the most important one. A tap on it removes them all. Those that their
// owners repeat in every frame stay away for a few seconds unless they get more urgent, so that the pilot can
// reach what they cover.
class PanelMessages : public IMessages {
 public:
  explicit PanelMessages(ICommonAppContext* context) : banner(context) {}

  void setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) override;
  using IMessages::setMessage;
  void removeMessage(void* owner) override;
  // All that stand, each on lines of its own.
  std::wstring getText() const;

  // While it is off, new messages are dropped.
  void setAcceptMessagesEnabled(bool enabled) { isAccepting = enabled; }
  bool isAcceptMessagesEnabled() const { return isAccepting; }

  // What the box should leave free, told in each frame by who draws it.
  void keepInSight(const irr::core::recti& place, PlacesInSight::Worth worth) { inSight.add(place, worth); }
  void forgetPlaces() { inSight.clear(); }

  // While it is off, messages come and go unseen.
  void setShown(bool shown);
  // Also after a change of the font.
  void OnScreenChanged() { isChanged = true; }
  // Once a frame, over the engine's GUI. The box stands in that area of the screen.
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
  std::map<void*, Message> putAway;  // the repeated ones, as they were at the last tap
  PlacesInSight inSight;
  MessageBanner banner;
  bool isChanged = false;
  bool isAccepting = true;
  bool isShown = true;
};
