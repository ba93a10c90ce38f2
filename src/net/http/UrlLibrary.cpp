/*
 * Sets up and tears down libcurl's state for the whole program.
 */
#include "net/http/UrlLibrary.h"

#include "net/http/Curl.h"

void initURLLibraryGlobally() { expectOk(curl_global_init(CURL_GLOBAL_ALL)); }

void cleanupURLLibraryGlobally() { curl_global_cleanup(); }
