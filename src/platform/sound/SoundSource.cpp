/*
 * Plays a clip for its object by handing PlayingSounds a description of it. Afterwards the
 * component knows the sound only by its number and looks it up anew for Stop and IsPlaying.
 */
#include "platform/sound/SoundSource.h"
#include "platform/sound/PlayingSounds.h"
#include <algorithm>

DESCRIBE(SoundSource, Component)
    FIELDS(clip, group, loop, volume, pitch, spatial, minDistance, maxDistance, rolloff)
END

void SoundSource::Play() {
    Stop();
    if (!clip)
        return;
    PlayingSound sound;
    sound.on = &GetObject();
    sound.hasObject = true;
    sound.clip = clip;
    sound.group = group;
    sound.loops = loop;
    sound.source = this;
    playing = PlayingSounds::Begin(std::move(sound));
}

void SoundSource::Stop() {
    if (PlayingSound* sound = PlayingSounds::Find(playing))
        PlayingSounds::End(*sound);
    playing = 0;
}

bool SoundSource::IsPlaying() const { return PlayingSounds::Find(playing) != nullptr; }

void SoundSource::OnDisable() { Stop(); }

float SoundSource::Attenuation(float distance) const {
    float near = std::max(minDistance, 0.01f), far = std::max(maxDistance, near);
    distance = std::clamp(distance, near, far);
    // With distances 1 to 5, a distance of 2 gives 0.5 here and 0.75 on the linear way. Only the
    // linear one reaches 0 at the far end; this one stays at 0.2 from there on.
    if (rolloff == RolloffKind::Logarithmic)
        return near / distance;
    return far > near ? (far - distance) / (far - near) : 1;
}
