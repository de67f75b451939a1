/*
 * Compares the cipher, encoding, compression and hash functions of Cipher with published results,
 * and checks that what they produce can be turned back. Each group also gets input it has to
 * refuse; a refusal is an empty result, so the tests read it as false. The tests share no state,
 * only the helper that turns hexadecimal text into bytes.
 */
#include "platform/storage/Cipher.h"
#include <gtest/gtest.h>

namespace {
Bytes Hex(std::string_view text) {
    Bytes bytes;
    // Takes two digits at a time, so "41" gives the single byte 0x41. An odd last digit would be
    // dropped silently, and a pair that doesn't start with a digit would make stoi throw.
    for (size_t i = 0; i + 1 < text.size(); i += 2)
        bytes.push_back(static_cast<uint8_t>(std::stoi(std::string(text.substr(i, 2)), nullptr, 16)));
    return bytes;
}
} // namespace

// NIST SP 800-38A F.2.1, F.2.3 and F.2.5, first block. The padding isn't part of these examples.
TEST(Cipher, AesMatchesThePublishedExamples) {
    struct {
        const char *key, *enciphered;
    } cases[] = {
        {"2b7e151628aed2a6abf7158809cf4f3c", "7649abac8119b246cee98e9b12e9197d"},
        {"8e73b0f7da0e6452c810f32b809079e562f8ead2522c6b7b", "4f021db243bc633d7178183a9fa071e8"},
        {"603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4", "f58c4c04d6e5f1ba779eabfb5f7bfbd6"},
    };
    Bytes iv = Hex("000102030405060708090a0b0c0d0e0f");
    Bytes plain = Hex("6bc1bee22e409f96e93d7e117393172a");
    for (auto& each : cases) {
        Bytes key = Hex(each.key);
        // Padding::Zero adds nothing to a text of whole blocks: 16 bytes stay 16, so the result
        // can be compared with the published block.
        EXPECT_EQ(Cipher::EncryptAes(key, iv, plain, Padding::Zero), Hex(each.enciphered));
        EXPECT_EQ(Cipher::DecryptAes(key, iv, Hex(each.enciphered), Padding::Zero), plain);
        // Pkcs7 adds 1 to 16 bytes, even to a full block, so 16 bytes become 32.
        auto padded = Cipher::EncryptAes(key, iv, plain, Padding::Pkcs7);
        EXPECT_EQ(padded->size(), 32u);
        EXPECT_EQ(Cipher::DecryptAes(key, iv, *padded, Padding::Pkcs7), plain);
        // The block deciphers to a text ending in 0x2a, which is 42. A padding length is at most
        // 16, so this must be refused.
        EXPECT_FALSE(Cipher::DecryptAes(key, iv, Hex(each.enciphered), Padding::Pkcs7)) << "there is no padding";
    }
    Bytes key = Hex(cases[0].key);
    // Zero padding isn't removed again, as its length isn't stored anywhere: one byte comes back
    // as 16.
    EXPECT_EQ(Cipher::DecryptAes(key, iv, *Cipher::EncryptAes(key, iv, Hex("41"), Padding::Zero), Padding::Zero),
              Hex("41000000000000000000000000000000"));
    // Refused in turn: a key of 1 byte, an initialization vector of 1 byte, and an enciphered text
    // that isn't a multiple of 16 bytes.
    EXPECT_FALSE(Cipher::EncryptAes(Hex("41"), iv, plain, Padding::Pkcs7));
    EXPECT_FALSE(Cipher::EncryptAes(key, Hex("41"), plain, Padding::Pkcs7));
    EXPECT_FALSE(Cipher::DecryptAes(key, iv, Hex("41"), Padding::Zero));
}

// NIST SP 800-67, appendix B.1.
TEST(Cipher, TripleDesMatchesThePublishedExample) {
    Bytes key = Hex("0123456789abcdef23456789abcdef01456789abcdef0123");
    Bytes plain = ToBytes("The qufck brown fox jump");
    auto enciphered = Cipher::EncryptTripleDes(key, plain);
    ASSERT_TRUE(enciphered);
    // The example covers three blocks of 8 bytes; what follows them is padding.
    EXPECT_EQ(Bytes(enciphered->begin(), enciphered->begin() + 24),
              Hex("a826fd8ce53b855fcce21c8112256fe668d5c05dd9b6b900"));
    EXPECT_EQ(Cipher::DecryptTripleDes(key, *enciphered), plain);
    // One changed bit garbles the whole last block when it is deciphered, and with it the padding.
    enciphered->back() ^= 1;
    EXPECT_FALSE(Cipher::DecryptTripleDes(key, *enciphered));

    // A key of 16 bytes has two parts. The first part serves again as the third, as written out in
    // `repeated`.
    Bytes two = Hex("0123456789abcdef23456789abcdef01");
    Bytes repeated = Hex("0123456789abcdef23456789abcdef010123456789abcdef");
    EXPECT_EQ(Cipher::EncryptTripleDes(two, plain), Cipher::EncryptTripleDes(repeated, plain));
}

TEST(Cipher, Base64RejectsInvalidText) {
    // RFC 4648, section 10
    for (auto [plain, text] :
         {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}}) {
        EXPECT_EQ(Cipher::ToBase64(AsBytes(plain)), text);
        EXPECT_EQ(Cipher::FromBase64(text), ToBytes(plain));
    }
    // In turn: one "=" too few, none at all, a single digit (6 bits, less than a byte), a line
    // break, text after the padding, and a character outside the alphabet.
    for (auto bad : {"Zg=", "Zg", "Z===", "Zm9\n", "Zg==Zg==", "Zm9v!m9v"})
        EXPECT_FALSE(Cipher::FromBase64(bad)) << bad;
}

TEST(Cipher, GunzipRespectsItsLimitAndDetectsDamage) {
    Bytes plain(100'000, 'a');
    Bytes packed = Cipher::Gzip(plain);
    EXPECT_LT(packed.size(), 1000u);
    EXPECT_EQ(Cipher::Gunzip(packed, plain.size()), plain);
    // The limit is the largest size allowed for the unpacked data: exactly 100,000 passes, 99,999
    // doesn't.
    EXPECT_FALSE(Cipher::Gunzip(packed, plain.size() - 1));
    Bytes cut(packed.begin(), packed.end() - 1);
    EXPECT_FALSE(Cipher::Gunzip(cut, plain.size()));
    // Gzip data ends with 4 bytes of checksum and 4 of length, so the sixth byte from the end
    // belongs to the checksum. The packed data itself stays intact; only comparing the checksum
    // can reveal this change.
    packed[packed.size() - 6] ^= 1; // part of its checksum
    EXPECT_FALSE(Cipher::Gunzip(packed, plain.size()));
}

TEST(Cipher, HashesMatchThePublishedExamples) {
    // RFC 4231, test case 2
    EXPECT_EQ(Cipher::Sign(AsBytes("Jefe"), AsBytes("what do ya want for nothing?")),
              Hex("5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843"));
    EXPECT_EQ(Cipher::Sha256(AsBytes("abc")), Hex("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad"));
    EXPECT_EQ(Cipher::Crc32(AsBytes("123456789")), 0xCBF43926u);
}
