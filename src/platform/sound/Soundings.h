#pragma once
#include "platform/scene/SceneObject.h"
#include "platform/sound/SoundMixer.h"
#include "platform/sound/Voice.h"

class Performance;

// A sound that plays, of an event or a voice, as the game's own thread sees it.
struct Sounding {
    uint32_t number = 0; // never used again
    uint32_t event = 0;
    Ref<SceneObject> on;
    bool hasObject = false;
    Ref<SoundClip> clip;
    SoundGroup group = SoundGroup::Sfx;
    float volume = 1;
    float pitch = 1;
    bool loops = false;
    float begins = 0; // 0..1, where in its clip: several loops of one kind are no choir
    float fade = 0;
    bool isInterlude = false; // other music waits until it has ended
    float higher = 0;         // semitones, of a piece of music
    Ref<Voice> voice;         // decides itself how far it carries

    float age = 0;
    uint32_t channel = 0;
    std::shared_ptr<Performance> performance; // of a piece of music
    bool isStopped = false;
};

namespace Soundings {
uint32_t Begin(Sounding sounding);
void End(Sounding& sounding);
Sounding* Find(uint32_t number); // null once it has ended
std::vector<Sounding>& All();

// Without ears nothing is made or mixed. They open with a window that a player sees.
bool HasEars();
void GiveEars(bool on); // for tests and for looking at sounds

float Volume(SoundGroup group); // 0..1, of its level and the master's
} // namespace Soundings
