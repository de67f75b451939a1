#pragma once
#include "net/wire/CPacketBase.h"
#include "net/wire/EHit.h"

// A packet being received. Its header is valid only after it has arrived completely.
class CInPacket final : public CPacketBase {
public:
    explicit CInPacket(CBufferManager& bufferManager) : CPacketBase(bufferManager) {}

    static int GetLenght(std::span<const uint8_t> data);
    int GetDataLenght() const { return GetLenght(Block(0)); } // according to the header
    bool IsCompressed() const { return Block(0)[4] != 0; }
    EHit HitType() const { return static_cast<EHit>(Block(0)[5]); }
    int ReadedBytesInBufferBlock() const { return ReadedBytes % CBufferManager::BLOCK_SIZE; }
    bool LenghtReaded() const { return ReadedBytes > 3; }
    bool IsInputValid() const { return ReadedBytes > HEADER_SIZE && ReadedBytes >= GetDataLenght(); }
    // The first `length` bytes in one piece, or fewer if not that many were received.
    std::vector<uint8_t> GetMergedData(int length) const;
    std::vector<uint8_t> GetMergedData() const { return GetMergedData(GetDataLenght()); }

    int ReadedBytes = 0; // including the header
};
