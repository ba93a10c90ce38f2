// Small tools over the engine's device, files, pictures and meshes. Main thread only.
#pragma once

#include <string>

#include "engine/Engine.h"

class ICommonAppContext;
class IniFile;

// Draws one black frame that shows only the text, before work that blocks the frame loop.
// False once the device is closing.
bool showState(irr::IrrlichtDevice* device, const wchar_t* text);

// Adds a file's entries to `ini`. The file may lie inside an archive that the engine knows.
// A file that can't be opened changes nothing.
void readIniWithAssetSupport(irr::io::IFileSystem* files, const std::string& path, IniFile* ini);

// The picture file as a texture that stays smooth when it is drawn much smaller. It belongs to the driver,
// which loads each file once; null when it can't be read. The driver's own getTexture does the same, but
// holds up the first picture of a start by a tenth of a second.
irr::video::ITexture* getPictureTexture(irr::video::IVideoDriver* driver, const std::string& path);
// The same for a path that the application makes absolute, such as "media/tick.png".
irr::video::ITexture* getPictureTexture(ICommonAppContext& context, const std::string& relativePath);

irr::gui::IGUIEnvironment* getGUI(ICommonAppContext& context);
// The whole screen, as it is now.
irr::core::recti getScreenArea(ICommonAppContext& context);

// The rectangle moved into the bounds. Where it is larger than they are, as much is cut off on both sides.
irr::core::recti limitRect(irr::core::recti rectangle, const irr::core::recti& bounds);

// The image's colour at a place between its pixels, which lie at whole numbers. Outside of the image it is
// fully transparent black.
irr::video::SColor getInterpolatedColor(irr::video::IImage* image, double x, double y);

// Frees the graphics card's memory for the mesh. Call it before the mesh is deleted.
void removeMeshHardwareBuffers(irr::video::IVideoDriver* driver, irr::scene::IMesh* mesh);

// The file's mesh, ready to be drawn from the graphics card's memory; null when it can't be loaded. The
// engine owns the mesh, and all callers share it.
irr::scene::IMesh* loadMesh(irr::scene::ISceneManager* scene, const irr::core::stringc& fileName);
// The same for one of the program's models: "plane" stands for media/plane.b3d.
irr::scene::IMesh* loadModel(ICommonAppContext& context, const std::string& name);
