/*
 * Tests helpers between the GUI and the engine: keeping rectangles on the screen, reading colours
 * between pixels, reading ini files through the engine's file system and loading meshes. Apart
 * from the first, the tests share a fixture that makes a new null device for each of them, so
 * textures, archives and meshes don't carry over.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "gui/EngineHelpers.h"
#include "support/Devices.h"
#include "support/TempFolder.h"

using irr::core::recti;
using irr::video::SColor;

namespace {

TEST(LimitRect, MovesAndCutsARectangleToItsBounds) {
  const recti screen(0, 0, 800, 480);
  // A rectangle that fits is moved without a change of size: one that reaches 50 pixels too far
  // right and 10 too far down goes back by just that, from 750, 470 to 700, 460. One that is
  // larger than the screen both ways becomes the screen.
  struct {
    recti given, expected;
  } const cases[] = {
      {{10, 20, 300, 400}, {10, 20, 300, 400}},     {{-10, 5, 90, 25}, {0, 5, 100, 25}},
      {{750, 470, 850, 490}, {700, 460, 800, 480}}, {{0, 0, 803, 50}, {-1, 0, 800, 50}},
      {{100, -60, 1100, 540}, {0, 0, 800, 480}},
  };
  for (const auto& c : cases) {
    const recti result = limitRect(c.given, screen);
    EXPECT_TRUE(result == c.expected) << c.given.UpperLeftCorner.X << " " << c.given.UpperLeftCorner.Y << ": "
                                      << result.UpperLeftCorner.X << " " << result.UpperLeftCorner.Y << " "
                                      << result.LowerRightCorner.X << " " << result.LowerRightCorner.Y;
  }
}

class EngineHelpers : public testing::Test {
 protected:
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
};

TEST_F(EngineHelpers, InterpolatesColoursInsideTheImage) {
  const auto image = engine::Ref<irr::video::IImage>::adopt(
      device->getVideoDriver()->createImage(irr::video::ECF_A8R8G8B8, {2, 2}));
  image->setPixel(0, 0, SColor(255, 10, 20, 30));
  image->setPixel(1, 0, SColor(255, 100, 0, 0));
  image->setPixel(0, 1, SColor(255, 10, 20, 30));
  image->setPixel(1, 1, SColor(55, 200, 0, 50));
  // In the middle all four pixels count alike: alpha is (3 * 255 + 55) / 4 = 205, red (10 + 100 +
  // 10 + 200) / 4 = 80, and blue 110 / 4 = 27.5, cut to 27. Outside the image the colour is fully
  // transparent black.
  struct {
    double x, y;
    SColor expected;
  } const cases[] = {
      {0, 0, {255, 10, 20, 30}},
      {1, 1, {55, 200, 0, 50}},
      {0.5, 0.5, {205, 80, 10, 27}},
      {-1, 0, {0, 0, 0, 0}},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(getInterpolatedColor(image.get(), c.x, c.y).color, c.expected.color) << c.x << ", " << c.y;
  }
}

TEST_F(EngineHelpers, KeepsTheColourOfAPlainImage) {
  const auto image = engine::Ref<irr::video::IImage>::adopt(
      device->getVideoDriver()->createImage(irr::video::ECF_A8R8G8B8, {2, 2}));
  // The weights of the pixels are fractions that a double can't hold exactly. If their sum came
  // out slightly below 1, cutting the result would make a value one too small, so all 256 values
  // are tried at many places.
  for (unsigned value = 0; value < 256; ++value) {
    const SColor plain(value, value, value, value);
    image->fill(plain);
    for (double x = 0; x < 1; x += 0.07) {
      EXPECT_EQ(getInterpolatedColor(image.get(), x, 0.3).color, plain.color) << x << ", " << value;
    }
  }
}

TEST_F(EngineHelpers, AddsTheEntriesOfAnIniFileInAnArchive) {
  TempFolder folder;
  std::filesystem::create_directory(folder / "archive");
  // Longer than any single read.
  const std::string longValue(100'000, 'x');
  writeFile(folder / "archive/layout.ini", "[a]\nshared=new\nlong=" + longValue + "\n");
  irr::io::IFileSystem* files = device->getFileSystem();
  // The folder serves as the archive. Its paths are kept, so the file is found below by its bare
  // name.
  ASSERT_TRUE(files->addFileArchive((folder / "archive").c_str(), false, false, irr::io::EFAT_FOLDER));

  IniFile ini;
  ini.set("a", "shared", "old");
  ini.set("a", "own", "kept");
  // Neither a missing file nor a folder in place of a file may touch the entries that are already
  // there.
  readIniWithAssetSupport(files, "missing.ini", &ini);
  readIniWithAssetSupport(files, folder / "archive", &ini);
  EXPECT_EQ(ini.get("a", "shared"), "old");

  // Entries are merged: the file wins where both have a key, and keys that only the old contents
  // had remain.
  readIniWithAssetSupport(files, "layout.ini", &ini);
  EXPECT_EQ(ini.get("a", "shared"), "new");
  EXPECT_EQ(ini.get("a", "own"), "kept");
  EXPECT_EQ(ini.get("a", "long"), longValue);
}

TEST_F(EngineHelpers, AMeshIsLoadedOnceForTheGraphicsCard) {
  TempFolder folder;
  const std::string file = folder / "triangle.obj";
  writeFile(file, "v 0 0 0\nv 1 0 0\nv 0 1 0\nf 1 2 3\n");
  irr::scene::ISceneManager* scene = device->getSceneManager();
  irr::scene::IMesh* mesh = loadMesh(scene, file.c_str());
  ASSERT_TRUE(mesh);
  ASSERT_EQ(mesh->getMeshBufferCount(), 1);
  EXPECT_EQ(mesh->getMeshBuffer(0)->getHardwareMappingHint_Vertex(), irr::scene::EHM_STATIC);
  // With the file gone, the second call can succeed only from the engine's cache, and the same
  // pointer proves it. The cache owns the mesh, so the test doesn't drop it.
  std::filesystem::remove(file);
  EXPECT_EQ(loadMesh(scene, file.c_str()), mesh);
  EXPECT_EQ(loadMesh(scene, "missing.obj"), nullptr);
}

}  // namespace
