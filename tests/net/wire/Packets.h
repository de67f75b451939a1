// Packets without a connection, for tests.
#pragma once
#include "net/wire/CInPacket.h"
#include "net/wire/COutPacket.h"
#include "net/wire/COutgoingDataPreparer.h"
#include "platform/storage/Bytes.h"

// All bytes of a packet, as they would be sent.
inline Bytes BytesOf(const COutPacket& packet) {
    Bytes bytes;
    for (size_t i = 0; i < packet.BufferIndexes().size(); i++) {
        auto block = packet.Block(static_cast<int>(i));
        auto rest = static_cast<size_t>(packet.DataToWriteLenght) - bytes.size();
        block = block.first(std::min(rest, block.size()));
        bytes.insert(bytes.end(), block.begin(), block.end());
    }
    return bytes;
}

inline Bytes FrameOf(CBufferManager& pool, std::string_view payload, EHit hit, bool isPacked = false) {
    COutPacket packet(pool);
    packet.WriteToOutPacket(AsBytes(payload), isPacked, hit);
    return BytesOf(packet);
}

// Fills a packet as if these bytes had been received.
inline void Receive(CInPacket& packet, std::span<const uint8_t> bytes) {
    for (uint8_t byte : bytes) {
        if (packet.ReadedBytes / CBufferManager::BLOCK_SIZE > packet.CurrentBufferIndex())
            packet.GetNewBuffer();
        packet.Block(packet.CurrentBufferIndex())[packet.ReadedBytesInBufferBlock()] = byte;
        packet.ReadedBytes++;
    }
}
