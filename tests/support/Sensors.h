/*
 * Lets sensor code run in a test without the real program. The application part answers its
 * interface with fixed values or with public members, so a test can prepare them beforehand and
 * look at them afterwards. Messages are kept by owner and nothing takes them away after a time.
 * The sensor hands out the records put into it, but tells of an update only for types that the
 * test has also entered in its set of fresh ones. Both steps are therefore needed to simulate new
 * data.
 */
#pragma once

#include <map>
#include <memory>
#include <set>
#include <stdexcept>

#include "core/IMessages.h"
#include "core/units/UnitConverter.h"
#include "engine/Ref.h"
#include "sensors/ISensor.h"
#include "sensors/ISensorContext.h"
#include "support/TempFolder.h"

// The messages on the screen, by their owners.
class MessagesOnScreen : public IMessages {
 public:
  struct Message {
    std::wstring text;
    MESSAGECOLOR level;
    int milliseconds;
  };

  using IMessages::setMessage;
  // A second message of the same owner replaces the first, so two messages count as one unless
  // their owners differ. The duration is only recorded.
  void setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) override {
    all[owner] = {std::move(text), level, milliseconds};
  }
  void removeMessage(void* owner) override { all.erase(owner); }
  // The text of the only message; empty if there isn't exactly one.
  std::wstring getText() const { return all.size() == 1 ? all.begin()->second.text : std::wstring(); }

  std::map<void*, Message> all;
};

// A test's implementation of one of the application's interfaces, with a folder of its own as the program's
// home.
template <class Interface>
class TestApplication : public Interface {
 public:
  IMessages& getMessages() override { return messages; }
  units::UnitConverter& getUnitConverter() override { return units; }
  void OnSensorChanged() override { ++sensorChanges; }
  void showPlaybackGUI() override {}

  IMultiEventReceiver* getEventReceiver() override { return nullptr; }
  Drawer2D* getDrawer() override { return nullptr; }
  irr::IrrlichtDevice* getIrrlichtDevice() override { return device.get(); }
  FlexibleFont* getFlexibleFont() override { return nullptr; }
  // A reference can't be null like the pointers above, so code that asks for a skin fails at once.
  Skin& getSkin() override { throw std::logic_error("no skin here"); }
  int getRecommendedButtonWidth() override { return 0; }
  int getRecommendedButtonHeight() override { return 0; }
  std::string getPath(const std::string& relativePath) override { return home / relativePath; }
  void setSoftInputVisibility(bool) override {}
  void gotoURL(const std::string&) override {}
  ScreenState yieldAndUpdate() override { return SCREEN_UNCHANGED; }
  void endFrame() override {}
  void grabResizeLock() override {}
  void dropResizeLock() override {}
  bool isResizeLocked() const override { return false; }
  int addResizeCallback(std::function<void()>) override { return 0; }
  void removeResizeCallback(int) override {}
  const ScreenParameters& getScreen() const override { return screen; }

  // Members are destroyed in reverse order, so the device is released before the folder is
  // deleted.
  TempFolder home;
  MessagesOnScreen messages;
  units::UnitConverter units{true};
  engine::Ref<irr::IrrlichtDevice> device;  // null unless the test sets it
  int sensorChanges = 0;

 private:
  ScreenParameters screen{};
};
using TestSensorContext = TestApplication<ISensorContext>;

// Supplies the records that a test puts into it.
class TestSensor : public ISensor {
 public:
  std::string getName() const override { return "TestSensor"; }
  // Nothing is cleared here: the same types stay fresh in every further update until the test
  // removes them from the set.
  bool Update() override {
    ++updates;
    return !fresh.empty();
  }
  bool wasUpdated(ISensorData::Type type) const override { return fresh.contains(type); }
  ISensorData* getData(ISensorData::Type type) override {
    const auto record = records.find(type);
    return record == records.end() ? nullptr : record->second.get();
  }
  // A type is supported as soon as it has a record, whether or not that is fresh.
  bool isDataTypeSupported(ISensorData::Type type) const override { return records.contains(type); }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override {
    std::vector<ISensorData::Type> types;
    for (const auto& [type, record] : records) types.push_back(type);
    return types;
  }
  WarningLevel getLevel(ISensorData::Type type) const override {
    const auto own = warnings.find(type);
    return own == warnings.end() ? warning : own->second;
  }

  // Stores the record under its own type and returns the stored object, which the test may go on
  // changing. A second record of that type destroys the first, and references to the first become
  // invalid. The set of fresh types stays as it is.
  template <class Record>
  Record& put(Record record) {
    // The type is read first, because the next line moves the record away.
    const ISensorData::Type type = record.getType();
    records[type] = std::make_unique<Record>(std::move(record));
    return static_cast<Record&>(*records[type]);
  }

  std::map<ISensorData::Type, std::unique_ptr<ISensorData>> records;
  std::set<ISensorData::Type> fresh;
  WarningLevel warning = GOOD;
  std::map<ISensorData::Type, WarningLevel> warnings;  // for types whose warning isn't `warning`
  int updates = 0;
};
