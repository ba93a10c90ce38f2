#pragma once

class ScrollBar;

// Content that a scroll bar moves. Bar and content point at each other, and each ends the link when it is
// deleted.
class IScrollable {
 public:
  IScrollable() = default;
  IScrollable(const IScrollable&) = delete;
  IScrollable& operator=(const IScrollable&) = delete;
  virtual ~IScrollable();

  // Links and unlinks can be made here or at the scroll bar. A new link ends the former links of both sides.
  virtual void linkToScrollBar(ScrollBar* bar);
  virtual void unlinkScrollBar();

  // Called when the pilot has moved the bar.
  virtual void OnScrollBarChanged(ScrollBar* bar) = 0;
  // How far one notch of the mouse wheel moves the bar.
  virtual float getScrollStepSize() const = 0;

 protected:
  ScrollBar* scrollBar = nullptr;
};
