#include "chart/own/CustomElements.h"

#include <filesystem>

#include "chart/ElementRegister.h"
#include "chart/IChartHost.h"
#include "chart/elements/ElementTypes.h"
#include "core/Logger.h"
#include "core/files/Files.h"
#include "core/ini/IniFile.h"
#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"

namespace fs = std::filesystem;

static const PhraseTable ownElementPhrases{
    {L"CustomElements::UNREADABLE",
     L"One of your chart elements can't be read: %s\nThose behind it come back when you add a new one."},
    {L"CustomElements::NO_TYPE", L"The chart element is of no known type. Nothing was changed."},
    {L"CustomElements::NOT_SAVED", L"The chart element could not be saved as %s. Nothing was changed."},
    {L"CustomElements::NOT_REMOVED", L"The chart element could not be removed: %s\nNothing was changed."},
};

static bool isTaken(const std::string& path) {
  std::error_code ignored;
  return fs::exists(fs::symlink_status(path, ignored));
}

static std::string findNameAside(const std::string& path) {
  std::string name = path + ".damaged";
  for (int number = 2; isTaken(name); ++number) name = path + ".damaged" + std::to_string(number);
  return name;
}

CustomElements::CustomElements(std::string folder, ElementRegister& elementRegister, IChartHost& host)
    : folder(std::move(folder)), elementRegister(elementRegister), host(host) {}

std::string CustomElements::getPath(int index) const { return folder + "e" + std::to_string(index) + ".ini"; }

bool CustomElements::refuse(const wchar_t* phrase, const std::string& path) {
  const std::wstring text = getPhrase(phrase, ownElementPhrases, {convertUtf8ToWString(withoutFolder(path))});
  writeLog(convertWStringToUtf8String(text) + "\n");
  host.tellPilot(text);
  return false;
}

void CustomElements::load() {
  while (auto element = readChartElement(IniFile(getPath(getNextIndex())))) append(std::move(element));
  if (isTaken(getPath(getNextIndex()))) refuse(L"CustomElements::UNREADABLE", getPath(getNextIndex()));
}

void CustomElements::registerAll() {
  for (int index = -1; contains(index); --index) elementRegister.insert(*get(index), index);
}

void CustomElements::append(std::unique_ptr<IChartElement> element) {
  elementRegister.insert(*element, getNextIndex());
  elements.push_back(std::move(element));
}

void CustomElements::replace(int index, std::unique_ptr<IChartElement> element) {
  elementRegister.remove(index);
  elementRegister.insert(*element, index);
  elements[~index] = std::move(element);
}

// A file that has this name already gave no element. It is put aside and not overwritten, as the pilot may
// still need it.
bool CustomElements::saveAsNew(const IniFile& form, const std::string& path) {
  if (!isTaken(path)) return makePath(folder) && form.save(path);
  const std::string aside = findNameAside(path);
  std::error_code failure;
  fs::rename(path, aside, failure);
  if (failure) return false;
  if (form.save(path)) return true;
  fs::rename(aside, path, failure);
  return false;
}

bool CustomElements::store(const IniFile& form, int index) {
  const bool isNew = index == getNextIndex();
  if (!isNew && !contains(index)) return false;
  const std::string path = getPath(index);
  std::unique_ptr<IChartElement> element = readChartElement(form);
  if (!element) return refuse(L"CustomElements::NO_TYPE", path);
  if (!(isNew ? saveAsNew(form, path) : form.save(path))) return refuse(L"CustomElements::NOT_SAVED", path);
  if (isNew) {
    append(std::move(element));
    load();  // the new file may have filled a gap
  } else {
    replace(index, std::move(element));
  }
  return true;
}

bool CustomElements::remove(int index) {
  if (!contains(index)) return false;
  const int last = -getCount();
  std::error_code failure;
  if (index == last)
    fs::remove(getPath(index), failure);
  else
    fs::rename(getPath(last), getPath(index), failure);  // in one step: a power cut leaves no gap
  if (failure) return refuse(L"CustomElements::NOT_REMOVED", getPath(index));

  elementRegister.remove(last);
  if (index != last) replace(index, std::move(elements.back()));
  elements.pop_back();
  return true;
}
