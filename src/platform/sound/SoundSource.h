#pragma once
#include "platform/scene/Component.h"
#include "platform/sound/SoundClip.h"

ENUM(SoundGroup, uint8_t, Sfx, Music)
ENUM(RolloffKind, uint8_t, Logarithmic, Linear)

// Plays one sound at a time, optionally positioned in the world.
class SoundSource : public Component {
    DESCRIBED(SoundSource)

public:
    void Play(); // starts again if it is already playing
    void Stop();
    bool IsPlaying() const;

    SoundClip* Clip() const { return clip.Get(); }
    void SetClip(SoundClip* newClip) { clip = newClip; }
    void SetGroup(SoundGroup newGroup) { group = newGroup; }
    bool Loop() const { return loop; }
    void SetLoop(bool on) { loop = on; }
    float Volume() const { return volume; }
    void SetVolume(float newVolume) { volume = newVolume; }
    float Pitch() const { return pitch; }
    void SetPitch(float newPitch) { pitch = newPitch; }
    bool IsSpatial() const { return spatial; }
    void SetSpatial(bool on) { spatial = on; }
    void SetMinDistance(float distance) { minDistance = distance; }
    void SetMaxDistance(float distance) { maxDistance = distance; }
    void SetRolloff(RolloffKind kind) { rolloff = kind; }
    float Attenuation(float distance) const; // volume factor at this distance, 0..1

protected:
    void OnDisable() override;

private:
    // authored
    Ref<SoundClip> clip;
    SoundGroup group = SoundGroup::Sfx;
    bool loop = false;
    float volume = 1; // 0..1
    float pitch = 1;  // playback speed: 2 is twice as fast and an octave higher
    bool spatial = false;
    float minDistance = 1, maxDistance = 500; // the volume decreases between these distances only
    RolloffKind rolloff = RolloffKind::Logarithmic;

    uint32_t playing = 0; // number of the playing sound; 0: none
};
