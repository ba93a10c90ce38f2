/*
 * Writes a panel's current options to the configuration, sets the stored kind of flying to the
 * default one, and shows the result as a message on that panel. Both steps must succeed for the
 * message of success.
 */
#include "planning/SaveOptions.h"

#include "core/language/LanguageManager.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "planning/Preferences.h"

// Translations know them by these keys, for maps as well.
static const PhraseTable optionPhrases{
    {L"Map3D::SAVED", L"Changes successfully saved in \"Custom\" profile."},
    {L"Map3D::NOT_SAVED", L"The changes could not be saved.\nThey hold until the panels are loaded again."},
};

static bool store(PanelManager& panels, IPanel& panel, bool forAllOfItsKind) {
  if (!forAllOfItsKind) return panels.applyToConfiguration();
  // Picks the stored panels whose "FactoryName" is this panel's name, and has this panel write its
  // own current options for them.
  return panels.applyToConfiguration({{"FactoryName", panel.getName()}},
                                     std::bind_front(&IPanel::applyCurrentConfiguration, &panel), true);
}

void saveOptions(IPlanningContext& context, IPanel& panel, bool forAllOfItsKind) {
  constexpr int milliseconds = 10000;
  const bool isProfileStored = setProfilePreference(context, IPanel::DEFAULT);
  // store() stands first so that it runs even if the profile could not be stored; the other way
  // round, && would skip it.
  const bool isStored = store(context.getPanelManager(), panel, forAllOfItsKind) && isProfileStored;
  context.getMessages().setMessage(&panel,
                                   getPhrase(isStored ? L"Map3D::SAVED" : L"Map3D::NOT_SAVED", optionPhrases),
                                   isStored ? IMessages::MC_GREY : IMessages::MC_YELLOW, milliseconds);
}
