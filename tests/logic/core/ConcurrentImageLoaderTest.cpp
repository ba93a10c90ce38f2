/*
 * Checks that pictures and textures requested from the loader arrive through callbacks once
 * update() is called, with null for files that can't be loaded. Each test takes its files from a
 * fixture that writes two small pictures into a temporary folder. Damaged pictures and the
 * destruction of a loader with open requests are covered too.
 */
#include <gtest/gtest.h>

#include "core/images/ConcurrentImageLoader.h"
#include "core/images/LoadImage.h"
#include "support/Devices.h"
#include "support/Program.h"
#include "support/TempFolder.h"

namespace {

using irr::video::ITexture;

class ImageLoader : public testing::Test {
 protected:
  // The members below are already constructed when this body runs, so it can use the folder and
  // the device.
  ImageLoader() {
    for (const char* name : {"a.png", "b.jpg"}) {
      const auto image = engine::Ref<irr::video::IImage>::adopt(
          device->getVideoDriver()->createImage(irr::video::ECF_R8G8B8, {32, 16}));
      device->getVideoDriver()->writeImageToFile(image.get(), (folder / name).c_str());
    }
  }

  const TempFolder folder;
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
};

TEST_F(ImageLoader, DeliversInOrderFromUpdate) {
  ConcurrentImageLoader loader(device.get());
  std::vector<irr::u32> widths;
  // The missing file must keep its place in the order and is recorded as width 0.
  for (const char* name : {"a.png", "none.png", "b.jpg"})
    loader.loadImage(folder / name, [&](engine::Ref<irr::video::IImage> image) {
      widths.push_back(image ? image->getDimension().Width : 0);
    });
  // Nothing may arrive before update(), which means callbacks run in the caller's thread and
  // widths needs no lock.
  EXPECT_TRUE(widths.empty());
  EXPECT_TRUE(waitUntil([&] {
    loader.update();
    return widths.size() == 3;
  }));
  EXPECT_EQ(widths, (std::vector<irr::u32>{32, 0, 32}));
}

TEST_F(ImageLoader, MakesEachTextureOnce) {
  ConcurrentImageLoader loader(device.get());
  std::vector<ITexture*> textures;
  const auto keep = [&](ITexture* texture) { textures.push_back(texture); };
  loader.loadTexture(folder / "a.png", keep);
  // Requested again while the first request may still be open; both callers must get the same
  // texture.
  loader.loadTexture(folder / "a.png", keep);
  loader.loadTexture(folder / "none.png", keep);
  EXPECT_TRUE(waitUntil([&] {
    loader.update();
    return textures.size() == 3;
  }));
  ASSERT_NE(textures[0], nullptr);
  EXPECT_EQ(textures[1], textures[0]);
  EXPECT_EQ(textures[2], nullptr);
  // Another spelling of the same path finds the texture that exists already and calls back at
  // once, without update().
  loader.loadTexture(folder / "./a.png", keep);
  ASSERT_EQ(textures.size(), 4u);
  EXPECT_EQ(textures[3], textures[0]);
}

// A picture may be incomplete, since a download can end anywhere.
TEST_F(ImageLoader, EndsWithADamagedPicture) {
  const std::string whole = readFile(folder / "b.jpg");
  // Cuts the file at every 37th byte, starting with an empty one. Null or a picture of full width
  // are both accepted.
  for (size_t length = 0; length < whole.size(); length += 37) {
    writeFile(folder / "cut.jpg", whole.substr(0, length));
    const auto image = loadImage(device.get(), folder / "cut.jpg");
    EXPECT_TRUE(!image || image->getDimension().Width == 32) << length;
  }
}

TEST_F(ImageLoader, CallsNobodyAfterItsEnd) {
  // Lives longer than the loader, so that a late callback would be noticed.
  bool isCalled = false;
  {
    ConcurrentImageLoader loader(device.get());
    // So many requests that some are likely still waiting when the loader is destroyed.
    for (int i = 0; i < 100; ++i)
      loader.loadImage(folder / "b.jpg", [&](engine::Ref<irr::video::IImage>) { isCalled = true; });
  }
  EXPECT_FALSE(isCalled);
}

}  // namespace
