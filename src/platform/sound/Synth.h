// Synthesises sounds from a few parameters. The same parameters always give the same samples.
#pragma once
#include "platform/sound/SoundTone.h"
#include <array>
#include <span>
#include <string_view>
#include <vector>

namespace Synth {
// Adds a tone to the samples. `transposed` is a factor for the pitch, `longer` a number of seconds added to `hold`; if
// it is negative, the tone may end during the attack. With `wraps`, samples beyond the end continue at the beginning,
// so that loops are seamless. `rate` is in samples per second.
void Add(const SoundTone& tone, std::span<float> samples, int rate, float transposed, float longer, bool wraps,
         uint32_t seed);
float LengthOf(const SoundTone& tone); // in seconds, including repetitions
float SoftClip(float value);           // compresses what is louder than 0.8, so that it stays below 1

// A stereo reverb. `seconds` is its decay time; frequencies above `damping` Hz are absorbed. It keeps its state, so
// that a long sound can be processed in pieces.
class Reverb {
public:
    Reverb(int rate, float share, float seconds, float damping);
    void Add(std::span<float> left, std::span<float> right);
    void Feed(std::span<const float> left, std::span<const float> right); // feeds sound in without adding reverb to it

private:
    // A ring buffer as a delay line.
    class DelayLine {
    public:
        explicit DelayLine(float count) : samples(static_cast<size_t>(count) + 1) {}
        float Read() const { return samples[index]; }
        void Write(float value) {
            samples[index] = value;
            index = index + 1 == samples.size() ? 0 : index + 1;
        }
        float Count() const { return static_cast<float>(samples.size()); }

    private:
        std::vector<float> samples;
        size_t index = 0;
    };
    void Reflect(float in);

    std::array<DelayLine, 2> scatter;
    std::array<DelayLine, 4> lines;
    std::array<float, 4> soft{}, back{};
    float softness, share;
};

// A line of notes such as "D2:4 A2+F3:2 -:2 x:1 5:1": notes joined by +, and their length in beats. A note is a name
// with its octave; a step of the current chord in the harmony (1 is its first tone; steps beyond the last one continue
// an octave higher); x for the clip's own pitch; or - for a rest. A | between notes has no meaning.
struct Note {
    float beat, beats;
    float pitch; // in Hz; 0: the clip's own pitch
    std::optional<int> step = {};
};
std::vector<Note> ReadNotes(std::string_view text, std::string* why = nullptr);
} // namespace Synth
