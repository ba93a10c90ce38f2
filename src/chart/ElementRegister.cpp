#include "chart/ElementRegister.h"

#include "core/text/Strings.h"

void ElementRegister::insert(const IChartElement& element, int index) {
  tree.insert(element, index);
  for (int i = 0; i < element.getSearchNameCount(); ++i)
    // Without the blanks round it, as the search leaves them out of what is typed.
    names.insert(convertStringToUpper(stripSpaces(element.getSearchName(i))), index);
}

void ElementRegister::remove(int index) {
  tree.remove(index);
  names.removeElement(index);
}
