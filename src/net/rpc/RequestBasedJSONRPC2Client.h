#pragma once

#include <map>

#include "net/rpc/IRPC.h"
#include "net/rpc/RequestQueue.h"

// Makes calls by JSON-RPC 2.0, each with a request of its own. A call that is still open when the client is
// deleted gets neither result nor error.
class RequestBasedJSONRPC2Client : public IRPC {
 public:
  explicit RequestBasedJSONRPC2Client(std::unique_ptr<IRequestSender> sender) : queue(std::move(sender)) {}

  unsigned callRemoteProcedure(const std::string& method, const IRPCValue& parameters,
                               IRemoteProcedureCaller& caller) override;
  void removeProcedureCaller(IRemoteProcedureCaller& caller) override;
  void update() override;

 private:
  RequestQueue queue;
  std::map<unsigned, IRemoteProcedureCaller*> openCalls;
  unsigned lastCall = 0;
};
