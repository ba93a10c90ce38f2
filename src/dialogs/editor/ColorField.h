#pragma once

#include "dialogs/editor/Field.h"

class BeautifulGUIButton;
class FormRows;
class ICommonAppContext;

// A colour, stored in a key of its own for each channel.
class ColorField : public Field {
 public:
  ColorField(ICommonAppContext* context, FormRows& rows, const FieldRecord& record, const IniSection& section,
             bool withAlpha);
  void save(const IniSection& section) const override;
  // Lets the pilot choose another colour when the button was clicked.
  void processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  ICommonAppContext* context;
  std::string key;
  bool withAlpha;
  bool isChosen = false;
  irr::video::SColor colour;
  BeautifulGUIButton* button;
};
