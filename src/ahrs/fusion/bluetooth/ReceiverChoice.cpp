/*
 * Reads and writes the receiver's mode and device as three keys of an ini file.
 */
#include "ahrs/fusion/bluetooth/ReceiverChoice.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

ReceiverChoice ReceiverChoice::load(const std::string& path) {
  const IniFile ini(path);
  const int mode = convertStringTo<int>(ini.get("", "mode"));
  // Any other number, such as 7, becomes NEITHER, so the cast only sees values that the enum has.
  return {mode == INTERNAL || mode == BLUETOOTH ? Mode(mode) : NEITHER,
          {ini.get("", "btDevice"), ini.get("", "btAddress")}};
}

bool ReceiverChoice::save(const std::string& path) const {
  std::optional<IniFile> ini = IniFile::openToChange(path);
  if (!ini) return false;
  ini->set("", "mode", std::to_string(mode));
  ini->set("", "btDevice", device.name);
  ini->set("", "btAddress", device.address);
  return ini->save(path);
}
