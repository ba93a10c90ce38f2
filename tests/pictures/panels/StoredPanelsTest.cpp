// The panels of a pilot's home: see tests/home/README.md.
#include "core/ini/IniIterator.h"
#include "core/time/Timing.h"
#include "infopanels/glide/GlideInfoPanelFactory.h"
#include "infopanels/glide/GliderPanelFactory.h"
#include "panels/dials/SlipIndicatorFactory.h"
#include "panels/dials/TurnRateIndicatorFactory.h"
#include "panels/dials/speed/SpeedIndicatorFactory.h"
#include "panels/readouts/ReadoutPanelFactory.h"
#include "panels/readouts/WarningLampFactory.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "support/PanelFixture.h"

namespace {

// Builds panels by their factories from the settings in a stored configuration and compares
// pictures of them. A setting counts as working if the picture changes when it is taken away.
class StoredPanels : public PanelFixture {
 protected:
  // The layout comes by value because loadSetupFromIni wants a pointer to one that can be changed,
  // while the stored configuration is const. The factory ends with this call, so the panel
  // returned has to live without it.
  template <class Factory>
  static std::unique_ptr<IPanel> create(IPanelContext& context, IniFile layout, const std::string& section) {
    Factory factory(&context);
    factory.loadSetupFromIni(&layout, section);
    return factory.Create();
  }
  engine::Ref<irr::video::IImage> look(IPanel& panel) { return show(panel, {100, 40, 700, 440}); }

  const IniFile config{sourceFolder() + "tests/home/data/config.ini"};
};

TEST_F(StoredPanels, EachValueShows) {
  sensor.put(TurnRate_Data(2, 0));
  sensor.put(GroundSpeed_Data(60, 0));
  sensor.put(VerticalSpeed_Data(-1, 0));
  // The sections are mapped to instances of the same function template. They share one signature,
  // so the pointer type of one of them fits them all.
  const std::map<std::string, decltype(&create<ReadoutPanelFactory>)> panels{
      {"P1", create<TurnRateIndicatorFactory>}, {"P6", create<ReadoutPanelFactory>},
      {"P7", create<WarningLampFactory>},       {"P9", create<SpeedIndicatorFactory>},
      {"P10", create<SlipIndicatorFactory>},    {"P14", create<GliderPanelFactory>},
      {"P17", create<GlideInfoPanelFactory>},
  };
  // Keys whose removal isn't expected to alter a picture. The time span for averages shows only
  // when a value changes, which the last test covers.
  const std::set<std::string> unseen{"FactoryIndex", "FactoryName", "SensorCount",
                                     "Sensor0",      "Sensor1",     "averageTimeSpan"};
  for (const auto entry = config.createNewIterator(); entry->hasSection(); entry->gotoNextSection()) {
    const std::string& section = entry->getCurrentSection();
    if (!panels.contains(section)) continue;
    const auto lookAt = [&](const IniFile& layout) {
      return look(*panels.at(section)(context, layout, section));
    };
    const auto asStored = lookAt(config);
    // Goes on from the section that the outer loop has reached, and leaves the iterator at the end
    // of its values for gotoNextSection.
    for (; entry->hasValue(); entry->gotoNextValue()) {
      if (unseen.contains(entry->getCurrentKey())) continue;
      // A fresh copy for each key, so that exactly one value is missing and the configuration
      // being iterated stays as it is.
      IniFile without = config;
      without.removeValue(section, entry->getCurrentKey());
      EXPECT_GT(countDifferences(*asStored, *lookAt(without)), 0) << section << ' ' << entry->getCurrentKey();
    }
  }
}

TEST_F(StoredPanels, TheGlideComputerTellsItsValuesInTheStoredUnits) {
  sensor.put(VerticalSpeed_Data(-1, 0));
  // Each stored text is paired with the units it must lead to. The expected picture comes from a
  // panel built directly with those units, without a factory.
  for (const auto& [stored, units] :
       {std::pair("NM|feet|feet/min", GlideUnits::NM_FEET), {"km|m|m/s", GlideUnits::KM_METRES}}) {
    IniFile layout;
    layout.set("P0", "units", stored);
    GliderPanel expected(&context, {.units = units});
    EXPECT_EQ(countDifferences(*look(*create<GliderPanelFactory>(context, layout, "P0")), *look(expected)), 0)
        << stored;
  }
}

TEST_F(StoredPanels, TheGlideComputerAveragesOverHalfASecond) {
  const auto panel = create<GliderPanelFactory>(context, config, "P14");
  sensor.put(VerticalSpeed_Data(-1, 0));
  // Drawn for its effect and not for the picture: the panel has to meet the -1 before the value
  // changes.
  look(*panel);
  delay(600);
  sensor.put(VerticalSpeed_Data(-3, 0));
  // This panel has known nothing but -3. The older one was given -1 as well, but 600 ms ago, which
  // is longer than its half second. Equal pictures mean that the old value no longer counts.
  const auto fresh = create<GliderPanelFactory>(context, config, "P14");
  EXPECT_EQ(countDifferences(*look(*panel), *look(*fresh)), 0);
}

}  // namespace
