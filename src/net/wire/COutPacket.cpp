/*
 * Spreads a finished payload over borrowed blocks: the header opens block 0, the payload follows
 * it, and a new block is taken whenever one is full.
 */
#include "net/wire/COutPacket.h"
#include <algorithm>

void COutPacket::WriteLenght(std::span<uint8_t> data, int length) {
    // Lowest byte first: a length of 300 becomes 44, 1, 0, 0.
    for (int i = 0; i < 4; i++)
        data[i] = static_cast<uint8_t>(static_cast<uint32_t>(length) >> 8 * i);
}

void COutPacket::WriteToOutPacket(std::span<const uint8_t> data, bool isCompressed, EHit hitType) {
    if (data.size() > INT32_MAX - HEADER_SIZE)
        throw CPacketTooLong();
    DataToWriteLenght = static_cast<int>(data.size()) + HEADER_SIZE;
    std::span<uint8_t> block = Block(0);
    WriteLenght(block, DataToWriteLenght);
    block[4] = isCompressed;
    block[5] = static_cast<uint8_t>(hitType);
    block = block.subspan(HEADER_SIZE);
    while (true) {
        size_t count = std::min(block.size(), data.size());
        std::copy_n(data.begin(), count, block.begin());
        data = data.subspan(count);
        // Checked before a block is taken, so an exact fit or an empty payload borrows no further
        // one.
        if (data.empty())
            return;
        GetNewBuffer();
        block = Block(CurrentBufferIndex());
    }
}
