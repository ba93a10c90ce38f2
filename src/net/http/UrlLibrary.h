#pragma once

// Round all use of the web: before the first thread starts, and after the last one has ended.
void initURLLibraryGlobally();
void cleanupURLLibraryGlobally();
