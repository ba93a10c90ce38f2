#pragma once

#include <functional>
#include <string>

#include "gui/OwnedElement.h"

class ICommonAppContext;

// A text on black while the pilot can do nothing but wait. The window answers, the sensors go on, and
// warnings are shown; what he taps is dropped, and a new screen size waits for the end.
class WaitScreen {
 public:
  using Clock = std::function<double()>;  // seconds

  WaitScreen(ICommonAppContext& context, Clock clock);
  ~WaitScreen();

  // These give false, at once, when the program is closing.
  // One frame.
  bool printMessage(const std::wstring& text);
  // Frames for so long, each with the text for the seconds that are left.
  bool show(double seconds, const std::function<std::wstring(double left)>& getText);
  // Asks for patience until it is done; also false when that takes longer.
  bool waitFor(double seconds, const std::function<bool()>& isDone);
  // Counts down to the start of what the text names.
  bool waitSeconds(const std::wstring& text, int seconds);
  // Counts the seconds for which the device, as it is called, must lie still.
  bool showGyroCalibration(const std::wstring& deviceName, double seconds);

 private:
  ICommonAppContext& context;
  const Clock clock;
  OwnedElement<irr::gui::IGUIWindow> shield;  // keeps taps from the buttons that can't be seen
};
