#pragma once
#include "platform/sound/SoundClip.h"

class BuildContext;
class MusicStream;

// One instrument of a piece of music and what it plays, again and again until the piece ends.
struct MusicPart {
    DESCRIBED(MusicPart)
    Ref<SoundClip> sound; // a tone with a hold lasts as long as the note
    std::string notes;    // "D2:4 A2+F3:2 -:2"
    float octave = 0;     // higher
    float volume = 1;
    float side = 0; // -1: left, 1: right
    float from = 0; // until this beat it is silent
    float to = 0;   // and from this one on; 0: never
};

// A piece of music: lines of notes for several instruments. It is made while it is heard, and may be as long as it
// likes.
class MusicPiece final : public SoundClip {
    DESCRIBED(MusicPiece)

public:
    float Length() const override; // until its last note has died away
    float Key() const { return key; }

    // Begins anew for a listener, so many semitones higher.
    std::shared_ptr<MusicStream> Stream(float higher) const;

    void OnBuild(BuildContext& context);

private:
    const MusicPiece& Ground() const { return over ? over->Ground() : *this; }

    // authored
    std::vector<MusicPart> parts;
    float volume = 0.1f;  // of all instruments together
    float key = 0;        // semitones above D: what interrupts it is played in its key
    Ref<MusicPiece> over; // another piece that it is played with, which says how fast, how long and in what room

    float tempo = 60;    // beats a minute
    float beats = 0;     // of the whole piece
    float again = 0;     // the beat to which its end leads back
    std::string harmony; // what the steps in its parts mean: "D2+E2+F2+G2+A2+Bb2+C3:8", again and again
};
