#pragma once
#include "net/wire/CHitBase.h"
#include "net/wire/COutPacket.h"
#include "net/wire/ICrypt.h"
#include <memory>

// Encodes messages into packets: JSON, optionally encrypted, and compressed if it is long.
class COutgoingDataPreparer {
public:
    explicit COutgoingDataPreparer(std::shared_ptr<const ICrypt> cryptProvider);

    // Throws if the message can't be encrypted or doesn't fit into the blocks.
    void PrepareOutgoingData(const CHitBase& hit, COutPacket& outPacket, bool doCrypt, bool debug) const;

private:
    std::shared_ptr<const ICrypt> cryptProvider;
};
