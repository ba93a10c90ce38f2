// Linked into all programs that draw when they are built with the sanitizers. Otherwise the graphics driver
// would unload its compiler before the leak check, which would then crash or report false leaks.
extern "C" int dlclose(void*) { return 0; }
