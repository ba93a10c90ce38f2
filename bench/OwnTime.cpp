// These functions replace those of the graphics library: the engine calls them, and they pass the calls on
// and measure their time.
#include "OwnTime.h"

#include <GL/glx.h>
#include <dlfcn.h>

#include <ctime>

static thread_local double driverSeconds = 0;
static thread_local bool isCounting = false;  // reading the clock would slow the other benchmarks down

static double threadSeconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

double ownProcessorSeconds() {
  isCounting = true;
  return threadSeconds() - driverSeconds;
}

template <auto& function>
static void passOn(const char* name, auto... arguments) {
  static const auto driversOwn = reinterpret_cast<decltype(&function)>(dlsym(RTLD_NEXT, name));
  if (isCounting) driverSeconds -= threadSeconds();
  driversOwn(arguments...);
  if (isCounting) driverSeconds += threadSeconds();
}

void glClear(GLbitfield buffers) { passOn<glClear>(__func__, buffers); }

void glDrawArrays(GLenum mode, GLint first, GLsizei count) {
  passOn<glDrawArrays>(__func__, mode, first, count);
}

void glDrawElements(GLenum mode, GLsizei count, GLenum type, const GLvoid* indices) {
  passOn<glDrawElements>(__func__, mode, count, type, indices);
}

void glTexImage2D(GLenum target, GLint level, GLint storage, GLsizei width, GLsizei height, GLint border,
                  GLenum format, GLenum type, const GLvoid* pixels) {
  passOn<glTexImage2D>(__func__, target, level, storage, width, height, border, format, type, pixels);
}

void glXSwapBuffers(Display* display, GLXDrawable window) {
  passOn<glXSwapBuffers>(__func__, display, window);
}
