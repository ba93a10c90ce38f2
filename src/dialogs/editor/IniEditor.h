#pragma once

#include <memory>
#include <string>
#include <vector>

#include "dialogs/OkCancelDialog.h"
#include "dialogs/editor/Field.h"
#include "dialogs/editor/FormRows.h"

// The form that editSection shows.
class IniEditor : private OkCancelDialog {
 public:
  IniEditor(ICommonAppContext* context, const IniSection& section, const std::wstring& records,
            const std::string& helpPage);

  // Waits for the pilot. True when he has accepted: the section then holds the values of the form.
  bool edit();

 private:
  void processEvent(const irr::SEvent& event) override;
  std::wstring getComplaint() const override;

  IniSection section;
  FormRows rows;
  std::vector<std::unique_ptr<Field>> fields;
  std::string helpPage;
  irr::gui::IGUIButton* helpButton = nullptr;  // null without a help page
};
