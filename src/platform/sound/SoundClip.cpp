/*
 * Synthesises a clip from its tones into 16-bit samples. Samples starts the work on a worker
 * thread at its first call and returns null until it is done, then the same result each time; Make
 * does it at once. Both go through a Recipe, a copy of the clip's fields, so the thread doesn't
 * touch the clip while it works.
 */
#include "platform/sound/SoundClip.h"
#include "platform/core/Threads.h"
#include "platform/sound/Synth.h"
#include <algorithm>
#include <cmath>

DESCRIBE(SoundClip, Record)
    FIELDS(tones, loops, length, room, roomSeconds, roomDamping, loudness)
END

float SoundClip::Length() const {
    if (length > 0)
        return length;
    float last = 0;
    for (const SoundTone& tone : tones)
        last = std::max(last, Synth::LengthOf(tone));
    // A loop needs no extra time for the reverb, since the end of it sounds at the loop's start.
    return last + (loops || room <= 0 ? 0 : roomSeconds);
}

std::shared_ptr<const SoundSamples> SoundClip::Samples() {
    if (!samples) {
        Promise<std::shared_ptr<const SoundSamples>> made;
        samples = made.GetTask();
        Threads::Run([made, recipe = Collect()] { made.Set(std::make_shared<SoundSamples>(recipe.Make())); });
    }
    return samples->IsDone() ? samples->Result() : nullptr;
}

SoundSamples SoundClip::Make() const { return Collect().Make(); }

SoundClip::Recipe SoundClip::Collect() const {
    return {tones, std::clamp(Length(), 0.01f, 300.0f), room, roomSeconds, roomDamping, loudness, loops};
}

SoundSamples SoundClip::Recipe::Make() const {
    SoundSamples made;
    std::vector<float> samples(static_cast<size_t>(length * static_cast<float>(made.rate)));
    uint32_t seed = 1;
    for (const SoundTone& tone : tones)
        Synth::Add(tone, samples, made.rate, 1, 0, loops, seed++);
    if (room > 0) {
        Synth::Reverb reverb(made.rate, room, roomSeconds, roomDamping);
        std::vector<float> other = samples;
        if (loops) // a loop starts with the reverb of its end
            reverb.Feed(samples, other);
        reverb.Add(samples, other);
        for (size_t i = 0; i < samples.size(); i++) // reduce the reverb to mono
            samples[i] = (samples[i] + other[i]) / 2;
    }

    // Starting above 0 keeps the scale finite when a clip is silent.
    float loudest = 1e-6f;
    for (float value : samples)
        loudest = std::max(loudest, std::abs(value));
    float scale = 32767 * std::clamp(loudness, 0.0f, 1.0f) / loudest;
    auto end = samples.size();
    constexpr float faint = 0.0005f; // cut off the inaudible end of the reverb
    // The threshold is relative to the loudest sample, so quiet clips aren't cut earlier. Loops
    // keep their full length, or their period would change.
    while (!loops && end > 2 && std::abs(samples[end - 1]) < faint * loudest)
        end--;
    made.values.reserve(end);
    for (size_t i = 0; i < end; i++)
        made.values.push_back(static_cast<int16_t>(std::lround(samples[i] * scale)));
    return made;
}
