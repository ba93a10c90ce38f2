/*
 * Filters the text in one pass.
 */
#include "gui/input/KeepNumber.h"

std::wstring keepNumber(const std::wstring& text) {
  std::wstring number;
  bool hasPoint = false;
  for (const wchar_t c : text) {
    const bool isPoint = c == L'.' || c == L',', isDigit = c >= L'0' && c <= L'9';
    // Judged by what has been kept so far: "a-5" gives "-5", and "1.2,3" gives "1.23".
    if (!isDigit && !(isPoint && !hasPoint) && !(c == L'-' && number.empty())) continue;
    number += c;
    hasPoint = hasPoint || isPoint;
  }
  return number;
}
