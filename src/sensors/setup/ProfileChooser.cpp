#include "sensors/setup/ProfileChooser.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "sensors/setup/ProfilePage.h"

bool chooseSetupProfile(ICommonAppContext& context, const SetupProfiles& profiles, IniFile& config) {
  const bool hasLastSettings = convertStringTo<int>(config.get("", "SensorCount")) > 1;
  while (true) {
    const ProfilePage::Answer answer = ProfilePage(context, profiles, hasLastSettings).ask();
    if (answer.end == ModalLoop::SCREEN_RESIZED) continue;
    if (answer.end != ModalLoop::CLOSED || !answer.profile) return false;
    IniFile changed = config;
    if (!answer.profile->OnConfigChosen(&changed)) continue;
    config = std::move(changed);
    return true;
  }
}
