#pragma once
#include "platform/core/Describe.h"

ENUM(WaveKind, uint8_t, Sine, Triangle, Saw, Square, Noise)

// A layer of a sound: a wave or noise with an envelope, whose pitch and filter can change over time.
struct SoundTone {
    DESCRIBED(SoundTone)
    WaveKind wave = WaveKind::Sine;
    float volume = 1;

    // Envelope, in seconds
    float at = 0;
    float attack = 0.002f;
    float hold = 0;
    float decay = 0.2f; // until it is silent

    // In Hz. If `pitchTo` is set, the pitch approaches it; after `glide` seconds a third of the difference is left.
    float pitch = 440;
    std::optional<float> pitchTo;
    float glide = 0.05f;
    float vibrato = 0; // in semitones
    float vibratoRate = 5;

    // Frequency modulation for metallic sounds: strength, and frequency relative to the pitch. It fades with the
    // envelope.
    float ring = 0;
    float ringRatio = 1.4f;

    int voices = 1;      // number of detuned copies
    float detune = 0.1f; // semitones between the lowest and highest copy

    // Filters in Hz: `low` cuts off higher frequencies, `high` lower ones. `low` can glide to `lowTo`.
    std::optional<float> low, lowTo, high;
    float lowGlide = 0.05f;
    float resonance = 0; // 0..1

    float drive = 0; // distortion; 0: none, 5: strong

    // Repetitions: their number, interval in seconds, and change of volume and pitch.
    int repeats = 1;
    float every = 0.1f;
    float fading = 1;
    float rising = 0; // semitones
};
