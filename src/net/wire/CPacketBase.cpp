#include "net/wire/CPacketBase.h"

CPacketBase::CPacketBase(CBufferManager& pBufferManager) : bufferManager(pBufferManager) { GetNewBuffer(); }

CPacketBase::~CPacketBase() {
    for (int index : BufferIndexes)
        bufferManager.FreeBuffer(index);
}

void CPacketBase::GetNewBuffer() {
    BufferIndexes.reserve(BufferIndexes.size() + 1); // a block that was lent must not get lost
    auto index = bufferManager.GetFreeIndex();
    if (!index)
        throw CTooLongFrame();
    BufferIndexes.push_back(*index);
    CurrentBufferIndex++;
}
