/*
 * Checks how packets spread over the blocks of a shared pool, and when a request for another block
 * waits or fails. Frames are written by a COutPacket, copied out, and fed to a CInPacket that must
 * merge them into the same bytes. Packets give their blocks back when they are destroyed, so
 * scopes and resets decide what is free.
 */
#include "tests/net/wire/Packets.h"
#include <gtest/gtest.h>
#include <thread>

TEST(Packet, UsesBlocksAndReturnsThem) {
    constexpr int block = CBufferManager::BLOCK_SIZE;
    CBufferManager pool(3);
    {
        // The length covers the six header bytes: 294 + 6 = 300, which is 0x2C, 1, 0, 0 with the
        // lowest byte first. Then come the flag for packed data and the message type.
        Bytes frame = FrameOf(pool, std::string(294, 'x'), EHit::CopyPlayerToDevelopRequest, true);
        EXPECT_EQ(Bytes(frame.begin(), frame.begin() + 7), (Bytes{0x2C, 1, 0, 0, 1, 74, 'x'}));
    }
    struct {
        // The header shares the first block, so block - 6 bytes just fit into one and a single
        // byte more needs a second.
        int payload, blocks;
    } cases[] = {{0, 1}, {block - 6, 1}, {block - 5, 2}, {2 * block - 6, 2}, {3 * block - 6, 3}};
    for (auto& each : cases) {
        std::string payload(each.payload, ' ');
        for (size_t i = 0; i < payload.size(); i++)
            payload[i] = static_cast<char>('a' + i % 23);
        Bytes frame;
        {
            COutPacket out(pool);
            out.WriteToOutPacket(AsBytes(payload), false, EHit::BaseResponse);
            EXPECT_EQ(out.BufferIndexes().size(), each.blocks);
            // The indexes are byte offsets into the pool, so 2 * block means the third block.
            EXPECT_EQ(out.BufferIndexes().front(), 2 * block) << "the block that was returned last";
            frame = BytesOf(out);
        }
        EXPECT_EQ(pool.FreeCount(), 3);
        CInPacket in(pool);
        Receive(in, frame);
        EXPECT_TRUE(in.IsInputValid() || payload.empty());
        EXPECT_EQ(in.GetMergedData(), frame);
        EXPECT_TRUE(AsText(in.GetMergedData()).ends_with(payload));
    }
    // With the header this needs a fourth block, but the pool has three.
    COutPacket tooLong(pool);
    EXPECT_THROW(tooLong.WriteToOutPacket(Bytes(3 * block), false, EHit::BaseResponse), CPacketTooLong);
}

TEST(Packet, WaitsForABlockWhileOneMayBeReturned) {
    CBufferManager pool(2);
    // Must exist before the thread starts. Otherwise the thread would be the only user, and its
    // first request would fail instead of waiting.
    auto user = std::make_unique<CBufferManager::CUser>(pool);
    auto packet = std::make_unique<COutPacket>(pool);
    std::thread other([&] {
        CBufferManager::CUser second(pool);
        COutPacket growing(pool);
        growing.GetNewBuffer();
        EXPECT_THROW(growing.GetNewBuffer(), CPacketTooLong);
    });
    // Each packet takes one block when it is made, so none is free once the other thread has built
    // its own.
    while (pool.FreeCount() > 0)
        std::this_thread::yield();
    packet.reset(); // returns the block for which the other thread is waiting
    user.reset();   // now the other thread is the only user, so its next request for a block must fail
    other.join();
    EXPECT_EQ(pool.FreeCount(), 2);
}
