#pragma once

#include <functional>
#include <string>

#include "gui/OwnedElement.h"

class ICommonAppContext;

// A text on black while the pilot can do nothing but wait. The window answers the system, the sensors go on,
// and warnings are shown. Taps are dropped, and a new screen size is applied after the end.
class WaitScreen {
 public:
  using Clock = std::function<double()>;  // seconds

  WaitScreen(ICommonAppContext& context, Clock clock);
  ~WaitScreen();

  // All functions return false, at once, when the program is closing.
  // Shows the text for one frame.
  bool showFrame(const std::wstring& text);
  // Shows frames for so many seconds, each with the text for the seconds that are left.
  bool show(double seconds, const std::function<std::wstring(double left)>& getText);
  // Shows "Please wait..." until `isDone`; false also when that takes longer than so many seconds.
  bool waitFor(double seconds, const std::function<bool()>& isDone);
  // Counts down to the start of what the text names, such as "The measurements are".
  bool countDown(const std::wstring& text, int seconds);
  // Counts down the seconds for which the device must lie still. `deviceName` is what the pilot calls it.
  bool showGyroCalibration(const std::wstring& deviceName, double seconds);

 private:
  ICommonAppContext& context;
  const Clock clock;
  OwnedElement<irr::gui::IGUIWindow> shield;  // keeps taps from the buttons that can't be seen
};
