#pragma once

#include "core/math/Port.h"
#include "core/text/Strings.h"
#include "dialogs/editor/TextField.h"
#include "gui/input/EditType.h"

// The number of a network port.
class PortField : public TextField {
 public:
  PortField(FormRows& rows, const FieldRecord& record, const IniSection& section)
      : TextField(rows, record, section, INT_EDIT) {}

  std::wstring getComplaint() const override {
    const int port = convertWStringTo<int>(getText());
    return isPort(port) ? L"" : L"A port is a number from 1 to 65535.";
  }
};
