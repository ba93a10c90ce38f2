/*
 * Builds the server's endpoint from the settings and connects the client and the blocking caller
 * to it.
 */
#include "app/RemoteCalls.h"

#include "core/ini/IniFile.h"
#include "gui/ICommonAppContext.h"
#include "net/rpc/CURLRequestSender.h"

// A server without a scheme gets https, and `host` as well as `host/` leads to `host/rpc`. An
// empty setting stays empty instead of becoming a scheme with a bare path.
static std::string readEndpoint(ICommonAppContext& context) {
  const std::string server = IniFile(context.getPath("data/data.ini")).get("", "DataServer");
  if (server.empty()) return "";
  const bool hasScheme = server.find("://") != server.npos;
  return (hasScheme ? "" : "https://") + server + (server.ends_with('/') ? "rpc" : "/rpc");
}

// The blocking caller is given the client, so the client must be declared before it.
RemoteCalls::RemoteCalls(ICommonAppContext& context)
    : client(std::make_unique<CURLRequestSender>(readEndpoint(context))), blockingCaller(client, context) {}
