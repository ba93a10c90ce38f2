/*
 * Lets the pilot agree to an update of the map tiles, shows how it gets on and tells him if it
 * went wrong. `updateIfDirty` does nothing unless the updater reports changed lists; then it gives
 * a message if no server is set, or else runs `executeUpdate`, after a question if `ask` is true.
 * The updater does the work, while the progress window polls it through `describe`.
 */
#include "updates/tiles/OSMTileUpdateUI.h"

#include "chart/IChart.h"
#include "core/IMessages.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/ProgressWindow.h"
#include "dialogs/Question.h"
#include "panels/IPanelContext.h"

namespace {

// By the updater's states.
const wchar_t* const stateDescription[] = {
    L"Collecting OpenStreetMap tile information...",
    L"Deleting unused OpenStreetMap tiles...",
    L"Downloading new OpenStreetMap tiles...",
    L"Nothing to do.",
    L"Error writing file while downloading OpenStreetMap tiles.",
    L"Error while downloading OpenStreetMap tiles.",
    L"The lists or the folder of the OpenStreetMap tiles can't be read. No tile has been changed.",
};

// Empty without a server.
std::string readBaseUrl(ICommonAppContext& context) {
  static const std::string standardToken = "7h52rok418w";
  const IniFile settings(context.getPath("data/data.ini"));
  const std::string& server = settings.get("", "TileServer");
  if (server.empty()) return "";
  return appendMissingSeparator(server) + "Data/tiles/" + settings.get("", "TileToken", standardToken) +
         "/tiles/";
}

ProgressWindow::Progress describe(const OSMTileUpdater::Progress& progress) {
  // The state serves as an index, so the texts must stay in the order of the updater's states.
  ProgressWindow::Progress shown{stateDescription[progress.state], 0, !progress.isRunning()};
  // Returns before the division while the total is still zero, with a fraction of 0 and the bare
  // text of the state.
  if (progress.total == 0) return shown;
  // With 3 of 8 tiles done the fraction is 0.375, and the text gets 37.5 as its percentage.
  shown.fraction = double(progress.done) / double(progress.total);
  shown.text += L'\n' + std::to_wstring(progress.done) + L" tiles of " + std::to_wstring(progress.total) +
                L" downloaded (" + convertStringToWString(roundToString(100 * shown.fraction, 2)) + L"%)";
  return shown;
}

}  // namespace

// Reads the settings once and passes the result on, so that `hasServer` and the updater rest on
// the same address. A later change in data.ini isn't seen by this object.
OSMTileUpdateUI::OSMTileUpdateUI(IPanelContext& context) : OSMTileUpdateUI(context, readBaseUrl(context)) {}

OSMTileUpdateUI::OSMTileUpdateUI(IPanelContext& context, const std::string& baseUrl)
    : context(context),
      hasServer(!baseUrl.empty()),
      updater(context.getPath("Images/tiles/"), context.getPath("Images/"), baseUrl) {}

void OSMTileUpdateUI::updateIfDirty(bool ask) {
  if (!updater.isDirty()) return;
  constexpr int milliseconds = 15000;
  if (!hasServer)
    context.getMessages().setMessage(this, L"The map tiles can't be updated: no tile server is set.",
                                     IMessages::MC_GREY, milliseconds);
  else if (!ask || askQuestion(context, L"OpenStreetMap tiles should be updated. Do you wish to update now?",
                               L"Yes", L"No"))
    executeUpdate();
}

void OSMTileUpdateUI::executeUpdate() {
  updater.startIfDirty();
  ProgressWindow(context, [this] { return describe(updater.getProgress()); }).run();
  // The window may have been closed before the updater was done, and then this ends the update.
  updater.cancel();
  // Done whatever the outcome, since even an update that was broken off may have changed tiles
  // whose old pictures are still held.
  if (IChart* chart = context.getChart()) chart->forgetTileTextures();
  const OSMTileUpdater::State end = updater.getProgress().state;
  // An update that ends as IDLE needs no notice; for other states the pilot gets the same text
  // that the progress window uses.
  if (end != OSMTileUpdater::IDLE) showNotice(context, stateDescription[end]);
}
