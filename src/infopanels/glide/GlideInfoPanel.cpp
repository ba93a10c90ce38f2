/*
 * Draws a panel with glide ratios, the arrival altitudes that go with them and the average
 * vertical speed. Each render reads a fresh GlideState, puts the averaged speeds into it, has the
 * texts made from it and draws them over the frame. The ratio that the pilot can choose is a real
 * button above the drawn parts; a click on it opens a dialog, and the answer in pilotRatio takes
 * effect in the next render.
 */
#include "infopanels/glide/GlideInfoPanel.h"

#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "dialogs/EditBoxDialog.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "infopanels/glide/CellText.h"
#include "infopanels/glide/GlideState.h"
#include "infopanels/glide/GlideTexts.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/ReadoutFrame.h"

using irr::core::recti;

static constexpr double averageSeconds = 30, secondsBetweenSamples = 0.1;

// A part of the panel, given in shares of its width and height.
static recti getPart(const recti& panel, double left, double top, double right, double bottom) {
  // For a panel of 200 x 100 at (100, 50), the shares 0.05, 0.35, 0.35, 0.65 give (110, 85) to
  // (170, 115). The conversion to int drops fractions of a pixel.
  const auto point = [&](double x, double y) {
    return panel.UpperLeftCorner +
           irr::core::vector2di(int(x * panel.getWidth()), int(y * panel.getHeight()));
  };
  return {point(left, top), point(right, bottom)};
}

static irr::gui::IGUIButton* addRatioButton(IPanelContext& context) {
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  // Without a parent the button belongs to the root element. It is made with an empty place and
  // stays hidden until render has given it one, and at the back it doesn't cover other elements.
  irr::gui::IGUIButton* button = gui->addButton({}, nullptr, context.getSkin().getButtonStyle("yellowVis"));
  button->setVisible(false);
  gui->getRootGUIElement()->sendToBack(button);
  return button;
}

GlideInfoPanel::GlideInfoPanel(IPanelContext* context, irr::video::SColor colour)
    : context(*context),
      colour(colour),
      frame(getReadoutFrame(*context)),
      ratioButton(context->getIrrlichtDevice()->getGUIEnvironment(), addRatioButton(*context)),
      verticalSpeeds(averageSeconds, secondsBetweenSamples),
      groundSpeeds(averageSeconds, secondsBetweenSamples) {}

void GlideInfoPanel::drawTexts(const GlideInfoTexts& texts, const recti& viewport) const {
  FlexibleFont* font = context.getFlexibleFont();
  // Without a font only the texts and the dividing line are missing; the frame and the button
  // still appear.
  if (!font) return;
  const irr::video::SColor ink = getCaptionColour(colour);
  // A title is its own model and fills its cell, while all figures share one model. So "+850" and
  // "+1200" have letters of the same size in cells of the same size.
  const auto title = [&](const wchar_t* text, const recti& place) {
    drawCellText(*font, text, text, place, ink);
  };
  const auto figure = [&](const std::wstring& text, const recti& place) {
    drawCellText(*font, text, L"+00000", place, ink);
  };
  title(L"Glide Ratio / Arrival MSL:", getPart(viewport, 0.05, 0.05, 0.65, 0.35));
  title(L"  Average\nVert. Speed:", getPart(viewport, 0.675, 0.05, 0.95, 0.65));
  figure(texts.altitudeAtChosen, getPart(viewport, 0.05, 0.65, 0.35, 0.95));
  figure(texts.measuredRatio, getPart(viewport, 0.35, 0.35, 0.65, 0.65));
  figure(texts.altitudeAtMeasured, getPart(viewport, 0.35, 0.65, 0.65, 0.95));
  figure(texts.averageVerticalSpeed, getPart(viewport, 0.65, 0.65, 0.95, 0.95));
  // Left and right are the same share, so this rectangle has no width, and its two corners are the
  // ends of a vertical line.
  const recti line = getPart(viewport, 0.6625, 0.05, 0.6625, 0.95);
  context.getIrrlichtDevice()->getVideoDriver()->draw2DLine(line.UpperLeftCorner, line.LowerRightCorner, ink);
}

void GlideInfoPanel::render(recti viewport) {
  GlideState state = GlideState::read(context);
  // The averages are fed only here, so they get new values only while the panel is drawn. They
  // must be in the state before the texts are made from it.
  state.averageVerticalSpeedMetresPerSecond =
      verticalSpeeds.updateTimeAverage(state.verticalSpeedMetresPerSecond, getSecs());
  state.averageGroundSpeedMetresPerSecond =
      groundSpeeds.updateTimeAverage(state.groundSpeedMetresPerSecond, getSecs());
  const GlideInfoTexts texts = createGlideInfoTexts(state, pilotRatio, context.getUnitConverter());
  // The frame has to come before the texts, or it would cover them.
  frame->drawButton(viewport, nullptr, colour);
  drawTexts(texts, viewport);
  ratioButton->setRelativePosition(getPart(viewport, 0.05, 0.35, 0.35, 0.65));
  ratioButton->setText(texts.chosenRatio.c_str());
  ratioButton->setVisible(true);
}

bool GlideInfoPanel::processEvent(const irr::SEvent& event) {
  if (!isClickOn(ratioButton.get(), event)) return true;
  // The dialog opens with the present ratio. Cancelling gives no answer and keeps it, whereas an
  // entered 0 is stored and stands for the aircraft's default.
  const std::optional<std::wstring> answer =
      startEditBoxDialog(&context, {L"Please enter your inverse glide ratio (e.g. 40 for 1:40) or 0 for your "
                                    L"aircraft's default glide ratio:",
                                    L"Ok", L"Cancel", std::to_wstring(pilotRatio), INT_EDIT});
  if (answer) pilotRatio = convertWStringTo<int>(*answer);
  return false;
}
