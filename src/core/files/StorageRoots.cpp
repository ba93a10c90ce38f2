/*
 * Maps each kind of bulky data to a root folder and keeps the choice in a settings file. The
 * constructor fills the roots from that file, and setRoot and setPlace change them in memory until
 * save writes them back. Creating folders and finding absent places both rest on isInAbsentPlace,
 * so a pulled disk isn't replaced by a folder of the same path.
 */
#include "core/files/StorageRoots.h"

#include <algorithm>

#include "core/files/Files.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

namespace {

const std::string rootName(storageRootName);

struct Kind {
  std::string placeKey;  // the place's key in the settings file
  std::string folder;
};
// Indexed by StorageKind, so the order has to follow the enum.
const Kind kinds[STORAGE_KIND_COUNT] = {
    {"Backgrounds", "Images/"}, {"Terrain", "Terrain/"}, {"Data", "ChartData/"}, {"Logs", "Logs/"}};

}  // namespace

StorageRoots::StorageRoots(std::string settingsPath, const std::string& appHome)
    : settingsPath(std::move(settingsPath)), homeRoot(cleanPath(appHome + rootName)) {
  // The parameter of the same name has been moved from by now, hence the member.
  const IniFile settings(this->settingsPath);
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind) {
    const std::string& place = settings.get("", kinds[kind].placeKey);
    setPlace(StorageKind(kind), place.empty() ? appHome : place);
  }
}

void StorageRoots::setRoot(StorageKind kind, const std::string& root) { roots[kind] = cleanPath(root); }

void StorageRoots::setPlace(StorageKind kind, const std::string& place) {
  setRoot(kind, appendMissingSeparator(place) + rootName);
}

bool StorageRoots::save() const {
  static const std::string standardVendor = "Velmora";
  IniFile settings(settingsPath);
  settings.set("", "Vendor", std::string(settings.get("", "Vendor", standardVendor)));
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind)
    if (isStringSuffixEqual(roots[kind], rootName))
      settings.set("", kinds[kind].placeKey, roots[kind].substr(0, roots[kind].size() - rootName.size()));
  return settings.save(settingsPath);
}

// makePath creates nothing below a root that isn't there. Without its last separator, the root itself isn't
// taken for such a path.
static void createRoot(const std::string& root) { makePath(root.substr(0, root.size() - 1)); }

void StorageRoots::createRoots() const { std::ranges::for_each(roots, createRoot); }

void StorageRoots::createFolders() const {
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind) {
    // Without its root, makePath would refuse the folder below it.
    if (roots[kind] == homeRoot) createRoot(homeRoot);
    makePath(roots[kind] + kinds[kind].folder);
  }
}

std::set<std::string> StorageRoots::findAbsentPlaces() const {
  // A set, so that a place shared by several kinds is named once.
  std::set<std::string> places;
  for (const std::string& root : roots)
    if (isInAbsentPlace(root)) places.insert(root.substr(0, root.rfind(rootName)));
  return places;
}

std::string StorageRoots::resolve(const std::string& path) const {
  // With the root "/data/.Velmora/", "Images/a.png" becomes "/data/.Velmora/Images/a.png".
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind)
    if (isStringPrefixEqual(path, kinds[kind].folder)) return roots[kind] + path;
  return "";
}
