/*
 * Reads the length in a packet's header and joins its blocks into one vector.
 */
#include "net/wire/CInPacket.h"
#include <algorithm>

int CInPacket::GetLenght(std::span<const uint8_t> data) {
    uint32_t lenght = 0;
    // The lowest byte comes first: 44, 1, 0, 0 gives 44 + 1 * 256 = 300.
    for (int i = 0; i < 4; i++)
        lenght |= static_cast<uint32_t>(data[i]) << 8 * i;
    return static_cast<int>(lenght);
}

std::vector<uint8_t> CInPacket::GetMergedData(int length) const {
    std::vector<uint8_t> merged;
    size_t wanted = std::clamp(length, 0, ReadedBytes);
    merged.reserve(wanted);
    for (int i = 0; merged.size() < wanted; i++) {
        // The last part may be shorter: 150000 wanted bytes are read as 102400 and 47600.
        auto part = Block(i).first(std::min<size_t>(CBufferManager::BLOCK_SIZE, wanted - merged.size()));
        merged.insert(merged.end(), part.begin(), part.end());
    }
    return merged;
}
