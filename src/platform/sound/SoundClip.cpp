#include "platform/sound/SoundClip.h"
#include "platform/content/BuildReport.h"
#include "platform/core/Threads.h"
#include "platform/sound/Synth.h"
#include <algorithm>
#include <atomic>
#include <cmath>
#include <map>

DESCRIBE(SoundPart)
    FIELDS(sound, notes, volume, side, from)
END

DESCRIBE(SoundClip, Record)
    FIELDS(tones, loops, length, room, roomSeconds, roomDamping, loudness, parts, tempo, beats, transposed)
END

// Filled by a worker; `isReady` is its last word.
struct SoundClip::Made {
    SoundSamples samples;
    std::atomic<bool> isReady = false;
};

void SoundClip::OnBuild(BuildReport& report) {
    for (const SoundPart& part : parts) {
        std::string why;
        Synth::ReadNotes(part.notes, &why);
        if (!why.empty())
            report.Error(why, this);
    }
}

float SoundClip::Length() const {
    if (!parts.empty())
        return beats * 60 / std::max(tempo, 1.0f);
    if (length > 0)
        return length;
    float last = 0;
    for (const SoundTone& tone : tones)
        last = std::max(last, Synth::LengthOf(tone));
    return last + (loops || room <= 0 ? 0 : roomSeconds);
}

std::shared_ptr<const SoundSamples> SoundClip::Samples() {
    if (!made) {
        made = std::make_shared<Made>();
        Threads::Run([made = made, recipe = Collect()] {
            made->samples = recipe.Make();
            made->isReady = true;
        });
    }
    return made->isReady ? std::shared_ptr<const SoundSamples>(made, &made->samples) : nullptr;
}

SoundSamples SoundClip::Make() const { return Collect().Make(); }

SoundClip::Recipe SoundClip::Collect() const {
    Recipe recipe;
    recipe.tones = tones;
    for (const SoundPart& part : parts)
        if (const SoundClip* sound = part.sound.Get())
            recipe.parts.push_back({sound->tones, part.notes, part.volume, part.side, part.from});
    recipe.length = std::clamp(Length(), 0.01f, 300.0f);
    recipe.beat = 60 / std::max(tempo, 1.0f);
    recipe.transposed = transposed;
    recipe.room = room;
    recipe.roomSeconds = roomSeconds;
    recipe.roomDamping = roomDamping;
    recipe.loudness = loudness;
    recipe.loops = loops;
    return recipe;
}

std::vector<float> SoundClip::Recipe::MakeNote(const std::vector<SoundTone>& sound, const Synth::Note& note,
                                               uint32_t seed) const {
    float seconds = note.beats * beat, last = 0;
    for (const SoundTone& tone : sound)
        last = std::max(last, Synth::LengthOf(tone) + (tone.hold > 0 ? seconds : 0));
    std::vector<float> samples(static_cast<size_t>(last * Synth::rate) + 1);
    float pitch = note.pitch > 0 ? note.pitch / 440 * std::exp2(transposed / 12) : 1;
    for (const SoundTone& tone : sound)
        Synth::Add(tone, samples, 0, pitch, tone.hold > 0 ? std::max(seconds - tone.hold, 0.0f) : 0, false, seed);
    return samples;
}

SoundSamples SoundClip::Recipe::Make() const {
    auto count = static_cast<size_t>(length * Synth::rate);
    bool isWide = !parts.empty();
    std::vector<float> left(count), right(isWide || room > 0 ? count : 0), dry;
    float tuning = std::exp2(transposed / 12);
    uint32_t seed = 1;
    for (const SoundTone& tone : tones)
        Synth::Add(tone, left, 0, tuning, 0, loops, seed++);

    std::vector<float> own;
    for (const Played& part : parts) {
        std::vector<Synth::Note> notes = Synth::ReadNotes(part.notes);
        float passes = notes.back().beat;
        if (passes <= 0)
            continue;
        own.assign(count, 0);
        std::map<std::pair<float, float>, std::vector<float>> known; // most notes come again
        for (float pass = part.from; pass * beat < length - 0.01f; pass += passes)
            for (const Synth::Note& note : notes) {
                float at = (pass + note.beat) * beat;
                if (note.beats <= 0 || at >= length)
                    continue;
                std::vector<float>& sound = known[{note.pitch, note.beats}];
                if (sound.empty())
                    sound = MakeNote(part.tones, note, seed++);
                auto place = static_cast<size_t>(at * Synth::rate);
                for (size_t i = 0; i < sound.size() && (loops || place + i < count); i++)
                    own[(place + i) % count] += sound[i];
            }
        float toLeft = part.volume * std::sqrt((1 - part.side) / 2),
              toRight = part.volume * std::sqrt((1 + part.side) / 2);
        for (size_t i = 0; i < count; i++) {
            left[i] += own[i] * toLeft;
            right[i] += own[i] * toRight;
        }
    }
    if (room > 0) {
        dry = left;
        if (isWide)
            for (size_t i = 0; i < count; i++)
                dry[i] = (left[i] + right[i]) / 2;
        else
            right = left;
        Synth::AddRoom(dry, left, right, room, roomSeconds, roomDamping, loops);
        if (!isWide) // short sounds come from one place
            for (size_t i = 0; i < count; i++)
                left[i] = (left[i] + right[i]) / 2;
    }

    float loudest = 1e-6f;
    for (float value : left)
        loudest = std::max(loudest, std::abs(value));
    if (isWide)
        for (float value : right)
            loudest = std::max(loudest, std::abs(value));
    float scale = 32767 * std::clamp(loudness, 0.0f, 1.0f) / loudest;

    // Music has little above 10 kHz: half the samples will do.
    SoundSamples made;
    made.ears = isWide ? 2 : 1;
    size_t every = isWide ? 2 : 1;
    made.rate = Synth::rate / static_cast<int>(every);
    made.values.reserve(count / every * static_cast<size_t>(made.ears));
    for (size_t i = 0; i + every <= count; i += every) {
        auto put = [&](const std::vector<float>& ear) {
            float value = every == 2 ? (ear[i] + ear[i + 1]) / 2 : ear[i];
            made.values.push_back(static_cast<int16_t>(std::lround(value * scale)));
        };
        put(left);
        if (isWide)
            put(right);
    }
    return made;
}
