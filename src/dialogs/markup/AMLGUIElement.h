#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "dialogs/markup/AMLHistory.h"
#include "dialogs/markup/AMLPage.h"
#include "dialogs/markup/AMLPictures.h"
#include "gui/elements/containers/AggregateGUIElement.h"

class IAMLActionCallback;
class ICommonAppContext;

// Shows a markup page, and follows its links to others. What can't be shown says so in the page's place.
// Every function that opens a page tells whether it has no fault.
class AMLGUIElement : public AggregateGUIElement {
 public:
  // A button without a text isn't there.
  struct NavButton {
    std::wstring text;
    irr::s32 style = -1;  // the skin's
  };
  // A bar above the page. Its size is its share of the height, but it is never lower than a finger needs.
  struct NavButtons {
    NavButton back, forward, zoomReset, zoomOut, zoomIn;
    irr::f32 size;
    irr::s32 id;  // -1: as the page's
  };
  static const NavButtons defaultNavButtons;

  // Element ids: they choose how the skin draws the pane behind a page, and rows and columns, scroll bars and
  // links on it.
  struct Ids {
    irr::s32 page, aggregate, scrollBar, link;
  };

  // Pages that are given as a text look for pictures and links in the folder, until a file has been opened.
  AMLGUIElement(ICommonAppContext* context, irr::f32 recommendedSpace, irr::f32 aspectRatio,
                bool maintainAspectRatio, const Ids& ids, const std::string& folder,
                const std::string& language, const NavButtons* navButtons,
                irr::gui::IGUIElement* parent = nullptr, const irr::core::recti& rectangle = {});

  bool setCode(const std::string& code);
  // With `updateFolder`, pictures and links are looked for beside the file from now on.
  bool setCodeFromFile(const std::string& path, bool updateFolder);
  bool hasContent() const { return isOpen; }

  bool gotoFile(const std::string& path);
  // False also when there is no such page.
  bool goBack();
  bool goForward();

  // Of the texts; 1 is the usual size. The pilot stays where he is on the page.
  void changeZoom(irr::f32 zoom);
  bool setLanguage(const std::string& language);
  // Must outlive the element, or be taken away with null.
  void setActionCallback(IAMLActionCallback* callback) { actionCallback = callback; }

 protected:
  bool handleEvent(const irr::SEvent& event) override;
  void drawBackground() override;

 private:
  void addNavBar(const NavButtons& buttons, irr::s32 id);
  void addNavButton(const NavButton& button, std::function<void()> action);
  void fitNavBar();

  bool parseAndCreateGUI();
  void rebuild();
  void showMessage(const std::wstring& message);
  AggregateGUIElement* startPage();
  void removePage();

  bool follow(AMLPage::ButtonParams link);

  ICommonAppContext* context;
  irr::s32 pageId;
  AMLPageSettings settings;
  AMLPictures pictures;
  AMLPage page;
  AMLHistory history;
  std::string code;
  bool isOpen = false;
  IAMLActionCallback* actionCallback = nullptr;

  AggregateGUIElement* navBar = nullptr;
  irr::f32 navBarSize = 0;
  std::map<const irr::gui::IGUIElement*, std::function<void()>> navActions;  // by button
  AggregateGUIElement* content = nullptr;
  std::optional<irr::core::dimension2di> pageSize;  // that the page was built for; nothing without a page
};
