#pragma once

#include <optional>
#include <vector>

#include "panels/setup/PanelGrip.h"
#include "panels/setup/StoredPanels.h"

class IPanelContext;

// A page of stored panels over the whole screen, each as its kind's preview in the place that it will have.
// One panel is marked: it goes with the finger, a tap on its centre makes it square, and a double tap there
// lets it fill the page. A tap beside it marks the panel under the finger, and is told to the parent
// (EGET_ELEMENT_NOTICE).
class PageEditor : public irr::gui::IGUIElement {
 public:
  PageEditor(IPanelContext& context, StoredPanels panels);
  StoredPanels& getPanels() { return panels; }

  // After each change of the panels, too. Marks none.
  void showPage(int page);
  int getPage() const { return page; }
  const std::vector<int>& getShownPanels() const { return shown; }

  // -1 for none.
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
  StoredPanels panels;  // its own: the engine may still hand it events after its removal
  int page = 0;
  std::vector<int> shown;
  int marked = -1;
  std::optional<PanelGrip> grip;
  bool wasCentreTapped = false;  // by the last touch
};
