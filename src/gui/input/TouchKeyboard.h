#pragma once

#include <set>
#include <vector>

#include "gui/input/IInput.h"
#include "gui/input/TouchKey.h"

// A keyboard along the screen's lower edge. Types into the focused edit box like a real one.
class TouchKeyboard : public IInput {
 public:
  TouchKeyboard(ICommonAppContext* context, const KeyboardDefinition& definition);

  void render() override;
  bool processEvent(const irr::SEvent& event) override;
  void OnSelect() override;
  void OnDeselect() override;
  void setColor(irr::video::SColor newColour) override { colour = newColour; }
  bool isPreferredInput(int editType) const override { return editTypes.contains(editType); }

 private:
  void layOutKeys(const KeyboardDefinition& definition);
  void emitEvent(const TouchKey& key);
  void renderKeys(FlexibleFont& font);
  void renderPreview(FlexibleFont& font) const;
  void renderMargins() const;

  ICommonAppContext* context;
  irr::IrrlichtDevice* device;
  irr::core::dimension2di screen;
  std::set<int> editTypes;
  std::vector<TouchKey> keys;
  irr::s32 top = 0, margin = 0;
  irr::core::dimension2du labelBox;
  irr::video::SColor colour{0xFFFFFFFF};
  bool isShiftOn = false;  // for the next key only
};
