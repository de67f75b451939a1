#pragma once
#include "platform/sound/SoundClip.h"
#include "platform/sound/Synth.h"

// What the musicians need, so that the piece itself may go meanwhile.
struct Score {
    struct Part {
        std::vector<SoundTone> tones;
        std::vector<Synth::Note> notes; // the last one is the end, where they begin anew
        float pitch, volume, side, from, to;
    };
    std::vector<Part> parts = {};
    std::vector<Synth::Note> harmony; // the tones that steps mean, from the lowest
    float beat;                       // seconds
    float beats, again; // after the last one it goes on at this one; when that is the last one, too, it is over
    float higher;       // semitones
    float volume;       // of all parts together
    Synth::Reverb room;
};

// A piece of music while somebody listens: made a page at a time, of a few seconds, so that a long one costs no more
// memory than a short one. All that still rings goes on over the edge of a page and over the piece's end.
class MusicStream : public std::enable_shared_from_this<MusicStream> {
public:
    static constexpr int rate = 22050; // music has little above 10 kHz

    explicit MusicStream(Score toPlay) : score(std::move(toPlay)) {}
    SoundSamples Play(); // the next page, here and now
    // The next page, from a worker. None while it is being made, which begins with the first question.
    std::shared_ptr<const SoundSamples> Next();

private:
    void AddNotes(const Score::Part& part, double until, double place); // from `beat` on
    void AddNote(const Score::Part& part, const Synth::Note& note, float pitch, size_t place);
    float PitchOf(int step, double at) const;

    Score score;
    double beat = 0;                // where it is
    int pages = 0;                  // that have been made
    std::vector<float> left, right; // from here on, as far as anything rings
    std::vector<float> sound;       // of one note
    int16_t last[2] = {0, 0};
    uint32_t seed = 1;

    struct Page;
    std::shared_ptr<Page> page; // that a worker makes
};
