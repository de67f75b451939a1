#pragma once
#include <array>

// The hero's damage per second, averaged over the last five seconds.
class DamageMeter {
public:
    static constexpr int BUFFER_SIZE = 200;
    static constexpr float TIME_OFFSET = 5;

    void Add(int damage, float now);
    bool Expire(float now); // true if an entry has expired
    int PerSecond() const { return bufferSum / static_cast<int>(TIME_OFFSET); }

private:
    std::array<int, BUFFER_SIZE> buffer{};
    std::array<float, BUFFER_SIZE> timeBuffer{}; // when the entry expires; 0: free
    int bufferSum = 0;
    size_t bufferIndex = 0;
    size_t timeBufferIndex = 0;
};
