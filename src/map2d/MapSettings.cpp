/*
 * Reads a map's settings from a section of the configuration, writes them back, and works out the
 * layers for a kind of flying. One table links the layers with their keys, so reading and writing
 * go through the same list and stay in step. The text for the settings editor is separate and has
 * to use the same keys. The background is stored by name, and its position in the list of names is
 * its enum value.
 */
#include "map2d/MapSettings.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

// A layer without a row here is neither read nor written. The size is fixed in the header and must
// grow with the table; if it grew alone, the spare rows would hold null keys. The check box names
// don't all follow from the keys: `coastlines` goes with `ccoastline`, and `countryborders` with
// `cborder`.
const std::array<MapSettings::Layer, 24> MapSettings::allLayers = {{
    {"terrainEnable", &MapLayers::terrainEnable, "cterrain"},
    {"lowObstacles", &MapLayers::lowObstacles, "clowObstacles"},
    {"chartElements", &MapLayers::chartElements, "cchartElements"},
    {"descriptions", &MapLayers::descriptions, "cdescriptions"},
    {"privateAirports", &MapLayers::privateAirports, "cprivateAirports"},
    {"heliports", &MapLayers::heliports, "cheliports"},
    {"glider", &MapLayers::glider, "cglider"},
    {"closed", &MapLayers::closed, "cclosed"},
    {"succeedingProcedures", &MapLayers::succeedingProcedures, "csucceedingProcedures"},
    {"lowIFR", &MapLayers::lowIFR, "clowIFR"},
    {"highIFR", &MapLayers::highIFR, "chighIFR"},
    {"airspaces", &MapLayers::airspaces, "cairspaces"},
    {"irrelevant", &MapLayers::irrelevant, "cirrelevant"},
    {"marks", &MapLayers::marks, "cmarks"},
    {"airways", &MapLayers::airways, "cairways"},
    {"taxiways", &MapLayers::taxiways, "ctaxiways"},
    {"highways", &MapLayers::highways, "chighways"},
    {"railways", &MapLayers::railways, "crailways"},
    {"water", &MapLayers::water, "cwater"},
    {"coastlines", &MapLayers::coastlines, "ccoastline"},
    {"countryborders", &MapLayers::countryborders, "cborder"},
    {"pois", &MapLayers::pois, "cpois"},
    {"cities", &MapLayers::cities, "ccities"},
    {"peaks", &MapLayers::peaks, "cpeaks"},
}};

// One long string: an entry has key, label, default or choices, and type, and ends with a
// semicolon. The semicolons between the choices of `bgType` are therefore escaped. Those choices
// must be spelled as in `backgroundNames`, or parseBackground would take them for `vfr`.
const wchar_t* const MapSettings::editorFields =
    L"bgType,Background Map: ,none\\;vfr\\;low ifr\\;high ifr\\;auto,ONE_OF;"
    L"drawNose,Draw distance indicating nose,1,BOOLEAN;"
    L"noseLength,Nose length: ,10,INT;"
    L"terrainEnable,Terrain & Obstacles,1,BOOLEAN;"
    L"lowObstacles,Low Obstacles,0,BOOLEAN;"
    L"privateAirports,Private Airports,0,BOOLEAN;"
    L"heliports,Heliports,0,BOOLEAN;"
    L"succeedingProcedures,Succeeding Procedures,1,BOOLEAN;"
    L"lowIFR,Low IFR Fixes/Airways,1,BOOLEAN;"
    L"highIFR,High IFR Fixes/Airways,0,BOOLEAN;"
    L"airspaces,Airspaces,1,BOOLEAN;"
    L"marks,Marks (Flags),0,BOOLEAN;"
    L"chartElements,Chart Elements,1,BOOLEAN;"
    L"descriptions,Descriptions,1,BOOLEAN;"
    L"airspacesBelow,Render only airspaces below [ft]: ,9999,INT;"
    L"closed,Render closed airports,0,BOOLEAN;"
    L"glider,Render UL/Gliderports,0,BOOLEAN;"
    L"irrelevant,Render irrelevant (blacklisted) airspaces,0,BOOLEAN;"
    L"airways,Render Airways,0,BOOLEAN;"
    L"taxiways,Render Taxiways etc,1,BOOLEAN;"
    L"highways,Render Highways,1,BOOLEAN;"
    L"railways,Render Railways,1,BOOLEAN;"
    L"water,Render Water,1,BOOLEAN;"
    L"coastlines,Render Coastlines,0,BOOLEAN;"
    L"countryborders,Render Country Borders,1,BOOLEAN;"
    L"pois,Render Points of Interest,1,BOOLEAN;"
    L"cities,Render Cities/Villages/...,1,BOOLEAN;"
    L"peaks,Render Peaks,1,BOOLEAN;"
    L"trafficFilterAlt,Max. traffic altitude diff. [ft]:,0,INT;"
    L"textSize,Text Size 1=100%: ,1,DOUBLE;";

// The stored names, indexed by IArea::RasterKind.
static constexpr std::array backgroundNames = {"vfr", "low ifr", "high ifr", "none", "auto"};

static IArea::RasterKind parseBackground(const std::string& name) {
  if (name == "ifr") return IArea::IFR_LOW;  // as older versions wrote them
  if (name == "ifrh") return IArea::IFR_HIGH;
  // The index is the enum value: "high ifr" is found at 2 and becomes RasterKind(2). Reordering
  // the names would change what stored configurations mean.
  for (std::size_t kind = 0; kind < backgroundNames.size(); ++kind)
    if (name == backgroundNames[kind]) return IArea::RasterKind(kind);
  // A missing or unknown name gives VFR, although settings that weren't read from a configuration
  // start with AUTOMATIC.
  return IArea::VFR;
}

MapSettings MapSettings::read(const IniFile& config, const std::string& section) {
  const auto getNumber = [&](const char* key, const char* missing = "") {
    return convertStringTo<int>(config.get(section, key, missing));
  };
  // The initial values in the struct don't serve as defaults here, since the fields are
  // overwritten below whether or not their keys exist.
  MapSettings settings;
  for (const Layer& layer : allLayers) {
    // The member pointer tells which row this is, so the two exceptions don't depend on the order
    // of the table.
    const bool isOnWhenMissing = layer.isOn == &MapLayers::cities || layer.isOn == &MapLayers::peaks;
    // Any number but 0 switches the layer on: a stored 2 counts as on and is written back as 1.
    settings.layers.*layer.isOn = getNumber(layer.key, isOnWhenMissing ? "1" : "") != 0;
  }
  settings.rasterKind = parseBackground(config.get(section, "bgType", ""));
  settings.drawNose = getNumber("drawNose") != 0;
  settings.noseLength = getNumber("noseLength");
  settings.airspacesBelowFeet = getNumber("airspacesBelow");
  settings.trafficFilterFeet = getNumber("trafficFilterAlt");
  const float textSize = convertStringTo<double>(config.get(section, "textSize", ""));
  // A size of 0 or below would leave no readable text, so it becomes 1, while 0.8 is kept.
  settings.textSize = textSize > 0 ? textSize : 1;
  return settings;
}

// Replaces the keys of this section that read looks up, and touches no others. Flags turn into 1
// or 0 on their way through the int parameter.
void MapSettings::write(IniFile& config, const std::string& section) const {
  const auto setNumber = [&](const char* key, int value) { config.set(section, key, std::to_string(value)); };
  for (const Layer& layer : allLayers) setNumber(layer.key, layers.*layer.isOn);
  // The kind must be within the list of names, as it is used as an index unchecked. A section that
  // held the old name `ifr` gets `low ifr` here.
  config.set(section, "bgType", backgroundNames[rasterKind]);
  setNumber("drawNose", drawNose);
  setNumber("noseLength", noseLength);
  setNumber("airspacesBelow", airspacesBelowFeet);
  setNumber("trafficFilterAlt", trafficFilterFeet);
  config.set(section, "textSize", convertToString<double>(textSize));
}

MapLayers getProfileLayers(IPanel::FlyingProfile profile, const MapLayers& configured) {
  const bool isByInstruments = profile == IPanel::IFR || profile == IPanel::IFR_HIGH;
  const bool isBySight = profile == IPanel::GLIDER || profile == IPanel::VFR;
  // Profiles that are neither by instruments nor by sight leave the pilot's choice as it is.
  if (!isByInstruments && !isBySight) return configured;
  // Starts from the defaults of MapLayers, not from `configured`: a layer that isn't set below,
  // such as `marks`, ignores the pilot's choice while the profile is on.
  MapLayers layers;
  layers.coastlines = false;
  layers.privateAirports = layers.glider = profile == IPanel::GLIDER;
  // For IFR_HIGH, for example, `highIFR` and `airways` are on, while `lowIFR`, `airspaces` and
  // `water` are off. For VFR it is the other way round, except that `lowIFR` stays off.
  layers.lowIFR = profile == IPanel::IFR;
  layers.highIFR = profile == IPanel::IFR_HIGH;
  layers.airways = isByInstruments;
  layers.airspaces = layers.highways = layers.railways = layers.water = isBySight;
  layers.pois = layers.cities = layers.peaks = isBySight;
  return layers;
}
