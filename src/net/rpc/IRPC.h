// Calls a server's procedures by their names. To make or read an IRPCValue, include <nlohmann/json.hpp>.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

using IRPCValue = nlohmann::json;

struct RPCError {
  // The codes of failures on the way to the server and back. An error that the server reports has the
  // server's own code.
  static constexpr int noReply = -32300, brokenReply = -32700;

  int code;
  std::string message;
};

// Is told the result or the error of each of its calls, exactly once and on the main thread.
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
  // Must be called before a caller is deleted whose calls may still be open.
  virtual void removeProcedureCaller(IRemoteProcedureCaller& caller) = 0;
  // Call it once a frame: tells the callers the results and errors that have come.
  virtual void update() = 0;
};
