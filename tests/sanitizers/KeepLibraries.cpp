// Linked into the program only where it is built with the sanitizers: their leak check crashes when the
// graphics driver has unloaded its compiler by then.
extern "C" int dlclose(void*) { return 0; }
