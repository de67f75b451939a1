#pragma once
#include "net/wire/CHitBase.h"
#include "net/wire/COutPacket.h"
#include "net/wire/ICrypt.h"
#include <memory>

// Makes a frame of a message: JSON, enciphered when the build does so, packed when it is long.
class COutgoingDataPreparer {
public:
    explicit COutgoingDataPreparer(std::shared_ptr<const ICrypt> cryptProvider);

    // Raises an exception when the message cannot be enciphered, or has no room in the blocks.
    void PrepareOutgoingData(const CHitBase& hit, COutPacket& outPacket, bool doCrypt, bool debug) const;

private:
    std::shared_ptr<const ICrypt> cryptProvider;
};
