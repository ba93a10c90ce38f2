/*
 * Turns the results of the start into at most two messages. A replaced configuration gives a grey
 * note with the new version, while all faults are gathered into one red text. The system manager
 * must have finished its work on files and configuration before, since its flags and its storage
 * are only read here.
 */
#include "app/StartMessages.h"

#include "app/StandardConfig.h"
#include "app/SystemManager.h"
#include "core/IMessages.h"
#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"

// Each %s is filled from the list that is handed to getPhrase as its third argument.
static const PhraseTable startPhrases{
    {L"Context::UPDATED", L"Velmora has been updated to version %s."},
    {L"Context::NO_DATA", L"Unknown error: data could not be created."},
    {L"Context::CONFIG_UNSAVED", L"The standard configuration can't be saved."},
    {L"Context::PLACE_ABSENT", L"The storage place %s is missing. Plug it in and start again."},
};

static std::wstring describeFaults(SystemManager& system, bool isFirstStartDone) {
  std::wstring lines;
  // The line break goes in front of each line but the first, so the text neither starts nor ends
  // with one.
  const auto add = [&](const std::wstring& line) { lines += (lines.empty() ? L"" : L"\n") + line; };
  if (!isFirstStartDone) add(getPhrase(L"Context::NO_DATA", startPhrases));
  if (system.isConfigUnsaved()) add(getPhrase(L"Context::CONFIG_UNSAVED", startPhrases));
  for (const std::string& place : system.getStorage().findAbsentPlaces())
    add(getPhrase(L"Context::PLACE_ABSENT", startPhrases, {convertUtf8ToWString(place)}));
  return lines;
}

void tellAboutStart(IMessages& messages, SystemManager& system, bool isFirstStartDone) {
  constexpr int milliseconds = 30000;
  const std::wstring version = convertToWString(configMajor) + L'.' + convertToWString(configMinor);
  if (system.isConfigReplaced())
    messages.setMessage(&system, getPhrase(L"Context::UPDATED", startPhrases, {version}), IMessages::MC_GREY,
                        milliseconds);
  const std::wstring faults = describeFaults(system, isFirstStartDone);
  // The owner is the storage and not the manager as above, which keeps this message apart from the
  // note on the update.
  if (!faults.empty()) messages.setMessage(&system.getStorage(), faults, IMessages::MC_RED, milliseconds);
}
