#pragma once

#include <cstdint>
#include <string>

#include "core/IMessages.h"
#include "engine/Engine.h"

class ICommonAppContext;

// The box that shows the messages over the panels. It fades away in the second after its last refresh.
class MessageBanner {
 public:
  enum Answer { PASSED_ON, TAKEN, TAPPED };

  explicit MessageBanner(ICommonAppContext* context);

  // Lays the text out for the screen and the font as they are. An empty text changes nothing.
  void setText(const std::wstring& text, IMessages::MESSAGECOLOR level);
  void refresh();
  void hide();

  // The band's rows stay free: the box moves above them.
  void widenFreeBand(int top, int bottom);
  void clearFreeBand();

  void draw(int lowestRow);
  Answer processEvent(const irr::SEvent::SMouseInput& mouse);

 private:
  irr::core::recti findTextPlace(int lowestRow) const;
  void paint(const irr::core::recti& textPlace) const;

  ICommonAppContext* context;
  std::wstring text;  // in lines that fit the screen
  irr::core::dimension2di textSize;
  irr::core::recti box;
  irr::video::SColor background;
  irr::u32 alpha = 0;  // the background's; falls while the box fades
  std::uint64_t refreshTime = 0;
  bool isShown = false;
  bool isPressed = false;
  int bandTop = 0, bandBottom = 0;
};
