#pragma once

#include <list>
#include <memory>

#include "menu/MenuRow.h"
#include "panels/IMenuBar.h"

class IMenuHost;
class IPlanningContext;
class MenuWindow;

// The menu bar and the one window that it has open. The bar lies below the panels; in portrait a part of it
// lies above them.
class Menu : public IMenuBar {
 public:
  Menu(IPlanningContext& context, IMenuHost& host, bool hasColouredButtons);
  ~Menu() override;

  IPlanningContext& getContext() const { return context; }
  IMenuHost& getHost() const { return host; }
  int getUpperLimit() const override;
  int getLowerLimit() const override;

  // Updates the open window. The bar itself consists of GUI elements, which the engine draws.
  void render(irr::core::recti) override;
  void renderMenuPreviews() override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "Menu"; }
  void OnSensorChanged() override;
  void OnProcedureChanged() override;

  void setVisible(bool visible) override;
  void closeMenuWindow() override;
  void showAltimeterSettings() override;
  void showPlaybackGUI() override;
  void act(const MenuEntry& entry);
  // Opens a window in place of the present one. May also be called by the present window's own code.
  void open(CreateMenuWindow create);
  // Asks a question, and calls `goOn` if the pilot presses the button `yes`. If the menu is deleted, the
  // question is removed.
  void ask(const std::wstring& question, const std::wstring& yes, std::function<void()> goOn);

 private:
  struct Question {
    OwnedElement<irr::gui::IGUIElement> box;
    std::function<void()> goOn;
  };

  void removeWindow();
  bool handleAnswer(const irr::SEvent::SGUIEvent& event);
  bool closeAtTapBeside(const irr::SEvent::SMouseInput& mouse);
  bool isBesideWindow(const irr::core::vector2di& point) const;

  IPlanningContext& context;
  IMenuHost& host;
  std::list<MenuRow> rows;
  CreateMenuWindow opened = nullptr;
  std::shared_ptr<MenuWindow> window;  // processEvent also holds it while the window's code runs
  std::unique_ptr<Question> question;
  bool isClosingTap = false;  // true until the finger that has closed the window is lifted
};
