/*
 * Starts the built program in a home of its own and operates it from outside, as a user would:
 * xdotool moves the mouse and presses keys, and screenshots from the X server show the effect. The
 * steps poll for an expected picture and give up when the process ends. The window must have been
 * found through waitForLoadingScreen or waitForWindow before a method clicks in it or reads it.
 * Once the end is noticed, process is 0 and exitCode holds the result.
 */
#include "support/Program.h"

#include <X11/Xutil.h>
#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>

#include "core/files/StoragePlace.h"
#include "core/time/Timing.h"
#include "gui/ScreenParameters.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/Pictures.h"
#include "support/TestDisplay.h"

namespace {

const char* const marker = "data/3.0_data_created";  // this file marks a home that has been used

pid_t start(std::vector<std::string> command, const std::string& outputFile) {
  std::vector<char*> arguments;
  // The pointers lead into command, which must stay unchanged until the process has been started.
  // The list has to end with a null pointer.
  for (std::string& word : command) arguments.push_back(word.data());
  arguments.push_back(nullptr);

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, outputFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC,
                                   0600);
  // Comes after the opening of the file, so that both streams share it and its position, and
  // neither overwrites the other.
  posix_spawn_file_actions_adddup2(&files, STDOUT_FILENO, STDERR_FILENO);
  pid_t process = 0;
  posix_spawnp(&process, arguments[0], &files, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&files);
  return process;
}

// Waits until xdotool has ended, so that keys and clicks arrive in the order of the calls. No
// shell takes part, so spaces and quotes in a text stay as they are.
void xdotool(std::vector<std::string> command) {
  command.insert(command.begin(), "xdotool");
  waitpid(start(command, "/dev/null"), nullptr, 0);
}

}  // namespace

bool waitUntil(const std::function<bool()>& isTrue) {
  // A wait ends as soon as the condition holds, so the long limit costs time only when something
  // fails.
  constexpr double patience = 180;  // enough for a slow and busy machine and a program with sanitizers
  for (const double begin = getSecs(); getSecs() - begin < patience; delay(10))
    if (isTrue()) return true;
  return false;
}

ProgramHome::ProgramHome(Age age) {
  for (const char* name : {"velmora", "media"})
    std::filesystem::create_symlink(buildFolder() + name, path() / name);
  // A new home holds just the links to the program and its media, so the program meets it as on a
  // first start.
  if (age == NEW) return;
  for (const char* folder : {"data/Packages/earlier", "Screenshots", ".Velmora/Logs"})
    std::filesystem::create_directories(path() / folder);
  writeFile(*this / "data/data.ini", "");
  // The configured sensor has an unknown kind, so it supplies no data.
  writeFile(*this / "data/config.ini",
            "major = 3\nminor = 0\ndrawFPS = 1\nSensorCount = 2\n[S1]\nFactoryIndex = -1\n");
  writeFile(*this / "data/preferences.ini", "acceptEULA = 1\nremember = 1\n");
  writeFile(*this / "data/Packages/earlier/data.ini", "");  // with a package, the program offers none
  writeFile(*this / marker, "");
}

// Looks only at the direct children of the root, where a window stays as long as no window manager
// puts it into a frame.
static std::vector<Window> programWindows() {
  std::vector<Window> windows;
  Window root, parent, *children = nullptr;
  unsigned count = 0;
  XQueryTree(testDisplay(), DefaultRootWindow(testDisplay()), &root, &parent, &children, &count);
  for (unsigned i = 0; i < count; ++i) {
    char* name = nullptr;
    // name stays null for a window without a name, and must then not reach the std::string.
    if (XFetchName(testDisplay(), children[i], &name) && std::string(name).starts_with("Velmora"))
      windows.push_back(children[i]);
    XFree(name);
  }
  XFree(children);
  return windows;
}

// Whether the home has been used is read before the start, since the program may create the marker
// itself as soon as it runs.
Program::Program(const ProgramHome& home, const std::vector<std::string>& arguments)
    : outputFile(home / "output.txt"),
      isHomeUsed(std::filesystem::exists(home / marker)),
      display(testDisplay()) {
  // Noted before the start, so that findWindow can tell the new window from those of programs that
  // already run.
  if (display) windowsOfOthers = programWindows();
  std::vector<std::string> command{home / "velmora"};
  command.insert(command.end(), arguments.begin(), arguments.end());
  process = start(command, outputFile);
}

// SIGKILL ends even a program that hangs, and waitpid then clears away its entry. If hasEnded has
// already collected the process, its number may belong to another one, so nothing is killed.
Program::~Program() {
  if (!process) return;
  kill(process, SIGKILL);
  waitpid(process, nullptr, 0);
}

bool Program::waitForWindow() { return waitForLoadingScreen() && (!isHomeUsed || chooseSensors()); }

bool Program::waitForLoadingScreen() {
  // hasEnded cuts the wait short if the program dies early, and the test of process then turns
  // that into false.
  return display && waitUntil([this] { return hasEnded() || findWindow(); }) && process;
}

// ---- the question for the sensors ----

static bool isGreen(int colour) { return (colour >> 8 & 0xFF) > 2 * (colour & 0xFF) && colour >> 16 < 0x80; }

// Recognises the page by two opposite corners: both must have exactly the colour of a window's
// body.
bool asksForSensors(const irr::video::IImage& image) {
  constexpr int windowBody = 0x283C4E;
  const irr::core::dimension2di size(image.getDimension());
  return pixel(image, 2, 2) == windowBody && pixel(image, size.Width - 3, size.Height - 3) == windowBody;
}

// Asks for the places with the program's own function, so the position in the list tells how often
// to press Down: for the third place, twice in each box. The folder must be one of these places.
void Program::choosePlaceOfData(const ProgramHome& home, const std::string& folder) {
  const auto places = getUsableDirs(home / "");
  const auto place = std::ranges::find(places, folder, &StoragePlace::path);
  xdotool({"windowfocus", "--sync", std::to_string(window)});  // since the test may have a window of its own
  for (const int box : {118, 199, 281, 362}) {
    for (int i = 0; i < 2; ++i) click(400, box);  // opens and closes the list, which focuses the box
    for (auto before = places.begin(); before != place; ++before) pressKey("Down");
  }
}

bool Program::acceptPreferences() {
  const irr::core::dimension2di size = windowSize();
  // The rows lie 6/5 of a button's height apart. With buttons of 40 in a window 480 high, the
  // middle of row 3 is at 168 and that of row 8 at 408.
  const int height = calculateScreenDependentParams(irr::core::dimension2du(size)).recommendedButtonHeight;
  // The dialog has eight rows in the middle of the screen, and the chosen kind of flying in the third.
  const auto row = [&](int number) { return size.Height / 2 + (2 * number - 9) * (height + height / 5) / 2; };
  const int left = size.Width / 2 - 6 * height, right = size.Width / 2 + 5 * height;
  const auto showsChoice = [&](const irr::video::IImage& image) {
    constexpr int blueButton = 0x2A6ABD;
    return pixel(image, left, row(3) - height / 3) == blueButton;
  };
  if (!waitForPicture(showsChoice)) return false;
  click(left, row(6));
  click(left, row(7));
  const auto canConfirm = [&](const irr::video::IImage& image) {
    constexpr int greenButton = 0x448800;
    return pixel(image, right, row(8) - height / 3) == greenButton;
  };
  // The green button shows that both clicks have taken effect. Without this wait, the last click
  // could come before the dialog accepts it.
  if (!waitForPicture(canConfirm)) return false;
  delay(restOfNewPages);
  click(right, row(8));
  return true;
}

bool Program::chooseSensors(const std::function<bool(const irr::video::IImage&)>& isExpected) {
  if (!waitForPicture(asksForSensors)) return false;
  // A page that has just appeared would take a click for the second half of a double tap, so it
  // gets a rest first.
  delay(restOfNewPages);
  const irr::core::dimension2di size = windowSize();
  const ScreenParameters screen = calculateScreenDependentParams(irr::core::dimension2du(size));
  const irr::core::vector2di lastSettings(size.Width / 8, size.Height - screen.recommendedButtonHeight);
  // A green button at the lower left offers the last settings. Without it, the way leads through a
  // setup that has no sensors.
  if (isGreen(pixel(*screenshot(), lastSettings.X, lastSettings.Y)))
    tapAway(lastSettings);
  else
    setUpNoSensors();
  // Without a picture to expect, it is enough that the question has gone.
  if (isExpected) return waitForPicture(isExpected);
  return waitForPicture([](const irr::video::IImage& image) { return !asksForSensors(image); });
}

void Program::chooseLastProfile() {
  constexpr int buttonBody = 0x474747;
  const irr::core::dimension2di size = windowSize();
  const int buttonHeight =
      calculateScreenDependentParams(irr::core::dimension2du(size)).recommendedButtonHeight;
  constexpr int pushesToTheEnd = 3;
  delay(restOfNewPages);
  // Pushes the list upwards from two thirds of the height to the upper edge, several times, to
  // reach its end.
  for (int i = 0; i < pushesToTheEnd; ++i) drag(size.Width / 2, 2 * size.Height / 3, size.Width / 2, 1);
  auto image = screenshot();
  waitUntil([&] {
    delay(300);
    // Keeps the former picture for the comparison and leaves the newest in image, so the search
    // below reads the list at rest.
    const auto before = std::exchange(image, screenshot());
    return countDifferences(*before, *image) < size.Width;  // apart from a frame rate
  });
  const int right = size.Width - buttonHeight;  // left of the scroll bar, whose thumb looks like a button
  // In the middle of the last row, since a message may cover its lower edge.
  irr::core::vector2di tile(right, size.Height - 9 * buttonHeight / 2);
  // Goes from right to left and then one pixel up, so the first hit is the right edge of the last
  // tile.
  while (tile.Y > 0 && pixel(*image, tile.X - 1, tile.Y) != buttonBody)
    if (--tile.X == 0) tile.set(right, tile.Y - 1);
  // One button's height left of that edge and above the row, which is well inside the tile.
  click(tile.X - buttonHeight, tile.Y - buttonHeight);
}

// Taps "Custom", and then "Ok" in the setup without sensors.
void Program::setUpNoSensors() {
  chooseLastProfile();
  const irr::core::dimension2di size = windowSize();
  // Shares of the window's size: in a window of 800 x 480 the point is 560, 460.
  const irr::core::vector2di ok(size.Width * 7 / 10, size.Height * 96 / 100);
  if (!waitForPicture([&](const irr::video::IImage& shown) { return isGreen(pixel(shown, ok.X, ok.Y)); }))
    return;
  delay(restOfNewPages);
  tapAway(ok);
}

// A tap too many does no harm: the page that comes next is so new then that it takes it for the second half
// of a double tap.
void Program::tapAway(const irr::core::vector2di& greenButton) {
  constexpr double patience = 2;
  double nextTap = 0;
  // The condition itself does the tapping: each new picture decides whether the page is still
  // there. There is one tap in two seconds at most, which gives the program time to react.
  waitForPicture([&](const irr::video::IImage& image) {
    if (!asksForSensors(image) || !isGreen(pixel(image, greenButton.X, greenButton.Y))) return true;
    if (getSecs() < nextTap) return false;
    click(greenButton.X, greenButton.Y);
    nextTap = getSecs() + patience;
    return false;
  });
}

// X lists windows from the bottom to the top, so of several new ones the topmost is taken. A
// window found earlier is kept if there is no new one.
bool Program::findWindow() {
  for (const Window found : programWindows())
    if (!std::ranges::count(windowsOfOthers, found)) window = found;
  return window;
}

irr::core::dimension2di Program::windowSize() {
  XWindowAttributes attributes{};
  XGetWindowAttributes(display, window, &attributes);
  return {attributes.width, attributes.height};
}

// XSync returns when the server has handled the request. The program may draw its new size later,
// so wait for a picture before reading one.
void Program::resizeWindow(int width, int height) {
  XResizeWindow(display, window, unsigned(width), unsigned(height));
  XSync(display, False);
}

// XGetImage needs a window that is visible and lies wholly on the screen. Its pixels are taken as
// 0xRRGGBB, as on a display with 24 bits, and made opaque, so the functions for pictures can read
// them.
engine::Ref<irr::video::IImage> Program::screenshot() {
  const irr::core::dimension2di size = windowSize();
  XImage* seen = XGetImage(display, window, 0, 0, size.Width, size.Height, AllPlanes, ZPixmap);
  const auto device = createNullDevice();
  auto image = engine::Ref<irr::video::IImage>::adopt(
      device->getVideoDriver()->createImage(irr::video::ECF_A8R8G8B8, irr::core::dimension2du(size)));
  constexpr irr::u32 opaque = 0xFF000000;
  for (int y = 0; y < size.Height; ++y)
    for (int x = 0; x < size.Width; ++x)
      image->setPixel(x, y, irr::video::SColor(opaque | irr::u32(XGetPixel(seen, x, y))));
  XDestroyImage(seen);
  return image;
}

bool Program::waitForPicture(const std::function<bool(const irr::video::IImage&)>& isExpected) {
  // A fitting picture counts only while the program runs: after its end process is 0, and the
  // result is false.
  return waitUntil([&] { return hasEnded() || isExpected(*screenshot()); }) && process;
}

// Goes to the window that has the focus, whichever that is.
void Program::pressKey(const std::string& key) { xdotool({"key", key}); }

void Program::type(const std::string& text) { xdotool({"type", text}); }

void Program::moveMouse(int x, int y) {
  xdotool({"mousemove", "--window", std::to_string(window), std::to_string(x), std::to_string(y)});
}

// The position counts from the corner of the program's window, but the click reaches whatever lies
// under the mouse there.
void Program::click(int x, int y) {
  moveMouse(x, y);
  xdotool({"click", "1"});
}

void Program::drag(int fromX, int fromY, int toX, int toY) {
  moveMouse(fromX, fromY);
  xdotool({"mousedown", "1"});
  moveMouse(toX, toY);
  xdotool({"mouseup", "1"});
}

// Sends the message by which a window manager asks a window to close, so the program can end in
// its regular way and return a meaningful exit code.
int Program::close() {
  XEvent event{};
  event.xclient.type = ClientMessage;
  event.xclient.window = window;
  event.xclient.message_type = XInternAtom(display, "WM_PROTOCOLS", False);
  event.xclient.format = 32;
  event.xclient.data.l[0] = long(XInternAtom(display, "WM_DELETE_WINDOW", False));
  XSendEvent(display, window, False, NoEventMask, &event);
  XSync(display, False);
  return waitForEnd();
}

// Doesn't block. The status of a process can be collected only once, so it is stored here and
// process set to 0, and later calls answer from that. A program ended by a signal gets -1.
bool Program::hasEnded() {
  int status = 0;
  if (process && waitpid(process, &status, WNOHANG) == process) {
    exitCode = WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    process = 0;
  }
  return !process;
}

// Also gives -1 if the program doesn't end in time.
int Program::waitForEnd() {
  return waitUntil([this] { return hasEnded(); }) ? exitCode : -1;
}

// The processor time of all threads since the start. Call it while the program runs, since process
// number 0 means the calling process.
double Program::getProcessorSeconds() const {
  clockid_t clock{};
  timespec used{};
  if (clock_getcpuclockid(process, &clock) != 0 || clock_gettime(clock, &used) != 0) return 0;
  return double(used.tv_sec) + double(used.tv_nsec) / 1e9;
}

std::string Program::output() const { return readFile(outputFile); }
