/*
 * Keeps the name and types that the constructor gets, and answers questions about types by
 * searching that list.
 */
#include "sensors/NoSetupGUISensorFactory.h"

#include <algorithm>
#include <utility>

NoSetupGUISensorFactory::NoSetupGUISensorFactory(std::vector<ISensorData::Type> types, std::string name)
    : types(std::move(types)), name(std::move(name)) {}

bool NoSetupGUISensorFactory::isDataTypeSupported(ISensorData::Type type) const {
  return std::ranges::count(types, type) != 0;
}
