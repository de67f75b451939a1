#pragma once
#include <condition_variable>
#include <cstdint>
#include <memory>
#include <mutex>
#include <optional>
#include <span>
#include <vector>

// Memory for packets: blocks of one large array, borrowed and returned. Thread-safe.
class CBufferManager {
public:
    static constexpr int BLOCK_SIZE = 102'400;

    explicit CBufferManager(int maxBufferBlock);

    // Returns the offset of a free block, preferring the one returned last. Waits if none is free. Returns nothing if
    // every user is waiting, because then no block would ever be returned.
    std::optional<int> GetFreeIndex();
    void FreeBuffer(int index);
    int FreeCount() const;

    std::span<uint8_t> BufferBlock() { return {bufferBlock.get(), size}; }
    std::span<uint8_t> Block(int index) { return BufferBlock().subspan(index, BLOCK_SIZE); }

    // Registers an exchange while it may hold blocks.
    class CUser {
    public:
        explicit CUser(CBufferManager& manager);
        ~CUser();
        CUser(const CUser&) = delete;

    private:
        CBufferManager& manager;
    };

private:
    const size_t size;
    const std::unique_ptr<uint8_t[]> bufferBlock; // the system provides memory only for blocks that were written
    mutable std::mutex mutex;
    std::condition_variable changed;
    std::vector<int> freeIndexPool;
    int users = 0;
    int waiting = 0;
};
