/*
 * Loads fonts by file name and supplies the constants of the two text materials. Both materials
 * have the manager as their callback; the engine reports the material first, which selects the
 * callback that the constants are then requested from.
 */
#include "gui/text/FlexibleFontManager.h"

#include <algorithm>

#include "gui/text/FlexibleFont.h"
#include "gui/text/FontShaders.h"
#include "gui/text/IFontLoader.h"
#include "gui/text/ShadowedFontShaderCallback.h"

FlexibleFontManager::FlexibleFontManager(irr::IrrlichtDevice* device)
    : device(device),
      plainMaterial(engine::createSeeThroughMaterial(device->getVideoDriver(), fontVertexProgram,
                                                     fontFragmentProgram, this)),
      shadowMaterial(engine::createSeeThroughMaterial(
          device->getVideoDriver(), fontVertexProgram,
          (std::string("#define SHADOWS\n") + fontFragmentProgram).c_str(), this)) {
  callbacks[plainMaterial] = engine::Ref<FontShaderCallback>::adopt(new FontShaderCallback(this));
  callbacks[shadowMaterial] = engine::Ref<FontShaderCallback>::adopt(new ShadowedFontShaderCallback(this));
}

// Defined here because the header only declares the types that its references hold, and destroying
// them needs the full types.
FlexibleFontManager::~FlexibleFontManager() = default;

FlexibleFont* FlexibleFontManager::getFont(const irr::core::stringc& fileName) {
  if (const auto found = fonts.find(fileName); found != fonts.end()) return found->second.get();
  // The first loader that accepts the name is used, so the order in which loaders were added
  // decides.
  const auto loader = std::ranges::find_if(
      loaders, [&](const auto& candidate) { return candidate->isALoadableFileExtension(fileName); });
  if (loader == loaders.end()) return nullptr;
  const auto file =
      engine::Ref<irr::io::IReadFile>::adopt(device->getFileSystem()->createAndOpenFile(fileName));
  if (!file) return nullptr;
  auto font = engine::Ref<FlexibleFont>::adopt((*loader)->loadFont(file.get()));
  // A failure isn't stored, so the next call with this name tries to load it again.
  if (!font) return nullptr;
  return (fonts[fileName] = std::move(font)).get();
}

void FlexibleFontManager::removeFont(FlexibleFont* font) {
  const auto found =
      std::ranges::find_if(fonts, [&](const auto& entry) { return entry.second.get() == font; });
  if (found == fonts.end()) return;
  // Gives up the reference without dropping it, so that erasing the entry leaves the font alive
  // for the caller.
  found->second.release();
  fonts.erase(found);
}

void FlexibleFontManager::addFontLoader(IFontLoader* loader) {
  loaders.push_back(engine::Ref<IFontLoader>::share(loader));
}

void FlexibleFontManager::OnSetMaterial(const irr::video::SMaterial& material) {
  // `at` throws for a material that the constructor didn't register.
  current = callbacks.at(material.MaterialType).get();
}

void FlexibleFontManager::OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) {
  current->OnSetConstants(services, userData);
}
