// Message boxes that are waited for, while the flight display goes on. They are put up anew for a changed
// screen; whoever asks isn't rebuilt before he has his answer.
#pragma once

#include <string>

class ICommonAppContext;

enum class Answers { PLAIN, GREEN_AND_RED };

// False also when the program is closed in place of an answer.
bool askQuestion(ICommonAppContext& context, const std::wstring& text, const wchar_t* yes, const wchar_t* no,
                 Answers answers = Answers::PLAIN);
void showNotice(ICommonAppContext& context, const std::wstring& text);
