#pragma once
#include "platform/sound/SoundClip.h"
#include <mutex>
#include <span>

// Mixes all playing sounds. The audio device calls Fill on its own thread.
class SoundMixer {
public:
    static constexpr int rate = 44100;
    static SoundMixer& Get();

    struct StereoVolume {
        float left = 1, right = 1;
    };
    // Returns the number of the channel, or 0 if all are in use.
    uint32_t Start(std::shared_ptr<const SoundSamples> samples, StereoVolume volume, float pitch, bool loops,
                   float fade, float start = 0);
    void Change(uint32_t channel, StereoVolume volume, float pitch);
    bool WantsPage(uint32_t channel); // true if a streamed sound needs its next page
    void AddPage(uint32_t channel, std::shared_ptr<const SoundSamples> page);
    void Hold(uint32_t channel, bool on, float fade); // pauses or resumes it
    void Stop(uint32_t channel, float fade);
    float Played(uint32_t channel); // how many seconds of the sound have played
    void Reset();                   // as after a fresh start
    void SetPaused(bool on);

    void Fill(std::span<float> stereo); // overwrites the buffer

private:
    struct Channel {
        uint32_t use = 0;
        std::shared_ptr<const SoundSamples> samples; // null: this channel is free
        std::shared_ptr<const SoundSamples> next;
        double position = 0; // in samples
        double earlier = 0;  // samples of the previous pages
        float pitch = 1;
        bool loops = false;
        bool isHeld = false;
        StereoVolume now, goal;
        float fadeVolume = 0, fadeStep = 0; // volume factor for fading in and out
    };
    Channel* Find(uint32_t channel);
    void Add(Channel& channel, std::span<float> stereo);
    bool StartNextPage(Channel& channel); // false if there are no more samples for now

    std::mutex mutex;
    std::array<Channel, 48> channels;
    std::vector<std::shared_ptr<const SoundSamples>> ended; // deleted on the main thread
    bool isPaused = false;
    float gain = 1; // overall volume, lowered when the sum would be too loud
};
