#pragma once

#include <X11/Xlib.h>
#include <sys/types.h>

#include <functional>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "support/TempFolder.h"

// A home folder for the real program, with its media and the files that the test writes. Unless it is NEW, it
// looks as if the program had been started there before, so the program asks no questions. All data lies in
// the home itself.
class ProgramHome : public TempFolder {
 public:
  enum Age { USED, NEW };
  explicit ProgramHome(Age age = USED);
};

// The real program in a window of its own, worked as a pilot would. If a test runs several programs, each
// must have its window before the next one starts.
class Program {
 public:
  explicit Program(const ProgramHome& home, const std::vector<std::string>& arguments = {});
  // Ends the program if it is still running.
  ~Program();
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;

  // Milliseconds to wait before a click that decides something on a new page: it takes none in its first half
  // second.
  static constexpr unsigned restOfNewPages = 800;

  // Waits for the window with the flight display. If the program asks for sensors, the last settings are
  // taken, or none. A new home asks more questions, which the functions below answer. False if the window
  // doesn't appear. All functions below need the window.
  bool waitForWindow();
  // Waits only until there is a window.
  bool waitForLoadingScreen();
  // Answers a new home's question where the data should be stored, in a window of 800 x 480: chooses that
  // folder for all kinds of data, even if a larger disk is proposed.
  void choosePlaceOfData(const ProgramHome& home, const std::string& folder);
  // Accepts the terms of use, and has the proposed preferences remembered.
  bool acceptPreferences();
  // Answers the question about the sensors, and waits for the pages, or for another picture if the test
  // expects one.
  bool chooseSensors(const std::function<bool(const irr::video::IImage&)>& isExpected = {});
  // Taps "Custom" in that question.
  void chooseLastProfile();
  irr::core::dimension2di windowSize();
  void resizeWindow(int width, int height);
  // The window's picture.
  engine::Ref<irr::video::IImage> screenshot();
  // Looks until the picture is as expected. False after some minutes, or when the program has ended.
  bool waitForPicture(const std::function<bool(const irr::video::IImage&)>& isExpected);

  // Presses a key, named as in xdotool: "Insert", "ctrl+a".
  void pressKey(const std::string& key);
  void type(const std::string& text);
  // Places count from the window's upper-left corner.
  void click(int x, int y);
  void drag(int fromX, int fromY, int toX, int toY);

  // Closes the window as its frame's button does, and gives the exit code.
  int close();
  // Waits until the program ends by itself. Gives its exit code, or -1 if it has crashed or is still running.
  int waitForEnd();
  // The processor time that all threads of the program have used.
  double getProcessorSeconds() const;
  // All that the program has written to its console.
  std::string output() const;

 private:
  bool hasEnded();
  bool findWindow();
  void setUpNoSensors();
  // Taps a page's green button until the page has gone, since a busy program drops taps that seem hasty.
  void tapAway(const irr::core::vector2di& greenButton);
  void moveMouse(int x, int y);

  std::string outputFile;
  bool isHomeUsed;
  pid_t process = 0;
  int exitCode = -1;
  Display* display;
  std::vector<Window> windowsOfOthers;
  Window window = 0;
};

// Whether the question about the sensors covers the window. It is the first thing after the loading screen.
bool asksForSensors(const irr::video::IImage& image);

// Calls the function until it gives true; false if it doesn't within some minutes. Waiting so long for what
// must come costs nothing where it comes soon.
bool waitUntil(const std::function<bool()>& isTrue);
