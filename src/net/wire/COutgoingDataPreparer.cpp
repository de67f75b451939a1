/*
 * Turns a message into JSON, encrypts or escapes it, compresses it if it is long, and writes it
 * into the packet. The order matters, because the receiver unpacks first and decrypts afterwards.
 */
#include "net/wire/COutgoingDataPreparer.h"
#include "data/CDebug.h"
#include "net/wire/JsonHelper.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"

static constexpr size_t longestUnpacked = 1024;

COutgoingDataPreparer::COutgoingDataPreparer(std::shared_ptr<const ICrypt> cryptProvider)
    : cryptProvider(std::move(cryptProvider)) {}

void COutgoingDataPreparer::PrepareOutgoingData(const CHitBase& hit, COutPacket& outPacket, bool doCrypt,
                                                bool debug) const {
    std::string text = Json::Write(hit);
    // Logged here because the text is no longer readable after encryption.
    if (debug) {
        CDebug::LogInfo("//=========================================//");
        CDebug::LogInfo("SERVER: Output data: " + JsonHelper::FormatJson(JsonHelper::Masked(text)));
    }
    if (doCrypt) {
        auto crypted = cryptProvider->GetCrypted(text);
        if (!crypted)
            throw std::runtime_error("The keys of the traffic cipher have a wrong length");
        text = std::move(*crypted);
    } else if (dynamic_cast<const CHitResponseBase*>(&hit)) {
        text = JsonHelper::Escaped(text); // the text is sent as ASCII, which would damage names
    }
    Bytes bytes = ToAscii(text);
    // Measured after encryption or escaping, on what is really sent: 1024 bytes go out as they
    // are, 1025 are compressed.
    bool isPacked = bytes.size() > longestUnpacked;
    if (isPacked)
        bytes = Cipher::Gzip(bytes);
    outPacket.WriteToOutPacket(bytes, isPacked, hit.hit);
}
