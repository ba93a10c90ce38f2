/*
 * Loads the 3D models from the build folder with the engine's own reader, on a null device, and
 * checks the properties that drawing depends on: sizes, material and the direction of the faces.
 * Each test gets its own device, whose scene manager does the loading.
 */
#include <gtest/gtest.h>

#include "gui/EngineHelpers.h"
#include "support/Devices.h"
#include "support/Paths.h"

namespace {

using irr::core::aabbox3df;

class Models : public testing::Test {
 protected:
  irr::scene::IMesh* load(const std::string& name) {
    return loadMesh(device->getSceneManager(), (buildFolder() + "media/" + name + ".b3d").c_str());
  }
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
};

TEST_F(Models, TheEngineReadsThemInTheSizesThatTheViewsScaleBy) {
  const std::pair<const char*, aabbox3df> cases[] = {{"rect", {-0.5, -0.5, 0, 0.5, 0.5, 0.02f}},
                                                     {"airport", {-0.5, 0, -1, 0.5, 0, 0}},
                                                     {"obstruction", {-0.5, 0, -0.5, 0.5, 1, 0.5}},
                                                     {"traffic", {-1.4f, -0.3f, -1.9f, 1.4f, 0.7f, 1.3f}},
                                                     {"plane", {-5, -0.5, -4.4f, 5, 1.7f, 3.1f}}};
  for (const auto& [name, box] : cases) {
    // Ends the test here if the mesh can't be read, since the next line would follow a null
    // pointer.
    ASSERT_TRUE(load(name)) << name;
    EXPECT_EQ(load(name)->getBoundingBox(), box) << name;
  }
  EXPECT_TRUE(load("airport")->getMeshBuffer(0)->getMaterial().getTexture(0));
  EXPECT_EQ(load("plane")->getMeshBuffer(0)->getMaterial().DiffuseColor.color, 0xFF808080);
}

TEST_F(Models, ASolidsFacesLookOutward) {
  const irr::scene::IMeshBuffer& dart = *load("traffic")->getMeshBuffer(0);
  for (irr::u32 i = 0; i < dart.getIndexCount(); i += 3) {
    const irr::u16* corner = dart.getIndices() + i;
    const irr::core::triangle3df face(dart.getPosition(corner[0]), dart.getPosition(corner[1]),
                                      dart.getPosition(corner[2]));
    // The normal follows from the order of the corners. The origin lies inside the body, so a face
    // that looks outward has it behind its plane, and the product isn't negative.
    EXPECT_GE(face.getNormal().dotProduct(face.pointA), 0) << i;
  }
}

}  // namespace
