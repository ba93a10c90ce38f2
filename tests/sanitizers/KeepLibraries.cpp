// Linked into what draws, only where it is built with the sanitizers: their leak check crashes, or finds
// leaks that are none, when the graphics driver has unloaded its compiler by then.
extern "C" int dlclose(void*) { return 0; }
