#pragma once

#include "dialogs/ProgressDialog.h"
#include "terrain/levels/IProgressScreen.h"

class IPanelContext;

// Shows the progress of a long operation on the chart's or the terrain's files. If the pilot can cancel it,
// all other buttons are hidden meanwhile.
class RebuildScreen : public IProgressScreen {
 public:
  RebuildScreen(IPanelContext& context, bool canCancel);
  ~RebuildScreen() override;

  void showState(const std::wstring& text) override;
  bool renderAll(const std::wstring& text, double fraction) override;

 private:
  IPanelContext& context;
  bool canCancel;
  ProgressDialog dialog;
};
