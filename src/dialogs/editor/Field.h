#pragma once

#include <string>

#include "dialogs/editor/IniSection.h"
#include "engine/Engine.h"

// A row of the settings form: shows what the section holds, or else the standard value, and takes the
// pilot's.
class Field {
 public:
  virtual ~Field() = default;
  // Why the form can't be accepted with what the row shows; empty when it can.
  virtual std::wstring getComplaint() const { return {}; }
  // Stores what the row shows.
  virtual void save(const IniSection& section) const = 0;
  virtual void processEvent(const irr::SEvent::SGUIEvent&) {}
};

// What the form's text says of a field.
struct FieldRecord {
  std::string key;
  std::wstring label;
  std::string standard;  // the value while the section lacks the key; where there is a choice, all options
  std::wstring type;
};
