#pragma once
#include "platform/content/Record.h"
#include "platform/sound/SoundTone.h"
#include <memory>

// What the ear gets: both channels in turn, or one for both.
struct SoundSamples {
    std::vector<int16_t> values;
    int channels = 1;
    int rate = 44100;
    bool goesOn = false; // another page follows, which begins with the last moment of this one
    size_t Count() const { return values.size() / static_cast<size_t>(channels); }
};

// A sound, described by a few numbers and made when it is first needed.
class SoundClip : public Record {
    DESCRIBED(SoundClip)

public:
    virtual float Length() const; // seconds
    bool Loops() const { return loops; }
    const std::vector<SoundTone>& Tones() const { return tones; }

    // None while it is being made, which begins with the first question.
    std::shared_ptr<const SoundSamples> Samples();
    SoundSamples Make() const; // here and now

protected:
    // authored
    std::vector<SoundTone> tones;
    bool loops = false; // its end leads into its beginning without a seam
    float length = 0;   // seconds; when left out, until its last tone has died away
    float room = 0;     // how much of the sound's room is heard, 0..1
    float roomSeconds = 0.6f;
    float roomDamping = 3000; // Hz
    float loudness = 0.7f;    // of its loudest moment, 0..1

private:
    // Everything that a worker needs, so that the records may go meanwhile.
    struct Recipe {
        std::vector<SoundTone> tones;
        float length, room, roomSeconds, roomDamping, loudness;
        bool loops;

        SoundSamples Make() const;
    };
    Recipe Collect() const;

    struct Made;
    std::shared_ptr<Made> made;
};
