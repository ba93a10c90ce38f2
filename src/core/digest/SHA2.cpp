/*
 * Turns a message into a SHA-2 digest, with one template for both word sizes. The pieces given to
 * update gather in a buffer; whenever a block of 16 words is full, compress expands it into a
 * schedule, runs the rounds and adds the outcome to the eight words of state. Then final pads what
 * is left, compresses it and writes the first words of the state. Mixing supplies what differs
 * between 32 and 64 bits, and the constructors near the end choose the start state and the
 * digest's length.
 */
#include "core/digest/SHA2.h"

#include <algorithm>
#include <bit>

using Words32 = std::array<std::uint32_t, 8>;
using Words64 = std::array<std::uint64_t, 8>;

// The first 64 fractional bits of the cube roots of the first 80 primes.
static constexpr std::array<std::uint64_t, 80> sha512_k = {
    0x428a2f98d728ae22, 0x7137449123ef65cd, 0xb5c0fbcfec4d3b2f, 0xe9b5dba58189dbbc, 0x3956c25bf348b538,
    0x59f111f1b605d019, 0x923f82a4af194f9b, 0xab1c5ed5da6d8118, 0xd807aa98a3030242, 0x12835b0145706fbe,
    0x243185be4ee4b28c, 0x550c7dc3d5ffb4e2, 0x72be5d74f27b896f, 0x80deb1fe3b1696b1, 0x9bdc06a725c71235,
    0xc19bf174cf692694, 0xe49b69c19ef14ad2, 0xefbe4786384f25e3, 0x0fc19dc68b8cd5b5, 0x240ca1cc77ac9c65,
    0x2de92c6f592b0275, 0x4a7484aa6ea6e483, 0x5cb0a9dcbd41fbd4, 0x76f988da831153b5, 0x983e5152ee66dfab,
    0xa831c66d2db43210, 0xb00327c898fb213f, 0xbf597fc7beef0ee4, 0xc6e00bf33da88fc2, 0xd5a79147930aa725,
    0x06ca6351e003826f, 0x142929670a0e6e70, 0x27b70a8546d22ffc, 0x2e1b21385c26c926, 0x4d2c6dfc5ac42aed,
    0x53380d139d95b3df, 0x650a73548baf63de, 0x766a0abb3c77b2a8, 0x81c2c92e47edaee6, 0x92722c851482353b,
    0xa2bfe8a14cf10364, 0xa81a664bbc423001, 0xc24b8b70d0f89791, 0xc76c51a30654be30, 0xd192e819d6ef5218,
    0xd69906245565a910, 0xf40e35855771202a, 0x106aa07032bbd1b8, 0x19a4c116b8d2d0c8, 0x1e376c085141ab53,
    0x2748774cdf8eeb99, 0x34b0bcb5e19b48a8, 0x391c0cb3c5c95a63, 0x4ed8aa4ae3418acb, 0x5b9cca4f7763e373,
    0x682e6ff3d6b2b8a3, 0x748f82ee5defb2fc, 0x78a5636f43172f60, 0x84c87814a1f0ab72, 0x8cc702081a6439ec,
    0x90befffa23631e28, 0xa4506cebde82bde9, 0xbef9a3f7b2c67915, 0xc67178f2e372532b, 0xca273eceea26619c,
    0xd186b8c721c0c207, 0xeada7dd6cde0eb1e, 0xf57d4f7fee6ed178, 0x06f067aa72176fba, 0x0a637dc5a2c898a6,
    0x113f9804bef90dae, 0x1b710b35131c471b, 0x28db77f523047d84, 0x32caab7b40c72493, 0x3c9ebe0a15c9bebc,
    0x431d67c49c100d4c, 0x4cc5d4becb3e42b6, 0x597f299cfc657e2a, 0x5fcb6fab3ad6faec, 0x6c44198c4a475817};

// The first 64 fractional bits of the square roots of the first 8 primes, and of the next 8.
static constexpr Words64 start512 = {0x6a09e667f3bcc908, 0xbb67ae8584caa73b, 0x3c6ef372fe94f82b,
                                     0xa54ff53a5f1d36f1, 0x510e527fade682d1, 0x9b05688c2b3e6c1f,
                                     0x1f83d9abfb41bd6b, 0x5be0cd19137e2179};
static constexpr Words64 start384 = {0xcbbb9d5dc1059ed8, 0x629a292a367cd507, 0x9159015a3070dd17,
                                     0x152fecd8f70e5939, 0x67332667ffc00b31, 0x8eb44a8768581511,
                                     0xdb0c2e0d64f98fa7, 0x47b5481dbefa4fa4};

// Cuts 32 bits out of each of the first `count` words; the cast drops whatever lies above them.
// With a shift of 32, 0x6a09e667f3bcc908 gives 0x6a09e667.
template <std::size_t count, std::size_t countOfAll>
static constexpr std::array<std::uint32_t, count> halvesOf(const std::array<std::uint64_t, countOfAll>& words,
                                                           int shift) {
  std::array<std::uint32_t, count> halves{};
  for (std::size_t i = 0; i < count; ++i) halves[i] = static_cast<std::uint32_t>(words[i] >> shift);
  return halves;
}
static constexpr int upperHalf = 32, lowerHalf = 0;
// The 32-bit digests use the same roots to fewer bits, so their tables are derived at compile time
// rather than typed in again.
static constexpr std::array<std::uint32_t, 64> sha256_k = halvesOf<64>(sha512_k, upperHalf);
static constexpr Words32 start256 = halvesOf<8>(start512, upperHalf);
// SHA-224 takes the lower halves, unlike SHA-256: 0xcbbb9d5dc1059ed8 gives 0xc1059ed8.
static constexpr Words32 start224 = halvesOf<8>(start384, lowerHalf);

// The four mixing functions of the standard: each combines three rotations, or two rotations and a shift.
template <class Word>
struct Mixing;

template <>
struct Mixing<std::uint32_t> {
  using Word = std::uint32_t;
  static constexpr const auto& k = sha256_k;
  static Word sumA(Word x) { return std::rotr(x, 2) ^ std::rotr(x, 13) ^ std::rotr(x, 22); }
  static Word sumE(Word x) { return std::rotr(x, 6) ^ std::rotr(x, 11) ^ std::rotr(x, 25); }
  static Word schedule15(Word x) { return std::rotr(x, 7) ^ std::rotr(x, 18) ^ (x >> 3); }
  static Word schedule2(Word x) { return std::rotr(x, 17) ^ std::rotr(x, 19) ^ (x >> 10); }
};

template <>
struct Mixing<std::uint64_t> {
  using Word = std::uint64_t;
  static constexpr const auto& k = sha512_k;
  static Word sumA(Word x) { return std::rotr(x, 28) ^ std::rotr(x, 34) ^ std::rotr(x, 39); }
  static Word sumE(Word x) { return std::rotr(x, 14) ^ std::rotr(x, 18) ^ std::rotr(x, 41); }
  static Word schedule15(Word x) { return std::rotr(x, 1) ^ std::rotr(x, 8) ^ (x >> 7); }
  static Word schedule2(Word x) { return std::rotr(x, 19) ^ std::rotr(x, 61) ^ (x >> 6); }
};

// The standard reads words with the highest byte first. Shifting does so on any machine: 01 02 03
// 04 becomes 0x01020304.
template <class Word>
static Word readBigEndian(const unsigned char* bytes) {
  Word word = 0;
  for (std::size_t i = 0; i < sizeof(Word); ++i) word = word << 8 | bytes[i];
  return word;
}

// Fills the bytes from the last to the first, as each shift brings the next higher byte down.
template <class Word>
static void writeBigEndian(Word word, unsigned char* bytes) {
  for (std::size_t i = sizeof(Word); i-- > 0; word >>= 8) bytes[i] = static_cast<unsigned char>(word);
}

// One word for each round: 64 rounds with 32-bit words, 80 with 64-bit words.
template <class Word>
using Schedule = std::array<Word, Mixing<Word>::k.size()>;

template <class Word>
static Schedule<Word> scheduleOf(const unsigned char* block) {
  using Mix = Mixing<Word>;
  Schedule<Word> w;
  for (std::size_t i = 0; i < 16; ++i) w[i] = readBigEndian<Word>(block + i * sizeof(Word));
  // Must run upward, since each word builds on earlier ones: w[16] on w[14], w[9], w[1] and w[0],
  // and w[18] already on w[16].
  for (std::size_t i = 16; i < w.size(); ++i)
    w[i] = Mix::schedule2(w[i - 2]) + w[i - 7] + Mix::schedule15(w[i - 15]) + w[i - 16];
  return w;
}

// One round of the standard's compression.
template <class Word>
static inline void mix(Word a, Word b, Word c, Word& d, Word e, Word f, Word g, Word& h,
                       const Schedule<Word>& schedule, std::size_t round) {
  using Mix = Mixing<Word>;
  // The middle term takes the bit of f where e has a 1, and the bit of g where it has a 0. The sum
  // in h is the standard's first temporary value, which d needs before sumA is added to h.
  h += Mix::sumE(e) + (g ^ (e & (f ^ g))) + Mix::k[round] + schedule[round];
  d += h;
  // Each bit is the majority of a, b and c.
  h += Mix::sumA(a) + ((a & b) | (c & (a | b)));
}

// Takes whole blocks only. A count of 0 leaves the state as it is, which update relies on when a
// piece fills just the buffer.
template <class Word>
void SHA2Words<Word>::compress(const unsigned char* blocks, std::size_t count) {
  for (; count > 0; --count, blocks += blockSize) {
    const Schedule<Word> schedule = scheduleOf<Word>(blocks);
    auto [a, b, c, d, e, f, g, h] = state;
    // The standard moves all eight words on by one each round. We pass them in turned order, which saves the
    // moves.
    for (std::size_t i = 0; i < schedule.size(); i += 8) {
      // After eight rounds each variable is back in its first role, so the loop can start over
      // with the same order. This needs a number of rounds divisible by 8, as 64 and 80 are.
      mix(a, b, c, d, e, f, g, h, schedule, i);
      mix(h, a, b, c, d, e, f, g, schedule, i + 1);
      mix(g, h, a, b, c, d, e, f, schedule, i + 2);
      mix(f, g, h, a, b, c, d, e, schedule, i + 3);
      mix(e, f, g, h, a, b, c, d, schedule, i + 4);
      mix(d, e, f, g, h, a, b, c, schedule, i + 5);
      mix(c, d, e, f, g, h, a, b, schedule, i + 6);
      mix(b, c, d, e, f, g, h, a, schedule, i + 7);
    }
    // The eight variables are copies, so `state` still holds the values from before this block, to
    // which the result is added.
    const State change = {a, b, c, d, e, f, g, h};
    for (std::size_t i = 0; i < state.size(); ++i) state[i] += change[i];
  }
}

template <class Word>
void SHA2Words<Word>::init() {
  state = start;
  // The old bytes may stay in the buffer, because only the first `buffered` ones count.
  buffered = 0;
  compressed = 0;
}

template <class Word>
void SHA2Words<Word>::update(const unsigned char* message, std::size_t length) {
  // The buffer is never full between calls, so there is room for at least one byte. Example with
  // blocks of 64 bytes: 10 are buffered and 150 arrive. 54 fill the buffer, one block is
  // compressed straight from the message, and the last 32 bytes are buffered. `compressed` grows
  // by 128.
  const std::size_t taken = std::min(length, blockSize - buffered);
  std::copy_n(message, taken, buffer.begin() + buffered);
  buffered += taken;
  if (buffered < blockSize) return;

  const std::size_t blocks = (length - taken) / blockSize;
  const unsigned char* rest = message + taken + blocks * blockSize;
  // The buffered block comes first, as its bytes precede the rest of the message.
  compress(buffer.data(), 1);
  compress(message + taken, blocks);
  compressed += blockSize * (1 + blocks);
  buffered = message + length - rest;
  std::copy_n(rest, buffered, buffer.begin());
}

// The message ends with a 1 bit, then zeros up to its length in bits at the end of a block.
template <class Word>
void SHA2Words<Word>::final(unsigned char* digest) {
  constexpr std::size_t lengthSize = 2 * sizeof(Word);
  std::array<unsigned char, 2 * blockSize> end{};
  std::copy_n(buffer.begin(), buffered, end.begin());
  end[buffered] = 0x80;
  // The 0x80 byte and the length must fit behind the message. With blocks of 64 bytes, 55 buffered
  // bytes still fit in one, as 55 + 1 + 8 = 64; 56 need a second.
  const std::size_t blocks = buffered + 1 + lengthSize <= blockSize ? 1 : 2;
  // The length counts bits, without the padding. With 64-bit words its field has 16 bytes, of
  // which the upper 8 stay zero.
  writeBigEndian<std::uint64_t>((compressed + buffered) * 8,
                                &end[blocks * blockSize - sizeof(std::uint64_t)]);
  compress(end.data(), blocks);
  // The shorter digests leave out the last words of the state: SHA-224 writes 7 of the 8, SHA-384
  // writes 6.
  for (std::size_t i = 0; i < digestSize / sizeof(Word); ++i)
    writeBigEndian(state[i], digest + i * sizeof(Word));
}

// The members are defined in this file, so other files can link only to the word sizes
// instantiated here.
template class SHA2Words<std::uint32_t>;
template class SHA2Words<std::uint64_t>;

// The base keeps a reference to the start state, so it must be a table that outlives the object.
// `digestSize` is here the constant of the class itself, which hides the base's member.
SHA256::SHA256() : SHA256(start256, digestSize) {}
SHA224::SHA224() : SHA256(start224, digestSize) {}
SHA512::SHA512() : SHA512(start512, digestSize) {}
SHA384::SHA384() : SHA512(start384, digestSize) {}

template <class Digest>
static std::string hexadecimalDigestOf(const std::string& input) {
  Digest digest;
  // The constructor has already called init, so update can follow at once.
  digest.update(reinterpret_cast<const unsigned char*>(input.data()), input.size());
  std::array<unsigned char, Digest::digestSize> bytes;
  digest.final(bytes.data());
  std::string text;
  for (const unsigned char byte : bytes) {
    // The upper four bits come first: 0xa5 becomes "a5".
    text += "0123456789abcdef"[byte >> 4];
    text += "0123456789abcdef"[byte & 0xf];
  }
  return text;
}

std::string sha224(const std::string& input) { return hexadecimalDigestOf<SHA224>(input); }
std::string sha256(const std::string& input) { return hexadecimalDigestOf<SHA256>(input); }
std::string sha384(const std::string& input) { return hexadecimalDigestOf<SHA384>(input); }
std::string sha512(const std::string& input) { return hexadecimalDigestOf<SHA512>(input); }
