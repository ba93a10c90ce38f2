/*
 * Draws the glide computer as a grid of coloured cells that fills the viewport. Each render reads
 * a fresh state, adds the averages from the panel's two sample windows, has the table of texts
 * made and draws it row by row. The windows are the only thing that changes from one frame to the
 * next, and they take samples only while the panel is rendered.
 */
#include "infopanels/glide/GliderPanel.h"

#include "core/time/Timing.h"
#include "infopanels/glide/CellText.h"
#include "infopanels/glide/GlideState.h"
#include "panels/IPanelContext.h"

using irr::core::recti;

// With the standard 60 seconds a window thus holds at most 61 samples, whatever the frame rate.
static constexpr double secondsBetweenSamples = 1;
static constexpr int columns = 4;

GliderPanel::GliderPanel(IPanelContext* context, const Settings& settings)
    : context(*context),
      settings(settings),
      verticalSpeeds(settings.averageSeconds, secondsBetweenSamples),
      groundSpeeds(settings.averageSeconds, secondsBetweenSamples) {}

// Each cell has a shade of its own: less blue to the right, more green downwards.
static irr::video::SColor getCellColour(int column, int row) {
  // Blue runs through 128, 85, 42 and 0. The arithmetic is unsigned, so a column above 3 would
  // wrap around, and green leaves its range of 255 from row 16 on.
  return {255, 0, 16u * row, (384u - 128u * column) / 3};
}

// The longest text that a cell of such a row usually holds.
static const wchar_t* getModelText(std::size_t cellsInRow) {
  // Depends on the kind of row and not on the actual text, so cells of one kind share the same
  // model.
  return cellsInRow == 1   ? L"Altitude above destination WWWW [ft]"
         : cellsInRow == 2 ? L"BestGlideSpeed: 000"
                           : L"best glide:";
}

void GliderPanel::drawRow(const std::vector<std::wstring>& cells, int row, const recti& place) const {
  irr::video::IVideoDriver* driver = context.getIrrlichtDevice()->getVideoDriver();
  // One, two or four cells span four, two or one columns. The number of cells has to divide the
  // columns evenly, or the index below no longer fits the row.
  const int span = columns / int(cells.size());
  // Multiplying before dividing spreads the remainder: a width of 103 has edges at 0, 25, 51, 77
  // and 103, without gaps between the cells.
  const auto edge = [&](int column) { return place.UpperLeftCorner.X + column * place.getWidth() / columns; };
  for (int column = 0; column < columns; column += span) {
    const recti cell(edge(column), place.UpperLeftCorner.Y, edge(column + span), place.LowerRightCorner.Y);
    driver->draw2DRectangle(getCellColour(column, row), cell);
    if (FlexibleFont* font = context.getFlexibleFont())
      drawCellText(*font, cells[column / span], getModelText(cells.size()), cell, settings.textColour);
  }
  // The line comes after the cells because their backgrounds would cover it.
  const bool isHeading = cells.size() == 1;
  if (isHeading)
    driver->draw2DRectangle(settings.lineColour,
                            recti(place.UpperLeftCorner, irr::core::dimension2di(place.getWidth(), 2)));
}

void GliderPanel::render(recti viewport) {
  GlideState state = GlideState::read(context);
  // Both averages must be in the state before the table is made. A missing value adds no sample
  // and leaves its average empty for this frame.
  state.averageVerticalSpeedMetresPerSecond =
      verticalSpeeds.updateMean(state.verticalSpeedMetresPerSecond, getSecs());
  state.averageGroundSpeedMetresPerSecond =
      groundSpeeds.updateMean(state.groundSpeedMetresPerSecond, getSecs());
  const auto table = createGlideTable(state, settings.units);
  const int rows = int(table.size());
  const auto edge = [&](int row) { return viewport.UpperLeftCorner.Y + row * viewport.getHeight() / rows; };
  for (int row = 0; row < rows; ++row)
    drawRow(table[row], row,
            {viewport.UpperLeftCorner.X, edge(row), viewport.LowerRightCorner.X, edge(row + 1)});
}
