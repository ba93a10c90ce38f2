#include "protocols/uat/Nexrad.h"

#include <cstdio>
#include <string>

#include "protocols/MessageBytes.h"
#include "protocols/uat/UATUplink.h"

namespace {

// Blocks are counted eastwards, in rows from the equator. From 60 degrees on they are twice as wide.
constexpr int blocksPerRow = 450, firstWideBlock = 405000;
constexpr double rowHeight = 1.0 / 15, blockWidth = 0.8;  // degrees
constexpr int binsPerBlock = 128;
constexpr int regionalProduct = 63;
constexpr std::size_t blockHeaderSize = 3;

void printBlock(const UATFISBHeader& header, int blockNumber, const std::string& bins) {
  const MessageBytes payload(header.payload);
  const int scaleFactor = payload.bits(2, 2);
  const NexradBlockArea area = getNexradBlockArea(blockNumber, payload.bits(1, 1), scaleFactor);
  constexpr double minutes = 60;
  std::printf("NEXRAD %s %02d:%02d %d %.0f %.0f %.0f %.0f %s\n",
              header.product_id == regionalProduct ? "Regional" : "CONUS", header.hours, header.minutes,
              scaleFactor, area.north * minutes, area.west * minutes, area.latitudeSize * minutes,
              area.longitudeSize * minutes, bins.c_str());
}

std::string expandRuns(std::span<const std::byte> runs) {
  std::string bins;
  for (const std::byte run : runs) bins.append((int(run) >> 3) + 1, char('0' + (int(run) & 7)));
  return bins;
}

// A bitmap tells which of the blocks that follow in the row are empty too. The lowest four bits of its first
// byte hold its length in bytes. The highest of these four also stands for the block itself, and the next bit
// for the next block.
void printEmptyBlocks(const UATFISBHeader& header, int blockNumber) {
  constexpr int ownBit = 3;
  const MessageBytes bitmap(header.payload.subspan(blockHeaderSize));
  const int rowSize = blockNumber < firstWideBlock ? blocksPerRow : blocksPerRow / 2;
  const int column = blockNumber % rowSize;
  const std::string bins(binsPerBlock, header.product_id == regionalProduct ? '0' : '1');
  for (int bit = ownBit; bit < (bitmap[0] & 0x0F) * 8; ++bit)
    if (bit == ownBit || bitmap[bit / 8] >> bit % 8 & 1)
      printBlock(header, blockNumber - column + (column + bit - ownBit) % rowSize, bins);
}

}  // namespace

NexradBlockArea getNexradBlockArea(int blockNumber, bool isSouth, int scaleFactor) {
  const bool isWide = blockNumber >= firstWideBlock;
  if (isWide) blockNumber &= ~1;
  const int row = blockNumber / blocksPerRow, column = blockNumber % blocksPerRow;
  const int scale = scaleFactor == 1 ? 5 : scaleFactor == 2 ? 9 : 1;
  return {.north = (isSouth ? -row : row + 1) * rowHeight,
          .west = column * blockWidth,
          .latitudeSize = scale * rowHeight,
          .longitudeSize = scale * blockWidth * (isWide ? 2 : 1)};
}

void printNexrad(const UATFISBHeader& header) {
  if (header.payload.size() < blockHeaderSize) return;
  const MessageBytes payload(header.payload);
  const bool hasRuns = payload.bits(0, 1);
  const int blockNumber = payload.bits(4, 20);
  if (hasRuns)
    printBlock(header, blockNumber, expandRuns(header.payload.subspan(blockHeaderSize)));
  else
    printEmptyBlocks(header, blockNumber);
}
