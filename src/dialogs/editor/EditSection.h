// The settings form of the whole program: any section of a configuration, edited by the pilot.
#pragma once

#include <string>

class ICommonAppContext;
class IniFile;

// Shows the section's values in a form that fills the screen, and waits for the pilot. True when he has
// accepted: the section then holds a value for each field. Otherwise nothing has changed. Saving the file is
// left to the caller. With a page of the manual, such as "Forwarding.hti", the form has a help button.
//
// The fields are a text with a record for each: its key, its label, the value that it has while the section
// lacks the key, and its type. Characters that mean something take a backslash (see UnicodeCfgParser).
//
//   L"count,Count:,3,INT;"
//   L"mhz,Megahertz:,118,MEGAHERTZ;"                    122.800 is 122, where an INT would be 122800
//   L"port,Port:,4000,PORT;"                            only 1 to 65535 is accepted
//   L"factor,Factor:,1.5,DOUBLE;"
//   L"device,Device node: ,/dev/ttyUSB0,STRING;"
//   L"useSerial,Use the serial port,0,BOOLEAN;"         stored as 1 or 0
//   L"flavor,Flavor:,Generic\\;Talos,ONE_OF;"           the options; the first is the standard one
//   L"unit,Unit:,ft\tfeet\\;m\tmetres,ONE_OF;"          stored and shown as: ft, feet; m, metres
//   L"line,Colour of lines,0\\,255\\,0,COLOR_RGB;"      stored as line.R, line.G, line.B and line.A, 0 to 255
//   L"area,Colour of areas,0\\,255\\,0\\,160,COLOR_RGBA;"
//   L"Type,Type: ,Airport,NOT_EDITABLE;"                always stored as it stands here
bool editSection(ICommonAppContext* context, IniFile* config, const std::string& section,
                 const std::wstring& fields, const std::string& helpPage = "");

// Makes any text, such as a name, fit for use in such a record: puts a backslash before characters that mean
// something there.
std::wstring escapeFieldText(const std::wstring& text);
