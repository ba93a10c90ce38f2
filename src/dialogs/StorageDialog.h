#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/files/MountPoint.h"
#include "core/files/StorageRoots.h"
#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"

class GUI;

// Asks the pilot where each kind of bulky data shall live.
class StorageDialog : private IModalForm {
 public:
  using Answer = std::array<std::string, STORAGE_KIND_COUNT>;  // a place's path for each kind

  // Offers the places in their order; the first one is chosen already.
  StorageDialog(ICommonAppContext* context, std::vector<MountPoint> places);
  ~StorageDialog() override;
  StorageDialog(const StorageDialog&) = delete;
  StorageDialog& operator=(const StorageDialog&) = delete;

  // Nothing when the program is closed in place of an answer.
  std::optional<Answer> run();

 private:
  irr::gui::IGUIElement* getWindow() override { return window; }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;

  // For the screen as it is.
  void build();
  void remove();
  void fillBox(int kind);
  void showSpace(int kind);
  void accept();

  ICommonAppContext* context;
  std::vector<MountPoint> places;
  std::array<int, STORAGE_KIND_COUNT> chosen{};
  irr::gui::IGUIWindow* window = nullptr;
  std::unique_ptr<GUI> layout;
  std::array<irr::gui::IGUIComboBox*, STORAGE_KIND_COUNT> boxes{};
};
