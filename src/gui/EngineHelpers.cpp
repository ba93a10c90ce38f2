/*
 * Wraps common calls to the engine: showing a text, reading settings, loading pictures and models,
 * and some arithmetic on rectangles and colours. The versions that take an ICommonAppContext only
 * look up the device or the path and pass them on. Textures and meshes are looked up among the
 * known ones first, so that the work of preparing them is done once.
 */
#include "gui/EngineHelpers.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/files/ReadAsset.h"
#include "core/images/TexturePicture.h"
#include "core/ini/IniFile.h"
#include "engine/Ref.h"
#include "gui/ICommonAppContext.h"

using irr::core::recti;
using irr::video::SColor;

bool showState(irr::IrrlichtDevice* device, const wchar_t* text) {
  // This also lets the device handle its waiting system events. Its result is returned even when
  // nothing is drawn, as in an inactive window.
  const bool running = device->run();
  if (!device->isWindowActive()) return running;

  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const recti screen({0, 0}, driver->getScreenSize());
  driver->beginScene(true, true, SColor(0xFF000000));
  device->getGUIEnvironment()->getSkin()->getFont()->draw(text ? text : L"", screen, SColor(0xFFFFFFFF), true,
                                                          true);
  driver->endScene();
  return running;
}

void readIniWithAssetSupport(irr::io::IFileSystem* files, const std::string& path, IniFile* ini) {
  if (const auto text = readAsset(files, path)) ini->setFromString(*text);
}

irr::video::ITexture* getPictureTexture(irr::video::IVideoDriver* driver, const std::string& path) {
  // Asking first saves decoding a picture that the driver already has.
  if (irr::video::ITexture* known = driver->findTexture(path.c_str())) return known;
  // Images from create... functions come with a reference, which the Ref drops on each way out.
  const auto file = engine::Ref<irr::video::IImage>::adopt(driver->createImageFromFile(path.c_str()));
  TexturePicture picture(driver, file);
  return picture ? picture.addTo(driver, path.c_str()) : nullptr;
}

irr::video::ITexture* getPictureTexture(ICommonAppContext& context, const std::string& relativePath) {
  return getPictureTexture(context.getIrrlichtDevice()->getVideoDriver(), context.getPath(relativePath));
}

irr::gui::IGUIEnvironment* getGUI(ICommonAppContext& context) {
  return context.getIrrlichtDevice()->getGUIEnvironment();
}

recti getScreenArea(ICommonAppContext& context) {
  return recti({0, 0}, context.getIrrlichtDevice()->getVideoDriver()->getScreenSize());
}

namespace {

// Does limitRect's work along one axis. An odd excess leaves the range one pixel longer than its bounds.
void limitRange(int& low, int& high, int lowest, int highest) {
  // The range -10 to 110 in bounds 0 to 50 is 70 too long, so 35 go at each end, which leaves 25
  // to 75. The steps below then move it left by 25, to 0 to 50.
  const int cut = std::max(0, (high - low) - (highest - lowest)) / 2;
  low += cut;
  high -= cut;
  const int right = std::max(0, lowest - low);
  low += right;
  high += right;
  // This shift comes last, so the upper bound wins: 0 to 11 in bounds 0 to 10 becomes -1 to 10.
  const int left = std::max(0, high - highest);
  low -= left;
  high -= left;
}

}  // namespace

recti limitRect(recti rectangle, const recti& bounds) {
  // The parameter is a copy, so the caller's rectangle stays as it is.
  recti& r = rectangle;
  limitRange(r.UpperLeftCorner.X, r.LowerRightCorner.X, bounds.UpperLeftCorner.X, bounds.LowerRightCorner.X);
  limitRange(r.UpperLeftCorner.Y, r.LowerRightCorner.Y, bounds.UpperLeftCorner.Y, bounds.LowerRightCorner.Y);
  return r;
}

// Mixes the four pixels around the place, each weighted by its nearness. At (2.5, 3.5) all four
// are equally far away, so each gives a quarter. At (2, 3) only that pixel counts.
SColor getInterpolatedColor(irr::video::IImage* image, double x, double y) {
  struct Corner {
    int x, y;
    double distance;
  };
  const int left = static_cast<int>(x), top = static_cast<int>(y);
  std::array<Corner, 4> corners{
      {{left, top, 0}, {left + 1, top, 0}, {left, top + 1, 0}, {left + 1, top + 1, 0}}};
  for (Corner& corner : corners) corner.distance = std::hypot(x - corner.x, y - corner.y);

  const auto size = image->getDimension();
  double alpha = 0, red = 0, green = 0, blue = 0, total = 0;
  for (const Corner& corner : corners) {
    // Corners beyond the edge add nothing to the total either, so the colour doesn't fade there:
    // at x = 3.5 in an image 4 pixels wide, column 3 alone decides.
    if (corner.x < 0 || corner.y < 0 || corner.x >= int(size.Width) || corner.y >= int(size.Height)) continue;
    // The product of the other corners' distances. So at the exact place of one corner, the others have no
    // weight.
    double weight = 1;
    for (const Corner& other : corners) {
      if (&other != &corner) weight *= other.distance;
    }
    const SColor pixel = image->getPixel(corner.x, corner.y);
    alpha += weight * pixel.getAlpha();
    red += weight * pixel.getRed();
    green += weight * pixel.getGreen();
    blue += weight * pixel.getBlue();
    total += weight;
  }
  // The place is outside of the image, or exactly at a corner that is.
  if (total == 0) return SColor(0);
  // The small addition keeps the colour of a plain area: its 77 may be computed as slightly less, which would
  // be cut to 76.
  const auto channel = [total](double sum) { return static_cast<irr::u32>(sum / total + 1e-9); };
  return SColor(channel(alpha), channel(red), channel(green), channel(blue));
}

// The driver keeps a hardware buffer for each mesh buffer, not for the mesh as a whole, so they
// are removed one by one.
void removeMeshHardwareBuffers(irr::video::IVideoDriver* driver, irr::scene::IMesh* mesh) {
  for (irr::u32 i = 0; i < mesh->getMeshBufferCount(); ++i)
    driver->removeHardwareBuffer(mesh->getMeshBuffer(i));
}

irr::scene::IMesh* loadMesh(irr::scene::ISceneManager* scene, const irr::core::stringc& fileName) {
  // This must be asked before getMesh, which puts the mesh into the cache, so that afterwards each
  // loaded mesh would seem known.
  const bool isKnown = scene->getMeshCache()->getMeshByName(fileName);
  irr::scene::IAnimatedMesh* animated = scene->getMesh(fileName);
  // A model without animation has one frame too, though it counts none.
  irr::scene::IMesh* mesh = animated ? animated->getMesh(0) : nullptr;
  if (isKnown || !mesh) return mesh;
  // The hint lets the driver keep the vertices and indices on the graphics card, and setDirty
  // marks them as changed, so that they are uploaded. A known mesh skips both.
  mesh->setHardwareMappingHint(irr::scene::EHM_STATIC);
  mesh->setDirty();
  return mesh;
}

irr::scene::IMesh* loadModel(ICommonAppContext& context, const std::string& name) {
  return loadMesh(context.getIrrlichtDevice()->getSceneManager(),
                  context.getPath("media/" + name + ".b3d").c_str());
}
