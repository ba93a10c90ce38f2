/*
 * Feeds arbitrary bytes to the weather report readers by two ways: straight as a frame of texts,
 * or as an uplink package whose information frames are first decoded into such texts. Both ways
 * end in the same steps, where the reports are split, read, gathered in one station and described
 * as a page that must still parse.
 */
#include "core/units/UnitConverter.h"
#include "fuzz/driver/Page.h"
#include "protocols/uat/UATUplink.h"
#include "support/GDL90Device.h"
#include "weather/ReportPages.h"
#include "weather/StationReports.h"
#include "weather/reports/SplitReports.h"

static const Seeds texts = {
    "METAR XXIN 261251Z 31016G27KT 280V340 1 1/2SM +TSRA VCSH BKN015CB OVC030 M02/M14 A3012 RMK AO2=",
    "SPECI COR XXIN 261300Z VRB03MPS 9999NDV FZFG VV/// 08/ Q1024 NOSIG\x1EMETAR XXIN 261320Z 00000KT CAVOK",
    "TAF XXIN 261130Z 2612/2718 24010KT P6SM SCT040\n  PROB30 TEMPO 2614/2618 SHRA FM270000 00000KT SKC\x03"};

static void feedTexts(std::string_view frame) {
  constexpr std::int64_t now = 1798290000;  // the 26th of a month, at 13:00
  StationReports station;
  for (std::string& text : splitReports(frame))
    if (std::optional<Report> report = Report::read(std::move(text), now))
      station.add(std::move(*report), now);
  // The parity of the input's length picks the unit setting: 412 bytes give 0 and 413 give 1. An
  // input thus repeats its own case.
  requireWholePage(describeReports(&station, units::UnitConverter(frame.size() % 2), now));
  if (const Metar* metar = station.getLastMetar()) metar->getSkyCondition(9);
}

static void feedUplink(std::string_view input) {
  const UATUplinkPackage package{Bytes() + asBytes(input)};
  printUATUplink(package);  // decodes all products, radar pictures too
  // A frame whose header can't be read is skipped, and the later ones still get their turn.
  for (const std::size_t offset : getUATIFrameOffsets(package))
    if (UATFISBHeader header; readUATFISBHeader(header, offset, package))
      feedTexts(decodeDlac(header.payload, dlacAlphabet));
}

static const Target weather("weather", feedTexts, [] { return texts; });
static const Target uplink("uplink", feedUplink, [] {
  constexpr int regionalRadar = 63;
  return Seeds{asText(gdl90::uplinkPayload(gdl90::textProduct(texts[0]) + gdl90::textProduct(texts[2]))),
               asText(gdl90::uplinkPayload(gdl90::textProduct(texts[1], regionalRadar)))};
});
