/*
 * Builds chart records byte by byte and checks that the element classes turn them into objects,
 * ini forms and three-byte static records, and back into the same bytes. One table of samples
 * feeds the tests for round trips, shortened records and overwritten bytes. Other tests start from
 * a form written as text, where counts and values are adjusted to what the form holds instead of
 * being refused. The last test pins the number codes for altitudes, airspace classes and areas
 * that static records use.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <sstream>

#include "chart/elements/AirportElement.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/elements/ElementTypes.h"
#include "chart/elements/GroundGeometryElement.h"
#include "chart/elements/StaticRecord.h"
#include "core/ini/IniFile.h"
#include "support/Bytes.h"

namespace {

// The length goes first as an int, then the characters without a terminator, so text("") adds
// nothing but a zero length.
Bytes text(const std::string& text) { return image(int(text.size())) + std::as_bytes(std::span(text)); }

// Each record is laid out by hand, with a value of its own in every field.
struct Sample {
  // Must be reproduced exactly by write(), both directly and after a detour through the form.
  Bytes record;
  // Words are separated by white space, so no value here may contain a space. "Long1=" demands an
  // entry that exists and is empty.
  std::string form;  // lines of it; "Section:" begins another
  // The first byte repeats the type number. In the airspace sample, 0xB1 holds class 11 in its
  // high four bits, and its low four bits with 0x5B give the altitude code 0x15B = 347, about 305
  // m, from Bot=1000 feet. Flags are packed from the lowest bit: the airport's Clsd, Gldr and
  // Military give 1 + 8 + 32 = 0x29.
  StaticRecord staticRecord;
};

// An optional value is followed by a byte that tells whether it is present: the second end's
// position is 0, 0 with "00", so the form shows Long1 as empty rather than 0. The approach lists
// carry their own counts, here one entry for the first end and none for the second.
const Bytes runway = image(1, 3000, 150, 87, 0, 1) + bytes("01") + image(8.5, 49.25) + bytes("01") +
                     image(0., 0.) + bytes("00") + image(310) + bytes("01") + image(0) + bytes("00") +
                     image(0.f) + bytes("00") + image(3.5f) + bytes("01") + text("09L") + text("") +
                     image(1) + text("ILS") + image(110, 300) + image(0) + bytes("02");

// The order of coordinates differs between types. Obstruction, waypoint, mark, NDB, VOR and
// airport store the latitude first; airspace, airway, runway, ground geometry and POI store the
// longitude first. Multi-byte numbers written in hex have their low byte first: F1FF is 0xFFF1 =
// -15 and F625 is 0x25F6 = 9718. The top bit of the additionalData sample is set, so the form
// shows it correctly only if it is treated as unsigned.
const Sample samples[] = {
    {image(0) + bytes("01 02 00") + image(-999999, 1000) + text("TP") + text("Alpha") + text("R") +
         image(2, 8.5, 49.25, 123.456789, -50.5),
     "Type=AIRSPACE excludes=1 mslReferenceTop=2 mslReferenceBottom=0 Top=-999999 Bot=1000 Class=TP "
     "name=Alpha Rem=R VCount=2 "
     "0: Long=8.5 Lat=49.25 1: Long=123.456789 Lat=-50.5",
     {{0, 0x5B, 0xB1}}},
    {image(1, 8.5, 49.25, 10., 51.) + bytes("01") + text("Z1") + text("R") + image(5000) + bytes("01") +
         image(0) + bytes("00") + image(9000) + bytes("01 00 01"),
     "Type=AIRWAY_SEGMENT startLong=8.5 startLat=49.25 endLong=10 endLat=51 SD=1 Name=Z1 Rem=R mea=5000 "
     "meaAvail=1 mocaAvail=0 "
     "maa=9000 maaAvail=1 highAltUsage=0 lowAltUsage=1",
     {{1, 2, 0}}},
    {image(2, 49.25, 8.5) + bytes("01") + image(300, 1000) + bytes("00 01") + text("R"),
     "Type=OBSTRUCTION Long=8.5 Lat=49.25 Group=1 AGL=300 MSL=1000 knownLighting=0 accuratePosition=1 Rem=R",
     {{2, 0xB0, 0x15}}},
    {image(3, 49.25, 8.5) + text("LORAM") + text("R") + bytes("01 00 01 00 01"),
     "Type=WAYPOINT Long=8.5 Lat=49.25 Ident=LORAM Rem=R highAltUsage=1 lowAltUsage=0 usedByAirways=1 pub=0 "
     "rp=1",
     {{3, 0x15, 0}}},
    {image(4, 49.25, 8.5) + text("Home") + text("R"),
     "Type=MARK Long=8.5 Lat=49.25 Name=Home Rem=R",
     {{4, 0, 0}}},
    {image(5, 49.25, 8.5, 385) + text("AB") + text("Sample") + text("R") + bytes("01 00 00") + image(-2000.f),
     "Type=NDB Long=8.5 Lat=49.25 Freq=385 Ident=AB Name=Sample Rem=R highAltUsage=1 lowAltUsage=0 "
     "usedByAirways=0 "
     "magneticVariation=-2000",
     {{5, 1, 0}}},
    {image(6, 49.25, 8.5, 113, 450) + text("ABC") + text("Sample") + text("F") + text("R") + image(2) +
         text("70X") + bytes("00 01 01") + image(2.5f),
     "Type=VOR Long=8.5 Lat=49.25 MHZ=113 KHZ=450 Ident=ABC Name=Sample FSS=F Rem=R VORType=VORDME Tacan=70X "
     "highAltUsage=0 "
     "lowAltUsage=1 usedByAirways=1 magneticVariation=2.5",
     {{6, 6, 0}}},
    {image(7, 49.5, 8.75) + text("R") + image(1) + runway + image(-6000) + text("XXAB") + text("Hofen") +
         text("100LL") + image(1) + text("TWR") + image(2, 118, 325, 121, 5) + bytes("01 00 00 01 00 01") +
         image(1000) + bytes("03"),
     "Type=AIRPORT Long=8.75 Lat=49.5 Rem=R Ele=-6000 Ident=XXAB Name=Hofen Fuel=100LL Clsd=1 Heli=0 Prv=0 "
     "Gldr=1 Towered=0 "
     "Military=1 TPAlt=1000 Accuracy=3 RunCnt=1 FreqCnt=1 Run0: Type=CRACKED Len=3000 Width=150 Dir=87 TP0=0 "
     "TP1=1 Light=1 "
     "Long0=8.5 Lat0=49.25 Long1= Ele0=310 Ele1= Slope0= Slope1=3.5 Name0=09L Name1= App0Cnt=1 "
     "App0[0].Name=ILS "
     "App0[0].MHZ=110 App0[0].KHZ=300 App1Cnt=0 Accuracy=2 Freq0: Name=TWR Count=2 MHZ0=118 KHZ0=325 "
     "MHZ1=121 KHZ1=5",
     {{7, 0x29, 0}}},
    {image(8) + bytes("0D 01 F1FF 0A00000000000080 3900 0C00") + image(2, 8.5, 49.25, 8.501, 49.251) +
         text("Pond") + text("D"),
     "Type=GROUNDGEOMETRY type=13 geotype=1 altitude=-15 additionalData=9223372036854775818 maxWeight=57 "
     "maxWeightPerTire=12 "
     "name=Pond description=D posCount=2 p0: Long=8.5 Lat=49.25 p1: Long=8.501 Lat=49.251",
     {{8, 53, 0x8D}}},
    {image(9) + bytes("13") + text("Horn") + image(8.5, 49.25) + bytes("F625"),
     "Type=POI type=peak name=Horn Long=8.5 Lat=49.25 Alt=9718",
     {{9, 19, 0}}},
};

// Starts from an empty form, so an entry found in it was put there by this element.
IniFile formOf(const IChartElement& element) {
  IniFile form;
  element.writeToIni(form);
  return form;
}

// Copies the bytes out of the stream's view, because that view ends with the local stream.
Bytes recordOf(const IChartElement& element) {
  std::ostringstream file;
  element.write(file);
  return Bytes() + std::as_bytes(std::span(file.view()));
}

// A word without '=' opens a section and loses its last character, the colon; words before the
// first such word belong to the unnamed section. Entries of the form that are not listed go
// unchecked.
void expectEntries(const IniFile& form, const std::string& entries) {
  std::istringstream words(entries);
  std::string section;
  for (std::string word; words >> word;) {
    // The first '=' separates key and value, so keys such as App0[0].Name need no special care.
    const std::size_t sign = word.find('=');
    if (sign == word.npos)
      section = word.substr(0, word.size() - 1);
    else
      EXPECT_EQ(form.get(section, word.substr(0, sign), "missing"), word.substr(sign + 1))
          << section << " " << word;
  }
}

// Null if the type is unknown, so callers that dereference the result must name a known one.
std::unique_ptr<IChartElement> fromForm(const std::string& text) {
  IniFile form;
  form.setFromString(text);
  return readChartElement(form);
}

}  // namespace

TEST(ElementRecords, EachTypeIsReadAsItsBytesSayAndComesBackThroughItsForm) {
  for (const Sample& sample : samples) {
    SCOPED_TRACE(sample.form.substr(0, sample.form.find(' ')));
    const auto element = readChartElement(sample.record);
    ASSERT_TRUE(element);
    expectEntries(formOf(*element), sample.form);
    // Filled with ones beforehand, so that a byte which writeStaticData leaves untouched differs
    // from the expected zeros.
    StaticRecord written{{0xFF, 0xFF, 0xFF}};
    element->writeStaticData(written);
    EXPECT_EQ(written, sample.staticRecord);
    EXPECT_EQ(recordOf(*element), sample.record);
    // The form is turned into text and parsed again, which also catches numbers that lose digits
    // when printed, such as 123.456789.
    EXPECT_EQ(recordOf(*fromForm(formOf(*element).toString())), sample.record);

    // A field that setDefaults forgets would keep its value from the sample and make the record
    // differ from that of a new element of the same type.
    element->setDefaults();
    EXPECT_EQ(recordOf(*element), recordOf(*createChartElement(element->getType())));
  }
}

// Tries each length from nothing up to one byte less than the whole, so that the end falls inside
// every field, count and text once.
TEST(ElementRecords, ARecordThatEndsEarlyIsNoElement) {
  for (const Sample& sample : samples)
    for (std::size_t size = 0; size < sample.record.size(); ++size)
      EXPECT_FALSE(readChartElement(Bytes(sample.record.begin(), sample.record.begin() + size))) << size;
}

TEST(ElementRecords, ImpossibleTypesCountsAndPositionsAreNoElement) {
  // A valid airspace up to its vertex count; the cases below append the count and the vertices.
  const Bytes airspace = image(0) + bytes("00 01 01") + image(0, 0) + text("D") + text("") + text("");
  // Types run from 0 to 9, so 10 and -1 are refused. The cases with type 4 vary a mark at 1, 1
  // with two empty texts: a negative or huge text length, or a coordinate that is NaN, infinite or
  // out of range. The airspaces announce more vertices than follow, a negative number of them, or
  // one with a NaN.
  for (const Bytes& record :
       {image(10, 1., 1., 0, 0), image(-1, 1., 1., 0, 0), image(4, 1., 1., -1, 0),
        image(4, 1., 1., 0x7fffffff, 0), image(4, std::nan(""), 1., 0, 0), image(4, 1., HUGE_VAL, 0, 0),
        image(4, 90.1, 1., 0, 0), image(4, 1., 1e200, 0, 0), airspace + image(0x7fffffff, 1., 1.),
        airspace + image(-1), airspace + image(2, 1., 1., 1., std::nan(""))})
    EXPECT_FALSE(readChartElement(record));
}

// Every record that is accepted must be safe to use.
TEST(ElementRecords, NoWrongByteDoesHarm) {
  for (const Sample& sample : samples)
    for (std::size_t place = 0; place < sample.record.size(); ++place)
      for (const int wrong : {0x7F, 0xFF}) {
        // A fresh copy each time, so that just one byte is wrong. In the top byte of a count, 0x7F
        // makes it huge and 0xFF makes it negative.
        Bytes record = sample.record;
        record[place] = std::byte(wrong);
        const auto element = readChartElement(record);
        // Refusing the record is a valid outcome; an accepted one has to survive the calls below.
        if (!element) continue;
        StaticRecord written;
        element->writeStaticData(written);
        EXPECT_EQ(written.getType(), element->getType());
        // The results don't matter here, since the test asks only that these calls come to an end
        // without a crash.
        element->createDescriptionString();
        element->getNavFrequencies();
      }
}

// Default runways have empty names and no approaches, which keeps their records short. A reader
// that compares the count with the remaining bytes must not assume a larger size per runway.
TEST(ElementRecords, ARunwayWithNothingButItsNumbersFitsItsCount) {
  AirportElement airport;
  airport.runways.resize(50);
  const auto read = readChartElement(recordOf(airport));
  ASSERT_TRUE(read);
  EXPECT_EQ(elementAs<AirportElement>(read.get())->runways.size(), 50u);
}

TEST(ElementForms, CountsAreBelievedAsFarAsTheFormHoldsEntries) {
  // Reading stops at the first missing section, so Run1999999999 is not reached and RunCnt becomes
  // 1. Both frequency sections are named TWR and are merged into one with two entries, the second
  // being 119 and 5. Negative numbers become 0 for a count and -1 for TPAlt.
  const auto element = fromForm(
      "Type=AIRPORT\nRunCnt=2000000000\nFreqCnt=2\nTPAlt=-5\n[Run0]\nDir=87.9\nType=ice\nApp0Cnt="
      "2000000000\nApp0[0].Name=ILS\nApp1Cnt=-3\n"
      "[Run1999999999]\nDir=1\n[Freq0]\nName=TWR\nCount=2000000000\nMHZ0=118\n[Freq1]\nName=TWR\nCount="
      "1\nMHZ0=119\nKHZ0=5\n");
  IniFile form = formOf(*element);
  expectEntries(form,
                "RunCnt=1 FreqCnt=1 TPAlt=-1 Run0: Dir=87 Type=UNKNOWN App0Cnt=1 App1Cnt=0 Freq0: Count=2 "
                "MHZ0=118 KHZ1=5");

  // Writes an airport without runways over the old form, which must remove the sections left from
  // before.
  AirportElement().writeToIni(form);
  EXPECT_FALSE(form.isSectionAvailable("Run0") || form.isSectionAvailable("Freq0"));
  EXPECT_EQ(fromForm("Type=AIRSPACE\nVCount=3\n[0]\nLat=1\n[1]\nLat=2\n")->getOutlinePointCount(), 2);
  EXPECT_EQ(fromForm("Type=GROUNDGEOMETRY\nposCount=-1\n[p0]\nLat=1\n")->getOutlinePointCount(), 0);
}

TEST(ElementForms, WhatIsNoValueReadsAsTheNearest) {
  EXPECT_FALSE(fromForm("Type=CASTLE\n"));
  // The latitude is clamped to 90, whereas the longitude is wrapped: 3608 - 10 * 360 = 8.
  expectEntries(formOf(*fromForm("Type=MARK\nLat=491\nLong=3608\n")), "Lat=90 Long=8");
  // Type names are case-sensitive, so Peak is unknown; 40000 is cut to the largest signed 16-bit
  // number.
  expectEntries(formOf(*fromForm("Type=POI\ntype=Peak\nAlt=40000\nLat=nan\n")), "type= Alt=32767 Lat=0");
  expectEntries(formOf(*fromForm("Type=VOR\nVORType=vortac\nmagneticVariation=-1500\n")),
                "VORType=VOR magneticVariation=-2000");
}

TEST(StaticRecords, AltitudesAndAreasHaveTheirCodes) {
  // Heights are in metres. Codes start below sea level, which is why 0 m has code 216, and heights
  // beyond either end get the lowest or highest code.
  EXPECT_EQ(encode12BitAltitude(0), 216);
  EXPECT_EQ(encode12BitAltitude(-501), 0);
  EXPECT_EQ(encode12BitAltitude(9144), 4095);
  // The four bits above the code must be ignored, because the airspace class shares a byte with
  // the altitude.
  EXPECT_NEAR(decode12BitAltitude(0xF000 | 347), 305.0, 0.05);
  EXPECT_EQ(encode16BitAltitude(0), 3449);
  EXPECT_NEAR(decode16BitAltitude(5552), 304.82, 0.01);
  EXPECT_EQ(readStaticAirspaceClass({{0, 0x23, 0xB1}}), 11);
  // The high four bits give 15 here, which is no class and reads as 0.
  EXPECT_EQ(readStaticAirspaceClass({{0, 0, 0xF0}}), 0);
  EXPECT_EQ(encodeArea(0), 0);
  // The scale is logarithmic: 255 codes span 16 doublings of 15258, so one doubling is about 15.9
  // codes and comes out as 16.
  EXPECT_EQ(encodeArea(2 * 15258), 16);
  EXPECT_EQ(encodeArea(1e30), 255);
  EXPECT_NEAR(decodeArea(255), 15258. * 65536, 1);
}
