// Makes sounds of a few numbers. Plain functions over samples; the same numbers give the same sound.
#pragma once
#include "platform/sound/SoundTone.h"
#include <span>
#include <string_view>
#include <vector>

namespace Synth {
// Adds a tone, its pitch times `transposed`, held `longer` by so many seconds. What passes the end is cut off, or
// begins again in front: so a loop has no seam. `rate` is that of the samples, a second.
void Add(const SoundTone& tone, std::span<float> samples, int rate, float transposed, float longer, bool wraps,
         uint32_t seed);
float LengthOf(const SoundTone& tone); // seconds, with its repeats

// How a room answers both ears: `seconds` until it is silent again, the walls swallowing what is above `damping` Hz.
void AddRoom(std::span<float> left, std::span<float> right, int rate, float share, float seconds, float damping,
             bool wraps);

// A line of notes: "D2:4 A2+F3:2 -:2 x:1", names or x (as it was made) joined by +, a dash for silence, with their
// length in beats. A | may part them.
struct Note {
    float beat, beats;
    float pitch; // in Hz; 0: as it was made
};
std::vector<Note> ReadNotes(std::string_view text, std::string* why = nullptr);
float BeatsOf(std::string_view text);
} // namespace Synth
