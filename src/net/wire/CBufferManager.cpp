/*
 * Lends fixed-size blocks of one array by offset and keeps the free offsets on a stack.
 * GetFreeIndex sleeps while the stack is empty and another user could still return a block;
 * FreeBuffer and the end of a CUser wake sleepers to check again.
 */
#include "net/wire/CBufferManager.h"

CBufferManager::CBufferManager(int maxBufferBlock)
    : size(static_cast<size_t>(maxBufferBlock) * BLOCK_SIZE),
      bufferBlock(std::make_unique_for_overwrite<uint8_t[]>(size)) {
    freeIndexPool.reserve(maxBufferBlock);
    // Byte offsets, not block numbers: 0, 102400, 204800 and so on.
    for (int i = 0; i < maxBufferBlock; i++)
        freeIndexPool.push_back(i * BLOCK_SIZE);
}

std::optional<int> CBufferManager::GetFreeIndex() {
    std::unique_lock lock(mutex);
    waiting++;
    // With 3 users of whom 2 wait already, the third caller raises waiting to 3 and gives up
    // instead of causing a deadlock.
    changed.wait(lock, [this] { return !freeIndexPool.empty() || waiting >= users; });
    waiting--;
    if (freeIndexPool.empty())
        return {};
    int index = freeIndexPool.back();
    freeIndexPool.pop_back();
    return index;
}

void CBufferManager::FreeBuffer(int index) {
    {
        std::lock_guard lock(mutex);
        freeIndexPool.push_back(index);
    }
    changed.notify_one();
}

int CBufferManager::FreeCount() const {
    std::lock_guard lock(mutex);
    return static_cast<int>(freeIndexPool.size());
}

CBufferManager::CUser::CUser(CBufferManager& manager) : manager(manager) {
    std::lock_guard lock(manager.mutex);
    manager.users++;
}

CBufferManager::CUser::~CUser() {
    {
        std::lock_guard lock(manager.mutex);
        manager.users--;
    }
    // One user fewer can fulfil the condition for every waiter, so all must check again.
    manager.changed.notify_all();
}
