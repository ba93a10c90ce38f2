/*
 * Draws a mesh part by part, each with a material made afresh from the model's look and tint. Of
 * the material stored in the mesh only the diffuse colour counts, so one mesh can serve for models
 * of different colours.
 */
#include "map3d/scene/RenderModel.h"

using irr::video::SColor;
using irr::video::SMaterial;

// A model with a colour that doesn't depend on the light emits that colour.
static SMaterial getMaterial(const PlacedModel& model, SColor own) {
  constexpr irr::u32 takesTheTint = 0xFF808080;
  const SColor black(0xFF000000);
  SMaterial material;
  material.ColorMaterial = irr::video::ECM_NONE;
  material.AmbientColor = material.DiffuseColor = material.SpecularColor = black;
  material.EmissiveColor = model.tint;
  // Only lit models hide their back faces; the other looks can be seen from both sides.
  material.BackfaceCulling = model.look == PlacedModel::LIT;
  material.setTexture(0, model.picture);
  material.TextureLayer[0].TextureWrapU = material.TextureLayer[0].TextureWrapV =
      irr::video::ETC_CLAMP_TO_EDGE;
  if (model.look == PlacedModel::LIT) {
    // Parts in exactly this grey take the model's tint, and the others keep their own colour.
    const SColor colour = own.color == takesTheTint ? model.tint : own;
    // Half the colour is emitted and half depends on the light, so a side in the shade still shows
    // half its brightness.
    material.EmissiveColor = material.DiffuseColor = colour.getInterpolated(black, 0.5f);
    // The transform may scale the model, and scaled normals would change its brightness.
    material.NormalizeNormals = true;
  }
  if (model.look == PlacedModel::CUT_OUT) material.MaterialType = irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL;
  if (model.look == PlacedModel::ON_GROUND) {
    // Without depths the order of drawing alone decides, so the land on which the model lies can't
    // cover parts of it.
    material.ZBuffer = irr::video::ECFN_DISABLED;
    material.ZWriteEnable = irr::video::EZW_OFF;
    material.UseMipMaps = false;  // at a flat angle they would blur the runway's number away
  }
  return material;
}

void renderModel(irr::video::IVideoDriver& driver, const PlacedModel& model) {
  if (!model.mesh) return;
  driver.setTransform(irr::video::ETS_WORLD, model.transform);
  for (irr::u32 part = 0; part < model.mesh->getMeshBufferCount(); ++part) {
    const irr::scene::IMeshBuffer* buffer = model.mesh->getMeshBuffer(part);
    driver.setMaterial(getMaterial(model, buffer->getMaterial().DiffuseColor));
    driver.drawMeshBuffer(buffer);
  }
}
