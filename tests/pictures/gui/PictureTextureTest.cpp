/*
 * Writes small pictures to a temporary folder, loads them with getPictureTexture and draws them at
 * about a quarter of their size, to check that shrinking averages the colours and keeps the
 * brightness. It also checks what a repeated request and a file that does not exist give back.
 */
#include "gui/EngineHelpers.h"
#include "support/DrawerFixture.h"
#include "support/TempFolder.h"

class PictureTextureTest : public DrawerFixture {
 protected:
  // Writes a picture file with one colour in each column.
  std::string write(const irr::core::dimension2du& size,
                    const std::function<irr::u32(irr::u32 x)>& colourOf) {
    const auto image =
        engine::Ref<irr::video::IImage>::adopt(driver->createImage(irr::video::ECF_R8G8B8, size));
    for (irr::u32 x = 0; x < size.Width; ++x)
      for (irr::u32 y = 0; y < size.Height; ++y) image->setPixel(x, y, colourOf(x));
    // Named by the height alone, so two pictures of one height in the same test would share a
    // file.
    const std::string file = folder / (std::to_string(size.Height) + ".png");
    driver->writeImageToFile(image.get(), file.c_str());
    return file;
  }

  const TempFolder folder;
};

TEST_F(PictureTextureTest, StaysSmoothWhenItIsDrawnSmall) {
  const std::string file = write({64, 32}, [](irr::u32 x) { return x % 2 ? 0xFFFFFFFF : 0xFF000000; });
  irr::video::ITexture* texture = getPictureTexture(driver, file);
  ASSERT_TRUE(texture);
  // Shrunk from 64 to 16 columns, each pixel covers two black and two white ones, whose mean is
  // 127.5, or 0x7F within the tolerance.
  const auto image = frame([&] { drawer.draw(texture, irr::core::recti(100, 100, 116, 108)); });
  constexpr int grey = 0x7F7F7F;
  EXPECT_TRUE(shows(*image, {{101, 101, grey}, {106, 103, grey}, {107, 104, grey}, {114, 106, grey}}, 3));

  EXPECT_EQ(getPictureTexture(driver, file), texture);
  EXPECT_EQ(getPictureTexture(driver, folder / "none.png"), nullptr);
}

// With odd sides, halving leaves a column and a row over. One even grey shows whether the weights
// still add up to one.
TEST_F(PictureTextureTest, KeepsItsBrightnessWhateverItsSize) {
  constexpr int grey = 0x808080;
  irr::video::ITexture* texture =
      getPictureTexture(driver, write({65, 31}, [](irr::u32) { return 0xFF000000 | grey; }));
  const auto image = frame([&] { drawer.draw(texture, irr::core::recti(100, 100, 116, 108)); });
  EXPECT_TRUE(shows(*image, {{107, 104, grey}}));
}
