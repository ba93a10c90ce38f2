#pragma once

#include <functional>
#include <optional>
#include <string>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"

// Shows the progress of a task on another thread, with a button that cancels it. Unlike with the
// ProgressDialog, the flight display goes on and stays in sight. Only for owners that aren't rebuilt when the
// screen's size changes.
class ProgressWindow : private IModalForm {
 public:
  struct Progress {
    std::wstring text;
    double fraction = 0;
    bool isFinished = false;
  };

  // `getProgress` is called once a frame.
  ProgressWindow(ICommonAppContext& context, std::function<Progress()> getProgress);

  // True when the work has finished; false when the pilot has cancelled it or closes the program.
  bool run();

 private:
  void build();
  irr::gui::IGUIElement* getWindow() override { return window->get(); }
  bool isVisible() const override { return !progress.isFinished && !isCancelled; }
  void processEvent(const irr::SEvent& event) override;
  void update() override;
  void render() override;

  ICommonAppContext& context;
  std::function<Progress()> getProgress;
  Progress progress;
  bool isCancelled = false;

  std::optional<OwnedElement<irr::gui::IGUIWindow>> window;
  irr::gui::IGUIStaticText* text = nullptr;
  irr::gui::IGUIButton* cancel = nullptr;
  irr::core::recti bar;  // on the screen
};
