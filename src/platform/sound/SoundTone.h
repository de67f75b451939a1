#pragma once
#include "platform/core/Describe.h"

ENUM(WaveKind, uint8_t, Sine, Triangle, Saw, Square, Noise)

// One layer of a sound: a wave or noise that swells and dies away while its pitch and its brightness glide.
struct SoundTone {
    DESCRIBED(SoundTone)
    WaveKind wave = WaveKind::Sine;
    float volume = 1;

    // seconds
    float at = 0;
    float attack = 0.002f;
    float hold = 0;
    float decay = 0.2f; // until nothing can be heard

    // In Hz. With an end the pitch glides there; after `glide` seconds a third of the way is left.
    float pitch = 440;
    std::optional<float> pitchTo;
    float glide = 0.05f;
    float vibrato = 0; // semitones up and down
    float vibratoRate = 5;

    // Metal: a second wave shakes the pitch, `ringRatio` times as fast. It fades with the sound.
    float ring = 0;
    float ringRatio = 1.4f;

    int voices = 1;      // the same several times
    float detune = 0.1f; // semitones between the outer ones

    // What is left of it, in Hz: below `low`, above `high`. `low` may glide too.
    std::optional<float> low, lowTo, high;
    float lowGlide = 0.05f;
    float resonance = 0; // 0..1

    float drive = 0; // 0: clean; 5: torn

    // Again and again, each time `every` seconds later, softer and higher.
    int repeats = 1;
    float every = 0.1f;
    float fading = 1;
    float rising = 0; // semitones
};
