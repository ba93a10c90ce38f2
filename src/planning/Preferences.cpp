/*
 * Reads and writes the pilot's preferences as numbers in the part of an ini file that has no
 * section name. Loading limits each number to the range of its type, and saving opens the file
 * again and changes only the keys it is given. Applying hands the values to the application and
 * stores nothing.
 */
#include "planning/Preferences.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

namespace {

const char* const file = "data/preferences.ini";

template <class Choice>
Choice readChoice(const IniFile& stored, const char* key, Choice last) {
  // Both ends are checked before the cast, so no value outside the type's range gets through. For
  // a yes or no, `last` is true: 1 gives true, while 2 or -1 gives false.
  const int number = convertStringTo<int>(stored.get("", key));
  return Choice(number >= 0 && number <= int(last) ? number : 0);
}

// Changes only these keys of the file. False when it can't be stored.
bool store(ICommonAppContext& context, std::initializer_list<std::pair<const char*, int>> numbers) {
  const std::string path = context.getPath(file);
  std::optional<IniFile> stored = IniFile::openToChange(path);
  if (!stored) return false;
  for (const auto& [key, number] : numbers) stored->set("", key, std::to_string(number));
  return stored->save(path);
}

}  // namespace

Preferences Preferences::load(ICommonAppContext& context) {
  const IniFile stored(context.getPath(file));
  return {.profile = readChoice(stored, "settings", IPanel::IFR_HIGH),
          .style = readChoice(stored, "style", Style2D::LIGHT_TILES),
          .isRemembered = readChoice(stored, "remember", true),
          .isEULAAccepted = readChoice(stored, "acceptEULA", true)};
}

bool Preferences::save(ICommonAppContext& context) const {
  return store(context, {{"settings", profile},
                         {"style", int(style)},
                         {"remember", isRemembered},
                         {"acceptEULA", isEULAAccepted}});
}

void Preferences::apply(IPlanningContext& context) const {
  context.setStyle2D(style);  // first: a profile fits a map's background to it
  context.getPanelManager().applyFlyingProfile(profile);
}

// Writes a single key, so the stored style and the two answers stay as they are.
bool setProfilePreference(ICommonAppContext& context, IPanel::FlyingProfile profile) {
  return store(context, {{"settings", profile}});
}
