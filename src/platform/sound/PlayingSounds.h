#pragma once
#include "platform/scene/SceneObject.h"
#include "platform/sound/SoundMixer.h"
#include "platform/sound/SoundSource.h"

class MusicStream;

// A sound that plays, of an event or a source, as the game's own thread sees it.
struct PlayingSound {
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
    Ref<SoundSource> source;  // decides itself how far it carries

    float age = 0;
    uint32_t channel = 0;
    std::shared_ptr<MusicStream> stream; // of a piece of music
    bool isStopped = false;
};

namespace PlayingSounds {
uint32_t Begin(PlayingSound sound);
void End(PlayingSound& sound);
PlayingSound* Find(uint32_t number); // null once it has ended
std::vector<PlayingSound>& All();

// Without speakers nothing is made or mixed. They open with a window that a player sees.
bool HasOutput();
void SetOutput(bool on); // for tests and for looking at sounds

float Volume(SoundGroup group); // 0..1, of its level and the master's
} // namespace PlayingSounds
