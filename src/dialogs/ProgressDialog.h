#pragma once

#include <optional>

#include "core/IProgressOutput.h"
#include "core/time/RemainingTimeCalculator.h"
#include "engine/Engine.h"
#include "gui/OwnedElement.h"

class ICommonAppContext;

// Fills the screen while a long task runs on the main thread, and shows what is going on, how far it is and
// how long it will take. The task calls renderAll or putOutProgress, as often as it likes: most calls return
// at once.
class ProgressDialog : public IProgressOutput {
 public:
  explicit ProgressDialog(ICommonAppContext* context);

  // Shows or hides the button that cancels the task. It is hidden at first.
  void setGUIVisible(bool visible);
  // Shows the progress. True when the pilot has cancelled the task, or closes the program.
  bool renderAll(const std::wstring& text, double fraction);
  // Shows the progress of a task that can't be cancelled.
  void putOutProgress(const std::wstring& text, double fraction) override;

 private:
  void estimateTime(double fraction, double now);
  bool isCancelled();
  void drawFrame(const std::wstring& text, double fraction);

  ICommonAppContext* context;
  irr::IrrlichtDevice* device;
  OwnedElement<irr::gui::IGUIButton> cancelButton;
  std::optional<RemainingTimeCalculator> timeLeft;  // of the present task
  double lastFraction = 0;
  double lastFrame;
};
