#pragma once
#include "net/wire/CPacketBase.h"
#include "net/wire/EHit.h"

// A packet to send.
class COutPacket final : public CPacketBase {
public:
    explicit COutPacket(CBufferManager& bufferManager) : CPacketBase(bufferManager) {}

    static void WriteLenght(std::span<uint8_t> data, int length);
    void WriteToOutPacket(std::span<const uint8_t> data, bool isCompressed, EHit hitType); // call once

    int DataToWriteLenght = 0; // including the header
};
