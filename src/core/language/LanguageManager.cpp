/*
 * Ties together the list of installed languages, the stored choice and the phrases of the current
 * language. The constructor reads the list first, since the stored index is checked against it,
 * then loads the phrases and makes the object global. The free `getPhrase` reaches the phrases
 * through that global pointer, and uses the caller's English table alone while it is null.
 */
#include "core/language/LanguageManager.h"

#include "core/Logger.h"
#include "core/text/Strings.h"
#include "core/text/UnicodeCfgParser.h"

LanguageManager* globalLanguageManager = nullptr;

static const std::string indexKey = "langIndex";

// The settings are read from the member `settingsPath`, as the parameter has been moved from by
// then. The member must therefore stay declared before `settings`.
LanguageManager::LanguageManager(irr::io::IFileSystem* files, const std::string& languageFolder,
                                 std::string settingsPath, unsigned defaultIndex)
    : files(files),
      languageFolder(appendMissingSeparator(languageFolder)),
      settingsPath(std::move(settingsPath)),
      settings(this->settingsPath) {
  loadLanguages();
  const std::string standard = convertToString(defaultIndex);
  const int stored = convertStringTo<int>(settings.get("", indexKey, standard));
  // With 3 languages, a stored -1 or 3 gives the default. The default itself isn't checked, so the
  // index can lie beyond the list, as when that is empty; `loadPhrases` and `getLabels` test for
  // this before they use it.
  currentIndex = stored >= 0 && unsigned(stored) < getLanguageCount() ? stored : defaultIndex;
  loadPhrases();
  globalLanguageManager = this;
}

LanguageManager::~LanguageManager() { globalLanguageManager = nullptr; }

void LanguageManager::loadLanguages() {
  UnicodeCfgParser parser(2);
  parser.parseFromUTF8File(files, languageFolder + "languages.cfg");
  for (const auto& record : parser.getResult())
    languages.push_back({convertWStringToUtf8String(record[0]), record[1]});
}

void LanguageManager::loadPhrases() {
  phrases = currentIndex < getLanguageCount()
                ? PhraseTable(files, languageFolder + getLanguageDirectoryName(currentIndex) + "/phrases.bla")
                : PhraseTable();
}

std::map<std::string, std::wstring> LanguageManager::getLabels(const std::string& layoutName) const {
  std::map<std::string, std::wstring> labels;
  if (currentIndex >= getLanguageCount()) return labels;
  UnicodeCfgParser parser(2);
  parser.parseFromUTF8File(
      files, languageFolder + getLanguageDirectoryName(currentIndex) + "/" + layoutName + ".labels");
  for (const auto& record : parser.getResult()) labels[convertWStringToUtf8String(record[0])] = record[1];
  return labels;
}

bool LanguageManager::changeLanguage(unsigned index) {
  if (index == currentIndex || index >= getLanguageCount()) return false;
  currentIndex = index;
  settings.set("", indexKey, convertToString(index));
  // A failure to save doesn't undo the change: the new language holds until the program ends, and
  // only `isStored` tells the difference.
  isStored = settings.save(settingsPath);
  if (!isStored) writeLog("Can't save the language to " + settingsPath + "\n");
  loadPhrases();
  return true;
}

std::wstring getPhrase(const std::wstring& key, const PhraseTable& english,
                       const std::vector<std::wstring>& values) {
  return globalLanguageManager ? globalLanguageManager->getPhrases().getPhrase(key, values, &english)
                               : english.getPhrase(key, values);
}
