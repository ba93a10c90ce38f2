#include "net/http/UrlLibrary.h"

#include "net/http/Curl.h"

void initURLLibraryGlobally() { curl_assert(curl_global_init(CURL_GLOBAL_ALL)); }

void cleanupURLLibraryGlobally() { curl_global_cleanup(); }
