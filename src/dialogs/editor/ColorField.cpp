/*
 * Shows a colour as a button that opens a ColorSelector, and keeps the result in `colour` until
 * save() writes it to the section. The constructor reads the stored colour, with the record's
 * standard as the fallback. A choice reaches the configuration only when the form is saved.
 */
#include "dialogs/editor/ColorField.h"

#include <algorithm>

#include "core/text/Strings.h"
#include "dialogs/editor/ColorSelector.h"
#include "dialogs/editor/FormRows.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/elements/widgets/BeautifulGUIText.h"

// The standard colour's numbers have the same order.
static constexpr const char* channelKeys[] = {".R", ".G", ".B", ".A"};

static irr::video::SColor parseColour(const std::string& numbers) {
  std::vector<std::string> parts = parseSeparatedString(numbers, ',');
  // A standard such as "0,255,0" gives three parts; the added fourth keeps read(3) inside the
  // vector.
  parts.resize(std::size(channelKeys));
  const auto read = [&](int channel) { return irr::u32(convertStringTo<int>(parts[channel])); };
  // SColor takes alpha first, though it comes last in the text.
  return {read(3), read(0), read(1), read(2)};
}

ColorField::ColorField(ICommonAppContext* context, FormRows& rows, const FieldRecord& record,
                       const IniSection& section, bool withAlpha)
    : context(context),
      key(record.key),
      withAlpha(withAlpha),
      colour(section.getColour(key, parseColour(record.standard))) {
  constexpr float rims = 0.1f;
  // A label of 0.3 gives a button of 0.4, and spaces of 0.3 on both sides centre it.
  const float width = std::min(1.0f, rows.measure(record.label) + rims);
  const auto cell = engine::adopt(new BeautifulGUIButton(rows.getGUI(), width, 1, false, true, false,
                                                         {rows.makeText(record.label, 1, true)}, {}, -1));
  button = cell.get();
  rows.add({rows.makeSpace((1 - width) / 2), cell, rows.makeSpace((1 - width) / 2)}, button);
}

void ColorField::save(const IniSection& section) const {
  const irr::u32 channels[] = {colour.getRed(), colour.getGreen(), colour.getBlue(), colour.getAlpha()};
  // A colour mixed without alpha is opaque, so a choice writes 255 to ".A" as well. Untouched,
  // such a field leaves the stored alpha as it is.
  const int count = withAlpha || isChosen ? 4 : 3;
  for (int i = 0; i < count; ++i) section.set(key + channelKeys[i], std::to_string(channels[i]));
}

void ColorField::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.EventType != irr::gui::EGET_BUTTON_CLICKED || event.Caller != button) return;
  const auto chosen = ColorSelector(context, colour, withAlpha).choose();
  // The button keeps the focus, so that the pilot can go on with the keyboard.
  context->getIrrlichtDevice()->getGUIEnvironment()->setFocus(button);
  if (!chosen) return;
  colour = *chosen;
  isChosen = true;
}
