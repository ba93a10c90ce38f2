/*
 * Passes work between the main thread and one worker through two queues under one lock. A request
 * decodes on the worker and returns a delivery, a closure that update later runs on the main
 * thread. Textures are looked up and created only there, while the worker just prepares the
 * picture.
 */
#include "core/images/ConcurrentImageLoader.h"

#include <memory>
#include <utility>

#include "core/images/LoadImage.h"
#include "core/images/TexturePicture.h"
#include "core/threads/CreateThread.h"
#include "core/time/Timing.h"

ConcurrentImageLoader::ConcurrentImageLoader(irr::IrrlichtDevice* device) : device(device) {
  // The thread is the last member, so the lock and the queues exist before it starts.
  createThread(worker, [this] { workOff(); });
}

ConcurrentImageLoader::~ConcurrentImageLoader() {
  {
    // Set under the lock, or the worker could miss the change between its test and its sleep.
    const std::lock_guard guard(lock);
    isClosing = true;
  }
  changed.notify_all();
  if (worker.joinable()) worker.join();
}

void ConcurrentImageLoader::enqueue(Request request) {
  {
    const std::lock_guard guard(lock);
    requests.push_back(std::move(request));
  }
  changed.notify_all();
}

void ConcurrentImageLoader::workOff() {
  std::unique_lock guard(lock);
  while (true) {
    changed.wait(guard, [this] { return isClosing || !requests.empty(); });
    // Requests still waiting are dropped here.
    if (isClosing) return;
    const Request request = std::move(requests.front());
    requests.pop_front();
    // Decoding runs unlocked, so that the main thread can enqueue and take deliveries meanwhile.
    guard.unlock();
    Delivery delivery = request();
    guard.lock();
    deliveries.push_back(std::move(delivery));
  }
}

// What a callback has captured may belong to the main thread. So the callback is moved through the worker,
// which keeps no copy.

void ConcurrentImageLoader::loadImage(const std::string& path, OnImage onLoaded) {
  enqueue([device = device, path, onLoaded = std::move(onLoaded)]() mutable {
    return [onLoaded = std::move(onLoaded), image = ::loadImage(device, path)] { onLoaded(image); };
  });
}

void ConcurrentImageLoader::loadTexture(const std::string& path, OnTexture onLoaded) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const irr::io::path name = device->getFileSystem()->getAbsolutePath(path.c_str());
  irr::video::ITexture* known = driver->findTexture(name);
  if (!known) known = driver->findTexture(path.c_str());
  if (known) {
    onLoaded(known);
    return;
  }
  enqueue([device = device, driver, path, name, onLoaded = std::move(onLoaded)]() mutable {
    const auto picture = std::make_shared<TexturePicture>(driver, ::loadImage(device, path));
    return [driver, name, onLoaded = std::move(onLoaded), picture] {
      // Another caller may have loaded it meanwhile.
      irr::video::ITexture* texture = driver->findTexture(name);
      if (!texture && *picture) texture = picture->addTo(driver, name);
      // Null when the picture couldn't be read.
      onLoaded(texture);
    };
  });
}

void ConcurrentImageLoader::update() {
  constexpr double share = 0.005;  // in seconds; a frame has 36 ms
  const double begin = getSecs();
  for (Delivery deliver = takeDelivery(); deliver; deliver = takeDelivery()) {
    deliver();
    // The time is checked after a delivery, so each frame hands over at least one if any waits.
    // With 2 ms each, the third ends the round at 6 ms.
    if (getSecs() - begin > share) return;
  }
}

ConcurrentImageLoader::Delivery ConcurrentImageLoader::takeDelivery() {
  // The lock is released on return, before the callback runs, so a callback may itself ask for
  // another picture.
  const std::lock_guard guard(lock);
  if (deliveries.empty()) return {};
  Delivery delivery = std::move(deliveries.front());
  deliveries.pop_front();
  return delivery;
}
