#pragma once

#include <array>
#include <optional>
#include <string>

#include "gui/input/IInput.h"
#include "gui/input/TouchKey.h"

// Typing with one finger: a strip along the right edge of the screen is a wheel of characters. Sliding on it
// turns the last character of the edit box into the following or the preceding ones; keys above it add one,
// take one away and finish.
class WipeInput : public IInput {
 public:
  explicit WipeInput(ICommonAppContext* context);

  void render() override;
  bool processEvent(const irr::SEvent& event) override;
  void OnSelect() override;
  void OnDeSelect() override;
  void setColor(irr::video::SColor newColour) override { colour = newColour; }
  bool isPreferredInput(int editType) const override;

 private:
  // A finger on the wheel.
  struct Turn {
    int startY;
    int startIndex;         // of the character that it found
    irr::u32 lengthBefore;  // of the text in front of that character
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
