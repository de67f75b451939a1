/*
 * Renders a score page by page into interleaved stereo samples. Next runs Synthesise on a worker
 * thread; that moves `beat` through the score, lets AddNotes and AddNote mix the notes that start
 * in the page into `left` and `right`, then cuts the finished samples off the front, so that what
 * stays behind is the tails for the next page. Next starts no second page while one is pending,
 * which is why position, buffers and seed have no lock. Root reads only the score, so it may run
 * meanwhile.
 */
#include "platform/sound/MusicStream.h"
#include "platform/core/Threads.h"
#include <algorithm>
#include <cmath>

std::shared_ptr<const SoundSamples> MusicStream::Next() {
    if (!page) {
        Promise<std::shared_ptr<const SoundSamples>> made;
        page = made.GetTask();
        // The task holds a shared pointer to the stream, so the stream outlives a sound that ends
        // during synthesis.
        Threads::Run(
            [made, self = shared_from_this()] { made.Set(std::make_shared<SoundSamples>(self->Synthesise())); });
    }
    // Taking the result empties `page`, so the following call starts the next page.
    return page->IsDone() ? std::exchange(page, std::nullopt)->Result() : nullptr;
}

static int16_t ToSample(float value) { return static_cast<int16_t>(std::lround(Synth::SoftClip(value) * 32767)); }

SoundSamples MusicStream::Synthesise() {
    // Seconds; the first page is short, because the music can't start without it.
    constexpr float firstPage = 1.5f, otherPages = 6;
    auto count = static_cast<size_t>((pages++ == 0 ? firstPage : otherPages) * rate);
    left.resize(std::max(left.size(), count));
    right.resize(left.size());

    const double samplesPerBeat = static_cast<double>(score.beat) * rate;
    double offset = 0;
    // Each turn covers a stretch without a jump. With 16 beats, a repeat from beat 4 and 12 beats
    // per page, a page that starts at 14 takes beats 14 to 16, jumps back and goes on from 4 to
    // 14.
    while (true) {
        double until = beat + (static_cast<double>(count) - offset) / samplesPerBeat;
        bool reachesEnd = until >= score.beats;
        until = std::min<double>(until, score.beats);
        for (const Score::Part& part : score.parts)
            AddNotes(part, until, offset);
        offset += (until - beat) * samplesPerBeat;
        beat = until;
        if (!reachesEnd || score.again >= score.beats)
            break;
        beat = score.again;
    }
    score.room.Add(std::span(left).first(count), std::span(right).first(count));

    // The page begins with the last frame of the one before, hence room for one frame more than
    // `count`.
    SoundSamples made{{last[0], last[1]}, 2, rate, true};
    made.values.reserve(2 * count + 2);
    for (size_t i = 0; i < count; i++) {
        made.values.push_back(ToSample(left[i] * score.volume));
        made.values.push_back(ToSample(right[i] * score.volume));
    }
    std::copy(made.values.end() - 2, made.values.end(), last);
    left.erase(left.begin(), left.begin() + static_cast<ptrdiff_t>(count));
    right.erase(right.begin(), right.begin() + static_cast<ptrdiff_t>(count));
    return made;
}

void MusicStream::AddNotes(const Score::Part& part, double until, double offset) {
    const double samplesPerBeat = static_cast<double>(score.beat) * rate, repetition = part.notes.back().beat;
    if (repetition <= 0)
        return;
    // The end is exclusive, so a note on the border between two stretches sounds once, in the
    // later one.
    const double first = std::max<double>(beat, part.from), last = std::min<double>(until, part.to);
    for (double begin = std::floor(beat / repetition) * repetition; begin < last; begin += repetition)
        for (const Synth::Note& note : part.notes)
            if (double at = begin + note.beat; note.beats > 0 && at >= first && at < last)
                AddNote(part, note, note.step ? PitchOf(*note.step, at) : note.pitch,
                        static_cast<size_t>(offset + (at - beat) * samplesPerBeat));
}

std::span<const Synth::Note> MusicStream::Chord(double at) const {
    const double now = std::fmod(at, std::max(score.harmony.back().beat, 1.0f));
    auto sounds = [&](const Synth::Note& note) { return note.beat <= now && now < note.beat + note.beats; };
    auto first = std::ranges::find_if(score.harmony, sounds);
    return {first, std::find_if_not(first, score.harmony.end(), sounds)};
}

// Step 1 is the lowest tone, and steps outside the chord go on in other octaves: with three tones,
// step 5 is the second tone an octave up, and step 0 the third an octave down.
float MusicStream::PitchOf(int step, double at) const {
    const auto chord = Chord(at);
    if (chord.empty())
        return 0;
    const auto count = static_cast<int>(chord.size());
    const int octave = static_cast<int>(std::floor(static_cast<float>(step - 1) / static_cast<float>(count)));
    return chord[static_cast<size_t>(step - 1 - octave * count)].pitch * std::exp2(static_cast<float>(octave));
}

float MusicStream::Root(float seconds) const {
    double at = seconds / score.beat;
    if (at >= score.beats && score.again < score.beats)
        at = score.again + std::fmod(at - score.again, score.beats - score.again);
    const auto chord = Chord(at);
    if (chord.empty())
        return score.transposition / 12;
    // The root has a third and a fifth above it in whatever octave, so an inversion is recognised
    // too: in E G C it is C, with E 4 and G 7 semitones above.
    auto root = std::ranges::find_if(chord, [&](const Synth::Note& tone) {
        auto hasAbove = [&](int semitones) { // or one more: minor and major third, diminished and perfect fifth
            return std::ranges::any_of(chord, [&](const Synth::Note& other) {
                const auto above = static_cast<int>(std::lround(12 * std::log2(other.pitch / tone.pitch)) + 120) % 12;
                return above == semitones || above == semitones + 1;
            });
        };
        return hasAbove(3) && hasAbove(6);
    });
    const float pitch = (root == chord.end() ? chord.front() : *root).pitch;
    return std::log2(pitch / 146.83f) + score.transposition / 12;
}

void MusicStream::AddNote(const Score::Part& part, const Synth::Note& note, float pitch, size_t offset) {
    float seconds = note.beats * score.beat, longest = 0;
    for (const SoundTone& tone : part.tones)
        longest = std::max(longest, Synth::LengthOf(tone) + (tone.hold > 0 ? seconds : 0));
    sound.assign(static_cast<size_t>(longest * rate) + 1, 0.0f);
    // A pitch of 0, as PitchOf returns without a chord, leaves the tones as they are,
    // untransposed.
    float factor = pitch > 0 ? pitch / 440 * part.pitch * std::exp2(score.transposition / 12) : 1;
    for (const SoundTone& tone : part.tones) // notes with a hold end on time, even during a slow attack
        Synth::Add(tone, sound, rate, factor, tone.hold > 0 ? seconds - tone.attack - tone.hold : 0, false, seed++);

    if (left.size() < offset + sound.size()) {
        left.resize(offset + sound.size());
        right.resize(left.size());
    }
    // Equal power: in the middle both factors are 0.71 of the volume. `side` must lie in -1..1.
    float toLeft = part.volume * std::sqrt((1 - part.side) / 2), toRight = part.volume * std::sqrt((1 + part.side) / 2);
    for (size_t i = 0; i < sound.size(); i++) {
        left[offset + i] += sound[i] * toLeft;
        right[offset + i] += sound[i] * toRight;
    }
}
