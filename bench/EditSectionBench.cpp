/*
 * Compares opening a settings form of 10 rows with one of 100, where each form is built, drawn and
 * closed.
 */
#include "Growth.h"
#include "core/ini/IniFile.h"
#include "dialogs/editor/EditSection.h"
#include "support/TestApp.h"

static std::wstring describeRows(int count) {
  std::wstring fields;
  // Adds whole groups of five rows, so the count should be a multiple of five; 12 would give 15.
  for (int i = 0; i < count; i += 5)
    fields +=
        L"a,Port (UDP):,4000,INT;b,Use serial port instead of UDP,0,BOOLEAN;c,Device "
        L"node:,/dev/ttyUSB0,STRING;"
        L"d,Flavor:,Generic\\;Talos\\;Levil,ONE_OF;e,Color of input devices,0\\,255\\,0\\,160,COLOR_RGBA;";
  return fields;
}

// Opens a form, and closes it as soon as it has been drawn.
static void tenTimesTheRowsInAForm(benchmark::State& state) {
  TestApp app;
  IniFile config;
  const std::wstring fields[] = {describeRows(10), describeRows(100)};
  measureGrowth(state, 12, [&](int scale) {
    // Starts again at 0 for each form: the first frame leaves it open, the second reports a
    // pending change of the screen, which ends it.
    int frame = 0;
    app.onFrame = [&] { app.screen = frame++ == 0 ? SCREEN_UNCHANGED : SCREEN_CHANGE_PENDING; };
    editSection(&app, &config, "", fields[scale == 1 ? 0 : 1]);
  });
}
BENCHMARK(tenTimesTheRowsInAForm)->Unit(benchmark::kMillisecond);
