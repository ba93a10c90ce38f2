#pragma once

#include <string>
#include <vector>

// A text about installing data in the pilot's language, by its key without the "UpdateManager::". The values
// are UTF-8.
std::wstring updatePhrase(const std::wstring& key, const std::vector<std::string>& values = {});
