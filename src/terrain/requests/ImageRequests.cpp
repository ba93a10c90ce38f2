/*
 * Keeps image requests in two lists, one for those that wait and one for those with the worker. A
 * request moves from the first to the second when it is handed out and leaves the second when it
 * is delivered. The ticket links the worker's copy of the question to the request, so a cancelled
 * one is simply not found any more.
 */
#include "terrain/requests/ImageRequests.h"

#include <algorithm>
#include <cstring>

void ImageRequests::add(ITerrainImageReceiver* caller, const ChartPosition& northWest,
                        const ChartPosition& southEast, irr::video::IImage* image) {
  ImageCall call{caller, northWest, southEast, engine::Ref<irr::video::IImage>::share(image), ++lastTicket};
  // Replaces just the request that still waits. One in flight is answered as well, before the new
  // one is handed out.
  waiting.remove_if([&](const ImageCall& earlier) { return earlier.caller == caller; });
  waiting.push_back(std::move(call));
}

void ImageRequests::cancel(const ITerrainImageReceiver* caller) {
  for (std::list<ImageCall>* calls : {&waiting, &inFlight})
    calls->remove_if([&](const ImageCall& call) { return call.caller == caller; });
}

static bool canBeFilled(const irr::video::IImage* image) {
  return image && image->getColorFormat() == irr::video::ECF_A8R8G8B8;
}

std::vector<Job<TerrainImage>> ImageRequests::handOut() {
  std::vector<Job<TerrainImage>> jobs;
  for (auto next = waiting.begin(); next != waiting.end();) {
    // The iterator must move on first, because the splice below takes this element into the other
    // list.
    const auto call = next++;
    if (std::ranges::count(inFlight, call->caller, &ImageCall::caller) != 0) continue;
    TerrainImage question;
    question.northWest = call->northWest;
    question.southEast = call->southEast;
    // An image that can't be filled keeps a size of 0. It still goes to the worker, so that its
    // receiver gets an answer.
    if (canBeFilled(call->image.get())) {
      question.width = int(call->image->getDimension().Width);
      question.height = int(call->image->getDimension().Height);
    }
    jobs.push_back({call->ticket, std::move(question)});
    inFlight.splice(inFlight.end(), waiting, call);
  }
  return jobs;
}

void ImageRequests::deliver(const Job<TerrainImage>& finished) {
  const auto found = std::ranges::find(inFlight, finished.ticket, &ImageCall::ticket);
  if (found == inFlight.end()) return;
  // Off the list first: the receiver may ask again or cancel from inside its answer.
  const ImageCall call = std::move(*found);
  inFlight.erase(found);

  const TerrainImage none;
  const TerrainImage& answer = canBeFilled(call.image.get()) ? finished.question : none;
  if (!answer.pixels.empty()) {
    // The sizes match because `handOut` took them from this same image. The copy counts on rows
    // without padding.
    std::memcpy(call.image->lock(), answer.pixels.data(), answer.pixels.size() * sizeof answer.pixels[0]);
    call.image->unlock();
  }
  call.caller->OnTerrainImageResult(call.northWest, call.southEast, call.image.get(), answer.allUndefined,
                                    answer.lowest, answer.average, answer.highest);
}
