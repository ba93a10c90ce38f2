#pragma once

#include "net/rpc/IRPC.h"

class ICommonAppContext;

// Makes a remote call and waits for it behind a turning wheel, while the flight display goes on. The pilot
// can cancel the wait.
class BlockingProcedureCaller {
 public:
  BlockingProcedureCaller(IRPC& rpc, ICommonAppContext& context) : rpc(rpc), context(context) {}

  // True when the caller has been told the result or the error. False when the pilot has cancelled, the
  // screen has changed or the program closes: the caller is told nothing then.
  bool call(const std::string& method, const IRPCValue& parameters, IRemoteProcedureCaller& caller);

 private:
  IRPC& rpc;
  ICommonAppContext& context;
};
