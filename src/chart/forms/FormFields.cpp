#include "chart/forms/FormFields.h"

#include <array>

namespace {

const std::wstring position = L"Long,Longitude: ,8,DOUBLE;Lat,Latitude: ,49,DOUBLE;";
const std::wstring remarks = L"Rem,Remarks: ,-,STRING;";
const std::wstring usage =
    LR"(
  highAltUsage,Used for high ifr,0,BOOLEAN;
  lowAltUsage,Used for low ifr,0,BOOLEAN;
  usedByAirways,Used by airways,0,BOOLEAN;)";

const std::wstring airspace =
    LR"(
  Type,Type: ,AIRSPACE,NOT_EDITABLE;
  Top,Top (MSL) [feet]: ,0,INT;
  Bot,Bottom (MSL) [feet]: ,0,INT;
  Class,Class: ,D,STRING;
  Rem,Remarks: ,-,STRING;
  VCount,#Vertices: ,4,INT;)";

const std::wstring airway =
    LR"(
  Type,Type:,AIRWAY_SEGMENT,NOT_EDITABLE;
  startLong,Start Longitude:,0,DOUBLE;
  startLat,Start Latitude:,0,DOUBLE;
  endLong,End Longitude:,0,DOUBLE;
  endLat,End Latitude:,0,DOUBLE;
  Name,Name:,Airway,STRING;
  Rem,Remarks:,-,STRING;
  SD,Only one direction,0,BOOLEAN;
  mea,MEA [feet]:,0,INT;
  meaAvail,MEA available,0,BOOLEAN;
  moca,MOCA [feet]:,0,INT;
  mocaAvail,MOCA available,0,BOOLEAN;
  maa,MAA [feet]:,0,INT;
  maaAvail,MAA available,0,BOOLEAN;
  highAltUsage,High altitude usage,0,BOOLEAN;
  lowAltUsage,Low altitude usage,0,BOOLEAN;)";

const std::wstring obstruction = L"Type,Type: ,OBSTRUCTION,NOT_EDITABLE;" + position +
                                 LR"(
  Group,Group of Obstacles?,0,BOOLEAN;
  AGL,Altitude AGL [feet]: ,0,INT;
  MSL,Altitude MSL [feet]: ,0,INT;
  Rem,Remarks: ,-,STRING;
  knownLighting,Lighting available,0,BOOLEAN;
  accuratePosition,Accurate position,0,BOOLEAN;)";

const std::wstring waypoint = L"Type,Type: ,WAYPOINT,NOT_EDITABLE;" + position +
                              L"Ident,Identifier: ,XXX,STRING;" + remarks + usage +
                              L"pub,Public,1,BOOLEAN;rp,Reporting Point,0,BOOLEAN;";

const std::wstring mark =
    L"Type,Type: ,MARK,NOT_EDITABLE;" + position + L"Name,Name: ,Mark,STRING;" + remarks;

const std::wstring ndb = L"Type,Type: ,NDB,NOT_EDITABLE;" + position +
                         LR"(
  Ident,Identifier: ,XXX,STRING;
  Name,Name: ,NDB,STRING;
  Freq,Frequency (kHz): ,0,INT;)" +
                         remarks + usage + L"magneticVariation,Magnetic Variation [°]:,-2000,DOUBLE;";

const std::wstring vor = L"Type,Type: ,VOR,NOT_EDITABLE;" + position +
                         LR"(
  MHZ,Frequency (Megahertz): ,0,MEGAHERTZ;
  KHZ,Frequency (Kilohertz): ,0,INT;
  Ident,Identifier: ,XXX,STRING;
  Name,Name: ,VOR,STRING;
  FSS,Flight Service Stations: ,-,STRING;
  Rem,Remarks: ,-,STRING;
  Tacan,Tacan channel: ,,STRING;
  VORType,VOR-Type: ,VORTAC\;VOR\;VORDME\;TACAN,ONE_OF;)" +
                         usage + L"magneticVariation,Magnetic Variation [°]:,0,DOUBLE;";

const std::wstring airport = L"Type,Type: ,AIRPORT,NOT_EDITABLE;" + position +
                             LR"(
  Ident,Identifier: ,XXXX,STRING;
  Name,Name: ,Airport,STRING;
  Rem,Remarks: ,-,STRING;
  Ele,Elevation [feet]: ,0,INT;
  Fuel,Fuel: ,100LL\, JETA1,STRING;
  Clsd,Closed,0,BOOLEAN;
  Heli,Heliport,0,BOOLEAN;
  Prv,Private,0,BOOLEAN;
  Gldr,Glider activities,0,BOOLEAN;
  FreqCnt,#Frequencies: ,1,INT;
  RunCnt,#Runways: ,1,INT;
  Towered,Towered Airport,0,BOOLEAN;
  Military,Military Airport,0,BOOLEAN;
  TPAlt,Traffic Pattern Altitude (AGL) [feet]:,1000,INT;)";

const std::wstring groundGeometry =
    LR"(
  type,Type: ,0,INT;
  geotype,Geo Type: ,0,INT;
  altitude,Altitude (ft MSL): ,32767,INT;
  width,Width (0.5m): ,0,INT;
  name,Name: ,T,STRING;
  posCount,#Vertices: ,2,INT;)";

const std::wstring poi =
    LR"(type,Type:,country\;state\;region\;province\;district\;county\;municipality\;city\;borough\;suburb\;)"
    LR"(town\;village\;hamlet\;continent\;archipelago\;island\;islet\;sea\;ocean\;peak\;volcano\;SMALL_LAKE\;)"
    LR"(LAKE_1\;LAKE_10\;LAKE_400,ONE_OF;
  name,Name:,,STRING;
  Long,Longitude:,,DOUBLE;
  Lat,Latitude:,,DOUBLE;
  Alt,Altitude [feet MSL]:,32767,INT;)";

}  // namespace

const wchar_t* const runwayFields =
    LR"(
  Type,Type: ,SOLID\;CRACKED\;GRASS\;WATER,ONE_OF;
  Len,Length [feet]: ,0,INT;
  Width,Width [feet]: ,0,INT;
  Dir,Direction: ,180,INT;
  TP0,Left traffic? (this side),1,BOOLEAN;
  TP1,Left traffic? (other side),1,BOOLEAN;
  Light,Light,0,BOOLEAN;
  Lat0,Threshold latitude if available (this side):,,DOUBLE;
  Long0,Threshold longitude if available (this side):,,DOUBLE;
  Lat1,Threshold latitude if available (other side):,,DOUBLE;
  Long1,Threshold longitude if available (other side):,,DOUBLE;
  Ele0,Elevation [feet] if available (this side):,,DOUBLE;
  Ele1,Elevation [feet] if available (other side):,,DOUBLE;
  Name0,Name e.g. 36L (this side):,,STRING;
  Name1,Name e.g. 18R (other side):,,STRING;
  Slope0,Glide slope in degrees (this side):,,DOUBLE;
  Slope1,Glide slope in degrees (other side):,,DOUBLE;)";

const wchar_t* const frequencyFields =
    LR"(
  Name,Frequency Name: ,,STRING;
  MHZ0,Frequency (Megahertz): ,,MEGAHERTZ;
  KHZ0,Frequency (Kilohertz): ,,INT;)";

const wchar_t* const airspaceVertexFields =
    LR"(
  Long,Longitude: ,8.5,DOUBLE;
  Lat,Latitude: ,49.5,DOUBLE;
  Arc,Create Arc with next two vertices,0,BOOLEAN;)";

const wchar_t* const groundVertexFields = L"Long,Longitude: ,8.5,DOUBLE;Lat,Latitude: ,49.5,DOUBLE;";

std::wstring getFormFields(IChartElement::Type type) {
  const std::array<const std::wstring*, IChartElement::typeCount> byType{
      &airspace, &airway, &obstruction, &waypoint, &mark, &ndb, &vor, &airport, &groundGeometry, &poi};
  return *byType.at(type);
}
