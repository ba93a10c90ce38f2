#include "gui/EngineHelpers.h"
#include "support/DrawerFixture.h"
#include "support/TempFolder.h"

class PictureTextureTest : public DrawerFixture {};

TEST_F(PictureTextureTest, StaysSmoothWhenItIsDrawnSmall) {
  const TempFolder folder;
  const std::string file = folder / "stripes.png";
  const auto stripes =
      engine::Ref<irr::video::IImage>::adopt(driver->createImage(irr::video::ECF_R8G8B8, {64, 32}));
  for (irr::u32 x = 0; x < 64; ++x)
    for (irr::u32 y = 0; y < 32; ++y)
      stripes->setPixel(x, y, irr::video::SColor(x % 2 ? 0xFFFFFFFF : 0xFF000000));
  driver->writeImageToFile(stripes.get(), file.c_str());

  irr::video::ITexture* texture = getPictureTexture(driver, file);
  ASSERT_TRUE(texture);
  const auto image = frame([&] { drawer.draw(texture, irr::core::recti(100, 100, 116, 108)); });
  constexpr int grey = 0x7F7F7F;
  EXPECT_TRUE(shows(*image, {{101, 101, grey}, {106, 103, grey}, {107, 104, grey}, {114, 106, grey}}, 3));

  EXPECT_EQ(getPictureTexture(driver, file), texture);
  EXPECT_EQ(getPictureTexture(driver, folder / "none.png"), nullptr);
}
