/*
 * Turns the parser's events into GUI elements. `containers` is a stack whose innermost entry
 * receives the new elements: an opening aggregate or link pushes an entry, and its closing tag
 * pops it and hands it to the one around it. The language filter sees a tag first and may swallow
 * it, and the first fault ends all building. Links and scroll bars are noted in the page, and the
 * bars are joined to their containers only when parsing ends.
 */
#include "dialogs/markup/AMLParseCallback.h"

#include <algorithm>

#include "core/text/Strings.h"
#include "core/xml/XMLParser.h"
#include "dialogs/markup/AMLPictures.h"
#include "dialogs/markup/AMLValues.h"
#include "gui/ICommonAppContext.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/elements/widgets/BeautifulGUIImage.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/text/FontScale.h"
#include "gui/text/WordWrap.h"

using engine::adopt;
using irr::f32;
using irr::core::dimension2df;
using irr::video::SColor;

static bool isHorizontal(const XMLTag& tag) { return tag.getAttribute("align") == "horizontal"; }

static f32 numberOf(const XMLTag& tag, const char* attribute, f32 defaultValue) {
  return getF32Value(tag.getAttribute(attribute), defaultValue);
}

// The room that a text needs. It is larger than what the font measures, or the letters' soft edges would be
// cut off.
static dimension2df roomFor(const std::wstring& text, const FlexibleFont& font) {
  constexpr f32 softEdge = 2;
  const irr::core::dimension2du size = font.getDimension(text.c_str());
  return {size.Width + softEdge, size.Height + softEdge};
}

// A negative width is raised to 0 first, because converting a negative float to an unsigned number
// is undefined.
static std::wstring wrap(const std::wstring& text, f32 width, FlexibleFont& font) {
  return makeWordWrappedText(text, irr::u32(std::max(0.0f, width)), &font, true, true);
}

AMLParseCallback::AMLParseCallback(ICommonAppContext& context, const AMLPageSettings& settings,
                                   AMLPictures& pictures, AggregateGUIElement* root, AMLPage& page)
    : context(context),
      environment(context.getIrrlichtDevice()->getGUIEnvironment()),
      settings(settings),
      pictures(pictures),
      page(page),
      languages(settings.language) {
  // The root is the bottom of the stack and no tag closes it, so there is a container around every
  // element of the page.
  const irr::core::dimension2di size = root->getAbsolutePosition().getSize();
  containers.emplace_back(root, false, false, dimension2df(size.Width, size.Height));
}

void AMLParseCallback::OnOpenTag(XMLParser* parser) {
  const XMLTag& tag = *parser->getCurrentTag();
  // After a fault the filter misses the tags and falls out of step. That does no harm, as nothing
  // more is built, but the object can't be used for a second page.
  if (!error.empty() || languages.takeOpenTag(tag)) return;
  if (tag.name == "aggregate" || tag.name == "link")
    openContainer(tag);
  else if (tag.name == "img")
    addImage(tag);
  else if (tag.name == "empty")
    addSpacer(tag);
  else if (tag.name == "scrollbar")
    addScrollBar(tag);
  else if (tag.name != "text")
    error = L"Unknown opening tag: " + convertUtf8ToWString(tag.name);
}

void AMLParseCallback::OnCloseTag(XMLParser* parser) {
  const XMLTag& tag = *parser->getCurrentTag();
  if (!error.empty() || languages.takeCloseTag(tag)) return;
  // A text is added here and not at its opening tag, because its characters have only been read by
  // now.
  if (tag.name == "aggregate" || tag.name == "link")
    closeContainer();
  else if (tag.name == "text")
    addText(tag);
}

void AMLParseCallback::OnFinishFile(XMLParser*) {
  // Waiting until the end lets a scroll bar stand before or after its container. An id that only
  // one of the two uses is passed over.
  for (const auto& [name, link] : page.scrollLinks)
    if (link.bar && link.scrollable) link.bar->linkToScrollable(link.scrollable);
}

void AMLParseCallback::openContainer(const XMLTag& tag) {
  const bool alongX = isHorizontal(tag);
  const bool fitsContent = tag.getAttribute("space") == "child";
  AMLContainer& parent = containers.back();
  // A container can take its size from its children only across the direction of the one around
  // it: within a row it must be a column, and within a column a row.
  if (fitsContent && alongX == parent.isAlongX()) {
    error =
        L"Previous aggregation has same alignment as current aggregation.\n"
        L"This is not possible in combination with automatically using the children's size for the current "
        L"aggregation size.";
    return;
  }
  // "child" isn't a number and would be read as 0, so such a container starts with a share of 1.
  const f32 space = fitsContent ? 1 : numberOf(tag, "space", 1);
  const auto container = createContainer(tag, space);
  parent.addEmpty(container);
  // The new entry may make the vector move its contents, so `parent` must not be used after this
  // line. The size is worked out before that happens.
  containers.emplace_back(container.get(), alongX, fitsContent, parent.getSizeOfPart(space));
  const std::string& scrollId = tag.getAttribute("scrollId");
  // Whichever of the two tags comes first creates the entry, and the other fills in its half.
  if (!scrollId.empty()) page.scrollLinks[scrollId].scrollable = container.get();
}

engine::Ref<AggregateGUIElement> AMLParseCallback::createContainer(const XMLTag& tag, f32 space) {
  const bool isLink = tag.name == "link";
  const std::string& scrollable = tag.getAttribute("scrollable");
  // An aggregate scrolls unless it says "no", but a link scrolls only if it says "yes".
  const bool isScrollable = scrollable == "yes" || (scrollable != "no" && !isLink);
  const f32 aspectRatio = numberOf(tag, "aspectRatio", 1);
  // The shape is kept when the attribute is there at all, whatever its value: aspectRatio="1"
  // keeps it, while a missing attribute gives the same ratio of 1 without keeping it.
  const bool keepsShape = !tag.getAttribute("aspectRatio").empty();
  if (!isLink)
    return adopt(new AggregateGUIElement(environment, space, aspectRatio, 1, 1, keepsShape, isHorizontal(tag),
                                         isScrollable, {}, {}, false, settings.aggregateId));
  const auto button = adopt(new BeautifulGUIButton(environment, space, aspectRatio, keepsShape,
                                                   isHorizontal(tag), isScrollable, {}, {}, settings.linkId));
  page.links[button.get()] = {tag.getAttribute("href"), tag.getAttribute("action")};
  return button;
}

// The filled container is taken off first, so that the last entry is again the one around it. A
// container that failed to open was never pushed, but its error also stops its closing tag from
// getting here.
void AMLParseCallback::closeContainer() {
  AMLContainer filled = std::move(containers.back());
  containers.pop_back();
  containers.back().finish(filled);
}

void AMLParseCallback::addImage(const XMLTag& tag) {
  irr::video::ITexture* picture = pictures.get(settings.folder + tag.getAttribute("src"));
  if (!picture) {
    error = L"Image could not be loaded, please check the src attribute.";
    return;
  }
  const SColor colour = getColorValue(tag.getAttribute("color"), SColor(0xFFFFFFFF));
  add(adopt(new BeautifulGUIImage(context.getDrawer(), picture, environment, numberOf(tag, "space", 1), true,
                                  -1, colour)));
}

void AMLParseCallback::addSpacer(const XMLTag& tag) {
  const f32 space = numberOf(tag, "space", 1), aspectRatio = numberOf(tag, "aspectRatio", 1);
  const bool keepsShape = !tag.getAttribute("aspectRatio").empty();
  add(adopt(new EmptyGUIElement(environment, space, aspectRatio, space, aspectRatio, keepsShape, false, -1)));
}

void AMLParseCallback::addScrollBar(const XMLTag& tag) {
  const auto bar = adopt(
      new ScrollBar(environment, numberOf(tag, "space", 0.1f), isHorizontal(tag), settings.scrollBarId));
  add(bar);
  const std::string& scrollId = tag.getAttribute("scrollId");
  if (!scrollId.empty()) page.scrollLinks[scrollId].bar = bar.get();
}

void AMLParseCallback::add(const Element& element) {
  AMLContainer& parent = containers.back();
  const f32 length = parent.getLength();
  parent.add(element, element->getExtentAlong(length),
             element->getExtentAcross(parent.isAlongX(), length, 0));
}

void AMLParseCallback::addText(const XMLTag& tag) {
  AMLContainer& parent = containers.back();
  const bool isInRow = parent.isAlongX();
  const std::string& space = tag.getAttribute("space");
  const bool takesItsRoom = space.empty() || space == "auto";
  // Used only for a text with a number as its space; otherwise it is 0 and the measured size
  // counts.
  const f32 fixedLength = getF32Value(space, 0) * parent.getLength();

  const f32 scale = settings.zoom * numberOf(tag, "scale", 1);
  FlexibleFont& font = *context.getFlexibleFont();
  const FontScale measured(font, scale);
  std::wstring text = convertUtf8ToWString(tag.text);
  // A text in a row that takes as much room as it needs isn't broken into lines.
  if (!isInRow || !takesItsRoom) text = wrap(text, isInRow ? fixedLength : parent.getWidth(), font);

  const dimension2df size = roomFor(text, font);
  // A text measured as 300 x 40 needs 302 x 42: that is 302 along and 42 across in a row, but 42
  // along and 302 across in a column. With a space of 0.25 in a column 800 long, it gets 200
  // instead, however many lines it has.
  const f32 length = takesItsRoom ? (isInRow ? size.Width : size.Height) : fixedLength;
  parent.add(createText(tag, text, parent.getShare(length), scale), length,
             isInRow ? size.Height : size.Width);
}

AMLParseCallback::Element AMLParseCallback::createText(const XMLTag& tag, const std::wstring& text, f32 space,
                                                       f32 scale) {
  const SColor colour = getColorValue(tag.getAttribute("color"), SColor(0xFF000000));
  const auto isYes = [&tag](const char* attribute) { return tag.getAttribute(attribute) == "yes"; };
  return adopt(new BeautifulGUIText(text.c_str(), colour, numberOf(tag, "italic", 0), nullptr,
                                    isYes("hcenter"), isYes("vcenter"), environment, space, -1, scale));
}
