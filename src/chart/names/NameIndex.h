#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

class BinaryFile;

// Numbers by name, and by the beginning of a name. Names are compared byte by byte, as they are. Those with
// accents can also be asked for in plain letters.
//
// A file holds them as a tree of letters. In memory they are a sorted list, where all names with one
// beginning stand together: that answers the same questions in a fraction of the room.
class NameIndex {
 public:
  // No name is longer: a file that goes deeper is damaged.
  static constexpr std::size_t longestName = 512;

  void insert(const std::string& name, int value);
  // Removes the value from all names that it stands under.
  void removeElement(int value);
  // Adds what the file holds, up to its first fault. `correct` turns each stored value into the one that is
  // kept.
  void mergeLoad(BinaryFile& file, const std::function<int(int)>& correct);

  bool isElement(const std::string& name) const { return valuesByName.contains(name); }
  // The values of all names that begin with `prefix`, in the order of the names. Where there are more than
  // `limit`, only the values of exactly that name.
  std::vector<int> getMatching(const std::string& prefix, int limit) const;
  // The same for names with accents, spelled in plain letters as `listPlainSpellings` does it. So is the
  // prefix. Names with no accent before its end are left out: `getMatching` gives them, and here they would
  // only use up the limit. Where `getMatching` leaves longer names out, so does this: a few with accents
  // would look like all there are.
  std::vector<int> getMatchingPlainly(const std::string& prefix, int limit) const;
  std::vector<int> getAllElements() const;
  // All names, each with the prefix put before it.
  std::vector<std::string> createIdentifierList(const std::string& prefix) const;

 private:
  void mergeNode(BinaryFile& file, const std::function<int(int)>& correct, std::string& name);
  void enterPlainSpellings(const std::string& name);
  bool hasMoreThan(int limit, const std::string& prefix) const;
  std::vector<int> getMatchingSpelling(const std::string& prefix, int limit) const;

  std::map<std::string, std::vector<int>> valuesByName;  // none of the lists is empty
  // Each plain spelling with its name. The name stays when its last value is removed, and then gives nothing.
  std::set<std::pair<std::string, std::string>> plainSpellings;
};
