#pragma once

#include <string>

// A text of the menu and its dialogs in the pilot's language. `key` is the phrase's key without "Menu::".
std::wstring menuPhrase(const std::wstring& key);
