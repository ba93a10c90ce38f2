/*
 * Runs a set of transfers on the calling thread and gathers how each one ended.
 */
#include "net/http/Curl.h"

#include <cstdio>

bool performTransfers(CURLM* transfers, const std::stop_token& stop, std::map<CURL*, CURLcode>& ends) {
  constexpr int longestWaitMilliseconds = 1000;
  // Cuts a poll short, so that a stop needn't wait out the rest of the second.
  const std::stop_callback wakeUp(stop, [transfers] { curl_multi_wakeup(transfers); });
  int running = 1;
  while (!stop.stop_requested() && curl_multi_perform(transfers, &running) == CURLM_OK && running > 0)
    curl_multi_poll(transfers, nullptr, 0, longestWaitMilliseconds, nullptr);

  // False after a stop that left transfers running.
  bool hasSucceeded = running == 0;
  int left;
  while (const CURLMsg* end = curl_multi_info_read(transfers, &left)) {
    ends[end->easy_handle] = end->data.result;
    if (end->data.result == CURLE_OK) continue;
    std::fprintf(stderr, "A transfer has failed: %s\n", curl_easy_strerror(end->data.result));
    hasSucceeded = false;
  }
  return hasSucceeded;
}
