// Small tools over libcurl. HttpClient is what the rest of the program uses.
#pragma once

#include <curl/curl.h>

#include <map>
#include <stop_token>

// Marks a call that isn't expected to fail; gives its result back.
inline CURLcode expectOk(CURLcode result) { return result; }

// Runs the transfers until all have ended or a stop is requested. True when each has succeeded. `ends` gets
// the result of each transfer that has ended.
bool performTransfers(CURLM* transfers, const std::stop_token& stop, std::map<CURL*, CURLcode>& ends);
