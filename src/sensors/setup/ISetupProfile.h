#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Engine.h"

class IniFile;

// A setup profile: all sensors of one kind of device or use, set up in one step.
class ISetupProfile {
 public:
  virtual ~ISetupProfile() = default;
  virtual std::wstring getName() const = 0;
  // Null for the usual icon.
  virtual irr::video::ITexture* getIcon() const { return nullptr; }
  virtual std::wstring getDescription() const { return L"No description available."; }

  virtual bool hasWebsite() const { return false; }
  virtual std::string getWebsiteURL() const { return ""; }
  virtual std::wstring getWebsiteButtonLabel() const { return L"Website"; }

  // Writes the setup, and asks the pilot what it needs to know. What it has written counts only when it
  // returns true.
  virtual bool OnConfigChosen(IniFile* config) = 0;
};

using SetupProfiles = std::vector<std::unique_ptr<ISetupProfile>>;
