#pragma once
#include <condition_variable>
#include <cstdint>
#include <memory>
#include <mutex>
#include <optional>
#include <span>
#include <vector>

// The memory of all frames: blocks of one large array, lent and given back. Any thread.
class CBufferManager {
public:
    static constexpr int BLOCK_SIZE = 102'400;

    explicit CBufferManager(int maxBufferBlock);

    // The offset of a block; the one given back last comes first. Waits while none is free, but not for ever: none when
    // every exchange waits for a block, so that nobody is left to give one back.
    std::optional<int> GetFreeIndex();
    void FreeBuffer(int index);
    int FreeCount() const;

    std::span<uint8_t> BufferBlock() { return {bufferBlock.get(), size}; }
    std::span<uint8_t> Block(int index) { return BufferBlock().subspan(index, BLOCK_SIZE); }

    // Stands for an exchange, as long as it may hold blocks.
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
    const std::unique_ptr<uint8_t[]> bufferBlock; // holds memory only where a block was written
    mutable std::mutex mutex;
    std::condition_variable changed;
    std::vector<int> freeIndexPool;
    int users = 0;
    int waiting = 0;
};
