/*
 * Fills the gaps between the engine and the X11 and OpenGL systems below it. Touches travel inside
 * ordinary engine events, shaders give way to built-in materials where they can't run, and the
 * desktop size, the focus and the frame's pixels are asked for directly where the engine's own way
 * doesn't do. The functions keep no state of their own, so what they change lies in the driver,
 * the X server or OpenGL.
 */
#include "engine/Engine.h"

#include <GL/gl.h>
#include <X11/Xlib.h>

#include <cwchar>
#include <vector>

namespace engine {

irr::SEvent touchEvent(const TouchInput& touch) {
  irr::SEvent event;
  // Clears the whole union, so that the bytes which the touch data doesn't cover have a defined
  // value.
  std::memset(&event, 0, sizeof event);
  event.EventType = irr::EET_TOUCH_INPUT_EVENT;
  static_assert(sizeof touch <= sizeof event.JoystickEvent, "the touch data must fit into an engine event");
  // The joystick part of the union only serves as storage. Nothing may read it as joystick data,
  // and the event type is what tells the two apart.
  std::memcpy(&event.JoystickEvent, &touch, sizeof touch);
  return event;
}

// The type isn't checked here: call this only for an EET_TOUCH_INPUT_EVENT, or the bytes mean
// something else.
TouchInput touchInput(const irr::SEvent& event) {
  TouchInput touch;
  std::memcpy(&touch, &event.JoystickEvent, sizeof touch);
  return touch;
}

irr::video::E_DRIVER_TYPE usableDriver(irr::video::E_DRIVER_TYPE wanted) {
  return irr::IrrlichtDevice::isDriverSupported(wanted) ? wanted : irr::video::EDT_OPENGL;
}

void setViewPort(irr::video::IVideoDriver* driver, const irr::core::recti& viewport) {
  driver->setViewPort(irr::core::recti(0, 0, 1, 1));
  driver->setViewPort(viewport);
}

bool setRenderTarget(irr::video::IVideoDriver* driver, irr::video::ITexture* target, bool clear,
                     irr::video::SColor colour) {
  // `clear` counts for both the colour and the depth buffer. When the target can't be set, the
  // viewport stays as it was.
  if (!driver->setRenderTarget(target, clear, clear, colour)) return false;
  const irr::core::dimension2du size = driver->getCurrentRenderTargetSize();
  setViewPort(driver, irr::core::recti(0, 0, size.Width, size.Height));
  return true;
}

const char* const pictureVertexProgram = R"(
varying vec2 vTextureCoord0;
varying vec4 vVertexColor;
void main() {
  gl_Position = ftransform();
  vTextureCoord0 = (gl_TextureMatrix[0] * gl_MultiTexCoord0).xy;
  vVertexColor = gl_Color;
}
)";

// `builtIn` has two uses: it is the base material of the shader, which decides how it is blended,
// and the result when there is no shader.
static irr::video::E_MATERIAL_TYPE createMaterial(irr::video::IVideoDriver* driver, const char* vertexProgram,
                                                  const char* fragmentProgram,
                                                  irr::video::IShaderConstantSetCallBack* callback,
                                                  irr::video::E_MATERIAL_TYPE builtIn) {
  if (driver->getDriverType() != irr::video::EDT_OPENGL) return builtIn;
  const irr::s32 type = driver->getGPUProgrammingServices()->addHighLevelShaderMaterial(
      vertexProgram, "main", irr::video::EVST_VS_2_0, fragmentProgram, "main", irr::video::EPST_PS_2_0,
      callback, builtIn);
  // The engine reports a program that it couldn't build with a negative number.
  return type < 0 ? builtIn : irr::video::E_MATERIAL_TYPE(type);
}

irr::video::E_MATERIAL_TYPE createSeeThroughMaterial(irr::video::IVideoDriver* driver,
                                                     const char* vertexProgram, const char* fragmentProgram,
                                                     irr::video::IShaderConstantSetCallBack* callback) {
  return createMaterial(driver, vertexProgram, fragmentProgram, callback,
                        irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL);
}

irr::video::E_MATERIAL_TYPE createSolidMaterial(irr::video::IVideoDriver* driver, const char* vertexProgram,
                                                const char* fragmentProgram,
                                                irr::video::IShaderConstantSetCallBack* callback) {
  return createMaterial(driver, vertexProgram, fragmentProgram, callback, irr::video::EMT_SOLID);
}

// Null ends the loop at once and so counts as visible.
bool isTrulyVisible(const irr::gui::IGUIElement* element) {
  for (; element; element = element->getParent())
    if (!element->isVisible()) return false;
  return true;
}

irr::core::dimension2du desktopSize() {
  const irr::core::dimension2du fallback(1280, 720);
  Display* display = XOpenDisplay(nullptr);
  if (!display) return fallback;
  const int screen = DefaultScreen(display);
  // Read before the display is closed, because these macros look into the data that closing it
  // frees.
  const int width = DisplayWidth(display, screen), height = DisplayHeight(display, screen);
  XCloseDisplay(display);
  return width > 0 && height > 0 ? irr::core::dimension2du(width, height) : fallback;
}

void takeFocus(irr::IrrlichtDevice* device) {
  const irr::video::SExposedVideoData& exposed = device->getVideoDriver()->getExposedVideoData();
  auto* display = static_cast<Display*>(exposed.OpenGLLinux.X11Display);
  if (!display) return;
  Window focused;
  int revertTo;
  XGetInputFocus(display, &focused, &revertTo);
  // None and PointerRoot are the two values with which X11 says that no particular window has the
  // focus.
  const bool isFocusManaged = focused != None && focused != PointerRoot;
  XWindowAttributes window;
  // The window's state is needed because X11 answers a request to focus a window that isn't
  // viewable with an error.
  if (isFocusManaged || !XGetWindowAttributes(display, exposed.OpenGLLinux.X11Window, &window)) return;
  // A window that isn't shown yet has a window manager, which will give it the focus.
  if (window.map_state == IsViewable)
    XSetInputFocus(display, exposed.OpenGLLinux.X11Window, RevertToPointerRoot, CurrentTime);
  XSync(display, False);  // so that the engine's next run() finds the event
}

irr::video::IImage* grabFrame(irr::video::IVideoDriver* driver) {
  if (driver->getDriverType() != irr::video::EDT_OPENGL) return driver->createScreenShot();
  const irr::core::dimension2du size = driver->getScreenSize();
  irr::video::IImage* image = driver->createImage(irr::video::ECF_R8G8B8, size);
  if (!image) return nullptr;

  constexpr size_t channels = 4;
  // Calculated as size_t, so that the size of the buffer can't overflow 32 bits.
  const size_t row = size_t{size.Width} * channels;
  std::vector<unsigned char> pixels(row * size.Height);
  glReadBuffer(GL_BACK);
  // A row of four-byte pixels is always a multiple of 4, so this alignment adds no padding and
  // `row` is the true distance between rows.
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, size.Width, size.Height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());

  auto* out = static_cast<unsigned char*>(image->lock());
  for (size_t y = 0; y < size.Height; ++y) {  // OpenGL counts rows from the bottom
    // With a height of 720, row 0 of the image comes from row 719 of the buffer.
    const unsigned char* from = &pixels[row * (size.Height - 1 - y)];
    unsigned char* to = out + y * image->getPitch();
    // The target has three bytes for each pixel, so alpha is dropped. Its rows are found by the
    // pitch, which may be larger than the pixels need.
    for (size_t x = 0; x < size.Width; ++x, from += channels, to += 3) std::memcpy(to, from, 3);
  }
  image->unlock();
  return image;
}

wchar_t typedCharacter(wchar_t raw) {
  char bytes[sizeof raw];
  std::memcpy(bytes, &raw, sizeof raw);
  // On a little-endian machine the first byte is the lowest. An "é" packed as C3 A9 has its high
  // bit set and a second byte, so it is decoded; the plain value 0xE9 has a second byte of 0 and
  // is returned as it is.
  const bool isSingleByte = !(bytes[0] & 0x80) || !bytes[1];
  if (isSingleByte) return raw;
  wchar_t decoded;
  std::mbstate_t state{};
  const size_t used = std::mbrtowc(&decoded, bytes, sizeof bytes, &state);
  // These two results mean an invalid and an incomplete sequence. The euro sign as a plain 0x20AC
  // begins with the byte AC, which can't start a UTF-8 character, so it is returned unchanged.
  return used == size_t(-1) || used == size_t(-2) ? raw : decoded;
}

}  // namespace engine
