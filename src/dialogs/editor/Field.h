#pragma once

#include <string>

#include "dialogs/editor/IniSection.h"
#include "engine/Engine.h"

// A row of a settings form. It shows the section's value, or the standard one where the section has none, and
// lets the pilot change it.
class Field {
 public:
  virtual ~Field() = default;
  // Why the form can't be accepted with the value that the row shows; empty when it can.
  virtual std::wstring getComplaint() const { return {}; }
  // Stores what the row shows.
  virtual void save(const IniSection& section) const = 0;
  virtual void processEvent(const irr::SEvent::SGUIEvent&) {}
};

// The description of a field (see EditSection.h).
struct FieldRecord {
  std::string key;
  std::wstring label;
  std::string standard;  // the value while the section lacks the key; where there is a choice, all options
  std::wstring type;
};
