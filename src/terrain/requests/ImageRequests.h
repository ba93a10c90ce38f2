#pragma once

#include <list>
#include <vector>

#include "engine/Ref.h"
#include "terrain/requests/ITerrainImageReceiver.h"
#include "terrain/requests/Job.h"
#include "terrain/requests/TerrainImage.h"

// Remembers which receiver waits for which terrain image. A receiver has at most one request with the worker
// and one that waits behind it. The engine's image never leaves the main thread, so nobody has to wait for
// the worker to let go of it.
class ImageRequests {
 public:
  void add(ITerrainImageReceiver* caller, const ChartPosition& northWest, const ChartPosition& southEast,
           irr::video::IImage* image);
  void cancel(const ITerrainImageReceiver* caller);
  // The requests that the worker may start now.
  std::vector<Job<TerrainImage>> handOut();
  // Passes a finished image to its receiver, unless the request was cancelled.
  void deliver(const Job<TerrainImage>& finished);

 private:
  struct ImageCall {
    ITerrainImageReceiver* caller;
    ChartPosition northWest, southEast;
    engine::Ref<irr::video::IImage> image;
    Ticket ticket;
  };
  std::list<ImageCall> waiting, inFlight;
  Ticket lastTicket = 0;
};
