#pragma once

#include <span>
#include <vector>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/elements/base/IAggregatableGUIElement.h"
#include "sensors/setup/ISetupProfile.h"

struct ProfileGrid;

// The setup profiles as tiles over the whole screen. Made for the screen as it is.
class ProfilePage : private IModalForm {
 public:
  struct Answer {
    ModalLoop::End end;
    ISetupProfile* profile;  // null when the pilot keeps the last settings
  };

  ProfilePage(ICommonAppContext& context, const SetupProfiles& profiles, bool hasLastSettings);
  // Waits for the pilot, once.
  Answer ask();

 private:
  struct Tile {
    const irr::gui::IGUIElement *choose, *details;
    ISetupProfile* profile;
  };
  struct Description {
    const irr::gui::IGUIElement* box;  // deleted when the pilot has answered
    const ISetupProfile* profile;
  };
  using Element = engine::Ref<IAggregatableGUIElement>;

  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;
  void processClick(const irr::gui::IGUIElement* button);

  void addHeaderAndButtons(bool hasLastSettings);
  void addTiles(const SetupProfiles& profiles);
  Element createRow(std::span<const std::unique_ptr<ISetupProfile>> profiles, const ProfileGrid& grid);
  Element createTile(ISetupProfile* profile, int side);
  void showDescription(const ISetupProfile& profile);

  ICommonAppContext& context;
  irr::gui::IGUIEnvironment* const gui;
  const int margin;
  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIButton *lastSettingsButton = nullptr, *helpButton = nullptr;
  std::vector<Tile> tiles;
  ISetupProfile* chosen = nullptr;
  Description description{};
};
