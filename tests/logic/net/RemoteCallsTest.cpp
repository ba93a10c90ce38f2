/*
 * Sends JSON-RPC calls over HTTP to a local web server with canned replies and checks what reaches
 * the caller. A call only starts the exchange; its outcome is delivered when the client's update
 * runs, either from the test's own loop or while BlockingProcedureCaller waits. Failures arrive as
 * error codes: -32300 if no usable HTTP exchange took place, -32700 if the reply can't be
 * understood, or the server's own code.
 */
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "app/Context.h"
#include "core/time/Timing.h"
#include "dialogs/BlockingProcedureCaller.h"
#include "net/rpc/CURLRequestSender.h"
#include "net/rpc/RequestBasedJSONRPC2Client.h"
#include "support/Finger.h"
#include "support/Program.h"
#include "support/TestApp.h"
#include "support/WebServer.h"

namespace {

using Reply = WebServer::Reply;
using namespace std::chrono_literals;

// Appends instead of assigning, so an outcome delivered twice shows as a longer text, such as "77"
// for 7.
struct Caller : IRemoteProcedureCaller {
  void OnProcedureResult(unsigned, const IRPCValue& result) override { heard += result.dump(); }
  void OnProcedureError(unsigned, const RPCError& error) override {
    heard += "error " + std::to_string(error.code);
  }
  std::string heard;
};

// A client with a server that always gives the same reply.
struct Link {
  explicit Link(const Reply& reply, std::chrono::seconds patience = 100s)
      : server([reply](const WebServer::Request&) { return reply; }),
        client(std::in_place, std::make_unique<CURLRequestSender>(server.getAddress(), patience)) {}
  bool isAsked() const { return !server.getRequests().empty(); }

  // Declared before the client, which needs its address, and so also destroyed after it. The
  // client is optional so that a test can end it early.
  WebServer server;
  std::optional<RequestBasedJSONRPC2Client> client;
};

TEST(RemoteCalls, EachReplyEndsInOneResultOrError) {
  // Each case has a new client, whose first call has the id 1; that is why the reply with the id 2
  // counts as not understood. The 404 still passes on its own code because its body is a valid
  // error.
  const struct {
    Reply reply;
    const char* heard;
  } cases[] = {
      {{200, R"({"jsonrpc":"2.0","id":1,"result":[7,"a"]})"}, R"([7,"a"])"},
      {{200, R"({"jsonrpc":"2.0","id":1,"result":null})"}, "null"},
      {{404, R"({"jsonrpc":"2.0","id":null,"error":{"code":-32601,"message":"no"}})"}, "error -32601"},
      {{200, R"({"jsonrpc":"2.0","id":1,"error":{"code":"x"}})"}, "error -32700"},
      {{200, R"({"jsonrpc":"2.0","id":2,"result":7})"}, "error -32700"},
      {{200, "<html>Log in to the hotspot</html>"}, "error -32700"},
      {{500, "<html>Sorry</html>"}, "error -32300"},
      {{200, R"({"jsonrpc":"2.0","id":1,"result":7})", Reply::BREAKS_OFF}, "error -32300"},
      {{200, "", Reply::STALLS}, "error -32300"},
  };
  for (const auto& expected : cases) {
    // Only the stalled reply has to run into the time limit, so it gets a short one; the others
    // must end long before theirs.
    Link link(expected.reply, expected.reply.manner == Reply::STALLS ? 1s : 100s);
    Caller caller;
    link.client->callRemoteProcedure("list", nullptr, caller);
    waitUntil([&] { return link.client->update(), !caller.heard.empty(); });
    // One more update gives a second, unwanted delivery the chance to show up in `heard`.
    link.client->update();
    EXPECT_EQ(caller.heard, expected.heard) << expected.reply.body;
  }
}

TEST(RemoteCalls, ClosingDoesNotWaitForAStalledServer) {
  Link link({200, "", Reply::STALLS});
  Caller caller;
  for (int i = 0; i < 3; ++i) link.client->callRemoteProcedure("list", nullptr, caller);
  // Without this wait the client could be closed before its request is under way, and the test
  // would prove nothing.
  ASSERT_TRUE(waitUntil([&] { return link.isAsked(); }));
  const double begin = getSecs();
  link.client.reset();
  EXPECT_LT(getSecs() - begin, 10);
  // Three calls were made but one request arrived: the others were waiting behind it and were
  // dropped with the client, without a word to the caller.
  EXPECT_EQ(link.server.getRequests().size(), 1u);
  EXPECT_EQ(caller.heard, "");
}

TEST(RemoteCalls, ThePilotCanCancelTheWait) {
  Link link({200, R"({"jsonrpc":"2.0","id":1,"result":7})"});
  TestApp app;
  // This hook doesn't update the client, unlike the one for the second call, so the tap on Cancel
  // is what ends the wait.
  app.onFrame = [&] {
    tap(app.device.get(), findByText(app.device->getGUIEnvironment()->getRootGUIElement(), L"Cancel"));
  };
  Caller cancelled, later;
  EXPECT_FALSE(BlockingProcedureCaller(*link.client, app).call("list", nullptr, cancelled));
  app.onFrame = [&] { link.client->update(); };
  EXPECT_TRUE(BlockingProcedureCaller(*link.client, app).call("list", nullptr, later));
  // Checked after the second call's updates, so a late reply to the cancelled call would have
  // shown here.
  EXPECT_EQ(cancelled.heard, "");
}

TEST(RemoteCalls, TheProgramCallsTheServerThatIsSetAndNoneOtherwise) {
  WebServer server([](const WebServer::Request&) { return Reply{200, R"({"id":1,"result":true})"}; });
  for (const bool isSet : {false, true}) {
    const ProgramHome home;
    if (isSet) writeFile(home / "data/data.ini", "DataServer = " + server.getAddress());
    const auto device = createNullDevice();
    Context context(device.get(), (home / "velmora").c_str());
    Caller caller;
    // True means that the call came to an end, even with an error, as it does without a server.
    EXPECT_TRUE(context.getBlockingCaller().call("find", {"Zürich", 2}, caller));
    EXPECT_EQ(caller.heard, isSet ? "true" : "error -32300");
  }
  const auto requests = server.getRequests();
  // Both rounds made a call, so a single request shows that the round without a setting sent none
  // here.
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_TRUE(requests[0].head.starts_with("POST /rpc "));
  EXPECT_NE(requests[0].head.find("Content-Type: application/json"), std::string::npos);
  // The keys are in alphabetical order because nlohmann::json sorts them, and the umlaut is sent
  // as plain UTF-8 instead of an escape.
  EXPECT_EQ(requests[0].body, R"({"id":1,"jsonrpc":"2.0","method":"find","params":["Zürich",2]})");
}

}  // namespace
