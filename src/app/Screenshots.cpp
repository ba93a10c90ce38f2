/*
 * Writes the frame just drawn to a numbered PNG, first settling on a folder that exists and then
 * on a name that is still free there.
 */
#include "app/Screenshots.h"

#include <filesystem>
#include <iterator>

#include "engine/Ref.h"

namespace fs = std::filesystem;

void saveScreenshot(const std::string& folder, irr::video::IVideoDriver* driver) {
  const auto image = engine::Ref<irr::video::IImage>::adopt(engine::grabFrame(driver));
  std::error_code ignored;
  const std::string target = fs::is_directory(folder, ignored) ? folder : ".";
  if (image) driver->writeImageToFile(image.get(), nextScreenshotPath(target).c_str());
}

std::string nextScreenshotPath(const std::string& folder) {
  std::error_code ignored;
  // With only 1.png and 3.png in the folder the count gives 3, which is taken, so the loop moves
  // on to 4.png.
  auto number = 1 + std::distance(fs::directory_iterator(folder, ignored), fs::directory_iterator());
  const auto path = [&] { return fs::path(folder) / (std::to_string(number) + ".png"); };
  while (fs::exists(path(), ignored)) ++number;
  return path().string();
}
