#pragma once
#include "net/wire/CBufferManager.h"
#include <array>
#include <cstdint>
#include <span>
#include <stdexcept>

// A packet is longer than allowed, or needs more blocks than there are.
struct CPacketTooLong : std::runtime_error {
    CPacketTooLong() : std::runtime_error("A packet is too long") {}
};

// A packet in borrowed blocks: byte i is in block i / BLOCK_SIZE at i % BLOCK_SIZE. Its destructor returns the blocks.
//
//     4 bytes  length of the whole packet, little-endian
//     1 byte   1: the payload is compressed with gzip
//     1 byte   EHit
//     the payload
class CPacketBase {
public:
    static constexpr int HEADER_SIZE = 6;
    static constexpr int MOST_BLOCKS = 25; // neither side accepts more: 2,560,000 bytes

    CPacketBase(const CPacketBase&) = delete;

    std::span<const int> BufferIndexes() const { return std::span(bufferIndexes).first(CurrentBufferIndex() + 1); }
    int CurrentBufferIndex() const { return currentBufferIndex; } // the block being filled
    int GetCurrentBufferOffset() const { return bufferIndexes[currentBufferIndex]; }
    bool HasMultipleBuffers() const { return currentBufferIndex > 0; }
    std::span<uint8_t> Block(int number) const { return bufferManager.Block(bufferIndexes[number]); }
    void GetNewBuffer(); // throws CPacketTooLong

protected:
    explicit CPacketBase(CBufferManager& bufferManager);
    ~CPacketBase();

    CBufferManager& bufferManager;

private:
    std::array<int, MOST_BLOCKS> bufferIndexes{}; // offsets in bufferManager
    int currentBufferIndex = -1;
};
