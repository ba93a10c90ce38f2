#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

class IPanelContext;

// What a read-out shows: where its value comes from and how it is written.
struct ReadoutType {
  std::string name;  // in configurations
  std::function<std::wstring(IPanelContext&)> caption;
  std::wstring previewCaption;
  // No value without data: the read-out then says "n/A".
  std::function<std::optional<std::wstring>(IPanelContext&)> value;
  bool isVital = false;  // a speed or a height
};

// All types of read-outs. The first is the standard one.
const std::vector<ReadoutType>& getReadoutTypes();
