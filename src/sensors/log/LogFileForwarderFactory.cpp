/*
 * Asks the pilot for a name, makes a file name of it and creates the forwarder that records to
 * that file in the Logs folder. `setup()` stores the name for `Create()`; when the dialog is
 * cancelled, the earlier name stays.
 */
#include "sensors/log/LogFileForwarderFactory.h"

#include "core/text/Strings.h"
#include "dialogs/EditBoxDialog.h"
#include "sensors/ISensorContext.h"
#include "sensors/log/LogFileForwarder.h"

// Characters other than those that the pilot is asked for become underscores.
static std::string toFileName(const std::wstring& name) {
  constexpr std::wstring_view allowed = L"0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-_";
  std::string fileName;
  // "Day 1/2" becomes "Day_1_2.dat". The cast loses nothing, as all allowed characters are ASCII.
  for (const wchar_t c : name) fileName += allowed.find(c) == allowed.npos ? '_' : char(c);
  return fileName + ".dat";
}

bool LogFileForwarderFactory::setup() {
  const std::wstring question =
      L"Please enter the new log file name (characters: 0-9,A-Z,a-z,-,_):\n(Folder: " +
      convertUtf8ToWString(context.getPath("Logs/")) + L")";
  const auto name = startEditBoxDialog(&context, {question, L"Ok", L"Cancel", L"Logfile", DESTINATION_EDIT});
  if (name) fileName = toFileName(*name);
  return name.has_value();
}

std::unique_ptr<ISensorForwarder> LogFileForwarderFactory::Create() {
  auto forwarder =
      std::make_unique<LogFileForwarder>(manager, context.getMessages(), context.getPath("Logs/") + fileName);
  // Null when the file can't be written; the forwarder's constructor has then already told the
  // pilot.
  return forwarder->isRecording() ? std::move(forwarder) : nullptr;
}
