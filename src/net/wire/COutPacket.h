#pragma once
#include "net/wire/CPacketBase.h"
#include "net/wire/EHit.h"

// A frame to write.
class COutPacket final : public CPacketBase {
public:
    explicit COutPacket(CBufferManager& pBufferManager) : CPacketBase(pBufferManager) {}

    static void WriteLenght(std::span<uint8_t> pData, int pLenght);
    void WriteToOutPacket(std::span<const uint8_t> pData, bool pUseCompression, EHit pHitType); // once

    int DataToWriteLenght = 0; // with the header
};
