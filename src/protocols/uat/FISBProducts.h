// The kinds of weather products that ground stations broadcast, by their identifiers.
#pragma once

enum FISBProductFormat {
  FISB_TEXT,
  FISB_TEXT_GRAPHIC,
  FISB_TEXT_DLAC,
  FISB_GRAPHIC,
  FISB_GRAPHIC_DLAC,
  FISB_PROPRIETARY,
  FISB_DEVELOPMENTAL,
  FISB_UNKNOWN,
};
constexpr const char* FISBFormatText[] = {"FISB_TEXT",          "FISB_TEXT_GRAPHIC", "FISB_TEXT_DLAC",
                                          "FISB_GRAPHIC",       "FISB_GRAPHIC_DLAC", "FISB_PROPRIETARY",
                                          "FISB_DEVELOPMENTAL", "FISB_UNKNOWN"};

// "unknown" and FISB_UNKNOWN for an identifier that names none.
const char* getFISBProductName(int productId);
FISBProductFormat getFISBProductFormat(int productId);
