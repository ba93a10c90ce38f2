#pragma once

#include "net/rpc/IRPC.h"

class ICommonAppContext;

// Makes a remote call and waits for it behind a turning wheel, while the flight display goes on. The pilot
// can cancel the wait.
class BlockingProcedureCaller {
 public:
  BlockingProcedureCaller(IRPC& rpc, ICommonAppContext& context) : rpc(rpc), context(context) {}

  // The caller has been told of the result or the error when this returns true. False when the pilot has
  // cancelled, the screen has changed or the program closes: he is never told then.
  bool call(const std::string& method, const IRPCValue& parameters, IRemoteProcedureCaller& caller);

 private:
  IRPC& rpc;
  ICommonAppContext& context;
};
