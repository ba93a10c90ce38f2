#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"

class AggregateGUIElement;
class ScrollBar;

// How a markup page is to be built.
struct AMLPageSettings {
  std::string folder;  // with its last "/"; pictures and links start from here
  std::string language;
  irr::f32 zoom = 1;  // of the texts
  // Element ids: they choose how the skin draws rows and columns, scroll bars, and links.
  irr::s32 aggregateId, scrollBarId, linkId;
};

// What the elements of a page do, beside standing in the GUI's tree, which owns them.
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
