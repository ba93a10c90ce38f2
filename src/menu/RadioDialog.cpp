/*
 * Lets the pilot choose what the radios receive and tunes them accordingly. tuneRadios offers the
 * tunings that the number of radios allows, asks for a localizer frequency if the chosen one needs
 * it, and only then sets the radios, so cancelling either dialog leaves them as they were.
 * Frequencies are whole hertz in the code and megahertz in the texts.
 */
#include "menu/RadioDialog.h"

#include <algorithm>
#include <cmath>

#include "core/math/IlsChannels.h"
#include "core/text/Strings.h"
#include "dialogs/ChooseFromListDialog.h"
#include "dialogs/EditBoxDialog.h"
#include "gui/skin/Skin.h"
#include "gui/windows/MessageBox.h"
#include "menu/MenuPhrases.h"
#include "panels/IPanelContext.h"
#include "sensors/IRadioManager.h"
#include "sensors/SensorManager.h"

namespace {

using enum IRadioManager::ReceiverCapability;
using Hertz = std::uint64_t;

struct Tuning {
  // What a radio is used for. Only the first two radios are ever on.
  IRadioManager::ReceiverCapability getUse(unsigned radio) const {
    return radio == 0 ? first : radio == 1 ? second : OFF;
  }
  bool hasLocalizer() const { return first == LOCALIZER || second == LOCALIZER; }

  const wchar_t* phrase;
  IRadioManager::ReceiverCapability first, second;
};

// The list shows them in this order. Those with a second use need two radios; for ILS, the first
// receives the localizer and the second the glide slope.
constexpr Tuning tunings[] = {{L"ADSB", ADSB_1090, OFF},
                              {L"ADSB_BOTH", ADSB_1090, ADSB_978},
                              {L"ILS", LOCALIZER, GLIDESLOPE},
                              {L"ADSB_AND_LOCALIZER", ADSB_1090, LOCALIZER},
                              {L"LOCALIZER", LOCALIZER, OFF}};

Hertz getFrequency(IRadioManager::ReceiverCapability use, Hertz localizer) {
  if (use == ADSB_1090) return 1'090'000'000;
  if (use == ADSB_978) return 978'000'000;
  // The glide slope's frequency follows from the localizer's, so the pilot enters only one. OFF
  // gets the localizer's value too, which is 0 for tunings without one.
  return use == GLIDESLOPE ? getGlideSlopeFrequency(localizer) : localizer;
}

// The localizer's frequency in megahertz; empty while no radio receives one.
std::wstring describeLocalizer(const IRadioManager& radios) {
  for (unsigned radio = 0; radio < radios.getRadioCount(); ++radio)
    if (radios.getUsedCapability(radio) == LOCALIZER)
      return convertStringToWString(roundToString(radios.getUsedFrequency(radio) / 1e6, 2));
  return L"";
}

ListEntry describe(const Tuning& tuning, const IRadioManager& radios, const Skin& skin) {
  const std::wstring name = menuPhrase(tuning.phrase);
  // Both radios have to match: ADSB_1090 together with ADSB_978 marks ADSB_BOTH as in use, but not
  // ADSB.
  if (radios.getUsedCapability(0) != tuning.first || radios.getUsedCapability(1) != tuning.second)
    return {name};
  const std::wstring frequency = tuning.hasLocalizer() ? L" " + describeLocalizer(radios) + L" MHz" : L"";
  return {name + frequency + L" " + menuPhrase(L"IN_USE"), skin.getButtonStyle("blueNormal")};
}

std::optional<Tuning> chooseTuning(IPanelContext& context, const IRadioManager& radios) {
  std::vector<Tuning> offered;
  std::vector<ListEntry> entries;
  for (const Tuning& tuning : tunings) {
    if (tuning.second != OFF && radios.getRadioCount() < 2) continue;
    offered.push_back(tuning);
    entries.push_back(describe(tuning, radios, context.getSkin()));
  }
  // Up to here both lists run in parallel, so an index below the size of `offered` is a tuning.
  // With one radio, 0 and 1 are tunings, 2 is HELP and 3 is CANCEL. The last two give no value,
  // nor does a negative index.
  entries.push_back({menuPhrase(L"HELP")});
  entries.push_back({menuPhrase(L"CANCEL"), context.getSkin().getButtonStyle("redNormal")});
  const int choice = startChooseFromListDialog(&context, menuPhrase(L"RADIOS"), entries);
  if (choice == std::ssize(offered)) context.showManual("Radios.hti");
  return choice >= 0 && choice < std::ssize(offered) ? std::optional(offered[choice]) : std::nullopt;
}

// Asks for the localizer's frequency. No value when the pilot cancels. If the frequency isn't a localizer's,
// he is told so, and there is no value either.
std::optional<Hertz> askForLocalizer(IPanelContext& context, const IRadioManager& radios) {
  const std::optional<std::wstring> text =
      startEditBoxDialog(&context, {menuPhrase(L"LOCALIZER_FREQUENCY"), menuPhrase(L"OK"),
                                    menuPhrase(L"CANCEL"), describeLocalizer(radios), DOUBLE_EDIT});
  if (!text) return {};
  constexpr double beyondAllChannels = 1000;
  // Clamped before rounding, so that a negative or huge input can't wrap around or overflow. 110.3
  // gives 110300000, and -5 gives 0.
  const Hertz frequency =
      std::llround(std::clamp(convertWStringTo<double>(*text), 0.0, beyondAllChannels) * 1e6);
  // A localizer's frequency is recognised by having a glide slope paired with it; 0 means that
  // there is none.
  if (getGlideSlopeFrequency(frequency) != 0) return frequency;
  new MessageBox(context.getIrrlichtDevice(), menuPhrase(L"NO_LOCALIZER"));
  return {};
}

}  // namespace

bool hasRadios(IPanelContext& context) {
  // A manager that has no radios counts the same as no manager; the menu then leaves out its
  // RADIOS entry.
  const IRadioManager* radios = context.getSensorManager().getActiveRadioManager();
  return radios && radios->getRadioCount() > 0;
}

void tuneRadios(IPanelContext& context) {
  IRadioManager* radios = context.getSensorManager().getActiveRadioManager();
  if (!radios) return;
  // Counted before the dialog: if the connection is lost meanwhile, at least one radio is tuned, and its
  // failure is shown to the pilot.
  const unsigned count = std::max(1u, radios->getRadioCount());
  const std::optional<Tuning> tuning = chooseTuning(context, *radios);
  if (!tuning) return;
  // Hertz(0) is a value, so tunings without a localizer go on. An empty one means that the input
  // was cancelled or refused, and the loop then tunes nothing.
  const std::optional<Hertz> localizer =
      tuning->hasLocalizer() ? askForLocalizer(context, *radios) : Hertz(0);
  for (unsigned radio = 0; localizer && radio < count; ++radio)
    radios->setUsedReceiverCapability(radio, tuning->getUse(radio),
                                      getFrequency(tuning->getUse(radio), *localizer));
}
