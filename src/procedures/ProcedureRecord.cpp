/*
 * Maps the keys of one leg to entries in its plan's section of the file, with the leg's index in
 * front of each key. Numbers and positions go through getText and setText, so the prefix is put on
 * in few places. A position takes two entries, and hasPosition should be asked before getPosition
 * where a missing one matters, because that reads as 0, 0.
 */
#include "procedures/ProcedureRecord.h"

#include <cmath>
#include <iomanip>
#include <sstream>
#include <utility>

#include "core/ini/IniFile.h"
#include "core/math/Angles.h"
#include "core/text/Strings.h"

// With index 2 the longitude of "locpos" is stored as "proc[2].locpos.longitude".
ProcedureRecord::ProcedureRecord(IniFile& file, std::string plan, unsigned index)
    : file(file), plan(std::move(plan)), prefix("proc[" + std::to_string(index) + "].") {}

bool ProcedureRecord::has(const std::string& key) const { return file.isAvailable(plan, prefix + key); }

const std::string& ProcedureRecord::getText(const std::string& key) const {
  // A reference member isn't const even in a const method, so as_const is needed to choose the
  // const get.
  return std::as_const(file).get(plan, prefix + key);
}

double ProcedureRecord::getNumber(const std::string& key) const {
  return convertStringTo<double>(getText(key));
}

int ProcedureRecord::getInteger(const std::string& key) const { return convertStringTo<int>(getText(key)); }

ChartPosition ProcedureRecord::getPosition(const std::string& key) const {
  return {getNumber(key + ".longitude"), getNumber(key + ".latitude")};
}

static bool isAngleUpTo(const std::string& text, double limit) {
  std::istringstream stream(text);
  double degrees = 0;
  // An empty text fails here instead of passing as 0. Text after the number is ignored.
  return stream >> degrees && std::abs(degrees) <= limit;
}

bool ProcedureRecord::hasPosition(const std::string& key) const {
  // Longitudes were also written from 0 to 360, and a little beyond that near Greenwich.
  constexpr double mostEasterly = 361;
  // A longitude of 360.5 is accepted and 362 is not, with either sign.
  return isAngleUpTo(getText(key + ".longitude"), mostEasterly) &&
         isAngleUpTo(getText(key + ".latitude"), 90);
}

void ProcedureRecord::setText(const std::string& key, const std::string& text) {
  file.set(plan, prefix + key, text);
}

void ProcedureRecord::setNumber(const std::string& key, double number) {
  setText(key, convertToString(number));
}

// Degrees with nine significant digits, which is a tenth of a metre.
static std::string writeDegrees(double degrees) {
  std::ostringstream text;
  // The digits before the point count too: 123.4567891 is written as 123.456789.
  text << std::setprecision(9) << degrees;
  return text.str();
}

void ProcedureRecord::setPosition(const std::string& key, ChartPosition position) {
  setText(key + ".longitude", writeDegrees(Angle180(position.longitude)));
  setText(key + ".latitude", writeDegrees(position.latitude));
}
