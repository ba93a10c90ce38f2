#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>

#include "engine/Engine.h"
#include "engine/Ref.h"

// Decodes pictures on a thread of its own, one after the other, and hands them over on the main thread. All
// functions are for the main thread.
class ConcurrentImageLoader {
 public:
  using OnImage = std::function<void(engine::Ref<irr::video::IImage> image)>;
  using OnTexture = std::function<void(irr::video::ITexture* texture)>;

  explicit ConcurrentImageLoader(irr::IrrlichtDevice* device);
  // Waits for the picture that is being decoded. No callback follows.
  ~ConcurrentImageLoader();
  ConcurrentImageLoader(const ConcurrentImageLoader&) = delete;
  ConcurrentImageLoader& operator=(const ConcurrentImageLoader&) = delete;

  // `onLoaded` is called from a later `update`; with null when the picture can't be read.
  void loadImage(const std::string& path, OnImage onLoaded);
  // The same with a texture, which belongs to the driver. When the driver has it already, `onLoaded` is
  // called at once.
  void loadTexture(const std::string& path, OnTexture onLoaded);

  // Call it once a frame: hands over the decoded pictures. Many of them are spread over several frames, so
  // that no frame takes long.
  void update();

 private:
  using Delivery = std::function<void()>;     // runs on the main thread
  using Request = std::function<Delivery()>;  // runs on the worker thread
  void enqueue(Request request);
  void workOff();
  Delivery takeDelivery();

  irr::IrrlichtDevice* device;
  std::mutex lock;  // guards the next three
  std::deque<Request> requests;
  std::deque<Delivery> deliveries;
  bool isClosing = false;
  std::condition_variable changed;
  std::thread worker;
};
