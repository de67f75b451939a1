/*
 * Checks what is inside a frame: the JSON text, its optional encryption and compression, and the
 * errors and log lines that bad input causes. Written turns a request into bytes, and Decoded
 * feeds bytes to a packet and reads them as a response. Encrypted and Packed build the server's
 * side by hand, in that order, because the reader unpacks before it decrypts. The writer and both
 * readers share one crypt object, and the readers differ in whether they take responses or
 * requests.
 */
#include "data/ids/EItemId.h"
#include "net/hits/AdminHits.h"
#include "net/hits/CBanResponse.h"
#include "net/hits/CChangeNameRequest.h"
#include "net/hits/CPlayerDeleteRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/wire/CBaseRequestData.h"
#include "net/wire/CClientCrypt.h"
#include "net/wire/CIncomingDataPreparer.h"
#include "net/wire/JsonHelper.h"
#include "platform/storage/Cipher.h"
#include "tests/data/LoggedErrors.h"
#include "tests/net/wire/Packets.h"
#include <gtest/gtest.h>
#include <random>

namespace {
// r4 is the 24-byte key for Triple DES. Of r1, the tests of responses use only the length, 32,
// which is the number of characters after the Base64 text.
const std::string r1 = "0123456789abcdef0123456789abcdef", r4 = "abcdefghijklmnopqrstuvwx";
const auto crypt = std::make_shared<CClientCrypt>(r1, "fedcba9876543210", "+suffix+", r4);
const COutgoingDataPreparer writer(crypt);
const CIncomingDataPreparer reader(crypt, CIncomingDataPreparer::ETakes::Responses);
const CIncomingDataPreparer serverReader(crypt, CIncomingDataPreparer::ETakes::Requests);

Bytes Written(const CHitBase& hit, bool crypted) {
    CBufferManager pool(2);
    COutPacket packet(pool);
    writer.PrepareOutgoingData(hit, packet, crypted, false);
    return BytesOf(packet);
}

// The pool outlives the calls, while the packet returns its blocks at the end of each, so a call
// starts with three free blocks.
SHitWrapper Decoded(const Bytes& frame, bool crypted = false) {
    static CBufferManager pool(3);
    CInPacket packet(pool);
    Receive(packet, frame);
    return reader.DecodeIncomingHit(packet, crypted, false);
}

// Encrypts a text like the server.
std::string Encrypted(std::string_view text) {
    // The reader accepts any filling of the right length as suffix, here '=' instead of r1 itself.
    return Cipher::ToBase64(*Cipher::EncryptTripleDes(AsBytes(r4), AsBytes(text))) + std::string(r1.size(), '=');
}

std::string Packed(std::string_view text) { return std::string(AsText(Cipher::Gzip(AsBytes(text)))); }
} // namespace

TEST(Payload, OfARequestHasTheExpectedBytes) {
    // Version and platform are static and go into each request, so the expected text and lengths
    // below depend on them.
    CBaseRequestData::SetVersion("1.5");
    CBaseRequestData::SetIsAndroid(true);
    CPlayerDeleteRequest request("Zoë");
    Bytes plain = Written(request, false);
    // The two bytes of "ë" become a single question mark.
    EXPECT_EQ(AsText(plain).substr(6), R"({"hit":1,"gameVersion":"1.5","isAndroid":true,"uid":"Zo?"})");
    // 0x40 is 64: 58 bytes of text and 6 of header. The view needs its explicit length because the
    // text contains zeros.
    EXPECT_EQ(AsText(plain).substr(0, 6), std::string_view("\x40\0\0\0\0\x01", 6));
    EXPECT_EQ(AsText(Written(request, true)).substr(6),
              "4OcVe9L36/LDQQb8l99kZAihKmgXBNZ676qrrO+L7f+bB29uYQK7COJq3b40dg6VQ5Av3Y/nOVqjOX4nOzmaTA==+suffix+");

    // Only payloads above 1024 bytes are compressed.
    size_t rest = plain.size() - 6 - 3;
    // The text without the name's three characters takes 64 - 6 - 3 = 55 bytes, so 969 letters
    // make exactly 1024 and 970 letters make 1025. Byte 4 of the frame is the flag for packed
    // data.
    Bytes longest = Written(CPlayerDeleteRequest(std::string(1024 - rest, 'x')), false);
    EXPECT_EQ(longest.size(), 1024 + 6);
    EXPECT_EQ(longest[4], 0);
    Bytes longer = Written(CPlayerDeleteRequest(std::string(1025 - rest, 'x')), false);
    EXPECT_EQ(longer[4], 1);
    EXPECT_EQ(Cipher::Gunzip(std::span(longer).subspan(6), 2000)->size(), 1025);
}

TEST(Payload, OfAResponseMayBeEncryptedAndCompressed) {
    CBufferManager pool(2);
    std::string text = R"({"hit":73,"error":23})";
    EXPECT_EQ(Encrypted(text), "RzA53WKMTpqk43CY/C78BD++8qcaKlQw" + std::string(32, '='));
    for (bool crypted : {false, true})
        for (bool packed : {false, true}) {
            std::string payload = crypted ? Encrypted(text) : text;
            // Packing comes after encryption here, so the reader has to undo them in the opposite
            // order.
            auto result =
                Decoded(FrameOf(pool, packed ? Packed(payload) : payload, EHit::LockPlayerResponse, packed), crypted);
            // This error tells whether decoding worked; the one inside the message is the server's
            // answer, here 23 from the text.
            EXPECT_EQ(result.error, EErrorState::Ok);
            EXPECT_EQ(dynamic_cast<CLockPlayerResponse&>(*result.hit).error, EErrorState::PlayerLocked);
        }

    // The packet's type counts, not the one in its text. A response without an error field is a success.
    auto ban = Decoded(FrameOf(pool, R"({"hit":7,"type":1,"later":[{}]})", EHit::BanResponse));
    // The text claims type 7, and its unknown field "later" is ignored.
    EXPECT_EQ(ban.hit->hit, EHit::BanResponse);
    EXPECT_EQ(dynamic_cast<CBanResponse&>(*ban.hit).type, EBanType::Permanent);
    EXPECT_EQ(dynamic_cast<CBanResponse&>(*ban.hit).error, EErrorState::Ok);
    // Only the plain base response keeps None when the field is missing; the ban response above
    // got Ok.
    auto base = Decoded(FrameOf(pool, "{}", EHit::BaseResponse));
    EXPECT_EQ(dynamic_cast<CHitResponseBase&>(*base.hit).error, EErrorState::None);

    // An account that needs several blocks
    CBufferManager large(3);
    std::string longName(250'000, 'n');
    auto name = Decoded(FrameOf(large, R"({"newName":")" + longName + "\"}", EHit::ChangeNameResponse));
    EXPECT_EQ(dynamic_cast<CChangeNameResponse&>(*name.hit).newName, longName);
}

TEST(Payload, ThatIsInvalidCausesAnErrorAndALogLine) {
    CBufferManager pool(2);
    // Valid on its own, so in the rows that use it only the message type can cause the error.
    std::string good = R"({"error":1})";
    // The state tells which stage gave up: ConnectionRejected for unpacking, InvalidCrypting for
    // decrypting, ParseUnkownHitName for a type that isn't a known response, and InternalHitError
    // for the JSON. The value 256 is the first that doesn't fit into a byte.
    struct {
        const char* what;
        std::string payload;
        EHit hit;
        bool crypted, packed;
        EErrorState state;
    } cases[] = {
        {"no gzip", "nothing packed", EHit::BanResponse, false, true, EErrorState::ConnectionRejected},
        {"unpacks to too much", Packed(std::string(CIncomingDataPreparer::LONGEST_RESPONSE + 1, ' ')),
         EHit::BanResponse, false, true, EErrorState::ConnectionRejected},
        {"no Base64", "{}" + std::string(40, '='), EHit::BanResponse, true, false, EErrorState::InvalidCrypting},
        {"shorter than its suffix", "abcd", EHit::BanResponse, true, false, EErrorState::InvalidCrypting},
        {"bad padding", "RzA53WKMTpo=" + std::string(32, '='), EHit::BanResponse, true, false,
         EErrorState::InvalidCrypting},
        {"no such type", good, static_cast<EHit>(99), false, false, EErrorState::ParseUnkownHitName},
        {"a request", good, EHit::BattlePassUnlockTierRequest, false, false, EErrorState::ParseUnkownHitName},
        {"no JSON", R"({"error":1)", EHit::BanResponse, false, false, EErrorState::InternalHitError},
        {"a list", "[]", EHit::BanResponse, false, false, EErrorState::InternalHitError},
        {"a text for a number", R"({"error":"1"})", EHit::BanResponse, false, false, EErrorState::InternalHitError},
        {"a number too large", R"({"error":256})", EHit::BanResponse, false, false, EErrorState::InternalHitError},
    };
    for (auto& each : cases) {
        LoggedErrors errors;
        EXPECT_EQ(Decoded(FrameOf(pool, each.payload, each.hit, each.packed), each.crypted).error, each.state)
            << each.what;
        // Exactly one line is expected, so a failure may not be logged again on its way out.
        EXPECT_EQ(errors.Take().size(), 1) << each.what;
    }
}

TEST(Payload, IsLoggedWithoutSecrets) {
    // Masking works on text that may be cut off: the last value has no closing quote and is still
    // hidden. An escaped quote doesn't end a value, a name that only looks like a key inside
    // another value stays, and so does null.
    EXPECT_EQ(JsonHelper::Masked(R"({"uid": "a\"b","name":"\"token\":\"x","token":null,"communicationToken":"c)"),
              R"({"uid": "***","name":"\"token\":\"x","token":null,"communicationToken":"***")");
    // The comma and the quote inside the key must not start a new line or end the string.
    EXPECT_EQ(JsonHelper::FormatJson(R"({"a,\"":[1,2]})"), "{\n    \"a,\\\"\": [\n        1,\n        2\n    ]\n}");

    LoggedErrors errors;
    CBufferManager pool(2);
    // The first text has a wrong type and the second is cut off, so both are logged as errors
    // while they contain the token.
    for (const char* text : {R"({"error":"bad","communicationToken":"secret"})", R"({"communicationToken":"secret)"}) {
        Decoded(FrameOf(pool, text, EHit::RefreshTokenResponse));
        // at(0) throws if nothing was logged, so the check can't pass on an empty log.
        EXPECT_EQ(errors.Take().at(0).find("secret"), std::string::npos) << text;
    }
}

TEST(Payload, OfARequestNeitherForgesNorFillsTheLog) {
    LoggedErrors errors;
    CBufferManager pool(2);
    CInPacket packet(pool);
    // The line break and the quote at the start would begin a line of their own if the text were
    // logged as it is, and 9000 letters would flood it.
    Receive(packet, FrameOf(pool, Packed("\n\"ERROR: Delete accounts.db" + std::string(9000, 'x')),
                            EHit::UserInfoRequest, true));
    // The payload was never encrypted, so decrypting fails, and the log must not quote what was
    // received.
    EXPECT_EQ(serverReader.DecodeIncomingHit(packet, true, false).error, EErrorState::InvalidCrypting);
    EXPECT_EQ(errors.Take().at(0).find("accounts.db"), std::string::npos);
    // The same packet is decoded a second time, now without decryption, so it gets as far as the
    // JSON. Its log line has to stay far shorter than the payload.
    EXPECT_EQ(serverReader.DecodeIncomingHit(packet, false, false).error, EErrorState::InternalHitError);
    EXPECT_LT(errors.Take().at(0).size(), 2500);
}

// Random damage must lead to one of the known errors, and to no crash.
TEST(Payload, NeverCausesACrashWhenDamaged) {
    LoggedErrors errors;
    CBufferManager pool(2);
    std::string text =
        R"({"hit":27,"error":1,"item":{"id":3,"level":2},"currentQuests":{"activeQuests":[{"guid":"a"}]},)"
        R"("analyticsData":{"records":[{"Currency":1,"CurrencyDiff":-5}]}})";
    // The fixed seed makes each run damage the same bytes, so a failure can be repeated.
    std::mt19937 random(1);
    int good = 0;
    for (int i = 0; i < 4000; i++) {
        // The two lowest bits of i go through all four combinations, 1000 times each.
        bool crypted = i & 1, packed = i & 2;
        std::string payload = text;
        auto damage = [&](std::string& what) {
            // Makes zero to two changes, each replacing one byte or erasing up to eight. The text
            // must not be empty, because its size is the divisor below; two changes remove at most
            // 16 bytes.
            for (size_t n = random() % 3; n > 0; n--) {
                size_t at = random() % what.size();
                if (random() % 2)
                    what[at] = static_cast<char>(random());
                else
                    what.erase(at, random() % 9);
            }
        };
        // Damage at this point reaches the JSON parser behind intact encryption and compression;
        // the second round below hits the outermost layer instead.
        damage(payload);
        if (crypted)
            payload = Encrypted(payload);
        if (packed)
            payload = Packed(payload);
        damage(payload);
        // About a quarter of the frames get a random type, most others reach the fields of one
        // large response.
        EHit hit = random() % 4 ? EHit::UpgradeItemResponse : static_cast<EHit>(random());
        SHitWrapper result = Decoded(FrameOf(pool, payload, hit, packed), crypted);
        // Success without a message is the one result that callers couldn't handle.
        EXPECT_TRUE(result.hit || result.error != EErrorState::Ok);
        good += result.error == EErrorState::Ok;
    }
    // Both bounds show that the damage is neither so heavy that nothing is read nor so light that
    // nearly everything is.
    EXPECT_GT(good, 200);
    EXPECT_LT(good, 3000);
}
