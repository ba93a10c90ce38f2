#pragma once

#include "dialogs/BlockingProcedureCaller.h"
#include "net/rpc/RequestBasedJSONRPC2Client.h"

// The connection to the data server that `DataServer` in data/data.ini names. Without a server each call
// fails.
struct RemoteCalls {
  explicit RemoteCalls(ICommonAppContext& context);

  RequestBasedJSONRPC2Client client;
  BlockingProcedureCaller blockingCaller;
};
