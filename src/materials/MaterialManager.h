#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"

// The program's materials by name. Who draws asks here, and never needs to know what the driver can do.
class MaterialManager {
 public:
  explicit MaterialManager(irr::IrrlichtDevice* device);

  // EMT_SOLID for an unknown name.
  irr::video::E_MATERIAL_TYPE getMaterialType(const std::string& name) const;

 private:
  std::map<std::string, irr::video::E_MATERIAL_TYPE> materials;
};
