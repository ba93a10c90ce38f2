/*
 * Checks that material names lead to the engine's own materials on a device without shaders, and
 * that unknown names, also in other case, become solid.
 */
#include "materials/MaterialManager.h"
#include "support/Devices.h"

TEST(MaterialManager, FallsBackToTheEnginesOwnMaterialsWithoutShaders) {
  const auto device = createNullDevice();
  const MaterialManager materials(device.get());
  EXPECT_EQ(materials.getMaterialType("Alpha"), irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL);
  EXPECT_EQ(materials.getMaterialType("VertexAlpha"), irr::video::EMT_TRANSPARENT_VERTEX_ALPHA);
  EXPECT_EQ(materials.getMaterialType("alpha"), irr::video::EMT_SOLID) << "an unknown name";
}
