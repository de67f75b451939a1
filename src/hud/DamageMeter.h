#pragma once
#include <array>

// The damage of the last five seconds, for each second.
class DamageMeter {
public:
    static constexpr int BUFFER_SIZE = 200;
    static constexpr float TIME_OFFSET = 5;

    void Add(int damage, float now);
    bool Expire(float now); // true when something has grown old
    int PerSecond() const { return bufferSum / static_cast<int>(TIME_OFFSET); }

private:
    std::array<int, BUFFER_SIZE> buffer{};
    std::array<float, BUFFER_SIZE> timeBuffer{}; // when it grows old; 0: nothing here
    int bufferSum = 0;
    size_t bufferIndex = 0;
    size_t timeBufferIndex = 0;
};
