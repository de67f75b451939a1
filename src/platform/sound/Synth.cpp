/*
 * Renders tones into float buffers, adds reverb and parses written notes. Add runs AddOnce for
 * each repetition, which sums detuned waves, shapes them with filters, distortion and an envelope,
 * and adds the result to what the buffer already holds. Such sums can exceed 1, which SoftClip
 * bounds. A Reverb keeps its echoes between calls, so consecutive pieces of a signal must be
 * passed to it in order.
 */
#include "platform/sound/Synth.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <array>
#include <cmath>

DESCRIBE(SoundTone)
    FIELDS(wave, volume, at, attack, hold, decay, pitch, pitchTo, glide, vibrato, vibratoRate, ring, ringRatio, voices,
           detune, low, lowTo, high, lowGlide, resonance, drive, repeats, every, fading, rising)
END

namespace {
constexpr float turn = 6.2831853f;
constexpr float silence = 6.9078f; // exp(-silence) is 1/1000, which counts as silent

float Semitones(float count) { return std::exp2(count / 12); }

// A xorshift generator with results from -1 to 1. A state of 0 would yield zeros forever; the
// constant that AddOnce adds to the seed prevents this for seed 0.
struct Noise {
    uint32_t state;
    float Next() {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return static_cast<float>(static_cast<int32_t>(state)) * (1 / 2147483648.0f);
    }
};

// Smooths the jumps of saw and square waves to avoid aliasing.
float AntiAliasing(float phase, float speed) {
    // Phase and speed are in cycles, so these two branches catch the samples right after and right
    // before a jump. At phase 0 the result is -1, which moves a saw from -1 to 0, the middle of
    // its jump.
    if (phase < speed) {
        float t = phase / speed;
        return t + t - t * t - 1;
    }
    if (phase > 1 - speed) {
        float t = (phase - 1) / speed;
        return t * t + t + t + 1;
    }
    return 0;
}

float Wave(WaveKind kind, float phase, float speed, Noise& noise) {
    switch (kind) {
    case WaveKind::Sine:
        return std::sin(phase * turn);
    case WaveKind::Triangle:
        return 4 * std::abs(phase - 0.5f) - 1;
    case WaveKind::Saw:
        return 2 * phase - 1 - AntiAliasing(phase, speed);
    case WaveKind::Square: {
        // A square also jumps half a cycle later, in the opposite direction; hence the shifted
        // phase and the subtraction.
        float half = phase + 0.5f;
        return (phase < 0.5f ? 1.0f : -1.0f) + AntiAliasing(phase, speed) -
               AntiAliasing(half - std::floor(half), speed);
    }
    default:
        return noise.Next();
    }
}

// A low-pass filter with resonance.
struct Filter {
    // `band` and `low` carry the signal from sample to sample. Tune must come before the first
    // Pass, since with g at 0 nothing gets through.
    float band = 0, low = 0, g = 0, k = 2, share = 1;
    void Tune(float cutoff, float resonance) { // `cutoff` in cycles per sample
        // The tangent grows without bound towards half a cycle per sample, so the cutoff stops at
        // 0.45.
        g = std::tan(std::min(cutoff, 0.45f) * turn / 2);
        // `k` is the damping. Full resonance leaves 0.1 of it, so the filter rings but still dies
        // away.
        k = 2 - 1.9f * resonance;
        share = 1 / (1 + g * (g + k));
    }
    float Pass(float in) {
        float high = (in - (g + k) * band - low) * share;
        float nextBand = g * high + band, nextLow = g * nextBand + low;
        band = g * high + nextBand;
        low = g * nextBand + nextLow;
        return nextLow;
    }
};

float Glide(float from, const std::optional<float>& to, float seconds, float time) {
    // From 440 to 880 Hz, about 718 Hz is reached after `seconds`. The lower limit turns a glide
    // of 0 into a jump instead of a division by zero.
    return to ? *to + (from - *to) * std::exp(-time / std::max(seconds, 1e-4f)) : from;
}

void AddOnce(const SoundTone& tone, std::span<float> samples, int rate, float at, float transposed, float longer,
             float volume, bool wraps, uint32_t seed) {
    float step = 1 / static_cast<float>(rate);
    float hold = tone.hold + longer;
    // Both times are divisors in the envelope below, so neither may be 0.
    float decay = std::max(tone.decay, 0.001f), attack = std::max(tone.attack, step);
    auto count = static_cast<size_t>((attack + hold + decay) / step);
    auto begin = static_cast<size_t>(std::max(at, 0.0f) / step);
    int voices = std::clamp(tone.voices, 1, 8);
    std::array<float, 8> phases{}, tuning{};
    Noise noise{seed * 2654435761u + 12345};
    for (int i = 0; i < voices; i++) {
        // Spreads the copies evenly around the pitch: three voices with a detune of 0.1 lie at
        // -0.05, 0 and 0.05 semitones.
        tuning[static_cast<size_t>(i)] =
            voices == 1 ? 1 : Semitones(tone.detune * (static_cast<float>(i) / static_cast<float>(voices - 1) - 0.5f));
        // Random starting phases keep the copies from starting in step, which would make a loud
        // peak. The first voice starts at 0.
        if (i > 0)
            phases[static_cast<size_t>(i)] = 0.5f + 0.5f * noise.Next();
    }
    // Detuned copies add up in power rather than in amplitude, so four voices are halved and not
    // quartered.
    volume *= tone.volume / std::sqrt(static_cast<float>(voices));

    Filter low;
    float highState = 0, highShare = tone.high ? 1 - std::exp(-turn * *tone.high * step) : 0;
    float ringPhase = 0, pitch = 0, envelope = 0, envelopeStep = 0;
    constexpr size_t block = 16; // slowly changing parameters are computed once per block
    for (size_t i = 0; i < count; i++) {
        float time = static_cast<float>(i) * step;
        if (i % block == 0) {
            pitch = transposed * Glide(tone.pitch, tone.pitchTo, tone.glide, time);
            // The vibrato grows to its full depth during the first half second.
            if (tone.vibrato > 0)
                pitch *= Semitones(tone.vibrato * std::sin(turn * tone.vibratoRate * time) * std::min(time * 2, 1.0f));
            if (tone.low)
                low.Tune(Glide(*tone.low, tone.lowTo, tone.lowGlide, time) * step, tone.resonance);
            // The envelope is computed for the end of the block and approached in equal steps,
            // which avoids audible stairs. The linear factor brings the decay to exactly 0 instead
            // of 1/1000; halfway through, the level is about 0.032 * 0.5 = 0.016.
            float then = time + block * step, after = then - attack - hold;
            float next = std::min(then / attack, 1.0f);
            if (after > 0)
                next *= std::exp(-silence * after / decay) * (1 - after / decay);
            envelopeStep = (std::max(next, 0.0f) - envelope) / block;
        }
        envelope += envelopeStep;
        // An offset to the phase of all voices, in cycles, hence the division by `turn`. Its
        // strength follows the envelope, so the sound becomes purer as it fades.
        float shake = 0;
        if (tone.ring > 0) {
            ringPhase += pitch * tone.ringRatio * step;
            ringPhase -= std::floor(ringPhase);
            shake = tone.ring * envelope * std::sin(ringPhase * turn) / turn;
        }
        float value = 0;
        for (size_t voice = 0; voice < static_cast<size_t>(voices); voice++) {
            float speed = pitch * tuning[voice] * step;
            phases[voice] += speed;
            phases[voice] -= std::floor(phases[voice]);
            float phase = phases[voice] + shake;
            value += Wave(tone.wave, phase - std::floor(phase), speed, noise);
        }
        if (tone.low)
            value = low.Pass(value);
        if (tone.drive > 0)
            value = std::tanh(value * (1 + tone.drive));
        if (tone.high) {
            // `highState` follows the slow part of the signal; subtracting it leaves the
            // frequencies above the cutoff.
            highState += highShare * (value - highState);
            value -= highState;
        }
        size_t index = begin + i;
        if (index >= samples.size()) {
            if (!wraps)
                break;
            // In a loop the tail continues at the beginning: index 1003 of 1000 samples becomes 3.
            index %= samples.size();
        }
        samples[index] += value * envelope * volume;
    }
}
} // namespace

namespace Synth {
void Add(const SoundTone& tone, std::span<float> samples, int rate, float transposed, float longer, bool wraps,
         uint32_t seed) {
    float volume = 1;
    // Volume changes by a factor and pitch by semitones: with `fading` 0.5 and `rising` 12, the
    // third repetition has a quarter of the volume and four times the pitch. Each has its own
    // seed, so repeated noise differs.
    for (int i = 0; i < std::clamp(tone.repeats, 1, 200); i++) {
        float later = static_cast<float>(i) * tone.every;
        AddOnce(tone, samples, rate, tone.at + later, transposed * Semitones(tone.rising * static_cast<float>(i)),
                longer, volume, wraps, seed + static_cast<uint32_t>(i) * 77);
        volume *= tone.fading;
    }
}

float SoftClip(float value) {
    // Values up to 0.8 pass unchanged. Beyond that the curve continues with the same slope and
    // flattens towards 1: an input of 1 gives about 0.95.
    if (const float over = std::abs(value) - 0.8f; over > 0)
        return std::copysign(0.8f + 0.2f * std::tanh(over / 0.2f), value);
    return value;
}

// Reaches to the end of the last repetition: three of them 0.1 s apart add 0.2 s. The extra hold
// that Add takes as `longer` is not included.
float LengthOf(const SoundTone& tone) {
    return tone.at + static_cast<float>(std::max(tone.repeats, 1) - 1) * tone.every + tone.attack + tone.hold +
           tone.decay;
}

Reverb::Reverb(int rate, float share, float seconds, float damping)
    : scatter{DelayLine(0.0047f * static_cast<float>(rate)), DelayLine(0.0113f * static_cast<float>(rate))},
      lines{DelayLine(0.0297f * static_cast<float>(rate)), DelayLine(0.0371f * static_cast<float>(rate)),
            DelayLine(0.0411f * static_cast<float>(rate)), DelayLine(0.0437f * static_cast<float>(rate))},
      softness(std::exp(-turn * damping / static_cast<float>(rate))), share(share) {
    // Each pass through a line loses just enough that the echo is down to 1/1000 after `seconds`.
    // A line of 0.0297 s with 0.6 s keeps about 0.71 per pass. Longer lines are passed less often
    // and so lose more each time.
    for (size_t i = 0; i < lines.size(); i++)
        back[i] = std::exp(-silence * lines[i].Count() / (std::max(seconds, 0.05f) * static_cast<float>(rate)));
}

void Reverb::Reflect(float in) {
    // All-pass stages: they smear a click into a dense series of echoes without favouring any
    // frequency.
    for (DelayLine& line : scatter) {
        float old = line.Read(), now = in + 0.6f * old;
        line.Write(now);
        in = old - 0.6f * now;
    }
    float sum = 0;
    for (size_t k = 0; k < lines.size(); k++) {
        // A low-pass inside the feedback, so high frequencies lose more on every round and die
        // away first, as in a real room.
        soft[k] = lines[k].Read() * (1 - softness) + soft[k] * softness;
        sum += soft[k] * back[k];
    }
    // Taking half the sum from each line mixes all four without changing their total energy: 1, 0,
    // 0, 0 becomes 0.5, -0.5, -0.5, -0.5. Only `back` and the low-pass make the echoes fade. The
    // sum must be complete before the first line is written.
    for (size_t k = 0; k < lines.size(); k++)
        lines[k].Write(in + soft[k] * back[k] - sum / 2);
}

// Lets the room hear a signal without changing the buffers; its echoes come out in a later Add.
// Both sides need the same length.
void Reverb::Feed(std::span<const float> left, std::span<const float> right) {
    for (size_t i = 0; i < left.size(); i++)
        Reflect((left[i] + right[i]) / 2);
}

void Reverb::Add(std::span<float> left, std::span<float> right) {
    for (size_t i = 0; i < left.size(); i++) {
        Reflect((left[i] + right[i]) / 2);
        // Each side takes two different lines, so the echoes differ between the ears although the
        // input was mixed to mono.
        left[i] += share * (soft[0] + soft[2]) / 2;
        right[i] += share * (soft[1] + soft[3]) / 2;
    }
}

// Reads words such as "C4+E4:2", a chord of two notes that both start at the current beat and last
// 2 beats. The length defaults to 1, "-" is a rest and "|" is skipped. The list ends with an entry
// of length 0 whose beat is the total length, even for an empty text.
std::vector<Note> ReadNotes(std::string_view text, std::string* why) {
    std::vector<Note> notes;
    auto pitchOf = [](std::string_view name) -> std::optional<float> {
        if (name == "x")
            return 0;
        // The index of a letter is its semitone above C: D is at 2, F at 5 and B at 11. The spaces
        // stand for the black keys and are rejected as names.
        constexpr std::string_view letters = "C D EF G A B";
        size_t index = name.empty() ? letters.npos : letters.find(name[0]);
        if (index == letters.npos || name[0] == ' ')
            return std::nullopt;
        auto semitone = static_cast<float>(index);
        name.remove_prefix(1);
        if (name.starts_with('#') || name.starts_with('b')) {
            semitone += name[0] == '#' ? 1 : -1;
            name.remove_prefix(1);
        }
        std::optional<int> octave = ParseInt(name);
        if (!octave)
            return std::nullopt;
        // A4 has semitone 9 and gives 440 Hz; C4 lies 9 semitones lower, at about 261.6 Hz.
        return 440 * Semitones(semitone - 9 + 12 * static_cast<float>(*octave - 4));
    };

    float beat = 0;
    while (!text.empty()) {
        std::string_view word = text.substr(0, text.find(' '));
        text.remove_prefix(std::min(word.size() + 1, text.size()));
        if (word.empty() || word == "|")
            continue;
        size_t colon = word.find(':');
        std::optional<float> beats = colon == word.npos ? 1 : ParseFloat(word.substr(colon + 1));
        std::string_view names = word.substr(0, colon);
        bool isRight = beats && *beats > 0;
        while (isRight && !names.empty() && names != "-") {
            std::string_view name = names.substr(0, names.find('+'));
            names.remove_prefix(std::min(name.size() + 1, names.size()));
            std::optional<int> step = ParseInt(name);
            // A plain number is kept as a step with pitch 0, and only other names are read as
            // pitches.
            std::optional<float> pitch = step ? 0 : pitchOf(name);
            isRight = pitch.has_value();
            if (isRight)
                notes.push_back({beat, *beats, *pitch, step});
        }
        // An invalid word takes up no time, and reading goes on after it; `why` ends up naming the
        // last one.
        if (!isRight) {
            if (why)
                *why = "invalid note: '" + std::string(word) + "'";
            continue;
        }
        beat += *beats;
    }
    notes.push_back({beat, 0, 0}); // the end
    return notes;
}
} // namespace Synth
