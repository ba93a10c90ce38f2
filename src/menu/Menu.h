#pragma once

#include <list>
#include <memory>

#include "menu/MenuRow.h"
#include "panels/IMenuBar.h"

class IMenuHost;
class IPlanningContext;
class MenuWindow;

// The menu bar below the panels, on an upright screen also above them, and the one window that it has open.
class Menu : public IMenuBar {
 public:
  Menu(IPlanningContext& context, IMenuHost& host, bool hasColouredButtons);
  ~Menu() override;

  IPlanningContext& getContext() const { return context; }
  IMenuHost& getHost() const { return host; }
  int getUpperLimit() const override;
  int getLowerLimit() const override;

  // The bar is drawn with the GUI; this keeps the open window up to date.
  void render(irr::core::recti) override;
  void renderInMenuPreview() override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "Menu"; }
  void OnSensorChanged() override;
  void OnProcedureChanged() override;

  void setVisible(bool visible) override;
  void hideMenuWindows() override;
  void showAltimeterSettings() override;
  void showPlaybackGUI() override;
  void act(const MenuEntry& entry);
  // In place of the open window, also from that one's own code.
  void open(CreateMenuWindow create);
  // Goes on only when the pilot says yes. The question goes with the menu.
  void ask(const std::wstring& question, const std::wstring& yes, std::function<void()> goOn);

 private:
  struct Question {
    OwnedElement<irr::gui::IGUIElement> box;
    std::function<void()> goOn;
  };

  bool handleAnswer(const irr::SEvent::SGUIEvent& event);
  bool closeAtTapBeside(const irr::SEvent::SMouseInput& mouse);
  bool isBesideWindow(const irr::core::vector2di& point) const;

  IPlanningContext& context;
  IMenuHost& host;
  std::list<MenuRow> rows;
  CreateMenuWindow opened = nullptr;
  std::shared_ptr<MenuWindow> window;  // shared with its code while that runs
  std::unique_ptr<Question> question;
  bool isClosingTap = false;  // the finger that has closed the window is still down
};
