/*
 * Compares the SHA-2 functions with published digests and shows that a message gives the same
 * digest however it is cut into update() calls. The lengths are chosen around the block sizes, 64
 * bytes for SHA-224 and SHA-256 and 128 bytes for SHA-384 and SHA-512.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "core/digest/SHA2.h"

namespace {

// The examples of the standard, and the empty message.
TEST(SHA2, GivesThePublishedDigests) {
  EXPECT_EQ(sha224("abc"), "23097d223405d8228642a477bda255b32aadbce4bda0b3f7e36c9da7");
  EXPECT_EQ(sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  EXPECT_EQ(sha256(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
  EXPECT_EQ(
      sha384("abc"),
      "cb00753f45a35e8bb5a03d699ac65007272c32ab0eded1631a8b605a43ff5bed8086072ba1e7cc2358baeca134c825a7");
  EXPECT_EQ(sha512("abc"),
            "ddaf35a193617abacc417349ae20413112e6fa4e89a97ea20a9eeee64b55d39a"
            "2192992a274fc1a836ba3c23a3feebbd454d4423643ce80e2a9ac94fa54ca49f");

  // 56 bytes, the closing bit and a length of 8 bytes don't fit into 64, so the padding needs a
  // second block. The 112 bytes further down do the same to a block of 128.
  const std::string twoShortBlocks = "abcdbcdecdefdefgefghfghighijhijkijkljklmklmnlmnomnopnopq";
  EXPECT_EQ(sha224(twoShortBlocks), "75388b16512776cc5dba5da1fd890150b0c6455cb4f58b1952522525");
  EXPECT_EQ(sha256(twoShortBlocks), "248d6a61d20638b8e5c026930c3e6039a33ce45964ff2167f6ecedd419db06c1");
  const std::string twoLongBlocks =
      "abcdefghbcdefghicdefghijdefghijkefghijklfghijklmghijklmn"
      "hijklmnoijklmnopjklmnopqklmnopqrlmnopqrsmnopqrstnopqrstu";
  EXPECT_EQ(
      sha384(twoLongBlocks),
      "09330c33f71147e83d192fc782cd1b4753111b173b3b05d22fa08086e3b0f712fcc7c71a557e2db966c3e9fa91746039");
  EXPECT_EQ(sha512(twoLongBlocks),
            "8e959b75dae313da8cf4f72814fc143f8f7779c6eb9f7fa17299aeadb6889018"
            "501d289e4900f7e4331b99dec4b5433ac7d329eeb6dd26545e96e55b874be909");
  // A million bytes fill 15625 blocks exactly, so the padding gets a block of its own.
  EXPECT_EQ(sha256(std::string(1000000, 'a')),
            "cdc76e5c9914fb9281a1c7e284d73e67f1809a48a497200e046d39ccc7112cd0");
}

// The piece must not be 0, or the loop wouldn't end. The last piece may be shorter than the
// others, hence the minimum.
template <class Digest>
std::string digestInPieces(const std::string& message, std::size_t piece) {
  Digest digest;
  for (std::size_t at = 0; at < message.size(); at += piece)
    digest.update(reinterpret_cast<const unsigned char*>(&message[at]), std::min(piece, message.size() - at));
  std::string bytes(Digest::digestSize, '\0');
  digest.final(reinterpret_cast<unsigned char*>(bytes.data()));
  return bytes;
}

TEST(SHA2, DoesNotDependOnThePieces) {
  // 55 + 1 + 8 = 64 and 111 + 1 + 16 = 128 are the longest messages that fit into one block with
  // their padding; 56 and 112 just don't.
  for (const std::size_t length : {55, 56, 64, 111, 112, 128, 500}) {
    const std::string message(length, '\xe4');
    for (const std::size_t piece : {1, 63, 64, 65, 127, 129}) {
      EXPECT_EQ(digestInPieces<SHA256>(message, piece), digestInPieces<SHA256>(message, length));
      EXPECT_EQ(digestInPieces<SHA384>(message, piece), digestInPieces<SHA384>(message, length));
    }
  }
}

}  // namespace
