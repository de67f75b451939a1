// Makes sounds of a few numbers. Plain functions over samples; the same numbers give the same sound.
#pragma once
#include "platform/sound/SoundTone.h"
#include <array>
#include <span>
#include <string_view>
#include <vector>

namespace Synth {
// Adds a tone, its pitch times `transposed`, held `longer` by so many seconds; below zero it is let go earlier, even
// while it swells. What passes the end is cut off, or begins again in front: so a loop has no seam. `rate` is that of
// the samples, a second.
void Add(const SoundTone& tone, std::span<float> samples, int rate, float transposed, float longer, bool wraps,
         uint32_t seed);
float LengthOf(const SoundTone& tone); // seconds, with its repeats

// How a room answers both ears: `seconds` until it is silent again, the walls swallowing what is above `damping` Hz.
// It remembers what it has heard, so that a long sound may come in pieces.
class Reverb {
public:
    Reverb(int rate, float share, float seconds, float damping);
    void Add(std::span<float> left, std::span<float> right);
    void Hear(std::span<const float> left, std::span<const float> right); // without an answer

private:
    // A delay whose end flows back into its beginning.
    class Line {
    public:
        explicit Line(float count) : samples(static_cast<size_t>(count) + 1) {}
        float Read() const { return samples[place]; }
        void Write(float value) {
            samples[place] = value;
            place = place + 1 == samples.size() ? 0 : place + 1;
        }
        float Count() const { return static_cast<float>(samples.size()); }

    private:
        std::vector<float> samples;
        size_t place = 0;
    };
    void Reflect(float in);

    std::array<Line, 2> scatter;
    std::array<Line, 4> lines;
    std::array<float, 4> soft{}, back{};
    float softness, share;
};

// A line of notes: "D2:4 A2+F3:2 -:2 x:1 5:1", joined by +, with their length in beats. A note has a name, or is a step
// of the harmony that sounds at the time (1: its ground, 8: an octave above it when it has seven), or x (as it was
// made), or a dash for silence. A | may part them.
struct Note {
    float beat, beats;
    float pitch; // in Hz; 0: as it was made
    std::optional<int> step = {};
};
std::vector<Note> ReadNotes(std::string_view text, std::string* why = nullptr);
} // namespace Synth
