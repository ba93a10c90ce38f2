/*
 * Checks how the settings of a map are read from and written to an ini file, and how heights,
 * distances and scale lengths are made ready for display. The settings tests pass a few lines of
 * text through read, or write settings into an empty IniFile and read the same section back. The
 * round trip and the profile test both walk through MapSettings::allLayers, so a new layer is
 * covered by the first and lengthens the strings of the second.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/units/UnitConverter.h"
#include "map2d/MapSettings.h"
#include "map2d/controls/ScaleBar.h"
#include "map2d/layers/TrafficLayer.h"

namespace {

MapSettings read(const std::string& text) {
  IniFile config;
  config.setFromString(text);
  return MapSettings::read(config, "");
}

TEST(MapSettings, WhatIsMissingOrNonsenseHasAHarmlessValue) {
  const MapSettings settings = read("noseLength = far\ntextSize = abc");
  EXPECT_TRUE(settings.layers.cities && settings.layers.peaks);
  EXPECT_FALSE(settings.drawNose || settings.layers.airspaces);
  EXPECT_EQ(settings.noseLength, 0);
  EXPECT_EQ(settings.textSize, 1);
  EXPECT_EQ(read("textSize = -2").textSize, 1);
}

TEST(MapSettings, AStoredLayerIsThatOfItsName) {
  const MapLayers layers = read("airspaces = 1\nmarks = 0").layers;
  EXPECT_TRUE(layers.airspaces && !layers.marks);
}

TEST(MapSettings, KnowsTheOldNamesOfBackgrounds) {
  // Case counts: AUTO is not taken for auto and gives VFR.
  const std::pair<const char*, IArea::RasterKind> cases[] = {
      {"ifr", IArea::IFR_LOW},        {"low ifr", IArea::IFR_LOW}, {"ifrh", IArea::IFR_HIGH},
      {"none", IArea::NO_BACKGROUND}, {"auto", IArea::AUTOMATIC},  {"AUTO", IArea::VFR}};
  for (const auto& [name, kind] : cases)
    EXPECT_EQ(read(std::string("bgType = ") + name).rasterKind, kind) << name;
}

TEST(MapSettings, ComeBackAsTheyWereWrittenAndTheEditorHasEachOfThem) {
  for (const MapSettings::Layer& layer : MapSettings::allLayers) {
    MapSettings settings{
        .layers = {}, .rasterKind = IArea::IFR_HIGH, .trafficFilterFeet = 3000, .textSize = 1.2f};
    // Turns a single layer away from its default, so a key that is not saved, or is mixed up with
    // another, shows in the comparison.
    settings.layers.*layer.isOn ^= true;
    IniFile config;
    settings.write(config, "P3");
    EXPECT_EQ(MapSettings::read(config, "P3"), settings) << layer.key;
    // The separators on both sides keep a key from being found inside a longer one.
    const std::string key = std::string(";") + layer.key + ",";
    EXPECT_NE(std::wstring(MapSettings::editorFields).find(std::wstring(key.begin(), key.end())), key.npos);
  }
}

TEST(MapSettings, EachKindOfFlyingHasItsLayers) {
  // One digit per layer in the order of allLayers, so inserting or moving a layer shifts the
  // digits of each string. GLIDER differs from VFR in the fifth and seventh.
  const std::pair<IPanel::FlyingProfile, std::string> cases[] = {
      {IPanel::GLIDER, "101110101001000111101111"},
      {IPanel::VFR, "101100001001000111101111"},
      {IPanel::IFR, "101100001100001100001000"},
      {IPanel::IFR_HIGH, "101100001010001100001000"}};
  for (const auto& [profile, expected] : cases) {
    std::string switches;
    for (const auto& layer : MapSettings::allLayers)
      switches += getProfileLayers(profile, {}).*layer.isOn ? '1' : '0';
    EXPECT_EQ(switches, expected) << profile;
  }
}

TEST(MapReadOuts, TrafficHeightsAreTens) {
  EXPECT_EQ(TrafficLayer::formatHeight(164), L"+160");
  EXPECT_EQ(TrafficLayer::formatHeight(-492), L"-490");
  // A height that becomes zero loses its sign.
  EXPECT_EQ(TrafficLayer::formatHeight(-2), L"0");
}

TEST(MapReadOuts, TheDistanceIsInThePilotsUnit) {
  // A sixth of a degree of latitude is ten minutes of arc, which makes 10 nautical miles or 18.5
  // km.
  const ChartPosition cross{8, 50}, tenMinutesNorth{8, 50 + 1 / 6.};
  EXPECT_EQ(describeDistance(cross, tenMinutesNorth, units::UnitConverter(true)), L"Distance: 10.0 NM");
  EXPECT_EQ(describeDistance(cross, tenMinutesNorth, units::UnitConverter(false)), L"Distance: 18.5 km");
  EXPECT_EQ(describeDistance(cross, std::nullopt, units::UnitConverter(true)), L"Distance: n/A");
}

TEST(MapReadOuts, TheScaleHasTheNearestRoundLength) {
  // 7.5 lies midway between 5 and 10 and takes the shorter length. Values beyond the row end at
  // 0.1 and 1000.
  const std::pair<double, double> cases[] = {{0.3, 0.2}, {0.4, 0.5}, {7, 5},
                                             {7.5, 5},   {-1, 0.1},  {5000, 1000}};
  for (const auto& [fitting, length] : cases) EXPECT_EQ(chooseScaleLength(fitting), length) << fitting;
}

}  // namespace
