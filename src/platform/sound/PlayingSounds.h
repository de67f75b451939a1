#pragma once
#include "platform/scene/SceneObject.h"
#include "platform/sound/SoundMixer.h"
#include "platform/sound/SoundSource.h"

class MusicStream;

// A playing sound, started by an event or a SoundSource. Only the main thread uses it.
struct PlayingSound {
    uint32_t number = 0; // unique id
    uint32_t event = 0;
    Ref<SceneObject> on;
    bool hasObject = false;
    Ref<SoundClip> clip;
    SoundGroup group = SoundGroup::Sfx;
    float volume = 1;
    float pitch = 1;
    bool loops = false;
    float start = 0; // 0..1, start position in the clip, so that several equal loops aren't in phase
    float fade = 0;
    bool isInterlude = false; // music that interrupts other music until it ends
    float transposition = 0;  // music only: semitones that it is transposed
    Ref<SoundSource> source;  // controls volume and distance, if there is one

    float age = 0;
    uint32_t channel = 0;
    std::shared_ptr<MusicStream> stream; // music only
    bool isStopped = false;
};

namespace PlayingSounds {
uint32_t Begin(PlayingSound sound);
void End(PlayingSound& sound);
PlayingSound* Find(uint32_t number); // null if it has ended
std::vector<PlayingSound>& All();

// Without an audio output, nothing is synthesised or mixed. It opens together with a visible window.
bool HasOutput();
void SetOutput(bool on); // for tests and for debugging sounds

float Volume(SoundGroup group); // 0..1; combines the levels of the group and the master
} // namespace PlayingSounds
