#pragma once

#include <optional>
#include <vector>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "updates/packages/Package.h"

class FormRows;
class IPanelContext;

// Fills the screen with the packages, the vendor of the chart and the places of the data, and waits until the
// pilot wants something done. The size of the screen may change meanwhile, so the caller must be one that
// isn't made anew then.
class DataWindow : private IModalForm {
 public:
  struct Wish {
    enum Kind { CLOSE, INSTALL, CHANGE_VENDOR };
    Kind kind = CLOSE;
    Package package = {};
  };

  explicit DataWindow(IPanelContext& context);

  Wish run();

 private:
  struct Offer {
    const irr::gui::IGUIElement* button;
    Wish wish;
  };

  void build();
  void addPackages(FormRows& rows);
  void addVendor(FormRows& rows);
  void addPlace(FormRows& rows, const wchar_t* phrase, const std::string& folder);
  void addOffer(FormRows& rows, const std::wstring& text, const std::wstring& caption, const char* style,
                Wish wish);
  irr::gui::IGUIButton* addBottomButton(int column, const wchar_t* phrase);

  irr::gui::IGUIElement* getWindow() override { return window->get(); }
  bool isVisible() const override { return !chosen; }
  bool coversPanels() const override { return true; }
  void processEvent(const irr::SEvent& event) override;

  IPanelContext& context;
  irr::gui::IGUIEnvironment* gui;
  std::optional<OwnedElement<irr::gui::IGUIWindow>> window;
  std::optional<OwnedElement<irr::gui::IGUIElement>> worldMap;  // closes by itself, or with the window
  std::vector<Offer> offers;
  irr::gui::IGUIButton *where = nullptr, *help = nullptr;
  std::optional<Wish> chosen;
};
