/*
 * Keeps the running forwarders and their sections in the configuration file in step. Loading lets
 * the factory named in each section rebuild its forwarder, adding stores a section before the
 * forwarder joins the list, and removing closes the gap in the numbering. Each entry carries its
 * section number, because its place in the list can differ from it. The file names factories by
 * their place in `factories`, so they must be added in the same order on every start.
 */
#include "sensors/manager/ForwarderList.h"

#include <algorithm>

#include "core/IMessages.h"
#include "core/ini/IniFile.h"
#include "core/ini/SectionNumbers.h"
#include "core/text/Strings.h"
#include "sensors/ISensorContext.h"

static const std::string countKey = "ForwarderCount", sectionPrefix = "F";

static std::string sectionName(int section) { return sectionPrefix + std::to_string(section); }

ISensorForwarderFactory* ForwarderList::getFactory(int index) const {
  // The number can come straight from the configuration file, so any value has to be expected.
  return index >= 0 && index < getFactoryCount() ? factories[index].get() : nullptr;
}

ISensorForwarder* ForwarderList::get(int index) const {
  return index >= 0 && index < getCount() ? entries[index].forwarder.get() : nullptr;
}

void ForwarderList::OnScreenChanged() {
  for (const auto& factory : factories) factory->OnScreenChanged();
}

void ForwarderList::loadFromIni(IniFile& config) {
  for (const int section : getSectionNumbers(config, countKey, sectionPrefix)) {
    const std::string name = sectionName(section);
    ISensorForwarderFactory* factory = getFactory(convertStringTo<int>(config.get(name, "ForwarderFactory")));
    // A section that can't be restored is skipped but stays in the file. If F1 fails among three,
    // the two entries keep sections 0 and 2.
    if (!factory || !factory->loadSetupFromIni(&config, name)) continue;
    if (auto forwarder = factory->Create()) append(std::move(forwarder), section);
  }
}

void ForwarderList::announceEndOfRecording() {
  // Looks at the entries themselves, so it has to run before `clear`.
  if (std::ranges::none_of(entries, &ISensorForwarder::isRecording, &Entry::forwarder)) return;
  constexpr int shownMilliseconds = 20000;
  // The owner is `&entries` and not `this`, which keeps this message apart from the one in
  // `reportUnsaved`.
  context.getMessages().setMessage(&entries, "The recording has ended: the sensors were loaded anew.",
                                   IMessages::MC_YELLOW, shownMilliseconds);
}

void ForwarderList::setPause(bool pause) {
  for (const Entry& entry : entries) entry.forwarder->setPause(pause);
}

void ForwarderList::add(int factory, std::unique_ptr<ISensorForwarder> forwarder) {
  append(std::move(forwarder), addSection(factory));
}

void ForwarderList::append(std::unique_ptr<ISensorForwarder> forwarder, int section) {
  entries.push_back({std::move(forwarder), section});
}

int ForwarderList::addSection(int index) {
  std::optional<IniFile> stored = IniFile::openToChange(getConfigPath());
  // Without a readable file, an empty configuration still lets the factory tell whether this kind
  // can be stored at all. Only then is the failure to save reported.
  IniFile config = stored.value_or(IniFile());
  int section = 0;  // the first that is free
  // Relies on ascending numbers: with 0, 1 and 3 taken, `section` rises to 2 and stays there.
  for (const int taken : getSectionNumbers(config, countKey, sectionPrefix)) section += taken == section;
  const std::string name = sectionName(section);
  ISensorForwarderFactory* factory = getFactory(index);
  // The forwarder still runs, but without a section it won't be restored at the next start.
  if (!factory || !factory->saveSetupToIni(&config, name)) return noSection;

  const int behindLast = config.countSections(countKey, sectionPrefix);
  // Filling a gap must not lower the count: with section 2 free and 4 behind the last, it stays 4
  // and F3 is still found.
  config.set("", countKey, std::to_string(std::max(section + 1, behindLast)));
  config.set(name, "ForwarderFactory", std::to_string(index));
  config.set(name, "ForwarderFactoryName", factory->getName());
  if (stored && config.save(getConfigPath())) return section;
  reportUnsaved();
  return noSection;
}

void ForwarderList::remove(int index) {
  if (!get(index)) return;
  // Moved out of the list first, the forwarder lives until this method returns and ends only after
  // the file was changed.
  const Entry removed = std::move(entries[index]);
  entries.erase(entries.begin() + index);
  if (removed.section != noSection) removeSection(removed.section);
}

// The sections behind the removed one move up, and the forwarders that they describe follow them.
void ForwarderList::removeSection(int section) {
  std::optional<IniFile> config = IniFile::openToChange(getConfigPath());
  if (!config) return reportUnsaved();
  config->removeSection(sectionName(section));
  // Going upwards, each section moves into a place that was just vacated. Without F1, F2 becomes
  // F1 and then F3 becomes F2; the other direction would overwrite sections.
  for (const int next : getSectionNumbers(*config, countKey, sectionPrefix))
    if (next > section) config->moveSection(sectionName(next), sectionName(next - 1));
  config->set("", countKey, std::to_string(config->countSections(countKey, sectionPrefix)));
  // Returns before the entries are renumbered, so their numbers aren't shifted when the new
  // numbering wasn't saved.
  if (!config->save(getConfigPath())) return reportUnsaved();
  // Entries without a section hold -1, which is never greater than a removed number, so they stay
  // as they are.
  for (Entry& entry : entries)
    if (entry.section > section) --entry.section;
}

std::string ForwarderList::getConfigPath() const { return context.getPath("data/config.ini"); }

void ForwarderList::reportUnsaved() {
  constexpr int shownMilliseconds = 10000;
  context.getMessages().setMessage(this, "The list of forwarders can't be saved.", IMessages::MC_YELLOW,
                                   shownMilliseconds);
}
