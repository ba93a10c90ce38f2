/*
 * Keeps one message for each owner and passes their joined text to the banner. Setting and
 * removing only mark the text as changed; render then drops what has expired and hands the text
 * over if it changed. A tap empties the list and notes which owners were still repeating theirs,
 * so that setMessage can turn these away for a while.
 */
#include "panels/PanelMessages.h"

#include <algorithm>
#include <utility>

#include "core/time/Timing.h"

// A negative duration never expires.
bool PanelMessages::Message::isExpired(std::uint64_t now) const {
  return milliseconds >= 0 && now - start > std::uint64_t(milliseconds);
}

void PanelMessages::setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) {
  if (!isAccepting || isPutAway(owner, level)) return;
  const auto [entry, isNew] = messages.try_emplace(owner);
  Message& message = entry->second;
  // Some owners repeat their message in each frame: the text is laid out anew only when something has
  // changed.
  isChanged = isChanged || isNew || message.text != text || message.level != level;
  // Each repetition renews the start, and dismissAll recognises repeated messages by that. The
  // text is moved away here, so the comparison has to come first.
  message = {std::move(text), level, getMilliSecs(), milliseconds};
}

void PanelMessages::removeMessage(void* owner) {
  if (messages.erase(owner)) isChanged = true;
}

void PanelMessages::setShown(bool shown) {
  isShown = shown;
  if (!shown) banner.hide();
}

void PanelMessages::render(const irr::core::recti& area) {
  const std::uint64_t now = getMilliSecs();
  if (std::erase_if(messages, [now](const auto& entry) { return entry.second.isExpired(now); }))
    isChanged = true;
  // Messages expire while hidden too, and isChanged stays set until the box is shown again.
  if (!isShown) return;
  // Without messages, the box fades with the last text.
  if (!messages.empty()) {
    if (std::exchange(isChanged, false)) banner.setText(getText(), getHighestLevel());
    banner.refresh();
  }
  banner.draw(area, inSight);
}

std::wstring PanelMessages::getText() const {
  std::wstring text;
  // The order follows the owners' addresses, not the time of the messages.
  for (const auto& [owner, message] : messages) {
    if (!text.empty()) text += L'\n';
    text += message.text;
  }
  return text;
}

IMessages::MESSAGECOLOR PanelMessages::getHighestLevel() const {
  MESSAGECOLOR highest = MC_GREEN;
  for (const auto& [owner, message] : messages) highest = std::max(highest, message.level);
  return highest;
}

// A message set or renewed less than 250 ms ago counts as repeated. One renewed 20 ms ago is put
// away for 3 seconds; one set 2 seconds ago is just removed.
void PanelMessages::dismissAll() {
  constexpr int fewFrames = 250, pause = 3000;  // milliseconds
  const std::uint64_t now = getMilliSecs();
  putAway.clear();
  for (const auto& [owner, message] : std::exchange(messages, {}))
    if (now - message.start < fewFrames) putAway[owner] = {L"", message.level, now, pause};
}

// The same or a lower level stays away during the pause, while a higher one gets through at once.
bool PanelMessages::isPutAway(void* owner, MESSAGECOLOR level) const {
  const auto found = putAway.find(owner);
  return found != putAway.end() && level <= found->second.level && !found->second.isExpired(getMilliSecs());
}

bool PanelMessages::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return true;
  const MessageBanner::Answer answer = banner.processEvent(event.MouseInput);
  if (answer == MessageBanner::TAPPED) dismissAll();
  return answer == MessageBanner::PASSED_ON;
}
