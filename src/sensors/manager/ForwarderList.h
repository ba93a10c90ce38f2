#pragma once

#include <memory>
#include <string>
#include <vector>

#include "sensors/ISensorForwarder.h"

class ISensorContext;
class IniFile;

// The active forwarders. Those whose kind can be restored have a section each in the configuration, F0 to
// F<ForwarderCount - 1>.
class ForwarderList {
 public:
  explicit ForwarderList(ISensorContext& context) : context(context) {}

  void addFactory(std::unique_ptr<ISensorForwarderFactory> factory) {
    factories.push_back(std::move(factory));
  }
  // Null when the number names no kind.
  ISensorForwarderFactory* getFactory(int index) const;
  int getFactoryCount() const { return static_cast<int>(factories.size()); }
  void OnScreenChanged();

  void loadFromIni(IniFile& config);
  // Ends all forwarders. The configuration keeps them.
  void clear() { entries.clear(); }
  // Called before the forwarders are loaded anew. That doesn't start a recording again: the pilot is told, so
  // that he doesn't rely on it.
  void announceEndOfRecording();
  void setPause(bool pause);

  void add(int factory, std::unique_ptr<ISensorForwarder> forwarder);
  void append(std::unique_ptr<ISensorForwarder> forwarder, int section);
  void remove(int index);
  ISensorForwarder* get(int index) const;
  int getCount() const { return static_cast<int>(entries.size()); }

 private:
  struct Entry {
    std::unique_ptr<ISensorForwarder> forwarder;
    int section;  // `noSection` without one
  };
  static constexpr int noSection = -1;

  int addSection(int factory);
  void removeSection(int section);
  std::string getConfigPath() const;
  void reportUnsaved();

  ISensorContext& context;
  std::vector<std::unique_ptr<ISensorForwarderFactory>> factories;
  std::vector<Entry> entries;
};
