// Message boxes whose answer is waited for, while the flight display goes on. When the screen's size changes,
// the box is made anew; its caller isn't rebuilt before it has the answer.
#pragma once

#include <string>

class ICommonAppContext;

enum class Answers { PLAIN, GREEN_AND_RED };

// True for "yes". False for "no", and when the program is closed in place of an answer.
bool askQuestion(ICommonAppContext& context, const std::wstring& text, const wchar_t* yes, const wchar_t* no,
                 Answers answers = Answers::PLAIN);
void showNotice(ICommonAppContext& context, const std::wstring& text);
