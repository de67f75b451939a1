#pragma once
#include "platform/sound/SoundClip.h"

class BuildContext;
class MusicStream;

// An instrument of a piece of music, with notes that repeat until the piece ends.
struct MusicPart {
    DESCRIBED(MusicPart)
    Ref<SoundClip> sound; // a tone with a hold lasts as long as the note
    std::string notes;    // see Synth::ReadNotes
    float octave = 0;     // octaves that it is transposed
    float volume = 1;
    float side = 0; // panning, from -1 (left) to 1 (right)
    float from = 0; // beat at which it starts
    float to = 0;   // beat at which it stops; 0: at the end
};

// Music, written as notes for several instruments. It is synthesised while it plays, so its length costs no memory.
class MusicPiece final : public SoundClip {
    DESCRIBED(MusicPiece)

public:
    float Length() const override; // in seconds, including the reverb of the last note
    float Key() const { return key; }

    // Starts it for playback, transposed by so many semitones.
    std::shared_ptr<MusicStream> Stream(float transposition) const;

    void OnBuild(BuildContext& context);

private:
    const MusicPiece& Base() const { return over ? over->Base() : *this; }

    // authored
    std::vector<MusicPart> parts;
    float volume = 0.1f;  // of the whole piece
    float key = 0;        // semitones above D; interludes are transposed to this key
    Ref<MusicPiece> over; // another piece that plays along; tempo, length and reverb are then taken from it

    float tempo = 60;    // beats per minute
    float beats = 0;     // length of the piece
    float again = 0;     // the beat from which a looping piece repeats
    std::string harmony; // chords for the numbered notes in its parts, such as "D2+E2+F2+G2+A2+Bb2+C3:8"; repeats
};
