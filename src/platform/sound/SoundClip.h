#pragma once
#include "platform/content/Record.h"
#include "platform/scene/Task.h"
#include "platform/sound/SoundTone.h"
#include <memory>

// PCM data; stereo samples are interleaved.
struct SoundSamples {
    std::vector<int16_t> values;
    int channels = 1;
    int rate = 44100;
    bool hasNextPage = false; // another page follows, whose first sample repeats the last one of this page
    size_t Count() const { return values.size() / static_cast<size_t>(channels); }
};

// A sound described by a few parameters. It is synthesised when it is first needed.
class SoundClip : public Record {
    DESCRIBED(SoundClip)

public:
    virtual float Length() const; // in seconds
    const std::vector<SoundTone>& Tones() const { return tones; }

    // Null until it is ready. The first call starts the work.
    std::shared_ptr<const SoundSamples> Samples();
    SoundSamples Make() const; // synthesises it immediately

protected:
    // authored
    std::vector<SoundTone> tones;
    bool loops = false; // its end continues seamlessly at its beginning
    float length = 0;   // in seconds; 0: until the last tone has faded
    float room = 0;     // volume of the reverb, 0..1
    float roomSeconds = 0.6f;
    float roomDamping = 3000; // cutoff frequency of the reverb in Hz
    float loudness = 0.7f;    // peak level, 0..1

private:
    // A copy of all parameters for the worker thread, so that the record may be unloaded meanwhile.
    struct Recipe {
        std::vector<SoundTone> tones;
        float length, room, roomSeconds, roomDamping, loudness;
        bool loops;

        SoundSamples Make() const;
    };
    Recipe Collect() const;

    std::optional<Task<std::shared_ptr<const SoundSamples>>> samples; // made by a worker thread
};
