#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/ini/IniFile.h"
#include "core/language/PhraseTable.h"

// The installed languages and the phrases of the current one. Each has a folder of its own in the language
// folder. Main thread only.
class LanguageManager {
 public:
  // The settings file keeps the pilot's choice; until he has chosen, the language `defaultIndex` is used. The
  // new object becomes the global language manager.
  LanguageManager(irr::io::IFileSystem* files, const std::string& languageFolder, std::string settingsPath,
                  unsigned defaultIndex);
  ~LanguageManager();
  LanguageManager(const LanguageManager&) = delete;
  LanguageManager& operator=(const LanguageManager&) = delete;

  unsigned getLanguageCount() const { return unsigned(languages.size()); }
  const std::wstring& getLanguageName(unsigned index) const { return languages[index].name; }
  const std::string& getLanguageDirectoryName(unsigned index) const { return languages[index].folder; }
  unsigned getCurrentLanguageIndex() const { return currentIndex; }
  const PhraseTable& getPhrases() const { return phrases; }
  // The texts that the current language has for the layout's elements, by the elements' names.
  std::map<std::string, std::wstring> getLabels(const std::string& layoutName) const;

  // False when that is the current language already, or there is none of that index. Texts on the screen keep
  // the old language until their owner fetches them again.
  bool changeLanguage(unsigned index);
  // False when the last change of the language couldn't be saved, so that it is lost when the program ends.
  bool isChoiceStored() const { return isStored; }

 private:
  struct Language {
    std::string folder;
    std::wstring name;  // as the pilot reads it
  };
  void loadLanguages();
  void loadPhrases();

  irr::io::IFileSystem* files;
  std::string languageFolder, settingsPath;
  IniFile settings;
  std::vector<Language> languages;
  unsigned currentIndex;
  bool isStored = true;
  PhraseTable phrases;
};

// The global language manager; null before it exists and after it is gone.
extern LanguageManager* globalLanguageManager;

// The phrase in the current language; where that lacks it, in English from the caller's own table.
std::wstring getPhrase(const std::wstring& key, const PhraseTable& english,
                       const std::vector<std::wstring>& values = {});
