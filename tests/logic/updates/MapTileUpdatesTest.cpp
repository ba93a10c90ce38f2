/*
 * Runs the map tile updates against a web server inside the test, which can be told to answer for
 * one tile badly, slowly or not at all. The updater reads the lists of tiles, fetches what isn't
 * stored and deletes what isn't listed, and its dirty flag stays set until a run succeeds. The
 * tests look at the stored files, the final state and the requests that the server has seen. Later
 * fixtures do the same through the program's dialogs, and with the downloader that fetches all
 * levels of an area from several servers.
 */
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>

#include "net/http/HttpClient.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/FullDisk.h"
#include "support/OwnNetwork.h"
#include "support/TappedApp.h"
#include "support/WebServer.h"
#include "updates/UpdateManager.h"
#include "updates/tiles/OSMTileDownloader.h"

namespace {

namespace fs = std::filesystem;
using namespace std::chrono_literals;
using Reply = WebServer::Reply;
using enum OSMTileUpdater::State;

// Begins and ends like a PNG file.
const std::string image = "\x89PNG\r\n\x1A\n" + std::string(100'000, 'x') + "IEND\xAE\x42\x60\x82";

// 45 tiles are listed and due, "9/0/0" to "9/0/44". The server has them all, but for the one in `odd`.
class TileUpdates : public testing::Test {
 protected:
  TileUpdates() {
    fs::create_directories(tiles + "9/0");
    // Lines to be passed over: plain text, an empty line, a column beyond the 512 of level 9, an
    // impossible level and a name without its row. 9/0/3 is listed twice but counts once.
    std::string list = "no tile\n\n9/0/3\n9/512/0\n300/1/1\n9/0\n";
    // Both kinds of line end occur, and names with and without the extension.
    for (int y = 0; y < 45; ++y) list += "9/0/" + std::to_string(y) + (y % 2 ? ".png\n" : "\r\n");
    writeFile(images + "list.tl", list);
    writeFile(images + "tileInfoDirty.ini", "dirty = 1\n");
  }
  void setOdd(int y, const Reply& reply) {
    // The server calls answer() while the test may be changing the odd reply, so both take the
    // lock.
    const std::lock_guard locked(oddLock);
    odd = {"/9/0/" + std::to_string(y) + ".png", reply};
  }
  Reply answer(const WebServer::Request& request) {
    const std::lock_guard locked(oddLock);
    // Compares only the end of the path, because a token in the server's address puts more folders
    // in front. The initial "none" fits no tile.
    return request.path.ends_with(odd.first) ? odd.second : Reply{200, image};
  }
  OSMTileUpdater::State update(OSMTileUpdater& updater) {
    updater.startIfDirty();
    // The run goes on in the background, so its state is final only once it no longer runs.
    EXPECT_TRUE(waitUntil([&] { return !updater.getProgress().isRunning(); }));
    return updater.getProgress().state;
  }
  // Counts the stored tiles, and checks that each is complete.
  int countTiles() const {
    int count = 0;
    for (const auto& entry : fs::recursive_directory_iterator(tiles))
      if (entry.path().extension() == ".png") {
        EXPECT_TRUE(readFile(entry.path()) == image) << entry.path();
        ++count;
      }
    return count;
  }

  ProgramHome home;
  const std::string images = home / ".Velmora/Images/", tiles = images + "tiles/";
  // The order of these members matters: the server uses the lock and the reply, and the updater
  // needs the server's address. They are destroyed in reverse, so the server is gone before what
  // it reads.
  std::mutex oddLock;
  std::pair<std::string, Reply> odd{"none", {}};
  WebServer server{[this](const WebServer::Request& request) { return answer(request); }};
  OSMTileUpdater updater{tiles, images, server.getAddress()};
};

TEST_F(TileUpdates, FetchWhatIsMissingDeleteWhatIsUnlistedAndLeaveOtherFilesAlone) {
  for (const char* name : {"9/0/7.png", "9/0/99.png"}) writeFile(tiles + name, image);
  // A half file beside the listed tile 8 must not hinder its download. The other two belong to no
  // listed tile and stay.
  for (const char* name : {"9/0/8.png.000", "9/0/98.png.000", "notes 1.txt"}) writeFile(tiles + name, "half");
  EXPECT_EQ(update(updater), IDLE);
  EXPECT_EQ(countTiles(), 45);
  EXPECT_FALSE(fs::exists(tiles + "9/0/99.png"));
  EXPECT_TRUE(fs::exists(tiles + "9/0/98.png.000"));
  // Tile 7 was stored already, which leaves 44 of the 45.
  EXPECT_EQ(server.getRequests().size(), 44u);
  EXPECT_LE(server.getConnectionCount(), 20) << "so many at once, and each is used again";
  EXPECT_NE(server.getRequests()[0].head.find("User-Agent: Velmora/3.0\r\n"), std::string::npos);

  fs::remove(images + "list.tl");
  update(updater);
  EXPECT_EQ(countTiles(), 45) << "the flag is cleared";
}

TEST_F(TileUpdates, ABadReplyIsNeverStoredAndTheNextRunFetchesOnlyWhatIsMissing) {
  // After a reply with bad content the run goes on, and 44 tiles arrive. A broken or stalled
  // connection ends it after the first batch of 20, which leaves 19.
  const struct {
    Reply reply;
    int stored;
  } cases[] = {
      {{404, image}, 44},
      {{200, "<html>Log in to the hotspot</html>"}, 44},
      {{200, image.substr(0, 500)}, 44},
      {{200, image, Reply::BREAKS_OFF}, 19},
      {{200, "", Reply::STALLS}, 19},
  };
  for (const auto& expected : cases) {
    fs::remove_all(tiles + "9");
    writeFile(images + "tileInfoDirty.ini", "dirty = 1\n");
    // Gives up on a silent server after two seconds, so that the stalled case doesn't take long.
    OSMTileUpdater impatient(tiles, images, server.getAddress(), 2s);
    setOdd(3, expected.reply);
    EXPECT_EQ(update(expected.reply.manner == Reply::STALLS ? impatient : updater), DOWNLOAD_FAILED);
    EXPECT_EQ(countTiles(), expected.stored);

    setOdd(3, {200, image});
    const std::size_t asked = server.getRequests().size();
    EXPECT_EQ(update(updater), IDLE);
    // Either 1 or 26 requests, which shows that stored tiles aren't fetched again.
    EXPECT_EQ(int(server.getRequests().size() - asked), 45 - expected.stored);
  }
}

TEST_F(TileUpdates, AFullDiskEndsTheRunAndLeavesNoHalfTile) {
  // The comma keeps the FullDisk alive until update() has returned, and lifts the limit right
  // after. One byte less than a tile has room, so the write fails at the very end.
  EXPECT_EQ((FullDisk(image.size() - 1), update(updater)), WRITE_FAILED);
  EXPECT_TRUE(fs::is_empty(tiles + "9/0"));
  EXPECT_TRUE(updater.isDirty());
}

TEST_F(TileUpdates, AListThatCannotBeReadDeletesNothing) {
  writeFile(tiles + "9/0/99.png", image);
  // A folder with the name of a list can't be read as one. The good list doesn't name tile 99, but
  // with one list unread nothing may be deleted, and nothing is fetched either.
  fs::create_directory(images + "other.tl");
  EXPECT_EQ(update(updater), READ_FAILED);
  EXPECT_EQ(countTiles(), 1);
}

TEST_F(TileUpdates, AServerWithACertificateOfItsOwnMakingIsNotTrusted) {
  const FixedPort port(44330);
  // The certificate names the right address, so that only its issuer can be the reason to reject
  // it. The exec puts openssl in the shell's place, so the kill below reaches the server itself.
  const std::string script =
      "cd '" + home / "" +
      "' && openssl req -x509 -newkey ed25519 -nodes -keyout key -out certificate"
      " -subj /CN=127.0.0.1 -addext subjectAltName=IP:127.0.0.1 2>output &&"
      " exec openssl s_server -accept 127.0.0.1:44330 -key key -cert certificate -www >output 2>&1";
  const char* command[] = {"sh", "-c", script.c_str(), nullptr};
  pid_t secureServer;
  ASSERT_EQ(posix_spawnp(&secureServer, "sh", nullptr, nullptr, const_cast<char**>(command), environ), 0);
  // The server prints ACCEPT once it listens. An earlier request would fail for want of a
  // connection and prove nothing about the certificate.
  EXPECT_TRUE(waitUntil([&] { return readFile(home / "output").find("ACCEPT") != std::string::npos; }));
  const HttpReply reply = HttpClient().fetch({"https://127.0.0.1:44330/"}, {});
  kill(secureServer, SIGKILL);
  waitpid(secureServer, nullptr, 0);
  EXPECT_NE(reply.failure.find("certificate"), std::string::npos) << reply.failure;
}

// ---- with the pilot ----

class TileUpdatesOnScreen : public TileUpdates {
 protected:
  // Starts the program, up to the first pass of the frame loop.
  void start(std::initializer_list<TappedApp::Step> steps) {
    app.reset();
    // The steps must be planned before Update(), which brings up the questions that they answer.
    app.emplace(device.get(), home).plan(steps);
    app->getUpdateManager().Update();
    app->getUpdateManager().Update();  // asks no further question
  }

  // Declared before the app, so that it outlives it.
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  std::optional<TappedApp> app;
};

TEST_F(TileUpdatesOnScreen, WithoutAServerThePilotIsToldAndNothingChanges) {
  writeFile(tiles + "9/0/99.png", image);
  start({});
  EXPECT_EQ(app->getPanelManager().getMessages().getText(),
            L"The map tiles can't be updated: no tile server is set.");
  EXPECT_EQ(countTiles(), 1);
  EXPECT_TRUE(updater.isDirty());
}

TEST_F(TileUpdatesOnScreen, EachStartAsksUntilAllTilesAreThereAndTheTokenIsNeverShown) {
  writeFile(home / "data/data.ini", "TileToken = s3cret\nTileServer = " + server.getAddress());
  testing::internal::CaptureStdout();
  start({L"No"});
  EXPECT_TRUE(server.getRequests().empty());

  // Tile 25 is in the second batch, so the display stands at the first: 20 of 45 is 44.44%.
  setOdd(25, {200, "", Reply::STALLS});
  start({L"Yes", L"Downloading new OpenStreetMap tiles...\n20 tiles of 45 downloaded (44.44%)", L"Cancel"});
  // There is one odd reply at a time, so this also makes tile 25 available again.
  setOdd(44, {404, ""});
  start({L"Yes", L"Error while downloading OpenStreetMap tiles.", L"OK"});
  setOdd(44, {200, image});
  start({L"Yes"});
  // With all tiles there, no question may come up, and no step is planned to answer one.
  start({});
  EXPECT_EQ(testing::internal::GetCapturedStdout().find("s3cret"), std::string::npos);
  EXPECT_EQ(countTiles(), 45);
  // The last run had only tile 44 to fetch. The token does belong in the path of the request.
  EXPECT_EQ(server.getRequests().back().path, "/Data/tiles/s3cret/tiles/9/0/44.png");
}

TEST_F(TileUpdatesOnScreen, ClosingTheProgramDoesNotWaitForAStalledServer) {
  writeFile(home / "data/data.ini", "TileServer = " + server.getAddress());
  setOdd(0, {200, "", Reply::STALLS});
  double closed = 0;
  start({L"Yes", [&] {
           // Closes only when the whole first batch is under way, with tile 0 stalled.
           waitUntil([&] { return server.getRequests().size() == 20; });
           device->closeDevice();
           closed = getSecs();
         }});
  EXPECT_LT(getSecs() - closed, 15);
  EXPECT_LT(countTiles(), 20);
  EXPECT_TRUE(updater.isDirty());
}

// ---- a whole area ----

class AreaDownload : public TileUpdates {
 protected:
  OSMTileDownloader::State download(std::vector<std::string> servers) {
    OSMTileDownloader downloader(tiles, std::move(servers), 1ms);
    downloader.start(village);
    EXPECT_TRUE(waitUntil([&] { return downloader.getState() != OSMTileDownloader::RUNNING; }));
    return downloader.getState();
  }
  static WebServer always(const Reply& reply) {
    // Captures a copy, because the server goes on answering after the argument is gone.
    return WebServer([reply](const WebServer::Request&) { return reply; });
  }

  // Levels 0 to 7, so eight tiles.
  const OSMTileDownloader::Area village{{10.01, 50.02}, {10.02, 50.01}, 7};  // one tile of each level
};

TEST_F(AreaDownload, AServerThatRefusesIsAskedOnceAndStoredTilesNotAtAll) {
  const WebServer denying = always({200, "Access denied."}), forbidding = always({403, ""}),
                  busy = always({429, ""});
  fs::create_directories(tiles + "0/0");
  writeFile(tiles + "0/0/0.png", image);
  // The servers that refuse come first. Each is dropped after one request, and the last one serves
  // the seven tiles that aren't stored.
  EXPECT_EQ(download({denying.getAddress(), forbidding.getAddress(), busy.getAddress(), server.getAddress()}),
            OSMTileDownloader::IDLE);
  EXPECT_EQ(countTiles(), 8);
  EXPECT_EQ(server.getRequests().size(), 7u);
  for (const WebServer* refusing : {&denying, &forbidding, &busy})
    EXPECT_EQ(refusing->getRequests().size(), 1u);
}

TEST_F(AreaDownload, FailsWithoutAServerOrAfterFiveTriesAndAStopCutsItsPauseShort) {
  const WebServer broken = always({200, image, Reply::BREAKS_OFF}), forbidding = always({403, ""});
  EXPECT_EQ(download({forbidding.getAddress()}), OSMTileDownloader::FAILED);
  EXPECT_EQ(download({broken.getAddress()}), OSMTileDownloader::FAILED);
  // Five tries for the first tile, and then the whole download fails.
  EXPECT_EQ(broken.getConnectionCount(), 5);

  OSMTileDownloader patient(tiles, {broken.getAddress()}, 1h);
  patient.start(village);
  // The sixth connection is this downloader's first try. After it comes a pause of an hour, which
  // stop() has to end.
  ASSERT_TRUE(waitUntil([&] { return broken.getConnectionCount() == 6; }));
  patient.stop();
  EXPECT_EQ(patient.getState(), OSMTileDownloader::IDLE);
  EXPECT_EQ(countTiles(), 0);
}

TEST_F(AreaDownload, NeedsNoSpaceForTheOpenSea) {
  EXPECT_EQ(OSMTileDownloader::estimateSpace(village, 1000), 8000u);
  const auto inTheAtlantic = [](int zoom) {
    // With one byte for a tile, the result is the number of tiles. Levels 7 to 13 add none in the
    // open sea.
    return OSMTileDownloader::estimateSpace({{-40, 30}, {-39, 29}, zoom}, 1);
  };
  EXPECT_EQ(inTheAtlantic(13), inTheAtlantic(6));
}

}  // namespace
