/*
 * Keeps the panels in drawing order together with the current page and the number of pages. Page
 * numbers start at 0, and there is at least one page, so getPage() can divide by the count.
 */
#include "panels/manager/PanelPages.h"

#include <algorithm>
#include <utility>

using irr::core::recti;

void PanelPages::addPage(int page) { pageCount = std::max(pageCount, page + 1); }

void PanelPages::add(Entry entry) {
  addPage(entry.page);
  entries.push_back(std::move(entry));
}

void PanelPages::clear() {
  entries.clear();
  currentPage = 0;
  pageCount = 1;
}

int PanelPages::getPage(int offset) const {
  const int page = (currentPage + offset) % pageCount;
  // The remainder keeps its sign: one page back from page 0 of 3 gives -1, which becomes 2.
  return page < 0 ? page + pageCount : page;
}

void PanelPages::show(int page) { currentPage = page >= 0 && page < pageCount ? page : 0; }

static bool overlap(const recti& a, const recti& b) {
  return a.UpperLeftCorner.X < b.LowerRightCorner.X && b.UpperLeftCorner.X < a.LowerRightCorner.X &&
         a.UpperLeftCorner.Y < b.LowerRightCorner.Y && b.UpperLeftCorner.Y < a.LowerRightCorner.Y;
}

// Narrows the panel's rows at column x to the larger part that later panels on its page leave
// free. An unknown panel leaves `top` and `bottom` untouched.
void PanelPages::getFreeRows(int& top, int& bottom, const IPanel* panel, int x) const {
  const auto own =
      std::ranges::find_if(entries, [&](const Entry& entry) { return entry.panel.get() == panel; });
  if (own == entries.end()) return;
  top = own->viewport.UpperLeftCorner.Y;
  bottom = own->viewport.LowerRightCorner.Y;

  // Starts inverted, so that "nothing covers the column" can be recognised below. Several covers
  // are merged into one span, including gaps between them.
  int coverTop = bottom, coverBottom = top;
  for (auto other = own + 1; other != entries.end(); ++other) {
    const recti& place = other->viewport;
    const bool coversColumn = other->page == own->page && overlap(place, own->viewport) &&
                              place.UpperLeftCorner.X <= x && x <= place.LowerRightCorner.X;
    if (!coversColumn) continue;
    coverTop = std::min(coverTop, std::max(top, place.UpperLeftCorner.Y));
    coverBottom = std::max(coverBottom, std::min(bottom, place.LowerRightCorner.Y));
  }
  if (coverBottom <= coverTop) return;
  // For rows 0 to 400 with 300 to 400 covered, 0 rows are free below and 300 above, so `bottom`
  // becomes 300.
  if (bottom - coverBottom < coverTop - top)
    bottom = coverTop;
  else
    top = coverBottom;
}
