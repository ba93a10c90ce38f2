/*
 * Runs a batch of HTTP requests side by side with libcurl and waits for them all. `fetch` makes
 * the handles at first use, sets up as many transfers as the batch needs, aims each at its
 * request, runs them together and turns each end into a reply. The transfers stay for later
 * batches, so `setUp` holds what all requests share, and `aim` must renew the rest.
 */
#include "net/http/HttpClient.h"

#include "core/Version.h"
#include "net/http/Curl.h"

namespace {

// Taking fewer bytes than offered makes libcurl end the transfer with an error, so a body beyond
// 16 MiB becomes a failure.
std::size_t collect(char* bytes, std::size_t, std::size_t count, void* target) {
  constexpr std::size_t longestReply = 16 << 20;  // so that no server can fill the memory
  std::string& body = *static_cast<std::string*>(target);
  if (body.size() + count > longestReply) return 0;
  body.append(bytes, count);
  return count;
}

void setUp(CURL* transfer, std::chrono::seconds patience) {
  constexpr long connectSeconds = 10, leastBytesPerSecond = 30;
  const std::string agent = "Velmora/" + std::to_string(versionMajor) + '.' + std::to_string(versionMinor);
  const auto set = [transfer](CURLoption option, auto value) {
    expectOk(curl_easy_setopt(transfer, option, value));
  };
  set(CURLOPT_USERAGENT, agent.c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_NOPROXY, "localhost,127.0.0.1");
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_QUICK_EXIT, 1L);  // so that a stop doesn't wait for a name server
  set(CURLOPT_CONNECTTIMEOUT, connectSeconds);
  set(CURLOPT_LOW_SPEED_LIMIT, leastBytesPerSecond);
  set(CURLOPT_LOW_SPEED_TIME, long(patience.count()));
  set(CURLOPT_WRITEFUNCTION, &collect);
}

// libcurl doesn't copy the text to post, so the request must outlive the transfer. Header and
// method are set in both cases, because the handle may have served the other kind of request
// before.
void aim(CURL* transfer, const HttpRequest& request, curl_slist* jsonHeader, std::string& body) {
  curl_easy_setopt(transfer, CURLOPT_URL, request.url.c_str());
  curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &body);
  curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, request.json ? jsonHeader : nullptr);
  if (request.json)
    curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, request.json->c_str());
  else
    curl_easy_setopt(transfer, CURLOPT_HTTPGET, 1L);
}

void readOutcome(CURL* transfer, const std::map<CURL*, CURLcode>& ends, HttpReply& reply) {
  const auto end = ends.find(transfer);
  if (end == ends.end())
    reply.failure = "The transfer was stopped";
  else if (end->second != CURLE_OK)
    reply.failure = curl_easy_strerror(end->second);
  long status = 0;
  curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
  reply.status = int(status);
}

}  // namespace

struct HttpClient::Handles {
  ~Handles() {
    // The header list goes last, since transfers may still point to it.
    for (CURL* transfer : transfers) curl_easy_cleanup(transfer);
    curl_multi_cleanup(all);
    curl_slist_free_all(jsonHeader);
  }

  CURLM* all = curl_multi_init();  // keeps the connections
  curl_slist* jsonHeader = curl_slist_append(nullptr, "Content-Type: application/json");
  std::vector<CURL*> transfers;
};

HttpClient::HttpClient(std::chrono::seconds patience) : patience(patience) {}
HttpClient::~HttpClient() = default;

std::vector<HttpReply> HttpClient::fetch(std::span<const HttpRequest> requests, const std::stop_token& stop) {
  if (!handles) handles = std::make_unique<Handles>();
  std::vector<CURL*>& transfers = handles->transfers;
  while (transfers.size() < requests.size()) setUp(transfers.emplace_back(curl_easy_init()), patience);

  // Sized at once: each transfer writes through a pointer to its reply's body, which a growing
  // vector would move.
  std::vector<HttpReply> replies(requests.size());
  for (std::size_t i = 0; i < requests.size(); ++i) {
    aim(transfers[i], requests[i], handles->jsonHeader, replies[i].body);
    curl_multi_add_handle(handles->all, transfers[i]);
  }
  std::map<CURL*, CURLcode> ends;
  performTransfers(handles->all, stop, ends);
  for (std::size_t i = 0; i < requests.size(); ++i) {
    readOutcome(transfers[i], ends, replies[i]);
    // Also drops a transfer that a stop has left unfinished, and frees the handle for the next
    // batch.
    curl_multi_remove_handle(handles->all, transfers[i]);
  }
  return replies;
}
