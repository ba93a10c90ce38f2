#pragma once

#include "dialogs/ProgressDialog.h"
#include "terrain/levels/IRebuildScreen.h"

class IPanelContext;

// The progress of a long work on the chart's or the terrain's files. Where the pilot can cancel it, all else
// that he could press is put away meanwhile.
class RebuildScreen : public IRebuildScreen {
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
