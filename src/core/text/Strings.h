// Numbers, narrow and wide texts, and file names. Every input gives a result; nothing reports an error.
#pragma once

#include <string>
#include <vector>

// Reads the number that the text begins with, in the C locale; 0 when it begins with none.
// For double and int.
template <class T>
T convertStringTo(const std::string& text);
template <class T>
T convertWStringTo(const std::wstring& text);

// Six significant digits for floating-point numbers: whoever stores a position writes it with more.
// For double, int and unsigned int.
template <class T>
std::string convertToString(T value);
// For int, double and float.
template <class T>
std::wstring convertToWString(T value);
std::string roundToString(double value, int decimals);
// Whole degrees and minutes.
std::string LatLongToString(double degrees);

// Byte by byte, for ASCII texts.
std::wstring convertStringToWString(const std::string& text);
// Keeps the low byte of each character.
std::string convertWStringToString(const std::wstring& text);
// Characters that can't be decoded or encoded become "?".
std::wstring convertUtf8ToWString(const std::string& text);
std::string convertWStringToUtf8String(const std::wstring& text);

std::string stripSpaces(const std::string& text);
std::string convertStringToUpper(const std::string& text);
bool isStringPrefixEqual(const std::string& text, const std::string& prefix);
bool isStringSuffixEqual(const std::string& text, const std::string& suffix);
std::string replaceString(const std::string& text, const std::string& search, const std::string& replacement);
// An empty last piece is dropped, all others are kept.
std::vector<std::string> parseSeparatedString(const std::string& text, char separator);

// The empty text passes all three tests: an edit box starts with it.
bool isADouble(const std::string& text);
bool isAnInteger(const std::string& text);
bool isPositiveInteger(const std::string& text);

std::string stripDir(const std::string& path);
std::string stripFile(const std::string& path);
std::string getFolderPath(const std::string& path);
std::string stripExt(const std::string& path);
std::string getExt(const std::string& path);
std::string appendMissingPathDelimeter(const std::string& path);
std::string cleanPath(const std::string& path);
