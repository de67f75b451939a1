#include "net/wire/COutPacket.h"
#include <algorithm>

void COutPacket::WriteLenght(std::span<uint8_t> pData, int pLenght) {
    for (int i = 0; i < 4; i++)
        pData[i] = static_cast<uint8_t>(static_cast<uint32_t>(pLenght) >> 8 * i);
}

void COutPacket::WriteToOutPacket(std::span<const uint8_t> pData, bool pUseCompression, EHit pHitType) {
    if (pData.size() > INT32_MAX - HEADER_SIZE)
        throw CTooLongFrame();
    DataToWriteLenght = static_cast<int>(pData.size()) + HEADER_SIZE;
    std::span<uint8_t> block = Block(0);
    WriteLenght(block, DataToWriteLenght);
    block[4] = pUseCompression;
    block[5] = static_cast<uint8_t>(pHitType);
    block = block.subspan(HEADER_SIZE);
    while (true) {
        size_t count = std::min(block.size(), pData.size());
        std::copy_n(pData.begin(), count, block.begin());
        pData = pData.subspan(count);
        if (pData.empty())
            return;
        GetNewBuffer();
        block = Block(CurrentBufferIndex());
    }
}
