#pragma once

#include <array>
#include <optional>
#include <string>

#include "gui/input/IInput.h"
#include "gui/input/TouchKey.h"

// Types with one finger: a strip along the right edge of the screen is a wheel of characters. Sliding on the
// wheel changes the last character in the edit box to the following or the preceding ones. Three keys above
// the wheel add a character, remove one, and finish.
class WipeInput : public IInput {
 public:
  explicit WipeInput(ICommonAppContext* context);

  void render() override;
  bool processEvent(const irr::SEvent& event) override;
  void OnSelect() override;
  void OnDeselect() override;
  void setColor(irr::video::SColor newColour) override { colour = newColour; }
  bool isPreferredInput(int editType) const override;

 private:
  // A finger on the wheel.
  struct Turn {
    int startY;
    int startIndex;         // the place on the wheel of the character that it began with
    irr::u32 lengthBefore;  // the length of the text before that character
  };

  TouchKey makeKey(const KeyDefinition& definition, int placeFromRight) const;
  const std::wstring& getCharacters() const;
  void emitEvent(const TouchKey& key);
  void processWheelEvent(const irr::SEvent::SMouseInput& mouse);
  Turn beginTurn(int y) const;
  void turnTo(int y);
  void replaceLastCharacter(wchar_t character);

  ICommonAppContext* context;
  irr::IrrlichtDevice* device;
  irr::s32 keyWidth, keyHeight;
  irr::core::recti wheel;
  std::array<TouchKey, 3> keys;
  irr::video::SColor colour{0xFFFFFFFF};
  std::optional<Turn> turn;
  double brightness = 1;  // pulses with each character that goes by
};
