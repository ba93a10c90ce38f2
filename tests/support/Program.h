#pragma once

#include <X11/Xlib.h>
#include <sys/types.h>

#include <functional>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "support/TempFolder.h"

// A home for the real program: it finds its media there, and the files that the test writes. Unless it is
// new, the program has been started there before and asks nothing; all data lies in the home itself.
class ProgramHome : public TempFolder {
 public:
  enum Age { USED, NEW };
  explicit ProgramHome(Age age = USED);
};

// The real program in a window of its own, worked like a pilot works it. When several run, each has its
// window before the next one starts.
class Program {
 public:
  explicit Program(const ProgramHome& home, const std::vector<std::string>& arguments = {});
  // Ends the program where the test has left it running.
  ~Program();
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;

  // The window with the flight display: takes the last sensor settings, or none, where the program asks. A
  // new home still has other questions. False when it doesn't appear. Everything below needs the window.
  bool waitForWindow();
  // The window as soon as it's there.
  bool waitForLoadingScreen();
  // Where a new home's program asks for the place of its data, in a window of 800 x 480: takes that folder
  // for all of them, also where a larger disk is proposed.
  void choosePlaceOfData(const ProgramHome& home, const std::string& folder);
  // Accepts the terms of use, and has the proposed preferences remembered.
  bool acceptPreferences();
  // Answers the question for the sensors, and waits for what follows: the pages, unless the test expects
  // another picture.
  bool chooseSensors(const std::function<bool(const irr::video::IImage&)>& isExpected = {});
  // Taps "Custom" in that question.
  void chooseLastProfile();
  irr::core::dimension2di windowSize();
  void resizeWindow(int width, int height);
  // What stands in the window.
  engine::Ref<irr::video::IImage> screenshot();
  // Looks until the picture is as expected; false after some seconds.
  bool waitForPicture(const std::function<bool(const irr::video::IImage&)>& isExpected);

  // Keys as xdotool names them: "Insert", "ctrl+a".
  void pressKey(const std::string& key);
  void type(const std::string& text);
  // Places count from the window's upper-left corner.
  void click(int x, int y);
  void drag(int fromX, int fromY, int toX, int toY);

  // Closes the window as its frame's button does, and gives the exit code.
  int close();
  // Waits for the program's own end; its exit code, or -1 when it crashed or goes on.
  int waitForEnd();
  // All that it has written to its console.
  std::string output() const;

 private:
  bool findWindow();
  void setUpNoSensors();
  void moveMouse(int x, int y);

  std::string outputFile;
  bool isHomeUsed;
  pid_t process = 0;
  int exitCode = -1;
  Display* display;
  std::vector<Window> windowsOfOthers;
  Window window = 0;
};

// Whether that question covers the window. It is the first thing after the loading screen.
bool asksForSensors(const irr::video::IImage& image);

// Asks again and again; false when it doesn't become true within some seconds.
bool waitUntil(const std::function<bool()>& isTrue);
