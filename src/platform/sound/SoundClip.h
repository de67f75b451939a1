#pragma once
#include "platform/content/Record.h"
#include "platform/sound/SoundTone.h"
#include <memory>
#include <span>

class BuildReport;
class SoundClip;
namespace Synth {
struct Note;
}

// What the ear gets: both ears in turn, or one for both.
struct SoundSamples {
    std::vector<int16_t> values;
    int ears = 1;
    int rate = 44100;
    size_t Count() const { return values.size() / static_cast<size_t>(ears); }
};

// One instrument of a piece of music and what it plays, again and again until the piece ends.
struct SoundPart {
    DESCRIBED(SoundPart)
    Ref<SoundClip> sound; // a tone with a hold lasts as long as the note
    std::string notes;    // "D2:4 A2+F3:2 -:2"
    float volume = 1;
    float side = 0; // -1: left, 1: right
    float from = 0; // beats
};

// A sound or a piece of music, described by a few numbers and made when it is first needed.
class SoundClip : public Record {
    DESCRIBED(SoundClip)

public:
    float Length() const; // seconds
    bool Loops() const { return loops; }

    // None while it is being made, which begins with the first question.
    std::shared_ptr<const SoundSamples> Samples();
    SoundSamples Make() const; // here and now

    void OnBuild(BuildReport& report);

private:
    // Everything that a worker needs, so that the records may go meanwhile.
    struct Recipe {
        struct Played {
            std::vector<SoundTone> tones;
            std::string notes;
            float volume, side, from;
        };
        std::vector<SoundTone> tones;
        std::vector<Played> parts;
        float length, beat, transposed, room, roomSeconds, roomDamping, loudness;
        bool loops;

        int Rate() const { return parts.empty() ? 44100 : 22050; } // music has little above 10 kHz
        SoundSamples Make() const;
        void Play(const Played& part, std::span<float> left, std::span<float> right, uint32_t seed) const;
        std::vector<float> MakeNote(const std::vector<SoundTone>& sound, const Synth::Note& note, uint32_t seed) const;
    };
    Recipe Collect() const;

    // authored
    std::vector<SoundTone> tones;
    bool loops = false; // its end leads into its beginning without a seam
    float length = 0;   // seconds; when left out, until its last tone has died away
    float room = 0;     // how much of the sound's room is heard, 0..1
    float roomSeconds = 0.6f;
    float roomDamping = 3000; // Hz
    float loudness = 0.7f;    // of its loudest moment, 0..1

    // of music
    std::vector<SoundPart> parts;
    float tempo = 60;     // beats a minute
    float beats = 0;      // of the whole piece
    float transposed = 0; // semitones

    struct Made;
    std::shared_ptr<Made> made;
};
