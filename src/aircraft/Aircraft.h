#pragma once

#include <string>
#include <vector>

class IniFile;

struct CheckList {
  std::string name;
  std::vector<std::string> items;
};

// The pilot's description of one aircraft. Texts are UTF-8 and speeds knots. A number that doesn't apply is
// -1, as the pilot types it; older files also have 0.
struct Aircraft {
  // A value that the section lacks becomes 0 or empty.
  void readFromIni(const IniFile& file, const std::string& section);
  void writeToIni(IniFile& file, const std::string& section) const;

  int getCheckListCount() const { return int(checkLists.size()); }
  // Null when there is no list of that index. The pointer is valid until a list is added or removed.
  CheckList* getCheckList(int index);
  // Appends an empty check list, and gives its index.
  int createCheckList();
  void removeCheckList(int index);

  std::string name = "new aircraft";
  int vso = 55;                   // stall speed with flaps
  int vs = 58;                    // stall speed without flaps
  int vfe = 105;                  // highest speed with flaps
  int vno = 145;                  // highest speed in rough air
  int vne = 200;                  // never to be exceeded
  int vsse = -1;                  // lowest speed that is safe on one of two engines
  int vbe = -1;                   // speed of the least sink
  int vbg = -1;                   // speed of the best glide
  double inverseGlideRatio = -1;  // 40 for 1:40
  int icaoAddress = -1;
  std::string callsign;
  std::vector<CheckList> checkLists;
};
