/*
 * Keeps the content's half of its link with a scroll bar: both calls change the own pointer before
 * telling the bar, so the mutual calls come to an end.
 */
#include "gui/elements/scrolling/IScrollable.h"

#include <utility>

#include "gui/elements/scrolling/ScrollBar.h"

IScrollable::~IScrollable() { IScrollable::unlinkScrollBar(); }

void IScrollable::linkToScrollBar(ScrollBar* bar) {
  if (bar == scrollBar) return;
  unlinkScrollBar();
  scrollBar = bar;
  bar->linkToScrollable(this);
}

void IScrollable::unlinkScrollBar() {
  if (ScrollBar* bar = std::exchange(scrollBar, nullptr)) bar->unlinkScrollable();
}
