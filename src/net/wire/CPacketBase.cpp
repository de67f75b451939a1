/*
 * Borrows one block on construction and more on demand, up to MOST_BLOCKS, and returns them all on
 * destruction.
 */
#include "net/wire/CPacketBase.h"

CPacketBase::CPacketBase(CBufferManager& bufferManager) : bufferManager(bufferManager) { GetNewBuffer(); }

CPacketBase::~CPacketBase() {
    for (int index : BufferIndexes())
        bufferManager.FreeBuffer(index);
}

void CPacketBase::GetNewBuffer() {
    auto index = currentBufferIndex + 1 < MOST_BLOCKS ? bufferManager.GetFreeIndex() : std::nullopt;
    if (!index)
        throw CPacketTooLong();
    // The index advances only once a block is granted, so a refusal leaves the packet unchanged.
    bufferIndexes[++currentBufferIndex] = *index;
}
