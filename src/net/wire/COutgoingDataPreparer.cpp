#include "net/wire/COutgoingDataPreparer.h"
#include "data/CDebug.h"
#include "net/wire/JsonHelper.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"

static constexpr size_t longestUnpacked = 1024;

COutgoingDataPreparer::COutgoingDataPreparer(std::shared_ptr<const ICrypt> pCryptProvider)
    : cryptProvider(std::move(pCryptProvider)) {}

void COutgoingDataPreparer::PrepareOutgoingData(const CHitBase& pHit, COutPacket& pOutPacket, bool pDoCrypt,
                                                bool pDebug) const {
    std::string text = Json::Write(pHit);
    if (pDebug) {
        CDebug::LogInfo("//=========================================//");
        CDebug::LogInfo("SERVER: Output data: " + JsonHelper::FormatJson(JsonHelper::Masked(text)));
    }
    if (pDoCrypt) {
        auto crypted = cryptProvider->GetCrypted(text);
        if (!crypted)
            throw std::runtime_error("The keys of the traffic cipher have a wrong length");
        text = std::move(*crypted);
    } else if (dynamic_cast<const CHitResponseBase*>(&pHit)) {
        text = JsonHelper::Escaped(text); // names arrive whole
    }
    Bytes bytes = ToAscii(text);
    bool isPacked = bytes.size() > longestUnpacked;
    if (isPacked)
        bytes = Cipher::Gzip(bytes);
    pOutPacket.WriteToOutPacket(bytes, isPacked, pHit.hit);
}
