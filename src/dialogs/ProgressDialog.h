#pragma once

#include <optional>

#include "core/IProgressOutput.h"
#include "core/time/RemainingTimeCalculator.h"
#include "engine/Engine.h"
#include "gui/OwnedElement.h"

class ICommonAppContext;

// Fills the screen while a long work holds up the main thread: what is going on, how far it is, how long it
// will take. The work itself calls it, as often as it likes: most calls return at once.
class ProgressDialog : public IProgressOutput {
 public:
  explicit ProgressDialog(ICommonAppContext* context);

  // Whether the pilot can cancel the work; at first he can't.
  void setGUIVisible(bool visible);
  // True when he has cancelled it. Closing the program cancels it as well.
  bool renderAll(const std::wstring& text, double fraction);
  // For work that can't be cancelled.
  void putOutProgress(const std::wstring& text, double fraction) override;

 private:
  void estimateTime(double fraction, double now);
  bool isCancelled();
  void drawFrame(const std::wstring& text, double fraction);

  ICommonAppContext* context;
  irr::IrrlichtDevice* device;
  OwnedElement<irr::gui::IGUIButton> cancelButton;
  std::optional<RemainingTimeCalculator> timeLeft;  // of the present work
  double lastFraction = 0;
  double lastFrame;
};
