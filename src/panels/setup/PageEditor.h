#pragma once

#include <optional>
#include <vector>

#include "panels/setup/PanelGrip.h"
#include "panels/setup/StoredPanels.h"

class IPanelContext;

// Shows a page of stored panels over the whole screen: each appears as its kind's preview, at its place. One
// panel is marked. The finger moves and resizes it, a tap on its centre makes it square, and a double tap
// there lets it fill the page. A tap beside it marks the panel under the finger, and tells the parent element
// with EGET_ELEMENT_NOTICE.
class PageEditor : public irr::gui::IGUIElement {
 public:
  PageEditor(IPanelContext& context, StoredPanels panels);
  StoredPanels& getPanels() { return panels; }

  // Must also be called after each change of the panels. No panel is marked then.
  void showPage(int page);
  int getPage() const { return page; }
  const std::vector<int>& getShownPanels() const { return shown; }

  // Marks a panel; -1 marks none.
  void mark(int panel);
  int getMarked() const { return marked; }

  void draw() override;
  bool OnEvent(const irr::SEvent& event) override;

 private:
  void drawPage() const;
  void drawPanel(int panel);
  void drawMark() const;

  void press(const ScreenPoint& finger);
  void drag(const ScreenPoint& finger);
  void lift();
  void doubleTap();
  void markPanelAt(const ScreenPoint& finger);

  IPanelContext& context;
  StoredPanels panels;  // its own copy, which events after the removal may still reach
  int page = 0;
  std::vector<int> shown;
  int marked = -1;
  std::optional<PanelGrip> grip;
  bool wasCentreTapped = false;  // by the last touch
};
