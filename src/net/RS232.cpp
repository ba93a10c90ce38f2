#include "net/RS232.h"

#include <fcntl.h>
#include <poll.h>
#include <termios.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <optional>
#include <utility>

namespace {

// clang-format off
constexpr std::pair<int, speed_t> baudFlags[] = {
    {50, B50},           {75, B75},           {110, B110},         {134, B134},         {150, B150},
    {200, B200},         {300, B300},         {600, B600},         {1200, B1200},       {1800, B1800},
    {2400, B2400},       {4800, B4800},       {9600, B9600},       {19200, B19200},     {38400, B38400},
    {57600, B57600},     {115200, B115200},   {230400, B230400},   {460800, B460800},   {500000, B500000},
    {576000, B576000},   {921600, B921600},   {1000000, B1000000}, {1152000, B1152000}, {1500000, B1500000},
    {2000000, B2000000}, {2500000, B2500000}, {3000000, B3000000}, {3500000, B3500000}, {4000000, B4000000}};
// clang-format on

std::optional<speed_t> getBaudFlag(int baudRate) {
  for (const auto& [rate, flag] : baudFlags)
    if (rate == baudRate) return flag;
  errno = EINVAL;
  std::perror("No matching baud flag found in getBaudFlag.");
  return std::nullopt;
}

// All of the line's flags are set, so that none is left from a program that used it before.
bool configure(int descriptor, speed_t speed, bool hardwareFlowControl, bool blocking) {
  termios line{};
  if (tcgetattr(descriptor, &line) != 0) return false;
  line.c_iflag = line.c_oflag = line.c_lflag = 0;
  line.c_cflag = (line.c_cflag & HUPCL) | CS8 | CREAD | CLOCAL | (hardwareFlowControl ? CRTSCTS : 0);
  line.c_cc[VTIME] = 0;
  line.c_cc[VMIN] = blocking ? 1 : 0;
  cfsetispeed(&line, speed);
  cfsetospeed(&line, speed);
  // TCSANOW doesn't wait for output that another program has left, and which may never be sent.
  return tcsetattr(descriptor, TCSANOW, &line) == 0 && tcflush(descriptor, TCIFLUSH) == 0 &&
         fcntl(descriptor, F_SETFL, 0) == 0;
}

}  // namespace

bool RS232::open(int baudRate, const std::string& device, bool hardwareFlowControl, bool blocking) {
  close();
  const std::optional<speed_t> speed = getBaudFlag(baudRate);
  if (!speed) return false;
  // O_NONBLOCK, because opening a port that isn't configured yet may wait for a modem's carrier.
  descriptor = ::open(device.c_str(), O_RDWR | O_NOCTTY | O_CLOEXEC | O_NONBLOCK);
  if (!isOpen()) {
    std::perror("Opening device");
    return false;
  }
  if (!configure(descriptor, *speed, hardwareFlowControl, blocking)) {
    std::perror("Configuring serial line");
    close();
    return false;
  }
  path = device;
  hasReadFailed = hasWriteFailed = false;
  return true;
}

void RS232::close() {
  if (isOpen()) ::close(std::exchange(descriptor, -1));
}

int RS232::recv(std::span<std::byte> buffer) {
  if (!isOpen()) return -1;
  const auto count = read(descriptor, buffer.data(), buffer.size());
  if (count < 0 && !hasReadFailed) {
    std::perror("during read(int, void *, size_t)");
    std::fprintf(stderr, "Occurred on read access to %s\n", path.c_str());
  }
  hasReadFailed = count < 0;
  if (count > 0 || !hasHungUp()) return int(count);
  close();
  return -1;
}

// Reading can't tell this: a line whose adapter was pulled looks like a quiet one.
bool RS232::hasHungUp() const {
  pollfd state{.fd = descriptor, .events = 0, .revents = 0};
  return ::poll(&state, 1, 0) > 0 && state.revents & POLLHUP;
}

bool RS232::send(std::span<const std::byte> bytes) {
  if (!isOpen()) return false;
  while (!bytes.empty()) {
    const auto count = write(descriptor, bytes.data(), bytes.size());
    if (count < 0 && errno != EINTR) break;
    if (count > 0) bytes = bytes.subspan(count);
  }
  if (!bytes.empty() && !hasWriteFailed) {
    std::perror("during write(int, void *, size_t)");
    std::fprintf(stderr, "Occurred on write access to %s with data:\n", path.c_str());
    std::fwrite(bytes.data(), 1, bytes.size(), stderr);
    std::fputc('\n', stderr);
  }
  hasWriteFailed = !bytes.empty();
  return bytes.empty();
}
