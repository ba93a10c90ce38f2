/*
 * Finds frames by their markers, as the stream gives no lengths. parse appends a chunk to the
 * buffer, processData cuts out what stands between a start and an end marker, and takeFrame makes
 * a frame of it or logs it as damaged. An unfinished frame stays in the buffer for the next chunk.
 */
#include "ahrs/unit/FusionProtocolParser.h"

#include <optional>
#include <sstream>

#include "core/text/HexDump.h"

static constexpr std::size_t markerSize = UnitFrame::startMarker.size(), none = std::string_view::npos;

// Reads a frame from all that stands between its markers.
static std::optional<UnitFrame> readFrame(std::string_view content) {
  if (content.size() < 2) return {};
  const auto payload = std::as_bytes(std::span(content.substr(1, content.size() - 2)));
  UnitFrame frame{std::uint8_t(content.front()), {payload.begin(), payload.end()}};
  if (frame.calcChecksum() != std::uint8_t(content.back())) return {};
  return frame;
}

void FusionProtocolParser::parse(std::span<const std::byte> chunk) {
  constexpr std::size_t mostKept = 2 << 20;
  // A start marker whose end doesn't come would otherwise let the buffer grow on. `searched` is a
  // place in the buffer, so it is reset with it.
  if (buffer.size() + chunk.size() > mostKept) {
    buffer.clear();
    searched = 0;
  }
  buffer.append(reinterpret_cast<const char*>(chunk.data()), chunk.size());
  processData();
}

void FusionProtocolParser::processData() {
  const std::string_view data = buffer;
  // A marker that only the next chunk completes begins at this place or later.
  const std::size_t tail = data.size() - std::min(data.size(), markerSize - 1);
  std::size_t done = 0, start = 0;
  while ((start = data.find(UnitFrame::startMarker, done)) != none) {
    const std::size_t content = start + markerSize;
    const std::size_t end = data.find(UnitFrame::endMarker, std::max(content, searched));
    if (end == none) break;
    takeFrame(data.substr(content, end - content));
    done = end + markerSize;
  }
  // Without a start marker the last 3 bytes are kept: of "xxPRE", "PRE" stays, and an "A" in the
  // next chunk completes it.
  done = start == none ? std::max(done, tail) : start;
  searched = std::max(tail, done) - done;
  buffer.erase(0, done);
}

void FusionProtocolParser::takeFrame(std::string_view content) {
  // A frame whose end was lost runs on into the next one, which is whole.
  const std::size_t inner = content.rfind(UnitFrame::startMarker);
  std::optional<UnitFrame> frame =
      inner == none ? std::nullopt : readFrame(content.substr(inner + markerSize));
  // A payload may hold the start marker's bytes by chance, so the whole is tried when the inner
  // part is no frame.
  if (!frame) frame = readFrame(content);
  if (frame) return frames.push_back(std::move(*frame));

  constexpr std::size_t mostShown = 64;
  std::ostringstream text;
  hex_dump(text << "Wrong checksum from the sensor unit:\n", content.data(),
           std::min(content.size(), mostShown), true);
  damageLog.write(text.str() + "\n");
}
