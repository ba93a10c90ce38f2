// Numbers, narrow and wide texts, and file names. Every input gives a result; nothing reports an error.
#pragma once

#include <string>
#include <vector>

// Reads the number that the text begins with, in the C locale; 0 when it begins with none. T is double or
// int.
template <class T>
T convertStringTo(const std::string& text);
// The same for what the pilot types. He may write a comma for the decimal point. In a whole number, a point
// or comma with exactly three digits behind it only parts the thousands: 3,000 and 3.000 are 3000, 62.5
// is 62.
template <class T>
T convertWStringTo(const std::wstring& text);

// Floating-point numbers get six significant digits, which is too coarse for storing a position. T is double,
// int or unsigned int.
template <class T>
std::string convertToString(T value);
// T is int, double or float.
template <class T>
std::wstring convertToWString(T value);
std::string roundToString(double value, int decimals);
// In whole degrees and minutes.
std::string LatLongToString(double degrees);

// For ASCII texts: each byte becomes one character.
std::wstring convertStringToWString(const std::string& text);
// For ASCII texts: keeps only the low byte of each character.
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

std::string withoutFolder(const std::string& path);
std::string withoutFileName(const std::string& path);
std::string getFolderPath(const std::string& path);
std::string stripExtension(const std::string& path);
std::string getFileExtension(const std::string& path);
std::string appendMissingSeparator(const std::string& path);
std::string cleanPath(const std::string& path);
