/*
 * Lays out the widgets of a details page once, in the constructor, and fills them later. All of
 * them are children of the holder and are placed by its size, so a new place needs a new view.
 * showElement fills everything that depends on the element, showWeather changes only the weather
 * pane, and drawBackground paints the ground and the sketch beneath the widgets in each frame.
 */
#include "infopanels/details/DetailsView.h"

#include "chart/elements/IChartElement.h"
#include "core/text/Strings.h"
#include "dialogs/hypertext/HypertextElement.h"
#include "gui/skin/Skin.h"
#include "gui/text/WordWrap.h"
#include "infopanels/PanelWidgets.h"
#include "infopanels/details/FrequencyRows.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "symbols/ChartRenderers.h"

using irr::core::recti;

static constexpr int margin = 5;

// These are raw literals, so \n is a backslash and an n that reach the hypertext pane as they
// stand, not a line break.
static std::string createNotice(const std::string& text) { return R"(\T")" + text + R"("\n)"; }

DetailsView::DetailsView(IPlanningContext& context, const recti& place, irr::gui::IGUIElement* window)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      buttonWidth(context.getRecommendedButtonWidth()),
      buttonHeight(context.getRecommendedButtonHeight()),
      holder(gui, addBackmostHolder(gui, place)) {
  // As a child of the window's element, the holder is drawn along with it, after the panel's
  // background.
  if (window) window->addChild(holder.get());
  addButtons(window != nullptr);
  addPanes(window != nullptr);
}

recti DetailsView::getCornerPlace() const {
  const int right = getPlace().getWidth() - margin;
  return {right - buttonWidth, margin, right, margin + buttonHeight};
}

void DetailsView::addButtons(bool isDialog) {
  // With a width of 800 and buttons 100 wide, the corner runs from 695 to 795, Maps from 590 to
  // 690, and the label takes the rest, from 5 to 585.
  const recti corner = getCornerPlace(), beside = corner - irr::core::vector2di(buttonWidth + margin, 0);
  labelButton = gui->addButton({margin, margin, beside.UpperLeftCorner.X - margin, margin + buttonHeight},
                               holder.get());
  mapsButton = gui->addButton(beside, holder.get(), -1, L"Maps");
  helpButton = gui->addButton(corner, holder.get(), -1, L"Help");
  // In a panel the other two buttons stay null, so code that uses them has to test for that, as
  // showElement does.
  if (!isDialog) return;
  const Skin& skin = context.getSkin();
  // With a width of 800 and buttons 100 wide, half the Ok button is at most 400 - 100 - 10 = 290.
  // It then begins at 110, just right of Help, which ends at 105 when it is at the lower left.
  const int middle = getPlace().getWidth() / 2, bottom = getPlace().getHeight() - margin;
  // The Ok button leaves room for Help on its left.
  const int halfWidth =
      std::min(context.getScreen().recommendedElementWidth / 2, middle - buttonWidth - 2 * margin);
  // It has the same place as Help, so offerProcedure must move one or hide the other.
  procedureButton = gui->addButton(corner, holder.get(), skin.getButtonStyle("procNormal"));
  okButton = gui->addButton({middle - halfWidth, bottom - buttonHeight, middle + halfWidth, bottom},
                            holder.get(), skin.getButtonStyle("greenNormal"), L"Ok");
}

void DetailsView::addPanes(bool isDialog) {
  const int width = getPlace().getWidth(), height = getPlace().getHeight();
  const int split = height / 2 + buttonHeight + margin;
  // With a height of 600 and buttons 50 high, split is 355 and the panes run from 360 to 540 in a
  // dialog, or to 595 in a panel. The maximum keeps their height from becoming negative in a very
  // low place.
  const int bottom = std::max(split + margin, height - margin - (isDialog ? buttonHeight + margin : 0));
  frequencies = addList(gui, {margin, buttonHeight + 2 * margin, width / 2, split}, holder.get(), false);
  const auto addPane = [&](int left, int right) {
    const auto pane =
        engine::adopt(new HypertextElement(context.getIrrlichtDevice(), {left, split + margin, right, bottom},
                                           {}, context.getPath("media/"), holder.get()));
    return pane.get();
  };
  description = addPane(margin, width / 2);
  weather = addPane(width / 2 + margin, width - margin);
}

// Shows as much of the element's label as fits on one line.
void DetailsView::showLabel(const IChartElement* element) {
  if (!element) return labelButton->setText(L"Select ChartElement");
  const std::wstring label = convertUtf8ToWString(
      replaceString(element->getIndicatedLabel(true, &context.getUnitConverter()), "\n", " "));
  // The lower limit of 1 matters because a negative difference would become a huge unsigned width,
  // and nothing would be wrapped.
  const auto width = irr::u32(std::max(labelButton->getRelativePosition().getWidth() - 2 * margin, 1));
  const std::wstring lines = makeWordWrappedText(label, width, gui->getSkin()->getFont(), true, true);
  // Without a line break, find returns npos and substr keeps the whole text.
  labelButton->setText(lines.substr(0, lines.find(L'\n')).c_str());
}

// The procedure button takes the corner from Help, which moves to the lower left.
void DetailsView::offerProcedure(bool isPossible) {
  const int bottom = getPlace().getHeight() - margin;
  procedureButton->setVisible(isPossible);
  helpButton->setRelativePosition(
      isPossible ? recti(margin, bottom - buttonHeight, margin + buttonWidth, bottom) : getCornerPlace());
}

void DetailsView::showElement(const IChartElement* element) {
  irr::gui::IGUIFont& font = *gui->getSkin()->getFont();
  showLabel(element);
  weather->setHTI(weatherPage);  // another element's weather is read from its beginning
  setRows(
      *frequencies,
      element ? createFrequencyRows(*element, font, getRowWidth(*frequencies)) : std::vector<std::wstring>(),
      font, buttonHeight);
  // An empty list is hidden, and drawBackground then gives its room to the sketch.
  frequencies->setVisible(frequencies->getItemCount() > 0);
  mapsButton->setVisible(element != nullptr);
  description->setHTI(element ? element->createHTI(&context.getUnitConverter())
                              : createNotice("No destination selected. Additional information about your "
                                             "current procedure's destination can be viewed here."));
  if (procedureButton)
    offerProcedure(element && context.getProcedureManager().areProceduresPossible(element));
}

void DetailsView::showWeather(const std::string& reports) {
  const std::string page = reports.empty() ? createNotice("No weather available.") : reports;
  // An unchanged text leaves the pane alone. The assignment also stores the new page, which
  // showElement and the next comparison rely on.
  if (page != weatherPage) weather->updateHTI(weatherPage = page);
}

void DetailsView::drawBackground(const IChartElement* element) const {
  for (HypertextElement* pane : {description, weather}) pane->setFlexibleFont(context.getFlexibleFont());
  gui->getVideoDriver()->draw2DRectangle(context.getSkin().getColor("bg"), getPlace());
  IChartElementRenderer* renderer = element ? context.getRenderers().get(*element) : nullptr;
  if (!renderer) return;
  const recti list = frequencies->getAbsolutePosition();
  // A hidden list keeps its position, so the sketch can still take its top and bottom from it
  // while it begins at the left edge of the view.
  const int left = frequencies->isVisible() ? list.LowerRightCorner.X : getPlace().UpperLeftCorner.X;
  renderer->renderSketch(
      *element, {left, list.UpperLeftCorner.Y, getPlace().LowerRightCorner.X, list.LowerRightCorner.Y});
}
