// Digests of the Secure Hash Standard, FIPS 180.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>

// Call init, then update for each piece of the message, then final; and init again for the next message.
class SHA2 {
 public:
  virtual ~SHA2() = default;
  virtual void init() = 0;
  virtual void update(const unsigned char* message, std::size_t length) = 0;
  // Writes the digest, which has the `digestSize` of its class in bytes.
  virtual void final(unsigned char* digest) = 0;
};

// The algorithm that all four digests share. They differ in the size of a word (32 or 64 bits), in the state
// that they start with, and in how much of the final state is the digest.
template <class Word>
class SHA2Words : public SHA2 {
 public:
  using State = std::array<Word, 8>;

  void init() override;
  void update(const unsigned char* message, std::size_t length) override;
  void final(unsigned char* digest) override;

 protected:
  SHA2Words(const State& start, std::size_t digestSize) : start(start), digestSize(digestSize) { init(); }

 private:
  static constexpr std::size_t blockSize = 16 * sizeof(Word);

  void compress(const unsigned char* blocks, std::size_t count);

  const State& start;
  const std::size_t digestSize;
  State state;
  std::array<unsigned char, blockSize> buffer;  // the bytes that don't fill a block yet
  std::size_t buffered;
  std::uint64_t compressed;  // bytes
};

class SHA256 : public SHA2Words<std::uint32_t> {
 public:
  static constexpr std::size_t digestSize = 32;
  SHA256();

 protected:
  using SHA2Words::SHA2Words;
};

class SHA224 : public SHA256 {
 public:
  static constexpr std::size_t digestSize = 28;
  SHA224();
};

class SHA512 : public SHA2Words<std::uint64_t> {
 public:
  static constexpr std::size_t digestSize = 64;
  SHA512();

 protected:
  using SHA2Words::SHA2Words;
};

class SHA384 : public SHA512 {
 public:
  static constexpr std::size_t digestSize = 48;
  SHA384();
};

// The digest of the whole text, in lowercase hexadecimal.
std::string sha224(const std::string& input);
std::string sha256(const std::string& input);
std::string sha384(const std::string& input);
std::string sha512(const std::string& input);
