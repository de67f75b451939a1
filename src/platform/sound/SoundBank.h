#pragma once
#include "platform/maths/Maths.h"
#include "platform/sound/SoundClip.h"
#include "platform/sound/SoundSource.h"

// The sounds of an event for one state of a switch.
struct SoundChoice {
    DESCRIBED(SoundChoice)
    uint32_t state = 0;
    std::string note; // description for authors
    std::vector<Ref<SoundClip>> clips;
    float volume = 0; // decibels, added to the event's
    float pitch = 1;  // multiplied with the event's
};

// What plays when the game posts an event.
struct SoundEvent {
    DESCRIBED(SoundEvent)
    uint32_t id = 0;
    std::string note;                  // description for authors
    std::vector<Ref<SoundClip>> clips; // one of them is chosen at random
    float volume = 0;                  // in decibels
    Vec2 pitch{1, 1};                  // chosen at random between these two
    bool loop = false;
    SoundGroup group = SoundGroup::Sfx; // only one piece of music plays at a time
    float fade = 0.05f;                 // seconds to fade a loop in and out
    float apart = 0.03f;                // minimum seconds between two of these events; earlier ones are ignored
    float climb = 0;                    // semitones added for each repetition within half a second, up to an octave
    bool inHarmony = false;             // written in D, and transposed to the chord that the music plays
    // Events whose sounds this one stops on the same object; music is stopped everywhere.
    std::vector<uint32_t> silences;
    bool interlude = false; // pauses other music until this piece has ended

    uint32_t by = 0; // a group of switches or states that selects one of `choices`
    std::vector<SoundChoice> choices;
    uint32_t lasts = 0;        // a value set by SetValue that determines the sound's length in seconds
    std::optional<bool> music; // switches all music on or off
};

// Maps a value set by the game to the decibels of a level.
struct SoundValue {
    DESCRIBED(SoundValue)
    uint32_t id = 0;
    std::string level;
    Curve decibels;
};

// All sound events of the game.
class SoundBank : public Record {
    DESCRIBED(SoundBank)

public:
    const SoundEvent* Find(uint32_t event) const;
    const std::vector<SoundEvent>& Events() const { return events; } // sorted by id
    const SoundValue* FindValue(uint32_t id) const;
    void OnLoad() override;
    void OnBuild(BuildContext& context);

private:
    std::vector<SoundEvent> events;
    std::vector<SoundValue> values;
};
