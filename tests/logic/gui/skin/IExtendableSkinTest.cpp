/*
 * Checks that an extendable skin finds its extensions by name and number together, and that
 * asExtendableSkin tells such a skin from one of the engine's own. The fixture supplies the
 * device, the drawer and the engine skin from which the extendable ones are built.
 */
#include <gtest/gtest.h>

#include "gui/draw/Drawer2D.h"
#include "gui/skin/IExtendableSkin.h"
#include "support/Devices.h"

namespace {

struct Extension : ISkinExtension {
  explicit Extension(std::string name) : name(std::move(name)) {}
  const std::string& getName() const override { return name; }
  std::string name;
};

class IExtendableSkinTest : public testing::Test {
 protected:
  using Skin = engine::Ref<irr::gui::IGUISkin>;

  Skin createEngineSkin() {
    return Skin::adopt(device->getGUIEnvironment()->createSkin(irr::gui::EGST_WINDOWS_CLASSIC));
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  Drawer2D drawer{device.get()};
};

TEST_F(IExtendableSkinTest, FindsExtensionsByNameAndNumber) {
  IExtendableSkin* skin = new IExtendableSkin(createEngineSkin(), &drawer);
  const Skin owner = Skin::adopt(skin);
  const auto add = [&](const char* name, unsigned id) {
    auto extension = std::make_unique<Extension>(name);
    ISkinExtension* added = extension.get();
    skin->registerExtension(std::move(extension), id);
    return added;
  };
  add("pane", 1);
  // The same name and number once more: from now on the later extension is found, not the earlier.
  ISkinExtension* newer = add("pane", 1);
  ISkinExtension* other = add("bar", 2);
  // A null extension must not displace the one that is registered under number 1.
  skin->registerExtension(nullptr, 1);
  EXPECT_EQ(skin->getExtension("pane", 1), newer);
  EXPECT_EQ(skin->getExtension("bar", 2), other);
  EXPECT_EQ(skin->getExtension("pane", 2), nullptr);
  EXPECT_EQ(skin->getExtension("bars", 2), nullptr);
}

TEST_F(IExtendableSkinTest, IsToldFromOtherSkinsAsLongAsItLives) {
  const Skin engineSkin = createEngineSkin();
  EXPECT_EQ(asExtendableSkin(engineSkin.get()), nullptr);
  EXPECT_EQ(asExtendableSkin(nullptr), nullptr);
  irr::gui::IGUISkin* skin = new IExtendableSkin(engineSkin, &drawer);
  EXPECT_EQ(asExtendableSkin(skin), skin);
  // This gives back the last reference, so the skin is destroyed, and the next call has to answer
  // without looking into the object.
  skin->drop();
  EXPECT_EQ(asExtendableSkin(skin), nullptr);
}

}  // namespace
