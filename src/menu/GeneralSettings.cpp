/*
 * Runs the dialogs for the configuration, the language and the return to the standard
 * configuration. The general form is described by a text of field records, and its answers go into
 * an IniFile in memory, which is saved before anything is applied. The host then does the work
 * that concerns the whole program, such as the reload. Failures to save are reported in a message
 * box.
 */
#include "menu/GeneralSettings.h"

#include <set>

#include "core/ini/IniIterator.h"
#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "dialogs/ChooseFromListDialog.h"
#include "dialogs/ScreenMode.h"
#include "dialogs/editor/EditSection.h"
#include "gui/skin/Skin.h"
#include "gui/windows/MessageBox.h"
#include "menu/IMenuHost.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"

namespace {

// Shows the text in a box of its own, since the pilot may have switched the messages off.
void tell(Menu& menu, const wchar_t* phrase) {
  new MessageBox(menu.getContext().getIrrlichtDevice(), menuPhrase(phrase));
}

// Lists the fonts by name. If several names mean the same font, only the first is listed, and replaces the
// others in `config`.
std::string listFonts(ICommonAppContext& context, IniFile& config) {
  const IniFile fonts(context.getPath("media/sdff/fonts.ini"));
  const auto getLook = [&](const std::string& name) {
    return std::pair(fonts.get(name, "File"), fonts.get(name, "Regular"));
  };
  std::set<std::pair<std::string, std::string>> looks;
  std::string names;
  for (const auto font = fonts.createNewIterator(); font->hasSection(); font->gotoNextSection()) {
    const std::string& name = font->getCurrentSection();
    // The insertion fails if a font with the same File and Regular is already listed, which is how
    // later names for it are dropped.
    if (name.empty() || !looks.insert(getLook(name)).second) continue;
    names += (names.empty() ? "" : ";") + name;
    // If A and B are the same font and B is configured, the list holds only A, so the
    // configuration is switched to A to match an entry. This changes the copy in memory, not yet
    // the file.
    if (getLook(name) == getLook(config.get("", "font"))) config.set("", "font", name);
  }
  return names;
}

// Lists the font sizes with which all texts fit on the screen, and the present size.
std::string listFontSizes(IniFile& config) {
  constexpr int usualSteps = 3;
  const int current = convertStringTo<int>(config.get("", "fontOffset"));
  // Written back as a plain number, so that the text equals one of the entries listed below.
  config.set("", "fontOffset", std::to_string(current));
  // The set sorts the sizes and drops duplicates: a present size of 5 gives -3;-2;-1;0;1;2;3;5,
  // and a present size of 2 adds nothing.
  std::set<int> sizes{current};
  for (int size = -usualSteps; size <= usualSteps; ++size) sizes.insert(size);
  std::string names;
  for (const int size : sizes) names += (names.empty() ? "" : ";") + std::to_string(size);
  return names;
}

// The form's fields. Their standard values are those that the program uses for a missing key.
std::wstring describeFields(IPlanningContext& context, IniFile& config) {
  const struct {
    const wchar_t *key, *label;
    std::string standard;
    const wchar_t* type;
  } fields[] = {
      {L"font", L"FONT", listFonts(context, config), L"ONE_OF"},
      {L"fontOffset", L"FONT_SIZE", listFontSizes(config), L"ONE_OF"},
      {L"inputColor", L"INPUT_COLOUR", "200,200,200,255", L"COLOR_RGBA"},
      {L"useColoredButtons", L"COLOURED_BUTTONS", "0", L"BOOLEAN"},
      {L"messagesDisabled", L"HIDE_MESSAGES", "0", L"BOOLEAN"},
      {L"drawFPS", L"FRAME_RATE", "0", L"BOOLEAN"},
      {L"enableTrafficWarnings", L"TRAFFIC_WARNINGS", "0", L"BOOLEAN"},
      {L"trafficWarningAlitude", L"TRAFFIC_BAND", "10000", L"INT"},
      {L"deriveVerticalSpeedFromPressure", L"PRESSURE_VARIO", "0", L"BOOLEAN"},
      {L"terrainDetailLevel", L"TERRAIN_DETAIL", "LOW;MEDIUM;HIGH", L"ONE_OF"},
      {L"blacklist", L"BLACKLIST", "", L"STRING"},
      {L"preLandingReminder", L"REMINDER", "", L"STRING"},
      {L"screenMode", L"SCREEN_MODE", "Auto;Landscape;Portrait;Dynamic", L"ONE_OF"},
  };
  std::wstring records;
  // A record is key, label, standard and type with commas between and a semicolon at the end.
  // Labels and standards are escaped because they may contain these signs themselves, as
  // "LOW;MEDIUM;HIGH" does.
  for (const auto& field : fields)
    records += std::wstring(field.key) + L',' + escapeFieldText(menuPhrase(field.label)) + L',' +
               escapeFieldText(convertUtf8ToWString(field.standard)) + L',' + field.type + L';';
  return records + context.getUnitConverter().getUnitFields();
}

// Any name but the three tested ones, "Auto" included, gives the automatic mode.
ScreenModePreference toScreenMode(const std::string& name) {
  if (name == "Landscape") return LANDSCAPE_SCREEN;
  if (name == "Portrait") return PORTRAIT_SCREEN;
  return name == "Dynamic" ? DYNAMIC_SCREEN : AUTOMATIC_SCREEN;
}

}  // namespace

void editGeneralSettings(Menu& menu) {
  IPlanningContext& context = menu.getContext();
  const std::string path = context.getPath("data/config.ini");
  std::optional<IniFile> config = IniFile::openToChange(path);
  // On a cancel nothing is saved, so the adjustments to the font are dropped too. A configuration
  // that couldn't be opened skips the form and is reported below.
  if (config && !editSection(&context, &*config, "", describeFields(context, *config), "GeneralSetup.hti"))
    return;
  if (!config || !config->save(path)) return tell(menu, L"NOT_SAVED");
  // Reached only after a successful save, so the screen never follows settings that the file
  // lacks.
  setScreenModePreference(context.getIrrlichtDevice(), toScreenMode(config->get("", "screenMode")));
  // The reload, which replaces the menu, waits for the next frame, so `menu` stays valid until
  // this function returns.
  menu.getHost().requestSettingsReload(false);
}

void chooseLanguage(Menu& menu) {
  const Skin& skin = menu.getContext().getSkin();
  std::vector<ListEntry> entries;
  for (unsigned i = 0; i < globalLanguageManager->getLanguageCount(); ++i) {
    const bool isCurrent = i == globalLanguageManager->getCurrentLanguageIndex();
    entries.push_back(
        {globalLanguageManager->getLanguageName(i), isCurrent ? skin.getButtonStyle("blueNormal") : -1});
  }
  entries.push_back({menuPhrase(L"CANCEL"), skin.getButtonStyle("redNormal")});
  const int choice = startChooseFromListDialog(&menu.getContext(), menuPhrase(L"LANGUAGE"), entries);
  // Languages come first in the list, so the choice is the language's index. The cancel entry has
  // the index getLanguageCount(), and this relies on changeLanguage() returning false for it.
  if (choice < 0 || !globalLanguageManager->changeLanguage(unsigned(choice))) return;
  // A choice that couldn't be stored still takes effect now; the pilot is told, and the host is
  // informed all the same.
  if (!globalLanguageManager->isChoiceStored()) tell(menu, L"CHOICE_NOT_SAVED");
  menu.getHost().OnLanguageChanged();
}

void askForStandardConfig(Menu& menu) {
  // The menu is captured by reference and must outlive the question. If writing fails, no reload
  // is requested and the program keeps its present settings.
  menu.ask(menuPhrase(L"STANDARD_QUESTION"), menuPhrase(L"REPLACE"), [&menu] {
    if (!menu.getHost().writeStandardConfig()) return tell(menu, L"NOT_SAVED");
    menu.getHost().requestSettingsReload(true);  // the standard configuration has no sensors
  });
}
