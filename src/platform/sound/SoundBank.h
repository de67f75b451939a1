#pragma once
#include "platform/maths/Maths.h"
#include "platform/sound/SoundClip.h"
#include "platform/sound/SoundSource.h"

// Other sounds of an event for one state of a switch.
struct SoundChoice {
    DESCRIBED(SoundChoice)
    uint32_t state = 0;
    std::string note; // for people
    std::vector<Ref<SoundClip>> clips;
    float volume = 0; // decibels, on top of the event's
    float pitch = 1;  // times the event's
};

// What is heard when the game posts a number.
struct SoundEvent {
    DESCRIBED(SoundEvent)
    uint32_t id = 0;
    std::string note;                  // for people
    std::vector<Ref<SoundClip>> clips; // one by chance
    float volume = 0;                  // decibels
    Vec2 pitch{1, 1};                  // by chance between both
    bool loop = false;
    SoundGroup group = SoundGroup::Sfx; // one piece of music plays at a time
    float fade = 0.05f;                 // seconds in which a loop comes and goes
    float apart = 0.03f;                // seconds; what comes sooner is swallowed
    float climb = 0;                    // semitones, each time that it comes again soon; an octave at most
    std::vector<uint32_t> silences;     // what ends on the same object; music ends wherever it plays
    bool interlude = false;             // music that plays waits for the end of this, and goes on where it was

    uint32_t by = 0; // a group of switches or states that chooses among:
    std::vector<SoundChoice> choices;
    uint32_t lasts = 0;        // a value that says how many seconds the sound takes
    std::optional<bool> music; // turns all music on or off
};

// A value that the game sets, and the level in decibels that it means.
struct SoundValue {
    DESCRIBED(SoundValue)
    uint32_t id = 0;
    std::string level;
    Curve decibels;
};

// The table of all sounds.
class SoundBank : public Record {
    DESCRIBED(SoundBank)

public:
    const SoundEvent* Find(uint32_t event) const;
    const std::vector<SoundEvent>& Events() const { return events; } // by number
    const SoundValue* FindValue(uint32_t id) const;
    void OnLoad() override;
    void OnBuild(BuildContext& context);

private:
    std::vector<SoundEvent> events;
    std::vector<SoundValue> values;
};
