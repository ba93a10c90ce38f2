/*
 * Opens the editor for a section, and prepares foreign text for its records.
 */
#include "dialogs/editor/EditSection.h"

#include <string_view>

#include "dialogs/editor/IniEditor.h"

bool editSection(ICommonAppContext* context, IniFile* config, const std::string& section,
                 const std::wstring& fields, const std::string& helpPage) {
  return IniEditor(context, {*config, section}, fields, helpPage).edit();
}

std::wstring escapeFieldText(const std::wstring& text) {
  std::wstring escaped;
  for (const wchar_t c : text) {
    // Only at a text's beginning would a blank be dropped.
    const std::wstring_view special = escaped.empty() ? L",;\\\r\n \t" : L",;\\\r\n";
    if (special.find(c) != special.npos) escaped += L'\\';
    escaped += c == L'\n' ? L'n' : c;
  }
  return escaped;
}
