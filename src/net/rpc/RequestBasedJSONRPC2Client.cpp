#include "net/rpc/RequestBasedJSONRPC2Client.h"

#include <nlohmann/json.hpp>

namespace {

using nlohmann::json;

bool isErrorObject(const json& error) {
  return error.contains("code") && error["code"].is_number_integer() && error.contains("message") &&
         error["message"].is_string();
}

// An error object counts whatever the HTTP status is, and also without the call's number: a server that
// couldn't read the request doesn't know it.
void deliver(unsigned call, const HttpReply& reply, IRemoteProcedureCaller& caller) {
  if (!reply.failure.empty()) return caller.OnProcedureError(call, {RPCError::noReply, reply.failure});
  const json answer = json::parse(reply.body, nullptr, false);
  if (answer.contains("error") && isErrorObject(answer["error"]))
    return caller.OnProcedureError(call, {answer["error"]["code"], answer["error"]["message"]});
  if (!reply.isOk())
    return caller.OnProcedureError(call, {RPCError::noReply, "HTTP status " + std::to_string(reply.status)});
  if (!answer.contains("result") || !answer.contains("id") || answer["id"] != call)
    return caller.OnProcedureError(call, {RPCError::brokenReply, "The reply is no answer to the call"});
  caller.OnProcedureResult(call, answer["result"]);
}

}  // namespace

unsigned RequestBasedJSONRPC2Client::callRemoteProcedure(const std::string& method,
                                                         const IRPCValue& parameters,
                                                         IRemoteProcedureCaller& caller) {
  const unsigned call = ++lastCall;
  json request{{"jsonrpc", "2.0"}, {"id", call}, {"method", method}};
  if (!parameters.is_null()) request["params"] = parameters;
  openCalls[call] = &caller;
  constexpr int oneLine = -1;
  queue.add(call, request.dump(oneLine, ' ', false, json::error_handler_t::replace));
  return call;
}

void RequestBasedJSONRPC2Client::removeProcedureCaller(IRemoteProcedureCaller& caller) {
  std::erase_if(openCalls, [&](const auto& call) { return call.second == &caller; });
}

// Replies are delivered one at a time: during each, a caller may make a call, be removed, or run a dialog
// that calls `update` again.
void RequestBasedJSONRPC2Client::update() {
  while (const std::optional<RequestQueue::Reply> reply = queue.takeReply())
    if (const auto call = openCalls.extract(reply->number))
      deliver(reply->number, reply->content, *call.mapped());
}
