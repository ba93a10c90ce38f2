/*
 * Shows a page of markup, with an optional bar for history and zoom. gotoFile, goBack and
 * goForward read a file through setCodeFromFile, which hands it to setCode; parseAndCreateGUI then
 * starts an empty page and lets AMLParseCallback fill it. The code is kept, so a new zoom,
 * language or size just parses it again. Members content, page and pageSize describe the current
 * page and are renewed with it, while the bar stays. handleEvent looks up clicked buttons among
 * the page's links and the bar's actions.
 */
#include "dialogs/markup/AMLGUIElement.h"

#include <algorithm>
#include <utility>

#include "core/Logger.h"
#include "core/files/ReadAsset.h"
#include "core/text/Strings.h"
#include "core/xml/XMLParser.h"
#include "dialogs/markup/AMLParseCallback.h"
#include "dialogs/markup/IAMLActionCallback.h"
#include "gui/ICommonAppContext.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/text/WordWrap.h"

using engine::adopt;
using irr::f32;

const AMLGUIElement::NavButtons AMLGUIElement::defaultNavButtons{{L"<"}, {L">"}, {L"1"}, {L"-"},
                                                                 {L"+"}, 0.05f,  -1};

AMLGUIElement::AMLGUIElement(ICommonAppContext* context, f32 recommendedSpace, f32 aspectRatio,
                             bool maintainAspectRatio, const Ids& ids, const std::string& folder,
                             const std::string& language, const NavButtons* navButtons,
                             irr::gui::IGUIElement* parent, const irr::core::recti& rectangle)
    : AggregateGUIElement(context->getIrrlichtDevice()->getGUIEnvironment(), recommendedSpace, aspectRatio,
                          recommendedSpace, aspectRatio, maintainAspectRatio, false, false, {}, {}, false, -1,
                          nullptr, parent, rectangle),
      context(context),
      pageId(ids.page),
      settings{appendMissingSeparator(folder), language, 1, ids.aggregate, ids.scrollBar, ids.link},
      pictures(context->getIrrlichtDevice()) {
  // An id of -1 gives the bar the page's id.
  if (navButtons) addNavBar(*navButtons, navButtons->id == -1 ? ids.page : navButtons->id);
}

void AMLGUIElement::addNavBar(const NavButtons& buttons, irr::s32 id) {
  constexpr f32 zoomStep = 1.1f;
  navBarSize = buttons.size;
  const auto bar = adopt(new AggregateGUIElement(Environment, navBarSize, 1, navBarSize, 1, false, true,
                                                 false, {}, {}, false, id));
  // Just a pointer for later use. The local reference ends with this method, so the bar must be
  // added to the element before that.
  navBar = bar.get();
  addNavButton(buttons.back, [this] { goBack(); });
  addNavButton(buttons.forward, [this] { goForward(); });
  addNavButton(buttons.zoomReset, [this] { changeZoom(1); });
  // Zoom changes by a factor: two steps in give about 1.21, and two steps out lead back to about
  // 1.
  addNavButton(buttons.zoomOut, [this] { changeZoom(settings.zoom / zoomStep); });
  addNavButton(buttons.zoomIn, [this] { changeZoom(settings.zoom * zoomStep); });
  navBar->setVisible(false);  // shown when a page is opened
  addSubElement(bar);
}

void AMLGUIElement::addNavButton(const NavButton& button, std::function<void()> action) {
  constexpr f32 gap = 0.25f;  // of a button's width
  // A button without text is left out, together with its gap.
  if (button.text.empty()) return;
  // The first button gets no gap before it, so this test must come before the button is registered
  // below. Five buttons with four gaps are 6 button widths long.
  if (!navActions.empty())
    navBar->addSubElement(adopt(new EmptyGUIElement(Environment, gap, 1, gap, 1, false, false, -1)));
  const Adapter added = addAggregatableButton(Environment, button.text.c_str(), 1, button.style);
  // The key is the real button inside the adapter, since that is the caller in a click event.
  navActions[getFirstGUIElementChild(added.get())] = std::move(action);
  navBar->addSubElement(added);
}

void AMLGUIElement::fitNavBar() {
  if (!navBar || AbsoluteRect.getHeight() <= 0) return;
  // The bar is at least as high as a finger needs: a button height of 80 in an element of 1000
  // gives 0.08, which wins over a size of 0.05. The size must not exceed 1, as clamp needs ordered
  // bounds.
  const f32 fingerSpace = f32(context->getRecommendedButtonHeight()) / AbsoluteRect.getHeight();
  navBar->setRecommendedSpace(std::clamp(fingerSpace, navBarSize, 1.0f));
}

bool AMLGUIElement::setCode(const std::string& newCode) {
  code = newCode;
  isOpen = true;
  if (navBar) navBar->setVisible(true);
  return parseAndCreateGUI();
}

bool AMLGUIElement::setCodeFromFile(const std::string& path, bool updateFolder) {
  const auto text = readAsset(context->getIrrlichtDevice()->getFileSystem(), path);
  // A file that can't be read leaves code, folder and pictures as they were, and only the shown
  // page gives way to the message.
  if (!text) {
    showMessage(L"File could not be opened: " + convertUtf8ToWString(path));
    return false;
  }
  // Must come before setCode, because the parse already uses the new folder.
  if (updateFolder) settings.folder = getFolderPath(path);
  // Pictures are dropped only for another file; rebuilding the same page keeps them.
  pictures.clear();
  return setCode(*text);
}

bool AMLGUIElement::gotoFile(const std::string& path) {
  // Recorded before reading, so a page that fails to open is in the history too.
  history.open(path);
  return setCodeFromFile(path, true);
}

bool AMLGUIElement::goBack() {
  const std::string* path = history.goBack();
  // Moves within the history instead of adding to it. Without an earlier page the current one
  // stays, and the result is false.
  return path && setCodeFromFile(*path, true);
}

bool AMLGUIElement::goForward() {
  const std::string* path = history.goForward();
  return path && setCodeFromFile(*path, true);
}

void AMLGUIElement::changeZoom(f32 zoom) {
  settings.zoom = zoom;
  rebuild();
}

bool AMLGUIElement::setLanguage(const std::string& language) {
  settings.language = language;
  return parseAndCreateGUI();
}

bool AMLGUIElement::parseAndCreateGUI() {
  AMLParseCallback callback(*context, settings, pictures, startPage(), page);
  XMLParser parser(&callback);
  // A reference, so that the loop below sees a fault as soon as the callback reports it, and stops
  // there.
  const std::wstring& error = callback.getError();
  for (size_t i = 0; i < code.size() && error.empty(); ++i) parser.parse(code[i]);
  if (error.empty()) {
    parser.OnFinishFile();
  } else {
    const std::wstring message = error + L"\nIn line: " + convertToWString(parser.getCurrentLine() + 1);
    logStringConsole("Error: " + convertWStringToUtf8String(message));
    showMessage(message);
  }
  // Set last, because showMessage starts a page anew and thereby resets it. It is set after a
  // fault as well, so that the message is wrapped again when the size changes.
  pageSize = AbsoluteRect.getSize();
  return error.empty();
}

// Builds the same page anew, and restores its scroll positions.
void AMLGUIElement::rebuild() {
  // Kept by name, since parsing removes the old scroll bars and empties the page's links to them.
  std::map<std::string, f32> positions;
  for (const auto& [name, link] : page.scrollLinks)
    if (link.bar) positions[name] = link.bar->getPos();
  parseAndCreateGUI();
  for (const auto& [name, position] : positions)
    if (ScrollBar* bar = page.scrollLinks[name].bar) bar->setPos(position, true);
}

void AMLGUIElement::showMessage(const std::wstring& message) {
  AggregateGUIElement* root = startPage();
  irr::gui::IGUISkin* skin = Environment->getSkin();
  // startPage has already updated the positions, so the width for wrapping is known here.
  const irr::s32 width = std::max(0, root->getAbsolutePosition().getWidth());
  const std::wstring text = makeWordWrappedText(message, width, skin->getFont(), true, true);
  root->addSubElement(adopt(new BeautifulGUIText(text.c_str(), skin->getColor(irr::gui::EGDC_BUTTON_TEXT), 0,
                                                 nullptr, true, true, Environment, 1, -1, 1)));
}

// Replaces the old page with an empty one, which already has its final size.
AggregateGUIElement* AMLGUIElement::startPage() {
  removePage();
  fitNavBar();
  // The page gets what the bar leaves, so fitNavBar must run first: a bar of 0.08 leaves 0.92.
  const f32 space = navBar ? 1 - navBar->getRecommendedSpace() : 1;
  const auto root = adopt(
      new AggregateGUIElement(Environment, space, 1, space, 1, false, false, false, {}, {}, false, pageId));
  content = root.get();
  addSubElement(root);
  updateAbsolutePosition();
  return content;
}

void AMLGUIElement::removePage() {
  // Its entries refer to elements of the content, so they go before the content is removed.
  page = {};
  pageSize.reset();
  if (!content) return;
  // The engine leaves the focus on a removed element, and this one would get no more keys.
  IGUIElement* focused = Environment->getFocus();
  if (focused == content || content->isMyChild(focused)) Environment->setFocus(this);
  // Clears the pointer along with the removal, so a second call finds nothing to remove.
  removeChild(std::exchange(content, nullptr));
}

void AMLGUIElement::drawBackground() {
  // The page's lines were broken for another width.
  if (pageSize && *pageSize != AbsoluteRect.getSize()) rebuild();
  AggregateGUIElement::drawBackground();
}

bool AMLGUIElement::handleEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED) {
    const auto link = page.links.find(event.GUIEvent.Caller);
    // After a true result the page's links have been replaced and the iterator is invalid, so the
    // event must end here.
    if (link != page.links.end() && follow(link->second)) return true;
    const auto action = navActions.find(event.GUIEvent.Caller);
    // The actions belong to the bar, which outlives the page, so an action may rebuild the page.
    if (action != navActions.end()) action->second();
  }
  return AggregateGUIElement::handleEvent(event);
}

// True when the link has opened another page. The link is a copy, because the callback may change the page.
bool AMLGUIElement::follow(AMLPage::ButtonParams link) {
  // Built before the callback runs, which could change the folder. With the folder help/ the link
  // a.aml leads to help/a.aml, while /a.aml stays as it is.
  const std::string target = link.href.starts_with('/') ? link.href : settings.folder + link.href;
  if (actionCallback && !link.action.empty()) actionCallback->OnAction(link.action);
  if (link.href.empty()) return false;
  if (link.href.starts_with("http:") || link.href.starts_with("https:")) {
    context->gotoURL(link.href);
    return false;
  }
  gotoFile(target);
  // True even if the file couldn't be opened, since the message has replaced the old page by then.
  return true;
}
