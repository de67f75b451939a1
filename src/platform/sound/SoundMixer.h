#pragma once
#include "platform/sound/SoundClip.h"
#include <mutex>
#include <span>

// Adds up what sounds at the moment. The device asks for it on a thread of its own.
class SoundMixer {
public:
    static constexpr int rate = 44100;
    static SoundMixer& Get();

    struct StereoVolume {
        float left = 1, right = 1;
    };
    // 0 when too much sounds already.
    uint32_t Start(std::shared_ptr<const SoundSamples> samples, StereoVolume volume, float pitch, bool loops,
                   float fade, float begins = 0);
    void Change(uint32_t channel, StereoVolume volume, float pitch);
    bool WantsPage(uint32_t channel); // for what comes in pages: the last one has begun
    void AddPage(uint32_t channel, std::shared_ptr<const SoundSamples> page);
    void Hold(uint32_t channel, bool on, float fade); // it waits where it is
    void Stop(uint32_t channel, float fade);
    void Reset(); // as after a fresh start
    void SetPaused(bool on);

    void Fill(std::span<float> stereo); // replaces what stands there

private:
    struct Channel {
        uint32_t use = 0;
        std::shared_ptr<const SoundSamples> samples; // none: free
        std::shared_ptr<const SoundSamples> next;
        double place = 0;
        float pitch = 1;
        bool loops = false;
        bool isHeld = false;
        StereoVolume now, goal;
        float presence = 0, presenceStep = 0; // fades in and out
    };
    Channel* Find(uint32_t channel);
    void Add(Channel& channel, std::span<float> stereo);
    bool TurnPage(Channel& channel); // false when there is nothing more to hear for now

    std::mutex mutex;
    std::array<Channel, 48> channels;
    std::vector<std::shared_ptr<const SoundSamples>> ended; // freed by the game's thread
    bool isPaused = false;
    float gain = 1; // falls when it would be too loud
};
