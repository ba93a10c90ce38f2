#include "app/Context.h"
#include "panels/PanelManager.h"
#include "panels/dials/AttitudeIndicatorFactory.h"
#include "support/Finger.h"
#include "support/PanelFixture.h"
#include "support/Program.h"

namespace {

TEST(DialFactory, ANewSectionGetsItsSensorSlots) {
  TestPanelContext context(createNullDevice());
  AttitudeIndicatorFactory factory(&context);
  IniFile config;
  EXPECT_TRUE(factory.setup(&config, "P3"));
  EXPECT_EQ(config.get("P3", "SensorCount"), "1");
  EXPECT_EQ(config.get("P3", "Sensor0"), "-1");
}

// The program while the pilot looks at a form and answers it.
class AnsweredProgram : public Context {
 public:
  using Context::Context;
  void endFrame() override {
    Context::endFrame();
    irr::gui::IGUIElement* screen = getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement();
    if (const irr::gui::IGUIElement* button = findByText(screen, answer)) tap(getIrrlichtDevice(), button);
  }
  std::wstring answer;
};

TEST(DialFactory, SettingsAreAskedForInAForm) {
  const ProgramHome home;
  const auto device = createNullDevice();
  AnsweredProgram program(device.get(), (home / "velmora").c_str());
  const auto edit = [&](int kind, const std::wstring& answer) {
    program.answer = answer;
    IniFile config;
    EXPECT_EQ(program.getPanelManager().getPanelFactories()[kind]->setup(&config, "P"), answer == L"Ok");
    return config.toString();
  };
  const struct {
    int kind;
    std::string settings;
  } cases[] = {
      {1, "DrawText?=1\nSensor0=-1\nSensor1=-1\nSensorCount=2\n"},
      {9, "SensorCount=0\ndeltaDesc=20\nspeedFallOff=1.0\n"},
      {10,
       "Color.A=255\nColor.B=255\nColor.G=255\nColor.R=255\nSensorCount=0\ndrawText=1\n"
       "pfdColor.A=64\npfdColor.B=128\npfdColor.G=128\npfdColor.R=128\n"},
  };
  for (const auto& [kind, settings] : cases) {
    EXPECT_EQ(edit(kind, L"Cancel"), "");
    IniFile expected;
    expected.setFromString("[P]\n" + settings);
    EXPECT_EQ(edit(kind, L"Ok"), expected.toString());
  }
}

}  // namespace
