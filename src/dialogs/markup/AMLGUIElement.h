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

// Shows a markup page, and follows its links to other pages. In place of a page with a fault, a message is
// shown. The functions that open a page return false then.
class AMLGUIElement : public AggregateGUIElement {
 public:
  // A button without a text is left out.
  struct NavButton {
    std::wstring text;
    irr::s32 style = -1;  // one of the skin's button styles
  };
  // The buttons in a bar above the page. `size` is the bar's share of the height, but it is never too low for
  // a finger.
  struct NavButtons {
    NavButton back, forward, zoomReset, zoomOut, zoomIn;
    irr::f32 size;
    irr::s32 id;  // the bar's element id; -1: the same as the page's
  };
  static const NavButtons defaultNavButtons;

  // Element ids. They choose how the skin draws the page's background (`page`), its rows and columns
  // (`aggregate`), its scroll bars and its links.
  struct Ids {
    irr::s32 page, aggregate, scrollBar, link;
  };

  // `folder` is where pages that are given as a text have their pictures and linked pages, until a file is
  // opened.
  AMLGUIElement(ICommonAppContext* context, irr::f32 recommendedSpace, irr::f32 aspectRatio,
                bool maintainAspectRatio, const Ids& ids, const std::string& folder,
                const std::string& language, const NavButtons* navButtons,
                irr::gui::IGUIElement* parent = nullptr, const irr::core::recti& rectangle = {});

  bool setCode(const std::string& code);
  // With `updateFolder`, pictures and linked pages are from now on looked for beside the file.
  bool setCodeFromFile(const std::string& path, bool updateFolder);
  bool hasContent() const { return isOpen; }

  bool gotoFile(const std::string& path);
  // False when the page has a fault, and when there is none in that direction.
  bool goBack();
  bool goForward();

  // Changes the size of the texts; 1 is the usual size. The scroll bars keep their positions.
  void changeZoom(irr::f32 zoom);
  bool setLanguage(const std::string& language);
  // The callback must outlive the element, or be taken away with null.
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
  // The size that the page was built for; nothing without a page.
  std::optional<irr::core::dimension2di> pageSize;
};
