#include "core/images/ConcurrentImageLoader.h"

#include "core/images/LoadImage.h"
#include "core/threads/CreateThread.h"
#include "core/time/Timing.h"

ConcurrentImageLoader::ConcurrentImageLoader(irr::IrrlichtDevice* device) : device(device) {
  createThread(worker, [this] { decodeRequests(); });
}

ConcurrentImageLoader::~ConcurrentImageLoader() {
  {
    const std::lock_guard guard(lock);
    isClosing = true;
  }
  changed.notify_all();
  if (worker.joinable()) worker.join();
}

void ConcurrentImageLoader::decodeRequests() {
  std::unique_lock guard(lock);
  while (true) {
    changed.wait(guard, [this] { return isClosing || !requests.empty(); });
    if (isClosing) return;
    LoadInfo picture = std::move(requests.front());
    requests.pop_front();
    guard.unlock();
    picture.image = ::loadImage(device, picture.path);
    guard.lock();
    results.push_back(std::move(picture));
  }
}

void ConcurrentImageLoader::loadImage(const std::string& path, OnImage onLoaded) {
  {
    const std::lock_guard guard(lock);
    requests.push_back({path, std::move(onLoaded), {}});
  }
  changed.notify_all();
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
  loadImage(path, [driver, name, onLoaded = std::move(onLoaded)](engine::Ref<irr::video::IImage> image) {
    irr::video::ITexture* texture = driver->findTexture(name);  // made for somebody else meanwhile
    if (!texture && image) texture = driver->addTexture(name, image.get());
    onLoaded(texture);
  });
}

void ConcurrentImageLoader::update() {
  constexpr double share = 0.005;  // of a frame's 36 ms
  const double begin = getSecs();
  LoadInfo result;
  while (takeResult(result)) {
    result.onLoaded(std::move(result.image));
    if (getSecs() - begin > share) return;
  }
}

bool ConcurrentImageLoader::takeResult(LoadInfo& result) {
  const std::lock_guard guard(lock);
  if (results.empty()) return false;
  result = std::move(results.front());
  results.pop_front();
  return true;
}
