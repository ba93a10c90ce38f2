// Calls of a server's procedures by their names. Who makes or reads values includes <nlohmann/json.hpp>.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

using IRPCValue = nlohmann::json;

struct RPCError {
  // What went wrong on the way. The server's own errors have the codes that it gives them.
  static constexpr int noReply = -32300, brokenReply = -32700;

  int code;
  std::string message;
};

// Hears of each of its calls exactly once, on the main thread.
class IRemoteProcedureCaller {
 public:
  virtual ~IRemoteProcedureCaller() = default;
  virtual void OnProcedureResult(unsigned call, const IRPCValue& result) = 0;
  virtual void OnProcedureError(unsigned call, const RPCError& error) = 0;
};

// Main thread only; nothing here waits for the server.
class IRPC {
 public:
  virtual ~IRPC() = default;
  // The parameters are an array or an object, or null for none. Gives the call's number.
  virtual unsigned callRemoteProcedure(const std::string& method, const IRPCValue& parameters,
                                       IRemoteProcedureCaller& caller) = 0;
  // Before a caller goes whose calls are still open.
  virtual void removeProcedureCaller(IRemoteProcedureCaller& caller) = 0;
  // Once a frame: tells the callers of what has come.
  virtual void update() = 0;
};
