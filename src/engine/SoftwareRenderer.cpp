/*
 * Recognises Mesa's processor renderers by the name OpenGL reports, so the driver's OpenGL context
 * must be current when it is called.
 */
#include "engine/SoftwareRenderer.h"

#include <GL/gl.h>

#include <cstring>

#include "engine/Engine.h"

bool engine::isSoftwareRenderer(const irr::video::IVideoDriver& driver) {
  if (driver.getDriverType() != irr::video::EDT_OPENGL) return false;
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}
