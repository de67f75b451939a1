#pragma once
#include "platform/sound/SoundClip.h"
#include "platform/sound/Synth.h"

// Everything that is needed to synthesise a piece, copied so that its record may be unloaded meanwhile.
struct Score {
    struct Part {
        std::vector<SoundTone> tones;
        std::vector<Synth::Note> notes; // the last one marks the end, from where they repeat
        float pitch, volume, side, from, to;
    };
    std::vector<Part> parts = {};
    std::vector<Synth::Note> harmony; // chords for numbered notes; each chord starts with its lowest tone
    float beat;                       // length of a beat in seconds
    float beats, again;               // `again`: the beat from which it repeats; equal to `beats`: it doesn't repeat
    float transposition;              // semitones that it is transposed
    float volume;                     // of the whole piece
    Synth::Reverb room;
};

// A piece of music during playback. It is synthesised in pages of a few seconds, so that long pieces need no more
// memory than short ones. Notes and reverb continue over the end of a page.
class MusicStream : public std::enable_shared_from_this<MusicStream> {
public:
    static constexpr int rate = 22050; // music has hardly any frequencies above 10 kHz

    explicit MusicStream(Score toPlay) : score(std::move(toPlay)) {}
    SoundSamples Synthesise(); // synthesises the next page immediately
    // Returns the next page, synthesised on a worker thread, or null until it is ready. The first call starts the work.
    std::shared_ptr<const SoundSamples> Next();
    // The root of the chord at this time, in octaves above D3. A piece without chords is in D.
    float Root(float seconds) const;

private:
    void AddNotes(const Score::Part& part, double until, double offset); // from the current beat until `until`
    void AddNote(const Score::Part& part, const Synth::Note& note, float pitch, size_t offset);
    std::span<const Synth::Note> Chord(double at) const; // its tones, the lowest first
    float PitchOf(int step, double at) const;

    Score score;
    double beat = 0;                // current position
    int pages = 0;                  // number of finished pages
    std::vector<float> left, right; // samples from the current position on, as far as notes are already mixed
    std::vector<float> sound;       // buffer for a single note
    int16_t last[2] = {0, 0};
    uint32_t seed = 1;

    std::optional<Task<std::shared_ptr<const SoundSamples>>> page; // being made by a worker thread
};
