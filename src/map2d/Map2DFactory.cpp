/*
 * Creates moving maps from settings read out of a configuration section, and also offers the
 * settings editor and a preview picture. The settings must be loaded before Create, or the map
 * starts with the defaults.
 */
#include "map2d/Map2DFactory.h"

#include "core/ini/IniFile.h"
#include "dialogs/editor/EditSection.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map2d/Map2D.h"
#include "planning/IPlanningContext.h"

void Map2DFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  settings = MapSettings::read(*config, section);
}

bool Map2DFactory::setup(IniFile* config, const std::string& section) {
  // If the editor reports false, the sensor entries below stay untouched.
  if (!editSection(&context, config, section, MapSettings::editorFields)) return false;
  // Two sensor slots, each with the default sensor.
  config->set(section, "SensorCount", "2");
  config->set(section, "Sensor0", "-1");
  config->set(section, "Sensor1", "-1");
  return true;
}

std::unique_ptr<IPanel> Map2DFactory::Create() {
  // The map copies the settings, so loading others later affects only maps created afterwards.
  auto map = std::make_unique<Map2D>(context, settings);
  map->setFactory(this);
  return map;
}

std::string Map2DFactory::getName() const { return Map2D::name; }

void Map2DFactory::renderPreview(irr::core::recti rectangle) {
  if (irr::video::ITexture* preview = getPictureTexture(context, "media/map_preview.png"))
    context.getDrawer()->draw(preview, rectangle);
}
