#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "core/files/StoragePlace.h"
#include "core/files/StorageRoots.h"
#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/windows/LayoutForm.h"

// Asks the pilot where each kind of bulky data shall live.
class StorageDialog : private IModalForm {
 public:
  using Answer = std::array<std::string, STORAGE_KIND_COUNT>;  // a place's path for each kind

  // Offers the places in the given order. At first, the first one is chosen for each kind.
  StorageDialog(ICommonAppContext* context, std::vector<StoragePlace> places);

  // Nothing when the program is closed in place of an answer.
  std::optional<Answer> run();

 private:
  irr::gui::IGUIElement* getWindow() override { return window->get(); }
  bool isVisible() const override { return window->get()->isVisible(); }
  void processEvent(const irr::SEvent& event) override;

  // Builds the dialog for the present size of the screen.
  void build();
  void fillBox(int kind);
  void showSpace(int kind);
  void accept();

  ICommonAppContext* context;
  std::vector<StoragePlace> places;
  std::array<int, STORAGE_KIND_COUNT> chosen{};
  std::optional<OwnedElement<irr::gui::IGUIWindow>> window;
  std::optional<LayoutForm> layout;
  std::array<irr::gui::IGUIComboBox*, STORAGE_KIND_COUNT> boxes{};
};
