/*
 * Wraps OpenSSL and zlib so that callers pass and receive whole buffers. AES and Triple DES both
 * end in Run, which does the work in either direction; Aes and TripleDes check the key's size
 * before it, since Run relies on the key fitting the cipher. Decoding and decryption return none
 * for malformed input instead of a partial result. Each call makes its own context or stream, so
 * calls share no state here.
 */
#include "platform/storage/Cipher.h"
#include "platform/core/Errors.h"
#include <memory>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <zlib.h>

// Don't clean up the library at exit, since other threads may still use it.
[[maybe_unused]] static const int isReady = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

namespace {
using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

// Update writes the full blocks and Final the rest behind them, so the result is the sum of both
// lengths. Final fails if the padding is wrong when decrypting, or if `padded` is false and the
// input isn't a whole number of blocks.
std::optional<Bytes> Run(const EVP_CIPHER* cipher, bool encrypt, Cipher::View key, Cipher::View iv, Cipher::View from,
                         bool padded) {
    // An empty iv skips the length check, for ECB, which uses none.
    if (!cipher || (!iv.empty() && static_cast<int>(iv.size()) != EVP_CIPHER_get_iv_length(cipher)))
        return std::nullopt;
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding can add up to one block, even to input that already fills its blocks: 16 bytes
    // become 32 with AES.
    Bytes to(from.size() + static_cast<size_t>(EVP_CIPHER_get_block_size(cipher)));
    int length = 0, rest = 0;
    if (!EVP_CipherInit_ex(context.get(), cipher, nullptr, key.data(), iv.empty() ? nullptr : iv.data(), encrypt) ||
        !EVP_CIPHER_CTX_set_padding(context.get(), padded) ||
        !EVP_CipherUpdate(context.get(), to.data(), &length, from.data(), static_cast<int>(from.size())) ||
        !EVP_CipherFinal_ex(context.get(), to.data() + length, &rest))
        return std::nullopt;
    to.resize(static_cast<size_t>(length + rest));
    return to;
}

std::optional<Bytes> Aes(bool encrypt, Cipher::View key, Cipher::View iv, Cipher::View from, bool padded) {
    const EVP_CIPHER* cipher = key.size() == 16   ? EVP_aes_128_cbc()
                               : key.size() == 24 ? EVP_aes_192_cbc()
                               : key.size() == 32 ? EVP_aes_256_cbc()
                                                  : nullptr;
    return iv.size() == 16 ? Run(cipher, encrypt, key, iv, from, padded) : std::nullopt;
}

std::optional<Bytes> TripleDes(bool encrypt, Cipher::View key, Cipher::View from) {
    Bytes full(key.begin(), key.end());
    // Keys of other sizes stay as they are, and the check below rejects all but 24 bytes.
    if (key.size() == 16)
        full.insert(full.end(), key.begin(), key.begin() + 8);
    return full.size() == 24 ? Run(EVP_des_ede3_ecb(), encrypt, full, {}, from, true) : std::nullopt;
}
} // namespace

std::optional<Bytes> Cipher::EncryptAes(View key, View iv, View plain, Padding padding) {
    if (padding == Padding::Pkcs7)
        return Aes(true, key, iv, plain, true);
    Bytes filled(plain.begin(), plain.end());
    // Rounds up to full blocks with zeros: 17 bytes become 32, while 16 stay 16 and empty input
    // stays empty.
    filled.resize((filled.size() + 15) / 16 * 16);
    return Aes(true, key, iv, filled, false);
}

// With Zero, the filling stays in the result, because nothing tells it from zeros that belong to
// the content.
std::optional<Bytes> Cipher::DecryptAes(View key, View iv, View enciphered, Padding padding) {
    return Aes(false, key, iv, enciphered, padding == Padding::Pkcs7);
}

std::optional<Bytes> Cipher::EncryptTripleDes(View key, View plain) { return TripleDes(true, key, plain); }

std::optional<Bytes> Cipher::DecryptTripleDes(View key, View enciphered) { return TripleDes(false, key, enciphered); }

Bytes Cipher::Random(int count) {
    Bytes bytes(static_cast<size_t>(count));
    Require(RAND_bytes(bytes.data(), count) == 1, "The system must provide random bytes");
    return bytes;
}

std::string Cipher::ToHex(View bytes) {
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (uint8_t byte : bytes) {
        // The high half comes first: 175 is 10 * 16 + 15 and gives "af".
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

std::string Cipher::ToBase64(View bytes) {
    // Each group of up to three bytes takes four characters, so 4 bytes need (4 + 2) / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    // EncodeBlock also writes a terminating zero, for which std::string has space.
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes.data(), static_cast<int>(bytes.size()));
    return text;
}

std::optional<Bytes> Cipher::FromBase64(std::string_view text) {
    size_t padding = 0;
    while (padding < 2 && padding < text.size() && text[text.size() - 1 - padding] == '=')
        padding++;
    // DecodeBlock itself would skip white space at the ends, so the characters are checked here. A
    // third = also fails, since at most two count as padding.
    bool isPlain =
        text.substr(0, text.size() - padding)
            .find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/") == text.npos;
    if (text.size() % 4 != 0 || !isPlain)
        return std::nullopt;
    Bytes bytes(text.size() / 4 * 3);
    int length = EVP_DecodeBlock(bytes.data(), AsBytes(text).data(), static_cast<int>(text.size()));
    if (length < 0)
        return std::nullopt;
    // DecodeBlock counts padding as zero bytes: "TQ==" gives length 3, of which 1 byte remains.
    bytes.resize(static_cast<size_t>(length) - padding);
    return bytes;
}

Bytes Cipher::Sha256(View bytes) {
    Bytes digest(32);
    EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
    return digest;
}

Bytes Cipher::Sign(View key, View bytes) {
    Bytes digest(32);
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), bytes.data(), bytes.size(), digest.data(), nullptr);
    return digest;
}

bool Cipher::AreEqual(View a, View b) {
    // The sizes must be compared first, since CRYPTO_memcmp reads the same number of bytes from
    // both. Unlike memcmp, it doesn't stop at the first difference.
    return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

uint32_t Cipher::Crc32(View bytes) { return static_cast<uint32_t>(::crc32_z(0, bytes.data(), bytes.size())); }

Bytes Cipher::Gzip(View bytes) {
    z_stream stream{};
    constexpr int gzip = 16; // added to the window size, it selects the gzip format
    Require(deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, MAX_WBITS + gzip, 8, Z_DEFAULT_STRATEGY) == Z_OK,
            "zlib must be able to allocate memory");
    // The bound depends on the settings of the stream, so it is asked for after deflateInit2. With
    // this much space, a single call with Z_FINISH can write everything.
    Bytes packed(deflateBound(&stream, bytes.size()));
    stream.next_in = const_cast<uint8_t*>(bytes.data());
    stream.avail_in = static_cast<uInt>(bytes.size());
    stream.next_out = packed.data();
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<Bytes> Cipher::Gunzip(View packed, size_t limit) {
    z_stream stream{};
    constexpr int gzip = 16;
    if (inflateInit2(&stream, MAX_WBITS + gzip) != Z_OK)
        return std::nullopt;
    // Frees zlib's state on each way out of the loop below.
    std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, inflateEnd);
    stream.next_in = const_cast<uint8_t*>(packed.data());
    stream.avail_in = static_cast<uInt>(packed.size());
    Bytes bytes;
    int state = Z_OK;
    while (state != Z_STREAM_END) {
        size_t filled = bytes.size();
        // The buffer starts with 4096 bytes and then doubles, up to one byte more than the limit,
        // which reveals a result that is too long. With a limit of 5000, the second round adds
        // 5001 - 4096 = 905 bytes.
        size_t room = std::min(std::max<size_t>(4096, filled), limit + 1 - filled);
        bytes.resize(filled + room);
        stream.next_out = bytes.data() + filled;
        stream.avail_out = static_cast<uInt>(room);
        state = inflate(&stream, Z_NO_FLUSH);
        bytes.resize(bytes.size() - stream.avail_out);
        // Truncated input also ends here: once inflate can neither read nor write more, it returns
        // Z_BUF_ERROR, so the loop can't run forever.
        if ((state != Z_OK && state != Z_STREAM_END) || bytes.size() > limit)
            return std::nullopt;
    }
    // Bytes left over after the end of the gzip stream make the whole input invalid.
    return stream.avail_in == 0 ? std::optional(std::move(bytes)) : std::nullopt;
}
