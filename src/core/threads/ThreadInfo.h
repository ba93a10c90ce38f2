#pragma once

// What a platform's sensor calls need to know of the thread that makes them. Linux needs nothing.
struct ThreadInfo {
  void* platformData = nullptr;
};
