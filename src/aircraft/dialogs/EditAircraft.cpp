/*
 * Edits an aircraft by way of an INI section in memory: the aircraft is written to it, a general
 * form changes the section, and the result is read back.
 */
#include "aircraft/dialogs/EditAircraft.h"

#include "aircraft/dialogs/AircraftPhrases.h"
#include "core/ini/IniFile.h"
#include "dialogs/editor/EditSection.h"

// The form's fields, as editSection takes them. They have no standard values, since the section holds a value
// for each.
static std::wstring describeFields() {
  struct Field {
    std::wstring key, label, type;
  };
  // The keys must be those of Aircraft::writeToIni, or the form would find no value and
  // readFromIni would miss the change.
  const Field fields[] = {{L"Name", L"NAME", L"STRING"},
                          {L"Vso", L"VSO", L"INT"},
                          {L"Vs", L"VS", L"INT"},
                          {L"Vfe", L"VFE", L"INT"},
                          {L"Vno", L"VNO", L"INT"},
                          {L"Vne", L"VNE", L"INT"},
                          {L"Vsse", L"VSSE", L"INT"},
                          {L"Vbe", L"VBE", L"INT"},
                          {L"Vbg", L"VBG", L"INT"},
                          {L"inverseGlideRatio", L"INV_GLIDE_RATIO", L"DOUBLE"},
                          {L"icaoAddress", L"ICAO_ADDRESS", L"INT"},
                          {L"callsign", L"CALL_SIGN", L"STRING"}};
  std::wstring text;
  for (const Field& field : fields)
    text += field.key + L',' + aircraftPhrase(L"Aircraft::" + field.label) + L",," + field.type + L';';
  return text;
}

std::optional<Aircraft> editAircraft(ICommonAppContext* context, Aircraft aircraft) {
  const std::string section = "Aircraft";
  IniFile form;
  // This writes the check lists too, though the form has no fields for them. Without them in the
  // section, readFromIni would clear the aircraft's lists.
  aircraft.writeToIni(form, section);
  if (!editSection(context, &form, section, describeFields(), "AircraftData.hti")) return std::nullopt;
  aircraft.readFromIni(form, section);
  return aircraft;
}
