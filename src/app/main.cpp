#include <clocale>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <ctime>

#include "app/AppDevice.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "app/StartOptions.h"
#include "gui/EngineHelpers.h"
#include "net/http/UrlLibrary.h"

static void prepareProcess() {
  std::signal(SIGPIPE, SIG_IGN);  // writing to a closed socket must fail, not end the program
  std::setlocale(LC_CTYPE, "");   // only for typed characters, so that numbers in files keep their form
  std::srand(unsigned(std::time(nullptr)));
}

int main(int argumentCount, char** arguments) {
  const auto options = StartOptions::read(argumentCount, arguments);
  if (!options) {
    StartOptions::printUsage(arguments[0]);
    return EXIT_SUCCESS;
  }
  prepareProcess();
  const auto device = createAppDevice(*options);
  if (!device) {
    std::fputs("Velmora can't open a window: there is no display with OpenGL.\n", stderr);
    return EXIT_FAILURE;
  }
  initURLLibraryGlobally();
  {
    Context context(device.get(), arguments[0]);
    if (!context.shallExit()) FrameLoop(context).run();
    showState(device.get(), L"Cleaning up, please wait...");
  }
  closeAppDevice(device.get());
  cleanupURLLibraryGlobally();
  return EXIT_SUCCESS;
}
