/*
 * Holds the English texts about installing data and looks one up through `getPhrase`, which is
 * handed this table with each call.
 */
#include "updates/UpdatePhrases.h"

#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"

// The keys carry the full prefix, because `updatePhrase` adds it before the lookup. A text has one
// %s for each value that its callers pass, so a text and its calls must be changed together.
static const PhraseTable defaultPhrases{
    {L"UpdateManager::TITLE", L"Charts and terrain"},
    {L"UpdateManager::INSTALL", L"Install"},
    {L"UpdateManager::INSTALLED", L"Installed"},
    {L"UpdateManager::NO_PACKAGES", L"No data has come with this copy of Velmora."},
    {L"UpdateManager::CHART_PLACE", L"The chart lives in %s"},
    {L"UpdateManager::TERRAIN_PLACE", L"The terrain lives in %s"},
    {L"UpdateManager::IMAGES_PLACE", L"Raster charts and map tiles live in %s"},
    {L"UpdateManager::PLACE_ABSENT", L"That place is missing. Plug it in and start again."},
    {L"UpdateManager::VENDOR", L"Chart in use: %s"},
    {L"UpdateManager::CHANGE", L"Change"},
    {L"UpdateManager::VENDOR_QUESTION", L"Whose chart? A change empties the flight plan."},
    {L"UpdateManager::VENDOR_NOT_SAVED", L"Your choice can't be saved. It holds until Velmora ends."},
    {L"UpdateManager::CLOSE", L"Close"},
    {L"UpdateManager::CANCEL", L"Cancel"},
    {L"UpdateManager::WHERE", L"Where is it?"},
    {L"UpdateManager::HELP", L"Help"},
    {L"UpdateManager::INSTALLING", L"Installing %s..."},
    {L"UpdateManager::FAILED",
     L"Nothing was installed: this file can't be copied. Is the disk full, or missing?\n%s"},
    {L"UpdateManager::OTHER_CHART",
     L"Nothing was installed: another chart is in the way, and stays as it is.\n%s"},
    {L"UpdateManager::KEPT_TILES",
     L"You have other terrain for %s of the package's tiles. Yours stays as it is."},
};

// Callers leave out the prefix: the key "INSTALLING" becomes "UpdateManager::INSTALLING", and its
// one value, the package's name, belongs to the single %s there. Values come as UTF-8 and are
// widened first, since the phrases are wide strings.
std::wstring updatePhrase(const std::wstring& key, const std::vector<std::string>& values) {
  std::vector<std::wstring> wide;
  for (const std::string& value : values) wide.push_back(convertUtf8ToWString(value));
  return getPhrase(L"UpdateManager::" + key, defaultPhrases, wide);
}
