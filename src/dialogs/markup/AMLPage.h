#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"

class AggregateGUIElement;
class ScrollBar;

// How a markup page is to be built.
struct AMLPageSettings {
  std::string folder;  // ends in "/"; the paths of pictures and links count from here
  std::string language;
  irr::f32 zoom = 1;  // the size of the texts; 1 is the usual one
  // Element ids: they choose how the skin draws rows and columns, scroll bars, and links.
  irr::s32 aggregateId, scrollBarId, linkId;
};

// The links and scroll bars of a page. Their elements belong to the GUI's tree.
struct AMLPage {
  struct ButtonParams {
    std::string href, action;
  };
  struct ScrollLink {
    AggregateGUIElement* scrollable = nullptr;
    ScrollBar* bar = nullptr;
  };

  std::map<const irr::gui::IGUIElement*, ButtonParams> links;
  std::map<std::string, ScrollLink> scrollLinks;
};
