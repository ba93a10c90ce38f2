#pragma once

#include <string>

// A text of the menu and its dialogs in the pilot's language, by its key without the "Menu::".
std::wstring menuPhrase(const std::wstring& key);
