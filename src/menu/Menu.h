#pragma once

#include <list>
#include <memory>

#include "menu/MenuRow.h"
#include "panels/IMenuBar.h"

class IPanelContext;
class MenuWindow;

// The menu bar below the panels, on an upright screen also above them, and the one window that it has open.
class Menu : public IMenuBar {
 public:
  Menu(IPanelContext& context, bool hasColouredButtons);
  ~Menu() override;

  IPanelContext& getContext() const { return context; }
  int getUpperLimit() const override;
  int getLowerLimit() const override;

  // The bar is drawn with the GUI; this keeps the open window up to date.
  void render(irr::core::recti) override;
  void renderInMenuPreview() override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "Menu"; }
  void OnSensorChanged() override;

  void setVisible(bool visible) override;
  void hideMenuWindows() override;
  void showAltimeterSettings() override;
  void showPlaybackGUI() override;
  void act(const MenuEntry& entry);
  // Goes on only when the pilot says yes.
  void ask(const std::wstring& question, const wchar_t* yes, std::function<void()> goOn);

 private:
  struct Question {
    const irr::gui::IGUIElement* box;  // gone when it's answered
    std::function<void()> goOn;
  };

  void open(CreateMenuWindow create);
  bool handleAnswer(const irr::SEvent::SGUIEvent& event);

  IPanelContext& context;
  std::list<MenuRow> rows;
  CreateMenuWindow opened = nullptr;
  std::shared_ptr<MenuWindow> window;  // shared with its code while that runs
  Question question{};
};
