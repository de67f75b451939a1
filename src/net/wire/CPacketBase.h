#pragma once
#include "net/wire/CBufferManager.h"
#include <cstdint>
#include <span>
#include <stdexcept>
#include <vector>

// A frame that needs more blocks than there are.
struct CTooLongFrame : std::runtime_error {
    CTooLongFrame() : std::runtime_error("a frame needs more blocks than the pool can lend") {}
};

// A frame in borrowed blocks: byte i lies in the block i / BLOCK_SIZE at i % BLOCK_SIZE. The blocks go back with the
// packet.
//
//     4 bytes  length of the whole frame, lowest byte first
//     1 byte   1: the payload is packed with gzip
//     1 byte   EHit
//     the payload
class CPacketBase {
public:
    static constexpr int HEADER_SIZE = 6;

    CPacketBase(const CPacketBase&) = delete;

    int GetCurrentBufferOffset() const { return BufferIndexes[CurrentBufferIndex]; }
    bool HasMultipleBuffers() const { return CurrentBufferIndex > 0; }
    std::span<uint8_t> Block(int number) const { return bufferManager.Block(BufferIndexes[number]); }
    void GetNewBuffer(); // raises CTooLongFrame

    int CurrentBufferIndex = -1;    // the block that is being filled
    std::vector<int> BufferIndexes; // offsets in the pool

protected:
    explicit CPacketBase(CBufferManager& pBufferManager);
    ~CPacketBase();

    CBufferManager& bufferManager;
};
