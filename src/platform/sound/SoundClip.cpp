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
    std::vector<float> samples(static_cast<size_t>(last * static_cast<float>(Rate())) + 1);
    float pitch = note.pitch > 0 ? note.pitch / 440 * std::exp2(transposed / 12) : 1;
    for (const SoundTone& tone : sound)
        Synth::Add(tone, samples, Rate(), pitch, tone.hold > 0 ? std::max(seconds - tone.hold, 0.0f) : 0, false, seed);
    return samples;
}

void SoundClip::Recipe::Play(const Played& part, std::span<float> left, std::span<float> right, uint32_t seed) const {
    std::vector<Synth::Note> notes = Synth::ReadNotes(part.notes);
    float passes = notes.back().beat;
    if (passes <= 0)
        return;
    float toLeft = part.volume * std::sqrt((1 - part.side) / 2), toRight = part.volume * std::sqrt((1 + part.side) / 2);
    std::map<std::pair<float, float>, std::vector<float>> known; // most notes come again
    for (float pass = part.from; pass * beat < length - 0.01f; pass += passes)
        for (const Synth::Note& note : notes) {
            float at = (pass + note.beat) * beat;
            if (note.beats <= 0 || at >= length)
                continue;
            std::vector<float>& sound = known[{note.pitch, note.beats}];
            if (sound.empty())
                sound = MakeNote(part.tones, note, seed++);
            auto place = static_cast<size_t>(at * static_cast<float>(Rate()));
            for (float value : sound) {
                if (place >= left.size()) {
                    if (!loops)
                        break;
                    place = 0;
                }
                left[place] += value * toLeft;
                right[place++] += value * toRight;
            }
        }
}

SoundSamples SoundClip::Recipe::Make() const {
    bool isWide = !parts.empty();
    std::vector<float> left(static_cast<size_t>(length * static_cast<float>(Rate()))), right;
    uint32_t seed = 1;
    for (const SoundTone& tone : tones)
        Synth::Add(tone, left, Rate(), std::exp2(transposed / 12), 0, loops, seed++);
    right = left;
    for (const Played& part : parts)
        Play(part, left, right, seed += 100);
    if (room > 0)
        Synth::AddRoom(left, right, Rate(), room, roomSeconds, roomDamping, loops);
    if (!isWide) // short sounds come from one place
        for (size_t i = 0; i < left.size(); i++)
            right[i] = left[i] = (left[i] + right[i]) / 2;

    float loudest = 1e-6f;
    for (size_t i = 0; i < left.size(); i++)
        loudest = std::max({loudest, std::abs(left[i]), std::abs(right[i])});
    float scale = 32767 * std::clamp(loudness, 0.0f, 1.0f) / loudest;

    SoundSamples made;
    made.ears = isWide ? 2 : 1;
    made.rate = Rate();
    auto end = left.size();
    constexpr float faint = 0.0005f; // the last breath of a room is not worth a voice
    while (!loops && end > 2 && std::max(std::abs(left[end - 1]), std::abs(right[end - 1])) < faint * loudest)
        end--;
    made.values.reserve(end * static_cast<size_t>(made.ears));
    for (size_t i = 0; i < end; i++) {
        made.values.push_back(static_cast<int16_t>(std::lround(left[i] * scale)));
        if (isWide)
            made.values.push_back(static_cast<int16_t>(std::lround(right[i] * scale)));
    }
    return made;
}
