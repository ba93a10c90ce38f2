#pragma once

// Call the first before any use of the web and before the program's first thread starts, and the second after
// its last thread has ended.
void initURLLibraryGlobally();
void cleanupURLLibraryGlobally();
