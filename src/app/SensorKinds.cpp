/*
 * Fills the context's sensor manager with what the pilot can choose from: factories that make
 * sensors, setup profiles, and factories for forwarders. The single entry point fetches the
 * manager and hands it with the context to three helpers, one for each list. Each object is
 * created here and passed on as a unique_ptr, so this code keeps none of them. The order of the
 * lines in the helpers matters as much as their content.
 */
#include "app/SensorKinds.h"

#include "ahrs/AttitudeSensorFactory.h"
#include "ahrs/profiles/IMUConfigs.h"
#include "app/Context.h"
#include "devices/autopilot/VuzAzaConfig.h"
#include "devices/autopilot/VuzAzaSensorFactory.h"
#include "devices/gdl90/GDL90Configs.h"
#include "devices/gdl90/GDL90Sensor.h"
#include "devices/gdl90/GDL90SensorFactory.h"
#include "devices/position/PositionSimulatorConfig.h"
#include "devices/simulators/FlightGearSensor.h"
#include "devices/simulators/FlightSimulatorConfig.h"
#include "devices/simulators/XPlaneSensor.h"
#include "sensors/SensorManager.h"
#include "sensors/log/LogFileForwarderFactory.h"
#include "sensors/log/LogFileSensorFactory.h"
#include "sensors/setup/CustomConfig.h"
#include "sensors/setup/LogFileConfig.h"
#include "sensors/udp/UDPForwarderFactory.h"
#include "sensors/udp/UDPSensorFactory.h"

// Configurations store the places in this list.
static void addSensors(Context& context, SensorManager& sensors) {
  // Add a new factory at the end. Put in front of others, it would shift the places of all that
  // follow, and a stored place would then mean another kind of sensor. Removing a line has the
  // same effect.
  sensors.addSensorFactory(std::make_unique<AttitudeSensorFactory>(context));
  sensors.addSensorFactory(std::make_unique<LogFileSensorFactory>(&sensors, context));
  sensors.addSensorFactory(std::make_unique<UDPSensorFactory>(context));
  sensors.addSensorFactory(std::make_unique<VuzAzaSensorFactory>(context));
  sensors.addSensorFactory(std::make_unique<FlightGearSensorFactory>(context));
  sensors.addSensorFactory(std::make_unique<XPlaneSensorFactory>(context));
  sensors.addSensorFactory(std::make_unique<GDL90SensorFactory>(context));
  sensors.addSensorFactory(std::make_unique<PositionSimulationSensorFactory>(context));
}

// Adds the setup profiles in the order in which the pilot sees them.
static void addProfiles(Context& context, SensorManager& sensors) {
  // This order is for the pilot's eye. The note about stored places stands at the two lists of
  // factories, not at this one.
  sensors.addSetupProfile(std::make_unique<InternalSensorConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<InternalGNSSConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<QuorixGyroluxConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<PositionSimulatorConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<TalosConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<GDL90Config>(context, sensors));
  sensors.addSetupProfile(std::make_unique<LevilConfig>(context, sensors));
  // This profile is also given the name of a sensor kind. It is taken from the sensor's class, so
  // that the two can't drift apart.
  sensors.addSetupProfile(
      std::make_unique<GDL90WeatherTrafficConfig>(context, sensors, GDL90Sensor::kindName));
  sensors.addSetupProfile(std::make_unique<PilotAwareConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<VuzAzaConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<LogFileConfig>(context, sensors));
  sensors.addSetupProfile(std::make_unique<FlightSimulatorConfig>(context, sensors));
  // The custom setup closes the list, after all ready-made ones. It needs no context.
  sensors.addSetupProfile(std::make_unique<CustomConfig>(sensors));
}

// Configurations store the places in this list.
static void addForwarders(Context& context, SensorManager& sensors) {
  // Forwarders are counted apart from the sensors: log file and UDP are first and second here, but
  // second and third among the sensors.
  sensors.addSensorForwarderFactory(std::make_unique<LogFileForwarderFactory>(&sensors, context));
  sensors.addSensorForwarderFactory(std::make_unique<UDPForwarderFactory>(&sensors, context));
}

void addSensorKinds(Context& context) {
  // The manager comes out of the context, so the context must already have one when this is
  // called.
  SensorManager& sensors = context.getSensorManager();
  addSensors(context, sensors);
  addProfiles(context, sensors);
  addForwarders(context, sensors);
}
