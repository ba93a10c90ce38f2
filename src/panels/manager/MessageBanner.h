#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/IMessages.h"
#include "engine/Engine.h"
#include "panels/manager/PlacesInSight.h"

class ICommonAppContext;

// The box that shows the messages over the panels. It fades away in the second after its last refresh.
class MessageBanner {
 public:
  enum Answer { PASSED_ON, TAKEN, TAPPED };

  explicit MessageBanner(ICommonAppContext* context) : context(context) {}

  // Lays the text out for the present screen and font. An empty text changes nothing.
  void setText(const std::wstring& text, IMessages::MESSAGECOLOR level);
  void refresh();
  void hide();

  // Draws the box within that area of the screen, where it hides least.
  void draw(const irr::core::recti& area, const PlacesInSight& inSight);
  Answer processEvent(const irr::SEvent::SMouseInput& mouse);

 private:
  struct Layout {
    std::wstring text;  // with line breaks
    irr::core::dimension2di boxSize;
  };
  bool hasListMoved(const PlacesInSight& newInSight);
  void place();
  void paint() const;

  ICommonAppContext* context;
  std::vector<Layout> layouts;  // from wide to narrow
  const Layout* layout = nullptr;
  irr::core::recti box;
  // The area and the places to leave free for which `box` was found.
  irr::core::recti area;
  PlacesInSight inSight;
  std::vector<irr::core::recti> listed;  // the buttons in lists, in the last frame
  std::uint64_t scrollTime = 0;          // when they last moved

  irr::video::SColor background;
  irr::u32 alpha = 0;  // falls while the box fades
  std::uint64_t refreshTime = 0;
  bool isShown = false;
  bool isPressed = false;
};
