// The 3D engine, and what the program needs of it beyond the installed release. Include this in place of
// <irrlicht.h>.
// A guard in place of `#pragma once`: ccache may give a precompiled header that was made when a comment here
// read otherwise, and GCC then takes this for another file.
#ifndef ENGINE_ENGINE_H
#define ENGINE_ENGINE_H

// The engine's XML headers aren't valid C++20, and the program doesn't use them: so only the names of their
// classes are declared.
#define __IRR_XML_H_INCLUDED__
#define __I_XML_READER_H_INCLUDED__
namespace irr::io {
class IXMLReader;
class IXMLReaderUTF8;
}  // namespace irr::io

#include <irrlicht/irrlicht.h>

#include <cstring>

namespace irr {
namespace video {
// The program still tells the two OpenGL drivers apart, because the start-up file names them. This release
// has no OpenGL ES 2 driver: the value can be compared with, but never created (see engine::usableDriver).
constexpr E_DRIVER_TYPE EDT_OGLES2 = static_cast<E_DRIVER_TYPE>(EDT_COUNT + 1);
// In this release "never" is how a material asks for no depth test.
constexpr E_COMPARISON_FUNC ECFN_DISABLED = ECFN_NEVER;
constexpr bool EZW_OFF = false;
}  // namespace video
// What the "Back" key of an X11 keyboard arrives as.
constexpr EKEY_CODE KEY_BROWSER_BACK = static_cast<EKEY_CODE>(0xA6);
enum ETOUCH_INPUT_EVENT { ETIE_PRESSED_DOWN = 0, ETIE_LEFT_UP, ETIE_MOVED };
constexpr EEVENT_TYPE EET_TOUCH_INPUT_EVENT = static_cast<EEVENT_TYPE>(0x100);
constexpr EEVENT_TYPE EET_APPLICATION_EVENT = static_cast<EEVENT_TYPE>(0x101);
}  // namespace irr

namespace engine {

// The type of the GUI events by which the program's own elements tell their parent of a change. It is the
// first number after the engine's own types.
constexpr irr::gui::EGUI_EVENT_TYPE EGET_ELEMENT_NOTICE = irr::gui::EGET_COUNT;

struct TouchInput {
  irr::u32 ID;
  irr::s32 X, Y;
  irr::ETOUCH_INPUT_EVENT Event;
};

// X11 devices send no touch events; these two pack one into an engine event and take it out again.
irr::SEvent touchEvent(const TouchInput& touch);
TouchInput touchInput(const irr::SEvent& event);

// The driver to create when `wanted` is asked for: `wanted` itself where it exists, else OpenGL.
irr::video::E_DRIVER_TYPE usableDriver(irr::video::E_DRIVER_TYPE wanted);

// Sets the viewport even when the engine believes that it is set already (it forgets this at target changes).
void setViewPort(irr::video::IVideoDriver* driver, const irr::core::recti& viewport);

// Draws into `target` from now on (null: the window), with the viewport covering all of it.
bool setRenderTarget(irr::video::IVideoDriver* driver, irr::video::ITexture* target, bool clear,
                     irr::video::SColor colour);

// A GLSL vertex program that passes on the vertices' colour and texture coordinates as vVertexColor and
// vTextureCoord0. It applies the texture matrix, which turns textures upright that the program has drawn
// into.
extern const char* const pictureVertexProgram;

// A material type that runs these GLSL programs and is blended over what was drawn before. Where the driver
// can't run them, it is the engine's own see-through one. To be blended, a material of this type needs
// BlendOperation EBO_ADD.
irr::video::E_MATERIAL_TYPE createSeeThroughMaterial(irr::video::IVideoDriver* driver,
                                                     const char* vertexProgram, const char* fragmentProgram,
                                                     irr::video::IShaderConstantSetCallBack* callback);

// The same for a material type that hides what is behind it. Where the driver can't run the programs, it is
// the engine's own solid one.
irr::video::E_MATERIAL_TYPE createSolidMaterial(irr::video::IVideoDriver* driver, const char* vertexProgram,
                                                const char* fragmentProgram,
                                                irr::video::IShaderConstantSetCallBack* callback);

// True when the element and all its parents are visible.
bool isTrulyVisible(const irr::gui::IGUIElement* element);

// The desktop's size. The engine's own list of video modes is empty on servers without the VidMode extension.
// Without an X server, or with a size that makes no sense, 1280 x 720.
irr::core::dimension2du desktopSize();

// Gives the program's window the keyboard focus when there is no window manager to do it. Otherwise the
// engine would take its window for inactive for ever.
void takeFocus(irr::IrrlichtDevice* device);

// What has been drawn since beginScene, as a new image that the caller drops; null when there is none.
// Call it before endScene: the driver's own screenshot reads the front buffer, which is black on some
// servers.
irr::video::IImage* grabFrame(irr::video::IVideoDriver* driver);

// The character that was typed. In a UTF-8 locale the engine packs a character's raw bytes into one wchar_t.
wchar_t typedCharacter(wchar_t raw);

}  // namespace engine

#endif
